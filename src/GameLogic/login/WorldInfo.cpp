/*
 * Turns the directory's state text into bit flags and derives the label, the icon and the
 * permission to enter from them. Nothing derived is stored, so a changed state shows at the next
 * call.
 */
#include "GameLogic/login/WorldInfo.h"

#include "GameLogic/app/Tr.h"
#include "GameProto/texts/LoginTexts.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

// The order of the tests sets the priority: a world that is open, running, new and hot is labelled
// new, and one that isn't open gets that label whatever else is set.
TextId StateTextId(const WorldInfo& world) {
  if (!world.Is(WorldInfo::kOpen)) return TextDefine::ID_LABEL_SVR_STATE_NOT_OPEN;
  if (!world.Is(WorldInfo::kRunning)) return TextDefine::ID_LABEL_SVR_STATE_MAINTENANCE;
  if (world.Is(WorldInfo::kNew)) return TextDefine::ID_LABEL_SVR_STATE_NEW;
  return world.Is(WorldInfo::kHot) ? TextDefine::ID_LABEL_SVR_STATE_HOT : TextDefine::ID_LABEL_SVR_STATE_NORMAL;
}

}  // namespace

// "open|run" gives 2 | 4 = 6. A repeated word changes nothing, and a text without known words
// gives 0.
int WorldInfo::ParseState(std::string_view text) {
  int flags = 0;
  for (const std::string& word : Split(text, '|')) {
    if (word == "open") flags |= kOpen;
    if (word == "run") flags |= kRunning;
    if (word == "new") flags |= kNew;
    if (word == "hot") flags |= kHot;
  }
  return flags;
}

std::string WorldInfo::StateText() const { return Tr(StateTextId(*this)); }

std::string_view WorldInfo::StateIconName() const {
  if (!Is(kOpen) && !Is(kRunning)) return "log_weihu";
  return Is(kHot) ? "log_yongji" : "log_liuchang";
}

bool WorldInfo::CanEnter(std::string& tipsText) const {
  // Cleared first, so that a caller who reuses the string finds no old reason after a success.
  tipsText.clear();
  if (Is(kOpen) && Is(kRunning)) return true;
  tipsText = Tr(Is(kOpen) ? TextDefine::ID_TIPS_SVR_STATE_MAINTENANCE : TextDefine::ID_TIPS_SVR_STATE_NOT_OPEN);
  return false;
}

}  // namespace TzGame
