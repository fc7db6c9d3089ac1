/*
 * Splits a GM text into words, takes the first as the key into m_dictCmd and passes the others to
 * its handler as parameters; an unknown command is logged and otherwise ignored.
 */
#include "BattleCore/kernel/debug/BattleGmMgr.h"

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Text.h"

namespace BattleCore {

void BattleGmMgr::HandleClientGM(std::string_view gmText, ActorEntity* bindActor) {
  std::vector<std::string> words;
  for (const auto& piece : Split(gmText, ' ')) {
    if (!Trim(piece).empty()) words.emplace_back(Trim(piece));
  }
  // Without this return, begin() + 1 below would step past the end of an empty vector.
  if (words.empty()) return;

  const std::vector<std::string> params(words.begin() + 1, words.end());
  BLogger::Info("ClientGM:{0} param count: {1}", Trim(gmText), params.size());
  if (const auto found = m_dictCmd.find(words.front()); found != m_dictCmd.end()) found->second(bindActor, params);
}

}  // namespace BattleCore
