// The numbered events through which the battle tells an entity's visual what to show.
#pragma once

#include <cstdint>

namespace BattleCore {

// Beside each event stands the alternative of EntityVisualEventParam that comes with it, if any.
enum class EntityVisualEvent : int32_t {
  BASE_BEGIN = 0,
  BASE_TRANSFROM_CHANGE = 1,
  BASE_TRANSFROM_INIT_POS = 2,
  BASE_DEBUGER_CHANGE = 3,
  BASE_END = 100,

  ACTOR_BEGIN = 101,
  ACTOR_STATE_CHANGE = 102,
  ACTOR_SKILL_ANIM_ID_CHANGE = 103,
  ACTOR_SKILL_ANIM_SCALE_CHANGE = 104,
  ACTOR_WALK_ANIM_SCALE_CHANGE = 105,
  ACTOR_TARGET_CHANGE = 106,
  ACTOR_COLLECT_TARGET_CHANGE = 107,
  ACTOR_BIND_SKILLIMPACT = 108,            // EntityBindSkillImpactParam
  ACTOR_BIANSHEN_START = 109,              // uint32_t: the transformation's type
  ACTOR_BIANSHEN_END = 110,                // uint32_t
  ACTOR_BIANSHEN_LEFT_COUNT_CHANGE = 111,  // ActorEntity*
  ACTOR_SKILL_PLAY = 112,                  // EntityVisualSkillPlayParam
  ACTOR_SKILL_DESTROY = 113,               // EntityVisualSkillDestroyParam
  ACTOR_SKILL_CREATE_REPEAT_MGR = 114,     // EntityVisualSkillCreateRepeatMgrParam
  ACTOR_LONGHUN_SKILL_PLAY = 115,
  ACTOR_SUMMON_OVER = 116,
  ACTOR_BUFF_STATE_CHANGE = 117,  // EntityBuffStateChangeParam
  ACTOR_BUFF_VISUAL_BIND = 118,   // EntityBuffVisualBind
  ACTOR_END = 1000,

  LEVEL_SHOW_MONSTER_WAVE = 1001,  // LevelMonsterWaveParam
  LEVEL_SHOW_RELIVE = 1002,        // ActorEntity*
  LEVEL_ALL_KILLED = 1003,
  LEVEL_SHOW_DROP = 1004,  // LevelDropParam
  PLAYER_ENTITY_DECREASE_HP = 1005,
  LEVEL_MAIN_ENTITY_DECREASE_AUTORELIVE = 1006,  // ActorEntity*
  LEVEL_PLAYER_ENTITY_RELIVE = 1007,             // ActorEntity*
  LEVEL_JIANCI_TRAP_VISIBLE_CHG = 1008,          // bool
  PLAYER_ENTITY_MP_CHG = 1009,                   // bool: MP fell
  PLAYER_ENTITY_ZHAOSHI_CHG = 1010,              // bool
  PVP_BATTLE_PLAYER_KDDATE_CHANGE = 1011,        // const BattlePvpPlayerInfo*
  LEVEL_PLAYER_LV_EXP_CHANGE = 1012,             // ExpParam
  LEVEL_SHOW_BEGIN_COUNT_DOWN = 1013,            // int32_t
  LEVEL_COLLECTITEM_DATA_CHG = 1014,
  LEVEL_PLAYER_LEARN_SKILL = 1015,         // LearnSkillParam
  LEVEL_START_LEVEL_EVENT = 1016,          // LevelEventParam
  LEVEL_CANT_GET_COLLECTITEM = 1017,       // ActorEntity*
  LEVEL_MIJING_SCORE_CHANGE = 1018,        // int32_t
  LEVEL_MIJING_REMAIN_MONSTER_CNT = 1019,  // int32_t
  LEVEL_MIJING_TIPS_CHANGE = 1020,         // int32_t: a MiJingTipsType
  LEVEL_GUARD_BLITZ_SCORE_CHANGE = 1021,   // int32_t
  LEVEL_MONSTER_GOTO_END_POS = 1022,
  PLAYER_ENTITY_RAGE_CHG = 1023,  // EntityRageChangeParam
};

// A merged event replaces the parameter of a pending event of its id and keeps that one's place in the queue. An event
// that is delivered at once takes everything pending before it along.
enum class VisualDelivery : uint8_t { Queued, Merged, AtOnce, MergedAtOnce };

}  // namespace BattleCore
