// What the role rides or wears and raises as a whole: his mount and his wings. Both have a level, an awakening, souls
// and costumes, in four pages of the same kind (WornPage.h). The server holds it all.
#pragma once

#include <optional>
#include <span>
#include <string>

#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/FashionType.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "GameProto/ResDef/ResSoulType.h"
#include "GameProto/Table.h"
#include "GameProto/TextId.h"

namespace TzGame {

struct AttrStep;

// A level, or an awakening level, as its row describes it.
struct WornLevel {
  // Its attributes, and what the next one, if there is any, makes of them.
  std::vector<AttrStep> StepsTo(const std::optional<WornLevel>& next) const;

  std::string name;
  // Of a level, the three that its page shows.
  std::span<const ResDef::ResAttrImpactData> attributes;
  Cost cost;  // of the step to the next one
  // The role's level that this one asks for, or the unit's level that the next awakening asks for.
  uint32_t neededLevel = 0;
  // A level belongs to a stage, which a breakthrough begins, and has a look for whoever wears no costume.
  uint32_t stage = 0;
  uint32_t fashionId = 0;
  // So much faster the rider is at this level, as a share.
  float speed = 0;
  // So many items each awakening soul may take at this awakening.
  uint32_t soulLimit = 0;
};

template <class Row>
std::optional<WornLevel> WornLevelOf(uint32_t level) {
  const Row* row = Table<Row>().Find(level);
  if (row == nullptr) return std::nullopt;
  WornLevel found{.attributes = row->AttrList, .cost = Cost::Of(*row)};
  if constexpr (requires { row->AwakeLevelName; }) {
    found.name = row->AwakeLevelName;
    found.neededLevel = row->MinLevel;
    found.soulLimit = row->AwakeUseLimitNum;
  } else {
    constexpr size_t kShownAttributes = 3;
    found.attributes = found.attributes.first(kShownAttributes);
    found.name = TwoWords(row->LevelName, row->LevelExtraName);
    found.neededLevel = row->MinPlayerLv;
    found.stage = row->BreakLevel;
    if constexpr (requires { row->HorseFashionID; }) {
      found.fashionId = row->HorseFashionID;
      found.speed = row->AddSpeed;
    } else {
      found.fashionId = row->FashionID;
    }
  }
  return found;
}

// In what the mount and the wings differ.
struct WornKind {
  ResDef::FuncType function;
  ResDef::FuncType awakeningFunction;
  ResDef::FuncType costumeFunction;
  ResDef::FuncType skillFunction = ResDef::FuncType::FUNC_TYPE_NONE;
  ResDef::ResSoulType soulType;
  ResDef::FashionType costumeType;
  std::optional<WornLevel> (*levelAt)(uint32_t level);
  std::optional<WornLevel> (*awakeningAt)(uint32_t awakeLevel);
  // {0} is the level's name.
  TextId awakeningNeedsLevel;
  EventId dataChanged;
  EventId wornChanged;
  // Says what is missing, or sends the request; the others just send it.
  void (*askForLevel)();
  void (*askToAwaken)();
  void (*askToWear)();
  void (*askToTakeOff)();
};

class WornGrowth {
 public:
  // As the two windows number them.
  enum Page { kLevelPage = 1, kAwakePage, kSoulPage, kCostumePage, kSkillPage };

  explicit WornGrowth(const WornKind& kind) : m_kind(kind) {}
  const WornKind& Kind() const { return m_kind; }

  // All 0 until the server has told them.
  uint32_t Level() const { return m_state.level; }
  uint32_t AwakeLevel() const { return m_state.awakeLevel; }
  int FightVal() const { return m_state.fightVal; }
  bool IsWorn() const { return m_state.isWorn; }

  // Nothing where there is no row, such as above the top.
  std::optional<WornLevel> CurLevel() const { return m_kind.levelAt(m_state.level); }
  std::optional<WornLevel> NextLevel() const { return m_kind.levelAt(m_state.level + 1); }
  std::optional<WornLevel> CurAwakening() const { return m_kind.awakeningAt(m_state.awakeLevel); }
  std::optional<WornLevel> NextAwakening() const { return m_kind.awakeningAt(m_state.awakeLevel + 1); }

  // What must be open for that page, besides the whole.
  ResDef::FuncType FunctionOf(int page) const;

  // The costume that the role has chosen for it, else the look of its level.
  uint32_t CurFashionId() const;
  // Its name in that look, or in a costume that is only tried on.
  virtual std::string NameIn(uint32_t triedFashionId) const;

  // The role's level is too low for the next one; also true at the top.
  bool IsLvLimit() const;
  bool CheckLvUpCost() const;
  bool IsCanLvUp() const { return !IsLvLimit() && CheckLvUpCost(); }
  bool IsCanAwaken() const;

  // Worked out at every call.
  bool CheckPageRedPoint(int page) const;
  bool CheckAllPageRed() const;

 protected:
  ~WornGrowth() = default;

  struct State {
    uint32_t level = 0;
    uint32_t awakeLevel = 0;
    int fightVal = 0;
    bool isWorn = false;
  } m_state;

 private:
  virtual bool CheckSkillRed() const { return false; }
  bool CheckCostumeRed() const;

  const WornKind& m_kind;
};

}  // namespace TzGame
