/*
 * Plays a role day by day within a budget of play time and records in Walked what each day
 * brought. A day alternates between spending what the role has and taking the next fight, then
 * uses up tokens and stamina, and ends with a snapshot of the role and its ledger. Each morning
 * after the first is saved as a server folder with a JSON file beside it, from which a later call
 * can go on. The ledger is shared: the road's callback writes it, while the days keep copies of it
 * for comparison.
 */
#include "Balance/Walk.h"

#include "Balance/Errands.h"
#include "Balance/Gifts.h"
#include "Balance/Outfit.h"
#include "Balance/Road.h"
#include "Balance/Tries.h"
#include "Engine/Io/Files.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/CSBuyStmaReq.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

// Each fight and sweep is charged against this by Pass. It is checked before one begins, so the
// last may overrun it.
constexpr double kSecondsOfPlay = 30 * 60;
// For gates and skills, and for the way from one fight to the next with all that lies between.
constexpr double kSecondsAStage = 5;
constexpr double kSecondsAtHome = 20;
constexpr double kSecondsASweep = 3;
constexpr int kMostTriesADay = 3;
// He keeps enough diamonds for the dearest thing that is sold for them; more become stamina.
constexpr uint32_t kSavings = 2000;

// PlayDay adds one entry to m_walked.days, so from then on its size is the number of the day.
// Meetings, the turn of the hells and the look back by a week rely on that.
class Walker {
 public:
  Walker(uint64_t seed, Spending spending, std::string folder)
      : m_seed(seed), m_spending(spending), m_folder(std::move(folder)) {}

  // A first day after day 1 needs the morning that an earlier run saved in the same folder: to
  // start at day 5, "morning 5" and its JSON file must be there.
  Walked Run(int firstDay, int lastDay) {
    for (int day = firstDay; day <= lastDay; ++day) {
      if (day == 1) {
        m_road.Begin(m_seed);
        m_road.KeepBooks(m_ledger);
      } else if (day == firstDay) {
        Resume(day);
      } else {
        BeginDay(day);
      }
      PlayDay();
    }
    // Taken on the live role, after the last day is recorded. What the steps use beyond that day's
    // ledger is still wanted: with 40 used by then and 100 after all steps, 60. An item the day
    // didn't know counts from 0.
    TakeAllSteps(m_road.Role());
    for (const auto& [itemId, turnover] : m_ledger) {
      m_walked.wanted[itemId] = turnover.used - Today().ledger[itemId].used;
    }
    return m_walked;
  }

 private:
  WalkedDay& Today() { return m_walked.days.back(); }

  // Day 1 is the start time itself, and day 3 is two days after it.
  static uint32_t NoonOf(int day) { return ServedRole::kStartTime + (day - 1) * kDay; }
  std::string MorningOf(int day) const { return Format("{0}/morning {1}", m_folder, day); }

  // The save comes before anything of the day is played, and before LearnNeeds, which loads it
  // again. Needs are learnt on days 8, 15, 22 and so on.
  void BeginDay(int day) {
    m_road.Role().Skip(int64_t{NoonOf(day)} - m_road.Now());
    m_road.LogInAgain();
    m_road.Save(MorningOf(day));
    // The file lies next to the folder, not in it, since Save clears the folder.
    Engine::Files::Write(MorningOf(day) + ".json", AsBytes(Stored::Write(m_walked).Dump()));
    if (m_spending != Spending::OnBasics && day % 7 == 1) LearnNeeds(day);
  }

  void Resume(int day) {
    const auto walked = JsonValue::Parse(AsText(Engine::Files::Read(MorningOf(day) + ".json")));
    Stored::Read(walked.value(), m_walked, UnknownKeys::Refuse);
    m_road.Load(MorningOf(day), m_seed, NoonOf(day));
    // No entry for the new day exists yet, so Today() is the last day that was played. The ledger
    // has to be filled before KeepBooks goes on with it.
    m_ledger = Today().ledger;
    m_road.KeepBooks(m_ledger);
    // The needs aren't stored, so a walk resumed after the first week learns them at once and
    // doesn't wait for the next week to begin.
    if (m_spending != Spending::OnBasics && day > 7) LearnNeeds(day);
  }

  // Whether one of the days so far lists it.
  bool IsListed(std::vector<std::string> WalkedDay::* list, const std::string& name) const {
    return std::ranges::any_of(m_walked.days,
                               [&](const WalkedDay& day) { return std::ranges::count(day.*list, name) > 0; });
  }

  void PlayDay() {
    m_walked.days.emplace_back();
    m_secondsLeft = kSecondsOfPlay;
    m_triesToday.clear();
    Grow();
    RunErrands(m_road.Role(), Today().refusals);
    // In round one each fight gets a single try before any gets a second, and so on up to three.
    // Growing after each fight may open others or make the next one easier.
    for (int tries = 1; tries <= kMostTriesADay; ++tries) {
      while (m_secondsLeft > 0 && PlayNext(tries)) Grow();
    }
    if (m_spending != Spending::OnBasics) UseHellTokens();
    UseUpStamina();
    RunErrands(m_road.Role(), Today().refusals);
    Grow();
    if (m_spending != Spending::OnBasics) MeltSurplus();
    WalkedDay& today = Today();
    today.level = m_road.Role().Role().Base().Level;
    today.power = m_road.Role().Role().Base().FightVal;
    today.experience = m_road.Role().Role().Base().Exp;
    // Exp counts within the level only, so the rows of the levels below are added: at level 3,
    // those of 1 and 2. This makes days of different levels comparable.
    for (int level = 1; level < today.level; ++level)
      today.experience += Table<ResDef::PlayerExpConfig>().Get(level)->Exp;
    today.diamonds = m_road.Role().Role().Base().Diamond;
    // Copied after the melting, so that a later day's look back sees melted goods as such.
    today.ledger = m_ledger;
    today.minutes = static_cast<int>((kSecondsOfPlay - m_secondsLeft) / 60);
  }

  // Gifts are taken first, so that they can be spent in the same round. The counts of raised
  // things add up over the day, while the refusals are those of the latest spending.
  void Grow() {
    TakeGifts(m_road.Role());
    if (m_spending == Spending::WithPurse) UsePurse(m_road.Role());
    const Spent spent = Spend(m_road.Role(), m_spending);
    for (const auto& [name, count] : spent.raised) Today().raised[name] += count;
    Today().refusals = spent.refusals;
    for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
      if (!IsFunctionOpen(m_road.Role().Player(), static_cast<ResDef::FuncType>(function.FuncID))) continue;
      if (!IsListed(&WalkedDay::opened, function.FuncName)) Today().opened.emplace_back(function.FuncName);
    }
  }

  // He knows from the windows what is still ahead of him, and looks through them once a week.
  void LearnNeeds(int day) {
    // A rehearsal: all steps are taken on the live role to see what they use, then the ledger is
    // put back and the role is loaded from this morning's save. It may therefore run only before
    // the day is played, or the day's progress would be lost.
    const Ledger before = m_ledger;
    TakeAllSteps(m_road.Role());
    m_needs.clear();
    // The total includes what was used before today: 30 used so far and 70 by the rehearsal make
    // 100. MeltSurplus subtracts the used part again.
    for (const auto& [itemId, turnover] : m_ledger) m_needs[itemId] = turnover.used;
    m_ledger = before;
    m_road.Load(MorningOf(day), m_seed, NoonOf(day));
    m_road.KeepBooks(m_ledger);
  }

  // Of what no step will take, he keeps what has come in the last week: some of it is exchanged.
  void MeltSurplus() {
    constexpr size_t kWeek = 7;
    // Needs are first learnt on day 8, so this also keeps the index below from falling under zero:
    // on day 8 it is 8 - 1 - 7 = 0, the ledger of day 1.
    if (m_needs.empty()) return;
    const Ledger& weekAgo = m_walked.days[m_walked.days.size() - 1 - kWeek].ledger;
    // A copy, since taking goods apart changes the bag during the loop.
    const auto items = m_road.Role().Role().data.BagData.ItemData;
    for (const net::CSItemData& item : items) {
      const auto* goods = Table<ResDef::GoodsConfig>().Find(item.ItemID);
      if (goods == nullptr || goods->DecomposeMoneyCnt == 0) continue;
      Turnover& turnover = m_ledger[item.ItemID];
      const int64_t cameLately = turnover.came - ValueOr(weekAgo, item.ItemID, {}).came;
      const int64_t ahead = std::max<int64_t>(ValueOr(m_needs, item.ItemID, 0) - turnover.used, 0);
      const bool isSpare = IsSpareStone(m_road.Role(), item.ItemID);
      // With 50 in the stack, 30 still ahead and 12 come in the last week, 20 are surplus. The
      // larger of the two is kept, not their sum. Of a spare stone nothing is kept.
      const int64_t surplus = item.StackCnt - (isSpare ? 0 : std::max(ahead, cameLately));
      if (surplus <= 0) continue;
      if (!m_road.Role().Try(net::CSItemDecomposeReq{static_cast<int32_t>(item.ItemGID), Number{surplus}})) continue;
      // Moved from used to melted, so that later reckonings don't take it for something a step has
      // used.
      turnover.used -= surplus;
      turnover.melted += surplus;
    }
  }

  // The first fight that is open and has been tried less often today.
  bool PlayNext(int tries) {
    for (const Fight& fight : m_fights) {
      // Daily fights get one try whatever the round. A chapter once won is never taken again here,
      // but only by the methods that use up tokens and stamina.
      if (IsListed(&WalkedDay::won, fight.name) || m_triesToday[fight.name] >= (fight.isDaily ? 1 : tries)) continue;
      if (!fight.isOpen(m_road.Role().Player())) continue;
      if (Play(fight)) return true;
    }
    return false;
  }

  bool Play(const Fight& fight) {
    const net::CSRoleBaseData& base = m_road.Role().Role().Base();
    // Level and power are copied before the fight, as it may change them.
    const Meeting meeting = {fight.name, static_cast<int>(m_walked.days.size()), base.Level, base.FightVal,
                             m_road.Now()};
    const bool isFirst = FindIn(m_walked.met, &Meeting::fight, fight.name) == nullptr;
    // Saved before the first fight of this name, so that the meeting can be replayed from there.
    // If the fight is refused, it isn't listed as met, and the next attempt saves afresh.
    if (isFirst) m_road.Save(m_folder + "/" + fight.name);
    const Outcome outcome = fight.play(m_road, Manner::Dodges);
    if (!outcome.refusal.empty()) {
      // As many tries as the last round allows, so a refused fight isn't asked for again today.
      m_triesToday[fight.name] = kMostTriesADay;
      return false;
    }
    if (isFirst) m_walked.met.push_back(meeting);
    ++m_triesToday[fight.name];
    PassFights(outcome);
    // Daily fights are kept out of this list, or PlayNext would skip them on all later days.
    if (outcome.isWon && !fight.isDaily) Today().won.push_back(fight.name);
    return true;
  }

  // Hell drops what nothing else does, takes a token, and can't be swept.
  void UseHellTokens() {
    std::vector<net::ChapterInfo> hells;
    for (const ResDef::ChapterConfig& row : Table<ResDef::ChapterConfig>()) {
      const net::ChapterInfo chapter = {row.ChapterID, row.Difficult};
      const bool isHell = row.Difficult == static_cast<int>(ResDef::LevelDifficultType::DifficultHell);
      if (isHell && HasCleared(m_road.Role().Player(), chapter)) hells.push_back(chapter);
    }
    // Starting from the day's number lets the hells take turns: with two of them, day 8 begins
    // with the first and day 9 with the second. The first refusal ends it.
    for (size_t turn = m_walked.days.size(); !hells.empty() && m_secondsLeft > 0; ++turn) {
      const Outcome outcome = m_road.PlayChapter(hells[turn % hells.size()], Manner::Dodges);
      if (!outcome.refusal.empty()) return;
      PassFights(outcome);
      ++Today().raised["hell again"];
    }
  }

  // What is left of the stamina goes into the chapters that give most: they are swept, and played again when neither
  // tickets nor diamonds are left.
  void UseUpStamina() {
    std::vector<const ResDef::ChapterConfig*> chapters;
    for (const ResDef::ChapterConfig& row : Table<ResDef::ChapterConfig>()) {
      if (row.IsCanSaoDang) chapters.push_back(&row);
    }
    // Experience per stamina: 100 a stage over 10 stages at a cost of 5 gives 200. A chapter that
    // can be swept must therefore have a cost above 0.
    const auto yield = [](const ResDef::ChapterConfig* row) {
      return row->BaseExp * row->StageCount / row->StartCostStma;
    };
    std::ranges::sort(chapters, std::greater(), yield);
    // With all of them won, who spends on everything wants the others' materials too.
    const bool wantsMaterials =
        m_spending != Spending::OnBasics && std::ranges::all_of(chapters, [this](const ResDef::ChapterConfig* row) {
          return HasCleared(m_road.Role().Player(), {row->ChapterID, row->Difficult});
        });
    while (m_road.Role().Role().Base().Diamond > kSavings && m_road.Role().Try(net::CSBuyStmaReq{})) {
    }
    // The best chapter is swept before each turn of the round: with A, B and C that is A A, A B, A
    // C, and again. The first refusal ends it, and the loop below spends what is left from the
    // best down.
    for (size_t turn = 0; wantsMaterials && Sweep(*chapters.front()); ++turn) {
      if (!Sweep(*chapters[turn % chapters.size()])) break;
    }
    for (const ResDef::ChapterConfig* row : chapters) {
      while (Sweep(*row)) {
      }
    }
    for (const ResDef::ChapterConfig* row : chapters) {
      const net::ChapterInfo chapter = {row->ChapterID, row->Difficult};
      while (m_secondsLeft > 0 && HasCleared(m_road.Role().Player(), chapter)) {
        const Outcome outcome = m_road.PlayChapter(chapter, Manner::Dodges);
        if (!outcome.refusal.empty()) break;
        PassFights(outcome);
        ++Today().raised["chapters again"];
      }
    }
  }

  // True only if the sweep was made, since callers loop on it until it fails. Each one takes time
  // from the day, so the loops end even if stamina doesn't run out.
  bool Sweep(const ResDef::ChapterConfig& row) {
    if (m_secondsLeft <= 0) return false;
    if (!m_road.Role().Try(net::CSLevelSaoDangReq{{row.ChapterID, row.Difficult}})) return false;
    Pass(kSecondsASweep);
    ++Today().raised["sweeps"];
    return true;
  }

  // Two fights of 120 seconds in all cost 120 + 2 * 5 + 20 = 150.
  void PassFights(const Outcome& outcome) { Pass(outcome.seconds + outcome.fights * kSecondsAStage + kSecondsAtHome); }

  // The server's clock moves along with the budget, but by whole seconds: of 150.7 it skips 150.
  void Pass(double seconds) {
    m_secondsLeft -= seconds;
    m_road.Role().Skip(static_cast<int64_t>(seconds));
  }

  Ledger m_ledger;  // first, for the role enters what he has until his line ends
  Road m_road;
  uint64_t m_seed;
  Spending m_spending;
  std::string m_folder;
  std::vector<Fight> m_fights = AllFights();
  Walked m_walked;
  std::map<uint32_t, int64_t> m_needs;  // of each good, by all steps from the first to the last
  double m_secondsLeft = 0;
  std::map<std::string, int> m_triesToday;
};

}  // namespace

// dayCount is the number of the last day, not how many are played: from firstDay 5 to 10 makes six
// days.
Walked Walk(uint64_t seed, Spending spending, int dayCount, const std::string& folder, int firstDay) {
  return Walker(seed, spending, folder).Run(firstDay, dayCount);
}

}  // namespace StandIn
