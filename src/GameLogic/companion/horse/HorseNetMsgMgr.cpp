/*
 * Sends the requests for the mount's next level and for merging skill books. Levelling is checked
 * against HorseSys before anything is sent, and the result of a merge is passed on as events.
 */
#include "GameLogic/companion/horse/HorseNetMsgMgr.h"

#include <algorithm>

#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSHorseLevelUpReq.h"
#include "GameProto/net/CSHorseLevelUpRes.h"
#include "GameProto/net/CSHorseSkillComposeReq.h"
#include "GameProto/net/CSHorseSkillComposeRes.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void HorseNetMsgMgr::AskForLevel() {
  const HorseSys& mount = HorseSys::Instance();
  const std::optional<WornLevel> level = mount.CurLevel();
  if (!level) return;
  // The limit is checked before the cost, so a mount that can't rise gets this tip and Spend is
  // not reached.
  if (mount.IsLvLimit()) return Tip(TextDefine::ID_TIPS_HORSE_LV_LIMIT);
  level->cost.Spend([] { Ask(net::CSHorseLevelUpReq{}); });
}

void HorseNetMsgMgr::HorseSkillComposeReq(std::span<const uint32_t> bookGids) {
  constexpr size_t kMostBooks = 3;
  net::CSHorseSkillComposeReq request;
  // The count is clamped first, since span::first must not be asked for more than there is: 5
  // books send the first 3, and 2 send both.
  for (const uint32_t gid : bookGids.first(std::min(bookGids.size(), kMostBooks))) request.ItemList.push_back(gid);
  Ask(request, [](const net::CSHorseSkillComposeRes& answer) {
    // Ret is 1 for a successful merge; any other value is reported to both events as a failure.
    const bool isSuccess = answer.Ret == 1;
    IHorseLogic::OnSkillCompoundResult(isSuccess);
    IHorseUI::ShowComposeResultUI(isSuccess, answer.ItemID);
  });
}

}  // namespace TzGame
