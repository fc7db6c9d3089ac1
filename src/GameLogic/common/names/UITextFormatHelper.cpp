/*
 * Chooses between the bare name and the name with its world number. Both public functions share
 * one text format, and the chat version leaves the channels it does not treat itself to the
 * general rule.
 */
#include "GameLogic/common/names/UITextFormatHelper.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame::UITextFormatHelper {
namespace {

std::string WithWorld(const std::string& name, uint32_t worldId) {
  return Tr(TextDefine::ID_LABEL_COMM_PLAYRT_NAME_FORMAT, name, worldId);
}

}  // namespace

std::string SetPlayerNameFormat(const std::string& name, uint32_t worldId) {
  return worldId == 0 ? name : WithWorld(name, worldId);
}

std::string SetChatPlayerNameFormat(const std::string& name, uint32_t worldId, net::CS_CHAT_TYPE chatType) {
  const PlayerData* role = CurrentRole();
  if (role == nullptr) return "";
  // Comes before the comparison of worlds, so players of the role's own world get the number here
  // too.
  if (chatType == net::CS_CHAT_TYPE::CS_CHAT_GLOBAL) return WithWorld(name, worldId);
  if (chatType == net::CS_CHAT_TYPE::CS_CHAT_WORLD || worldId == role->WorldID()) return name;
  return SetPlayerNameFormat(name, worldId);
}

}  // namespace TzGame::UITextFormatHelper
