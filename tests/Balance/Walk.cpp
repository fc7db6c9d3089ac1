#include "Balance/Walk.h"

#include "Balance/Road.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/ChapterMessages.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

constexpr double kSecondsOfPlay = 30 * 60;
// For gates and skills, and for the way from one fight to the next with all that lies between.
constexpr double kSecondsAStage = 5;
constexpr double kSecondsAtHome = 20;
constexpr double kSecondsASweep = 3;
constexpr int kMostTriesADay = 3;

class Walker {
 public:
  Walker(uint64_t seed, Spending spending, std::string folder) : m_spending(spending), m_folder(std::move(folder)) {
    m_road.Begin(seed);
  }

  Walked Run(int dayCount) {
    for (int day = 0; day < dayCount; ++day) {
      if (day > 0) BeginDay(day);
      PlayDay();
    }
    return m_walked;
  }

 private:
  WalkedDay& Today() { return m_walked.days.back(); }

  void BeginDay(int day) {
    const int64_t noon = int64_t{ServedRole::kStartTime} + day * kDay;
    m_road.Role().Skip(noon - m_road.Now());
    m_road.LogInAgain();
  }

  void PlayDay() {
    m_walked.days.emplace_back();
    m_secondsLeft = kSecondsOfPlay;
    m_triesToday.clear();
    Grow();
    for (int tries = 1; tries <= kMostTriesADay; ++tries) {
      while (m_secondsLeft > 0 && PlayNext(tries)) Grow();
    }
    UseUpStamina();
    Grow();
    WalkedDay& today = Today();
    today.level = m_road.Role().Role().Base().Level;
    today.power = m_road.Role().Role().Base().FightVal;
    today.experience = m_road.Role().Role().Base().Exp;
    for (int level = 1; level < today.level; ++level)
      today.experience += Table<ResDef::PlayerExpConfig>().Get(level)->Exp;
    today.minutes = static_cast<int>((kSecondsOfPlay - m_secondsLeft) / 60);
  }

  void Grow() {
    TakeGifts(m_road.Role());
    for (const auto& [name, count] : Spend(m_road.Role(), m_spending)) Today().raised[name] += count;
    for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
      if (!IsFunctionOpen(m_road.Role().Player(), static_cast<ResDef::FuncType>(function.FuncID))) continue;
      if (m_openFunctions.insert(function.FuncID).second) Today().opened.emplace_back(function.FuncName);
    }
  }

  // The first fight that is open and has been tried less often today.
  bool PlayNext(int tries) {
    for (const Fight& fight : m_fights) {
      if (m_wonForGood.contains(fight.name) || m_triesToday[fight.name] >= (fight.isDaily ? 1 : tries)) continue;
      if (!fight.isOpen(m_road.Role().Player())) continue;
      if (Play(fight)) return true;
    }
    return false;
  }

  bool Play(const Fight& fight) {
    const net::CSRoleBaseData& base = m_road.Role().Role().Base();
    const Meeting meeting = {fight.name, static_cast<int>(m_walked.days.size()), base.Level, base.FightVal,
                             m_road.Now()};
    const bool isFirst = !m_met.contains(fight.name);
    if (isFirst) m_road.Save(m_folder + "/" + fight.name);
    const Outcome outcome = fight.play(m_road, Manner::Dodges);
    if (!outcome.refusal.empty()) {
      m_triesToday[fight.name] = kMostTriesADay;
      return false;
    }
    if (isFirst) m_walked.met.push_back(meeting);
    m_met.insert(fight.name);
    ++m_triesToday[fight.name];
    PassFights(outcome);
    if (outcome.isWon && !fight.isDaily) {
      m_wonForGood.insert(fight.name);
      Today().won.push_back(fight.name);
    }
    return true;
  }

  // What is left of the stamina goes into the chapters that give most: they are swept, and played again when neither
  // tickets nor diamonds are left.
  void UseUpStamina() {
    std::vector<const ResDef::ChapterConfig*> chapters;
    for (const ResDef::ChapterConfig& row : Table<ResDef::ChapterConfig>()) {
      if (row.IsCanSaoDang) chapters.push_back(&row);
    }
    const auto yield = [](const ResDef::ChapterConfig* row) {
      return row->BaseExp * row->StageCount / row->StartCostStma;
    };
    std::ranges::sort(chapters, std::greater(), yield);
    for (const ResDef::ChapterConfig* row : chapters) {
      const net::CSLevelSaoDangReq sweep = {{row->ChapterID, row->Difficult}};
      while (m_secondsLeft > 0 && m_road.Role().Refusal(sweep).empty()) {
        Pass(kSecondsASweep);
        ++Today().raised["sweeps"];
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

  void PassFights(const Outcome& outcome) { Pass(outcome.seconds + outcome.fights * kSecondsAStage + kSecondsAtHome); }

  void Pass(double seconds) {
    m_secondsLeft -= seconds;
    m_road.Role().Skip(static_cast<int64_t>(seconds));
  }

  Road m_road;
  Spending m_spending;
  std::string m_folder;
  std::vector<Fight> m_fights = AllFights();
  Walked m_walked;
  double m_secondsLeft = 0;
  std::map<std::string, int> m_triesToday;
  std::set<std::string> m_met;
  std::set<std::string> m_wonForGood;
  std::set<uint32_t> m_openFunctions;
};

}  // namespace

Walked Walk(uint64_t seed, Spending spending, int dayCount, const std::string& folder) {
  return Walker(seed, spending, folder).Run(dayCount);
}

}  // namespace StandIn
