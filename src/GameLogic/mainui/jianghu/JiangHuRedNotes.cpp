/*
 * Answers whether an entry of the page gets its red point. One gate for locked entries and
 * shielded recharge comes first, then a switch hands the question to the feature's own manager,
 * through a small helper where several conditions count. Nothing is kept here, so each call reads
 * the managers' present state.
 */
#include "GameLogic/mainui/jianghu/JiangHuRedNotes.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/WorldBossState.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/level/stage/ChapterGroupInfo.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/modes/mijing/MiJingDataMgr.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame {
namespace {

bool HasPvpAward() {
  PvpDataMgr& pvp = PvpDataMgr::Instance();
  return pvp.DailyAwardIsNeedRed() || pvp.DuanweiAwardIsNeedRed() || pvp.HuoYueAwardIsNeedRed();
}

// Compares today's fights with the chapter's daily limit. With a limit of 3 and 1 fought, 3 > 1
// lights the point; at 3 fought it goes out. Without the chapter or a role there is nothing to
// fight, so the answer is false.
bool HasXiangYangFightLeft() {
  const auto* chapter = LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_XY);
  if (chapter == nullptr || !CurrentRole()) return false;
  const ChapterInfo* played =
      CurrentRole()->GetChapterInfo(chapter->ChapterID, ResDef::LevelDifficultType::DifficultNormal);
  // A chapter never played has no record and counts as 0 fights, so that a newcomer sees the point
  // too.
  return chapter->DailyMaxBattleCount > (played ? played->DailyBattleCount : 0);
}

bool CanDrawCard() {
  return QunYingDataMgr::Instance().IsCanFreeTakeCard() || QunYingDataMgr::Instance().IsCanUseItemTakeCard();
}

bool HasXianYuanNews() {
  XianYuanDataMgr& seats = XianYuanDataMgr::Instance();
  return seats.CheckCollectReward() || seats.CheckChallangeRecord() || seats.CheckChallangeGift() ||
         seats.CheckResetTip();
}

}  // namespace

bool CheckRedNoteByFuncType(ResDef::FuncType funcType) {
  using enum ResDef::FuncType;
  // Stands before the switch so that the cases below need not ask about the lock themselves.
  if (!FuncOpenMgr::Instance().CheckFuncOpen(funcType) || WelfareDataMgr::Instance().IsShieldCharge()) return false;
  switch (funcType) {
    case FUNC_TYPE_WLMZ: return HasPvpAward();
    case FUNC_TYPE_XYC: return HasXiangYangFightLeft();
    case FUNC_TYPE_SJG: return BattleSys::Instance().WorldBoss().IsEnterWorldBoss();
    case FUNC_TYPE_FIREND: return FriendMgr::Instance().CheckAllRedNote();
    case FUNC_TYPE_SHOP: return ShopDataMgr::Instance().CheckMysticalFreeItemRedPoint();
    case FUNC_TYPE_QXL: return QunYingDataMgr::Instance().IsCanActiveYFUnlockChapter();
    case FUNC_TYPE_JIUSI: return CanDrawCard();
    case FUNC_TYPE_HONGYAN: return MenPaiDataMgr::Instance().CheckShuangXiuRedPoint();
    case FUNC_TYPE_MIJING: return MiJingDataMgr::Instance().CanOperate();
    case FUNC_TYPE_XIANYUAN: return HasXianYuanNews();
    // A type without a case has no red point, so a new entry stays dark until it gets one here.
    default: return false;
  }
}

}  // namespace TzGame
