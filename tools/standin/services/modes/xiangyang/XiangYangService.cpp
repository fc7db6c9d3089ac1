// XiangYang: a chapter of many stages, a few fights a day. Who has held it before begins a little below his best, with
// skills for the stages that he has skipped; those count as held once he fights. The day's places are rewarded by mail.
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/LevelType.h"
#include "GameProto/ResDef/XyRankBootyConfig.h"
#include "GameProto/net/XiangYangMessages.h"
#include "GameProto/net/XyRankChangeEventType.h"
#include "standin/services/level/ChapterFlow.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/FirstSkills.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using ResDef::ChapterConfig;
using ResDef::FuncIdDef;

constexpr auto kQuickSkills = net::LevelEventType::LevelEventXyQuickLearnSkill;
constexpr auto kXiangYangRank = net::CSRankIDCommonList::RANKID_PLAYER_XY;
const std::string kExtraFights = "XiangYang fights";

struct Defence {
  int quickStage = 0;  // the one without monsters; 0: he begins like anybody
  int reach = 0;       // stands for his best once his first fight there was too hard for him; 0: it never was
  STORED(Defence, quickStage, reach)
};

net::ChapterInfo XiangYang() {
  const auto* row = Table<ChapterConfig>().Where(&ChapterConfig::ChapterType, ResDef::ChapterType::CHAPTER_TYPE_XY)[0];
  return {row->ChapterID, row->Difficult};
}

int DaysBest(const Player& player) {
  for (const net::CSChapterDataEntry& progress : player.Data().LevelData.ChapterDataList) {
    if (progress.Chapter.ChapterID == XiangYang().ChapterID) return progress.DailyMaxStage;
  }
  return 0;
}

std::vector<RankedRole> Rivals(const Player& player) {
  std::vector<RankedRole> rivals = RankList(player, kXiangYangRank);
  std::erase_if(rivals, [&](const RankedRole& rival) { return rival.role == &player.GetRole(); });
  return rivals;
}

// Nobody attacks on the first, nor where he begins; who leaves from there has held nothing.
int StagesHeld(const Player& player) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  const bool hasFought = std::ranges::any_of(run.damageOf, [](const auto& entry) { return entry.second > 0; });
  return hasFought ? run.clearedCount - 1 : 0;
}

// Where he begins the next time. A best that he owes to luck would let him lose at once each time.
void LearnReach(Player& player, int held) {
  Defence& defence = player.Kept<Defence>();
  if (defence.quickStage > 0 && held == defence.quickStage) {
    defence.reach = held;
  } else if (defence.reach > 0) {
    defence.reach = std::max(defence.reach, held);
  }
}

// Whom this stage has brought him past, if anybody: the best of them.
void TellOfStage(Player& player) {
  using enum net::XyRankChangeEventType;
  const int held = StagesHeld(player);
  const bool isHisFirst = held == player.Kept<Defence>().quickStage + 1;
  const int before = std::max(DaysBest(player), isHisFirst ? 0 : held - 1);
  const std::vector<RankedRole> rivals = Rivals(player);
  const auto stillAhead = [&](const RankedRole& rival) {
    return rival.score[0] > held || (rival.score[0] == held && rival.role->Base().RoleID < player.Id());
  };
  const auto passed = std::ranges::find_if_not(rivals, stillAhead);
  net::CSNotifyXyRankChangeEvent news = {.EventType = static_cast<uint32_t>(XY_RANK_CHANGE_EVENT_TYPE_NORMAL),
                                         .Rank = static_cast<int32_t>(passed - rivals.begin()) + 1};
  if (passed != rivals.end() && passed->score[0] >= before) {
    news.EventType =
        static_cast<uint32_t>(news.Rank == 1 ? XY_RANK_CHANGE_EVENT_TYPE_NO1 : XY_RANK_CHANGE_EVENT_TYPE_OVER);
    news.OverRole = ShowDataOf(Player(player.GetServer(), *passed->role));
  }
  player.PushAfter(news);
}

class XiangYangMode : public ChapterMode {
  void Admit(Player& player, const ChapterConfig&) const override {
    Defence& defence = player.Kept<Defence>();
    const int reach = defence.reach > 0 ? defence.reach : ProgressIn(player, XiangYang()).MaxPassStage;
    int stage = reach - IntParam(FuncIdDef::XyStartLevelSubBest);
    while (stage > 0 && StagesOf(XiangYang())[stage]->Type == ResDef::LevelType::kBoss) --stage;
    defence.quickStage = std::max(stage, 0);
  }

  int MaxBattlesToday(const Player& player, const ChapterConfig& chapter) const override {
    return chapter.DailyMaxBattleCount + static_cast<int>(player.Count(Period::Day, kExtraFights));
  }

  int FirstStage(const Player& player) const override { return player.Kept<Defence>().quickStage; }

  void PrepareStage(Player& player, net::CSLevelNotifyEnterStage& push) const override {
    push.IsCurrStageAutoFin = IsQuickStage(player);
  }

  void OnStageWon(Player& player, net::CSLevelFinStageRes& answer) const override {
    if (IsQuickStage(player)) {
      const int skipped = player.Kept<ChapterRun>().stage;
      return FirstSkills::Offer(player, kQuickSkills, std::min(skipped, IntParam(FuncIdDef::XyMaxLearnSkillCount)));
    }
    ChapterMode::OnStageWon(player, answer);
    ChapterRun& run = player.Kept<ChapterRun>();
    if (run.stage == 0) return;
    Rewards::Add(run.booty, Rewards::Roll(run.StageRow().XYBootyID, player.Base().Level, player.Luck()));
    TellOfStage(player);
  }

  // The result shows his place where other chapters show a share.
  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    result.Stage = StagesHeld(player);
    LearnReach(player, result.Stage);
    RecordProgress(player, result.Chapter, result.Stage);
    result.DefeatGlobal = PlaceOf(player, kXiangYangRank);
  }

  static bool IsQuickStage(const Player& player) {
    const int quickStage = player.Kept<Defence>().quickStage;
    return quickStage > 0 && player.Kept<ChapterRun>().stage == quickStage;
  }
};

void BeginAnew(Player& player, const net::CSXyResetStageReq& request) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  const uint32_t meant = FirstSkills::MeantGid(player, request.EventGID);
  Require(FindIn(run.events, &net::CSLevelEventData::EventGID, meant), "机缘已过");
  player.Kept<Defence>().quickStage = 0;
  ChapterFlow::BeginStage(player, 0);
}

void BuyDefence(Player& player, const net::CSBuyChallengeXyNumReq& request) {
  const int64_t bought = ++player.Count(Period::Day, kExtraFights);
  Require(bought <= IntParam(FuncIdDef::XiangYangHCLDailyMax), "今日增加的次数已达上限");
  player.Pay(request.Type == net::XiangYangPay::Token ? Price::Goods(IntParam(FuncIdDef::XiangYangHuChengLingID), 1)
                                                      : Price::Ladder(IntParam(FuncIdDef::XYBuyPriceID), bought));
}

void PayDefender(Player& player, int place, const FinalList& list) {
  ProgressIn(player, XiangYang()).DailyMaxStage = 0;
  for (const ResDef::XyRankBootyConfig& band : Table<ResDef::XyRankBootyConfig>()) {
    if (place < band.RankMin || place > band.RankMax) continue;
    SendMail(player, {.sender = "襄阳守将",
                      .title = "守城战功",
                      .content = Format("{0}月{1}日一战，少侠位列守城榜第 {2} 名。城中父老备下薄礼，望少侠笑纳。",
                                        list.lastDay.month, list.lastDay.day, place),
                      .attachment = Rewards::Roll(band.BootyID, player.Base().Level, player.Luck())});
  }
}

}  // namespace

void RegisterXiangYangService(Server& server) {
  SetChapterMode(server, ResDef::ChapterType::CHAPTER_TYPE_XY, std::make_shared<XiangYangMode>());
  FirstSkills::ServeAnswers<net::CSXyReRandQuickLearnedSkillReq, net::CSXyConfirmSelectSkillReq>(
      server, kQuickSkills, [] { return IntParam(FuncIdDef::XyRandSkillLadderPriceID); });
  Serve<net::CSXyResetStageReq>(server, BeginAnew);
  Serve<net::CSBuyChallengeXyNumReq>(server, BuyDefence);
  Sync<net::CSItemChallengeXyNumNotify>(server, [](const Player& player) {
    return net::CSItemChallengeXyNumNotify{static_cast<uint32_t>(player.Count(Period::Day, kExtraFights))};
  });
  OnRankScore(server, kXiangYangRank, [](const Player& player) { return RankScore{DaysBest(player)}; });
  PayPlaces(server, kXiangYangRank, RankedDay, PayDefender);
  OnVeteran(server, [](Player& player) {
    constexpr int kHisBest = 26;
    ProgressIn(player, XiangYang()).MaxPassStage = kHisBest;
    player.GrantItem(IntParam(FuncIdDef::XiangYangHuChengLingID), 5);
  });
}

}  // namespace StandIn
