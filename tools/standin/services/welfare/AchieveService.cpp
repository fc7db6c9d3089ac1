// Achievements, which the role's deeds fulfil by the rows of AchieveBaseConfig.
#include "GameProto/ResDef/AchieveBaseConfig.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/ResAchieveClassType.h"
#include "GameProto/net/SignInMessages.h"
#include "standin/Service.h"
#include "standin/rules/TaskList.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/ChapterProgress.h"

namespace StandIn {
namespace {

using ResDef::AchieveBaseConfig;

// Sets these tasks apart from other TaskLists kept for the role, so every access here must use it.
constexpr const char* kTaskListKey = "achieve";
// NoteChapter raises these three itself, from the result of a chapter, and kDeeds ties them to
// rows.
constexpr std::string_view kWonElite = "wonElite";
constexpr std::string_view kWonHell = "wonHell";
constexpr std::string_view kWonInTeam = "wonInTeam";

// By a row's Behavior.Type.
const std::map<int32_t, std::string_view> kDeeds = {
    {1, Deed::kLevelled},  {2, Deed::kWonStage}, {3, Deed::kWonChapter}, {4, Deed::kSpent},        {5, Deed::kEarned},
    {6, "fetchedIdle"},    {7, Deed::kLoggedIn}, {8, "levelledPiece"},   {9, "artRaised"},         {10, "petRaised"},
    {11, "practised"},     {12, kWonElite},      {13, kWonHell},         {14, Deed::kLostChapter}, {15, "befriended"},
    {16, "sentGift"},      {17, "spoke"},        {18, kWonInTeam},       {19, "donated"},          {20, "greeted"},
    {21, "raisedLongHun"}, {22, "starredPiece"}, {23, "foughtPvp"},      {24, "wonPvp"},           {25, "beatenInPvp"},
};

struct PastDeed {
  std::string deed;
  int64_t amount = 1;
  int64_t subject = 0;
  STORED(PastDeed, deed, amount, subject)
};
struct VeteranDeeds {
  std::vector<PastDeed> deeds;
  std::vector<int64_t> claimed;
  STORED(VeteranDeeds, deeds, claimed)
};

const DataFile<VeteranDeeds> kVeteranDeeds("welfare/achieveVeteran");

// A Behavior.Type that kDeeds lacks gives an empty name, and TaskOf still makes a task of it.
std::string_view DeedOf(const AchieveBaseConfig& row) {
  const auto found = kDeeds.find(row.Behavior.Type);
  return found != kDeeds.end() ? found->second : std::string_view();
}

// A task is made anew from its row whenever one is needed; what is kept is the progress under
// row.ID. Param[1] is the subject, while Param[0] is the chapter that IsOpenTo looks at. Only
// levelling counts the whole life.
Task TaskOf(const AchieveBaseConfig& row) {
  const std::string_view deed = DeedOf(row);
  return {.id = row.ID,
          .deed = std::string(deed),
          .subject = row.Behavior.Param[1],
          .goal = row.MaxProgress,
          .countsWholeLife = deed == Deed::kLevelled};
}

// Picks by kind alone, so one deed can feed many rows; the subject goes along in the task.
std::vector<Task> TasksFedBy(const Deed& deed) {
  std::vector<Task> tasks;
  for (const AchieveBaseConfig& row : Table<AchieveBaseConfig>()) {
    if (DeedOf(row) == deed.kind) tasks.push_back(TaskOf(row));
  }
  return tasks;
}

net::CSAchieveEntry EntryOf(const Player& player, const AchieveBaseConfig& row) {
  const TaskProgress progress = player.Kept<TaskList>(kTaskListKey).ProgressOf(player, TaskOf(row));
  return {row.ID, static_cast<int32_t>(progress.count), static_cast<int32_t>(row.MaxProgress), progress.completeTime,
          progress.isClaimed};
}

// FullList tells this message from the one of NoteDeed, which carries changed entries only.
void TellAll(Player& player) {
  net::CSAchieveNotifyRes message = {.FullList = 1};
  for (const AchieveBaseConfig& row : Table<AchieveBaseConfig>()) message.ArrAchieve.push_back(EntryOf(player, row));
  player.Push(std::move(message));
}

void NoteDeed(Player& player, const Deed& deed) {
  const std::vector<Task> tasks = TasksFedBy(deed);
  if (tasks.empty()) return;
  // A copy, taken before Note changes the list in place, for the changed counts are found by
  // comparing the two.
  const TaskList before = std::as_const(player).Kept<TaskList>(kTaskListKey);
  TaskList& list = player.Kept<TaskList>(kTaskListKey);
  list.Note(player, tasks, deed);

  net::CSAchieveNotifyRes changes;
  for (const auto& [id, progress] : list.byId) {
    const auto old = before.byId.find(id);
    // An entry new to the list is sent whatever its count; a known one only when its count has
    // moved, as from 3 to 4.
    if (old != before.byId.end() && old->second.count == progress.count) continue;
    changes.ArrAchieve.push_back(EntryOf(player, *Table<AchieveBaseConfig>().Find(id)));
  }
  if (!changes.ArrAchieve.empty()) player.Push(std::move(changes));
}

// Those of the level class wait for a chapter.
bool IsOpenTo(const Player& player, const AchieveBaseConfig& row) {
  const int32_t chapterId = row.Behavior.Param[0];
  // Rows of other classes and those with chapter 0 are open at once. The rest need the chapter of
  // Param[0] unlocked at normal difficulty, and one that has no such row in ChapterConfig stays
  // shut.
  if (ResDef::ResAchieveClassType::ACHIEVE_CLASS_LEVEL != row.Classify || chapterId == 0) return true;
  const auto* chapter = Table<ResDef::ChapterConfig>().Get(chapterId, ResDef::LevelDifficultType::DifficultNormal);
  return chapter != nullptr && IsUnlocked(player, *chapter);
}

bool IsReady(const Player& player, const AchieveBaseConfig& row) {
  return IsOpenTo(player, row) && player.Kept<TaskList>(kTaskListKey).StateOf(player, TaskOf(row)) == ClaimState::Ready;
}

RewardList Claim(Player& player, std::span<const AchieveBaseConfig* const> rows) {
  net::CSAchieveNotifyRes changes;
  RewardList rewards;
  for (const AchieveBaseConfig* row : rows) {
    // Claimed before the entry is read, so that the client is told of the claimed state, and
    // before the booty is granted.
    player.Kept<TaskList>(kTaskListKey).Claim(player, TaskOf(*row));
    changes.ArrAchieve.push_back(EntryOf(player, *row));
    Rewards::Add(rewards, player.GrantBooty(row->BootyID));
  }
  player.Push(std::move(changes));
  return rewards;
}

net::CSDrawnAchieveAwardRes ClaimOne(Player& player, const net::CSDrawnAchieveAwardReq& request) {
  const AchieveBaseConfig& row = Require(Table<AchieveBaseConfig>().Find(request.AchieveID), "没有这项成就");
  Require(IsOpenTo(player, row), "这项成就尚未解锁");
  // The array lasts until the call is over, which is as long as the span needs it.
  return {.BootyList = Claim(player, std::array{&row})};
}

net::CSAchieveAllAwardRes ClaimAll(Player& player, const net::CSAchieveAllAwardReq&) {
  // The ready rows are gathered before any is claimed; with none, the request is refused rather
  // than answered with an empty list.
  std::vector<const AchieveBaseConfig*> ready;
  for (const AchieveBaseConfig& row : Table<AchieveBaseConfig>()) {
    if (IsReady(player, row)) ready.push_back(&row);
  }
  Require(!ready.empty(), "没有可领取的奖励");
  return {.BootyList = Claim(player, ready)};
}

// Defeats count for nothing here. A hell chapter won by two players raises two deeds, kWonHell
// with the chapter as subject and kWonInTeam without one.
void NoteChapter(Player& player, const net::CSFinChapterRes& result) {
  using enum ResDef::LevelDifficultType;
  if (!result.IsFinChapter) return;
  if (DifficultElite == result.Chapter.Difficult) player.Did({kWonElite, 1, result.Chapter.ChapterID});
  if (DifficultHell == result.Chapter.Difficult) player.Did({kWonHell, 1, result.Chapter.ChapterID});
  if (result.PlayerStatDataList.size() > 1) player.Did({kWonInTeam});
}

// Without the deeds themselves, which would count for all else too.
void GiveHistory(Player& player) {
  TaskList& list = player.Kept<TaskList>(kTaskListKey);
  for (const PastDeed& past : kVeteranDeeds->deeds) {
    const Deed deed = {past.deed, past.amount, past.subject};
    // Feeds the list directly, as NoteDeed does, but pushes nothing.
    list.Note(player, TasksFedBy(deed), deed);
  }
  // Marked after the deeds are counted, and without granting any booty. An ID that no deed has
  // touched gets its entry here.
  for (const int64_t id : kVeteranDeeds->claimed) list.byId[id].isClaimed = true;
}

}  // namespace

void RegisterAchieveService(Server& server) {
  BeforeLogin(server, TellAll);
  OnReconnect(server, TellAll);
  OnDeed(server, NoteDeed);
  OnChapterEnded(server, [](Player& player, net::CSFinChapterRes& result) { NoteChapter(player, result); });
  OnVeteran(server, GiveHistory);
  Serve<net::CSDrawnAchieveAwardReq>(server, ClaimOne);
  Serve<net::CSAchieveAllAwardReq>(server, ClaimAll);
}

}  // namespace StandIn
