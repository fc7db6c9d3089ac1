/*
 * Fills the two button groups of the GM console from constant tables that pair a label with a
 * fixed command line or a function. A press ends in QuickGmButton::Action, which hands the line to
 * ClientGm or calls the function. The grant functions walk a config table and send one command per
 * matching row through Route, while others act on client systems directly.
 */
#include "GameLogic/root/gm/GmQuickButtons.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/pet/fashion/FashionNetMgr.h"
#include "GameLogic/root/gm/ClientGm.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/root/gm/GmGrantWindows.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/FashionActiveType.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

// Fills the placeholders and sends the result as one command: with 1001, "additem {0} 1" goes out
// as "additem 1001 1".
template <class... Args>
void Route(std::string_view line, const Args&... args) {
  ClientGm::Instance().ExcuteGM(Format(line, args...));
}

void GrantAllPets() {
  for (const ResDef::GoodsConfig& goods : Table<ResDef::GoodsConfig>()) {
    if (goods.Func.FuncValue == ResDef::GoodsFuncType::GOODS_FUNCTYPE_PET) Route("additem {0} 1", goods.ItemID);
  }
}

void GrantAllMoves() {
  constexpr int kMoveType = 2;
  for (const ResDef::WuXueBaseConfig& art : Table<ResDef::WuXueBaseConfig>()) {
    if (art.WuXueType == kMoveType) Route("addwuxue {0}", art.WuXueID);
  }
}

// Rows with ShowType 1 are passed over. A mount that is activated by an item gets that item first;
// the activation request then follows for every mount that was not passed over, item or not.
void GrantAllMounts() {
  for (const ResDef::FashionConfig& fashion : Table<ResDef::FashionConfig>()) {
    if (fashion.FashionType != ResDef::FashionType::HorseFashionType || fashion.ShowType == 1) continue;
    if (fashion.ActiveData.ActiveType == ResDef::FashionActiveType::GoodActiveType) {
      Route("additem {0} 1", fashion.ActiveData.ConditionParam1);
    }
    FashionNetMgr::Instance().ActiveFashionReq(fashion.FashionID);
  }
}

// The amount is appended last, so an entry may carry its own first argument: "addmoney 8" goes out
// as "addmoney 8 9999999".
void GrantAllMoney() {
  for (const char* command :
       {"addcountrymoney", "addwarmerit", "addg", "addd", "addbinddiamond", "addpvpmoney", "addexploit",
        "addguildmoney", "addguildcontribute", "adddouqi", "addyin", "addbinddiamond", "addmoney 8", "addmoney 5"}) {
    Route("{0} 9999999", command);
  }
}

void SwitchLog() {
  DLogger::SetCloseLog(!DLogger::IsCloseLog());
  DLogger::UpdateLogLevel();
}

// Names what a press will do, not the present state: while the log is closed, the label offers to
// open it.
const char* LogSwitchLabel() { return DLogger::IsCloseLog() ? "打开日志" : "关闭日志"; }

void LearnManaSkill() {
  Route("learnskill 90");
  GMPanel::CloseGM();
}

// The day is added in seconds, before the split into date parts, so the last day of a month leads
// to the first of the next. D4 and D2 pad with zeros: hour 7 is written 07.
void MoveServerOneDayOn() {
  const int64_t tomorrow = int64_t{TimeUtil::GetServerSeconds()} + TimeUtil::kSecondsPerDay;
  const DateTime at = DateTime::FromSeconds(static_cast<double>(TimeUtil::UTCToClientLocalSec(tomorrow)));
  Route("settime {0:D4}-{1:D2}-{2:D2} {3:D2}:{4:D2}:{5:D2}", at.Year, at.Month, at.Day, at.Hour, at.Minute, at.Second);
}

void SkipGuide() {
  if (BattleSys::Instance().IsInBattle()) BattleSys::Instance().LeaveBattle();
  GuideSys::Instance().PassGuide();
}

// Sends one command for each chapter of normal type and normal difficulty, leaving out ID 0 and
// those with IsLocked at 1.
void FinishAllChapters() {
  for (const ResDef::ChapterConfig& chapter : LevelCfgMgr::Instance().GetAllChapterConfig()) {
    const bool isPlain = chapter.ChapterType == ResDef::ChapterType::CHAPTER_TYPE_NORMAL &&
                         chapter.Difficult == ResDef::LevelDifficultType::DifficultNormal;
    if (isPlain && chapter.ChapterID != 0 && chapter.IsLocked != 1) Route("finchapter {0}", chapter.ChapterID);
  }
}

// Each instance is a plain function without parameters, which is what the run pointer takes.
template <class Window>
void Open() {
  UISys::Mgr().ShowWindow<Window>();
}

constexpr QuickGmButton kLeftButtons[] = {
    {.label = "宠物大全", .run = GrantAllPets},
    {.label = "招式大全", .run = GrantAllMoves},
    {.label = "坐骑大全", .run = GrantAllMounts},
    {.label = "货币大全", .run = GrantAllMoney},
    {.label = "清理背包", .line = "clearbag"},
    {.run = SwitchLog, .currentLabel = LogSwitchLabel},
    {.label = "道具大全", .run = Open<GMGoodsUI>},
    {.label = "装备大全", .run = Open<GMEquipUI>},
    {.label = "不死伤害"},
    {.label = "快速开门", .line = "$open 1"},
    {.label = "百万血量", .line = "$maxhp"},
    {.label = "增加mp", .run = LearnManaSkill},
};

constexpr QuickGmButton kRightButtons[] = {
    {.label = "查看当前时间", .line = "seetime"},
    {.label = "还原服务器时间", .line = "settime"},
    {.label = "服务器时间加24H", .run = MoveServerOneDayOn},
    {.label = "快一小时", .line = "nexthour"},
    {.label = "测试刘海屏", .line = "$DebugNScreen"},
    {.label = "跳过新手引导", .run = SkipGuide},
    {.label = "解锁关卡", .run = FinishAllChapters},
    {.label = "查看属性", .line = "$seeattr"},
    {.label = "百万攻击", .line = "$smash"},
    {.label = "目标属性", .line = "$ShowBossAttr"},
};

}  // namespace

// The line goes out as written, without Format, and before the function if a button has both.
void QuickGmButton::Action() const {
  if (line != nullptr) ClientGm::Instance().ExcuteGM(line);
  if (run != nullptr) run();
}

// The span points at a constant table with static storage, so it stays valid while the program
// runs.
std::span<const QuickGmButton> LeftQuickGmButtons() { return kLeftButtons; }
std::span<const QuickGmButton> RightQuickGmButtons() { return kRightButtons; }

}  // namespace TzGame
