// The values that travel with visual events.
#pragma once

#include <cstdint>
#include <variant>
#include <vector>

#include "QorFixLib/TSVector.h"

namespace BattleCore {

// Forward declarations are enough, since the parameters hold only pointers to these types.
class ActorEntity;
class SkillPlayData;
struct BattlePvpPlayerInfo;
struct BuffMangerVisualInter;
struct SkillDispData;
struct SkillEntityImpactVisualInter;
struct SkillRepeatVisualInterface;

// The pointers are not owned. A queued event may be delivered well after it was sent, so what they
// point at has to live until the flush.
struct EntityVisualSkillPlayParam {
  uint32_t m_skillGID = 0;
  uint32_t m_skillId = 0;
  int32_t m_skillDispId = 0;
  const SkillDispData* m_dispData = nullptr;
  SkillPlayData* m_entityPlayData = nullptr;
};

// Holds ids and no pointers, so it can still be read when the skill's data is gone by the time of
// delivery.
struct EntityVisualSkillDestroyParam {
  uint32_t m_skillGID = 0;
  uint32_t m_skillId = 0;
};

// These three hand the visual a set of callbacks to fill in.
struct EntityVisualSkillCreateRepeatMgrParam {
  SkillRepeatVisualInterface* visualInter = nullptr;
};

struct EntityBindSkillImpactParam {
  SkillEntityImpactVisualInter* visualInter = nullptr;
};

struct EntityBuffVisualBind {
  BuffMangerVisualInter* visualInter = nullptr;
};

// Wrapping the single number gives the variant a type of its own, which keeps it apart from the
// plain int32_t alternative.
struct EntityBuffStateChangeParam {
  int32_t buffStateId = 0;
};

// Both values travel in one event, so neither is delivered without the other.
struct EntityRageChangeParam {
  int32_t Rage = 0;
  int32_t RageDeclineTime = 0;
};

// Made of values only: a delayed delivery shows the drop as it was when the event was sent.
struct LevelDropParam {
  uint64_t roleID = 0;  // whose drop it is
  uint32_t worldID = 0;
  TSVector dropPos;
  int32_t itemID = 0;
  int32_t itemNum = 0;
  uint32_t DropGold = 0;
  int32_t RecoverNum = 0;
  bool IsFixEquip = false;
  bool IsBoss = false;
};

struct LevelMonsterWaveParam {
  int32_t waveCount = 0;
  int32_t curWave = 0;
  FP refreshTime;  // seconds until the next wave; 0 in the last
  bool isBoss = false;
};

// The event owns its copy of the list, so the sender may change or free its own while the event
// waits.
struct LearnSkillParam {
  uint64_t RoleId = 0;
  std::vector<int32_t> SkillList;
};

// An offer of random skills to choose from.
struct LevelEventParam {
  uint64_t RoleId = 0;
  uint32_t GID = 0;
  std::vector<int32_t> SkillList;
};

// Old and new values come side by side, so a visual can show the change without remembering the
// earlier state: oldLv 3 and newLv 5 are a rise of two levels.
struct ExpParam {
  uint64_t roleId = 0;
  int32_t oldLv = 0;
  int32_t newLv = 0;
  int32_t oldExp = 0;
  int32_t newExp = 0;
  int32_t loseExpVal = 0;
  int32_t totalExp = 0;
};

using EntityVisualEventParam =
    std::variant<std::monostate, bool, int32_t, uint32_t, ActorEntity*, const BattlePvpPlayerInfo*,
                 EntityVisualSkillPlayParam, EntityVisualSkillDestroyParam, EntityVisualSkillCreateRepeatMgrParam,
                 EntityBindSkillImpactParam, EntityBuffVisualBind, EntityBuffStateChangeParam, EntityRageChangeParam,
                 LevelDropParam, LevelMonsterWaveParam, LearnSkillParam, LevelEventParam, ExpParam>;

}  // namespace BattleCore
