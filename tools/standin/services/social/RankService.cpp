// The rank lists, in which real and computer roles stand together.
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/RankConfig.h"
#include "GameProto/net/CSGetPlayerRankReq.h"
#include "GameProto/net/CSGetPlayerRankRes.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using RankKind = net::CSRankIDCommonList;
using enum net::CSRankIDCommonList;

// Works out rank lists on request: RankList scores the roles of a world, or of all worlds, and
// sorts them. Scores come from the functions hooked to OnRankScore; a computer role without one
// gets a made-up score that stays the same from call to call while levels do. For lists that pay,
// PayPlaces registers a clock and a payment, and before each tick PayWhatHasEnded compares that
// clock with the stored time. When the id has changed, it fixes the old lists first, then stores
// the new time, then pays.
const DataFile<std::map<RankKind, int32_t>> kBestRivalScores("social/rivals");

// One positive value is enough; an empty score or {0, 0} is not placed.
bool IsPlaced(const RankScore& score) {
  return std::ranges::any_of(score, [](int32_t value) { return value > 0; });
}

bool SpansAllWorlds(RankKind kind) {
  return kind == RANKID_PVP_SCORE || kind == RANKID_PLAYER_CROSS_SVR_CONSUME_ACT ||
         kind == RANKID_PLAYER_CROSS_SVR_CHARGE_ACT;
}

// From 0 to 1: mostly by level, but each list has its own order.
double StandingOf(const Player& rival, RankKind kind) {
  // The level is measured against the last computer role, so the result stays within 1 only while
  // that one has the highest level. There must be at least one computer role.
  const double level = rival.Base().Level / static_cast<double>(ComputerRoles(rival.GetServer()).back()->Base().Level);
  // Seeded by role and list, so that a rival keeps his place between two requests and still stands
  // differently in each list.
  Dice dice(rival.Id() * 1000 + static_cast<int>(kind));
  // Half the highest level gives 0.25 times 0.7 to 1, so between 0.175 and 0.25.
  return level * level * dice.Between(700, 1000) / 1000;
}

RankScore MadeUpScore(const Player& rival, RankKind kind) {
  if (!kBestRivalScores->contains(kind)) return {};
  // A best score of 2000 and a standing of 0.25 give 500. What falls below 1 is cut to 0 and
  // leaves the role off the list.
  const auto score = static_cast<int32_t>(kBestRivalScores->at(kind) * StandingOf(rival, kind));
  if (score == 0) return {};
  if (kind == RANKID_WORLD_BOSS) return {0, score};  // the first value counts whole multiples of RecordMaxDamage
  if (kind == RANKID_PVP_SCORE) return {score, rival.Base().WorldID};
  return {score};
}

// The score is the chapter and then the stage, compared in that order: {12, 1} beats {11, 3}. Real
// roles are scored by their progress alone; a computer role without any gets a place made up from
// its standing.
RankScore ChapterScore(const Player& player, ResDef::LevelDifficultType difficulty, RankKind kind) {
  std::vector<const ResDef::ChapterConfig*> chapters =
      Table<ResDef::ChapterConfig>().Where(&ResDef::ChapterConfig::Difficult, difficulty);
  std::erase_if(chapters, [](const ResDef::ChapterConfig* chapter) {
    return chapter->ChapterID == 0 || chapter->ChapterType != ResDef::ChapterType::CHAPTER_TYPE_NORMAL;
  });

  RankScore best;
  for (const net::CSChapterDataEntry& entry : player.Data().LevelData.ChapterDataList) {
    const auto isThis = [&](const auto* row) { return std::cmp_equal(row->ChapterID, entry.Chapter.ChapterID); };
    if (entry.Chapter.Difficult != difficulty || entry.MaxPassStage == 0) continue;
    // An empty score is less than any other, so the first match replaces it.
    if (std::ranges::any_of(chapters, isThis)) best = std::max(best, {entry.Chapter.ChapterID, entry.MaxPassStage});
  }
  if (!best.empty() || !player.GetRole().isComputer || chapters.empty()) return best;

  constexpr int kStagesOfAnyChapter = 3;
  // Counts stages through all chapters, three to each. With 20 chapters and a standing of 0.5 this
  // is 29, so index 9 and stage 3. The - 1 keeps a standing of 1 at 59, the last stage of the last
  // chapter, instead of past the end.
  const auto stages = static_cast<int>(StandingOf(player, kind) * (chapters.size() * kStagesOfAnyChapter - 1));
  return {static_cast<int32_t>(chapters[stages / kStagesOfAnyChapter]->ChapterID), stages % kStagesOfAnyChapter + 1};
}

struct PaidRanking {
  RankKind kind;
  std::function<RankedTime(const Player&)> timeOf;
  std::function<void(Player&, int place, const FinalList&)> pay;
};
using PaidRankings = std::vector<PaidRanking>;

// The time last seen for each list, shared by all players. The difference between it and the clock
// is what sets off a payment.
struct RankedTimes {
  std::map<RankKind, RankedTime> running;
  STORED(RankedTimes, running)
};

// One of each world with real roles, or one of all worlds.
std::vector<FinalList> FinalLists(const Player& player, RankKind kind, const RankedTime& ended) {
  // The second before the end belongs to the last day: a round that ends as day 8 begins has day 7
  // as its last. If it was replaced before its end, the present counts instead.
  const int lastDay = DayOf(std::min(ended.endTime, player.Now()) - 1);
  std::vector<FinalList> lists;
  std::set<int> worldIds;
  for (Role* role : AllRoles(player.GetServer())) {
    // The first real role met in each world lends its view to RankList. With one key, 0, for a
    // list of all worlds, only a single list is made.
    if (role->isComputer || !worldIds.insert(SpansAllWorlds(kind) ? 0 : role->Base().WorldID).second) continue;
    lists.push_back({ended.id, DateOf(lastDay), RankList(Player(player.GetServer(), *role), kind)});
  }
  return lists;
}

void PayWhatHasEnded(Player& player, const PaidRanking& ranking) {
  const RankedTime now = ranking.timeOf(player);
  const RankedTime before = RankedNow(player, ranking.kind);
  // The first player whose tick sees the change does the work for everybody; those after him find
  // both times equal.
  if (before.id == now.id && before.endTime == now.endTime) return;
  // A new end for the same id is only stored. An id of 0 before means that there was no round to
  // pay, while a change to 0 does end one.
  const bool isOver = before.id != 0 && before.id != now.id;
  // All lists are drawn up before the first payment and while RankedNow still gives the old time,
  // since paying may clear the scores they rest on.
  const std::vector<FinalList> lists = isOver ? FinalLists(player, ranking.kind, before) : std::vector<FinalList>();
  player.Shared<RankedTimes>().running[ranking.kind] = now;
  for (const FinalList& list : lists) {
    int place = 0;
    for (const RankedRole& ranked : list.roles) {
      ++place;
      // Computer roles are not paid but do use up their place: a real role behind two of them is
      // third.
      if (ranked.role->isComputer) continue;
      Player owner = player.Other(ranked.role->Base().RoleID);
      ranking.pay(owner, place, list);
    }
  }
}

net::CSGetPlayerRankRes AnswerRankList(const Player& player, const net::CSGetPlayerRankReq& request) {
  const ResDef::RankConfig& row = Require(Table<ResDef::RankConfig>().Find(request.RankTypeID), "没有这个排行榜");
  const std::vector<RankedRole> ranked = RankList(player, static_cast<RankKind>(request.RankTypeID));
  // A TopCnt of 0 or less asks for the whole list, and MaxRecord caps the rest.
  const int wanted = request.TopCnt > 0 ? std::min(request.TopCnt, row.MaxRecord) : row.MaxRecord;

  net::CSGetPlayerRankRes answer = {.RankTypeID = request.RankTypeID};
  uint16_t place = 0;
  for (const auto& [role, score] : ranked) {
    // The loop runs on beyond the wanted places, so that a player at 73 still learns his own rank
    // from a list of 50. Who is not placed keeps the default SelfData.
    if (++place <= wanted) {
      net::CSPlayerRankData& entry = answer.RankList.add();
      entry.BaseData = ShowDataOf(Player(player.GetServer(), *role));
      entry.SpecParam.assign(score);
    }
    if (role != &player.GetRole()) continue;
    answer.SelfData.Ranking = place;
    answer.SelfData.SpecParam.assign(score);
  }
  return answer;
}

}  // namespace

RankedTime RankedNow(const Player& player, RankKind kind) {
  return ValueOr(player.Shared<RankedTimes>().running, kind, RankedTime());
}

std::vector<RankedRole> RankList(const Player& player, RankKind kind) {
  Server& server = player.GetServer();
  // Null when nobody has hooked a score to this list; then only computer roles can appear, with
  // made-up scores.
  const auto* scoreOf = OnRankScore.Find(server, kind);

  std::vector<RankedRole> ranked;
  for (Role* role : AllRoles(server)) {
    if (!AreNeighbours(player, *role) && !SpansAllWorlds(kind)) continue;
    const Player other(server, *role);
    RankScore score = scoreOf != nullptr ? (*scoreOf)(other) : RankScore();
    // A computer role that has a real score keeps it.
    if (!IsPlaced(score) && role->isComputer) score = MadeUpScore(other, kind);
    if (IsPlaced(score)) ranked.push_back({role, std::move(score)});
  }
  std::ranges::sort(ranked, [](const RankedRole& one, const RankedRole& other) {
    // The id breaks ties, so equal scores come out in the same order each time.
    return one.score != other.score ? one.score > other.score : one.role->Base().RoleID < other.role->Base().RoleID;
  });
  return ranked;
}

int PlaceOf(const Player& player, RankKind kind) {
  const std::vector<RankedRole> ranked = RankList(player, kind);
  const auto own = std::ranges::find(ranked, &player.GetRole(), &RankedRole::role);
  return own == ranked.end() ? 0 : static_cast<int>(own - ranked.begin()) + 1;
}

RankedTime RankedDay(const Player& player) {
  const int today = DayOf(player.Now());
  // The day's number is the id, so the id changes at each new day and the day before gets paid.
  return {today, StartOfDay(today + 1)};
}

void PayPlaces(Server& server, RankKind kind, std::function<RankedTime(const Player&)> timeOf,
               std::function<void(Player&, int place, const FinalList&)> pay) {
  // Only registers; PayWhatHasEnded does the work before a tick.
  server.State<PaidRankings>().push_back({kind, std::move(timeOf), std::move(pay)});
}

void RegisterRankService(Server& server) {
  BeforeTick(server, [](Player& player) {
    for (const PaidRanking& ranking : player.GetServer().State<PaidRankings>()) PayWhatHasEnded(player, ranking);
  });
  using enum ResDef::LevelDifficultType;
  Serve<net::CSGetPlayerRankReq>(server, AnswerRankList);
  OnRankScore(server, RANKID_PLAYER_LEVEL, [](const Player& player) {
    // Experience only decides between equal levels: {30, 500} is ahead of {29, 9000}.
    return RankScore{player.Base().Level, static_cast<int32_t>(player.Base().Exp)};
  });
  OnRankScore(server, RANKID_PLAYER_FIGHT,
              [](const Player& player) { return RankScore{static_cast<int32_t>(player.Base().FightVal)}; });
  OnRankScore(server, RANKID_PLAYER_JINGJIE,
              [](const Player& player) { return RankScore{static_cast<int32_t>(player.Data().JingJieData.Level)}; });
  OnRankScore(server, RANKID_PLAYER_GUANKA_EASY,
              [](const Player& player) { return ChapterScore(player, DifficultNormal, RANKID_PLAYER_GUANKA_EASY); });
  OnRankScore(server, RANKID_PLAYER_GUANKA_HARD,
              [](const Player& player) { return ChapterScore(player, DifficultElite, RANKID_PLAYER_GUANKA_HARD); });
}

}  // namespace StandIn
