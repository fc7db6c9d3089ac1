/*
 * Turns the skill events of one battle entity into visuals. Awake subscribes to them; a play event
 * builds a visual object for that cast and the matching destroy event removes it, with the cast's
 * number linking the two. The other events pass straight through to the animator, the repeat
 * manager or the battle UI and leave nothing behind here.
 */
#include "GameLogic/battle/visual/SkillCasterVisualCmpt.h"

#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/visual/SkillPlayDataVisual.h"
#include "GameLogic/battle/visual/SkillRepeatVisualMgr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

// Defined here because the header only declares SkillPlayDataVisual, and destroying the map's
// unique_ptrs needs the whole type.
SkillCasterVisualCmpt::SkillCasterVisualCmpt() = default;
SkillCasterVisualCmpt::~SkillCasterVisualCmpt() = default;

void SkillCasterVisualCmpt::Awake() {
  using enum BattleCore::EntityVisualEvent;
  AddEntityEventListener(ACTOR_SKILL_PLAY, Bind<&SkillCasterVisualCmpt::OnSkillPlay>(this));
  AddEntityEventListener(ACTOR_SKILL_DESTROY, Bind<&SkillCasterVisualCmpt::OnSkillDestroy>(this));
  AddEntityEventListener(ACTOR_SKILL_CREATE_REPEAT_MGR, Bind<&SkillCasterVisualCmpt::OnCreateRepeatMgr>(this));
  // The event serves as a signal only: the index, like the scale below, is read from the entity
  // when it arrives.
  AddEntityEventListener(ACTOR_SKILL_ANIM_ID_CHANGE, [&actor = OwnActor()] {
    actor.Animator().SetInteger(AnimatorParamDefine::SkillIndex, actor.BindEntity->VisualRuntime.SkillAnimIndex());
  });
  AddEntityEventListener(ACTOR_SKILL_ANIM_SCALE_CHANGE, [&actor = OwnActor()] {
    actor.Animator().SetFloat(AnimatorParamDefine::SkillSpeedScale, actor.BindEntity->VisualRuntime.SkillAnimScale());
  });
  AddEntityEventListener(ACTOR_LONGHUN_SKILL_PLAY, [] { IBattleUI::OnPlayLongHunSkill(); });
  AddEntityEventListener(ACTOR_SUMMON_OVER, [] { IBattleUI::OnPlayerSummon(); });
}

// Drops the casts still under way without waiting for their destroy events.
void SkillCasterVisualCmpt::OnDestroy() { m_dictSkillPlay.clear(); }

void SkillCasterVisualCmpt::OnSkillPlay(const EntityVisualEventParam& param) {
  const auto& play = std::get<BattleCore::EntityVisualSkillPlayParam>(param);
  // A number already in the map has its visual replaced; the new one is built before the old one
  // is destroyed.
  m_dictSkillPlay[play.m_skillGID] =
      std::make_unique<SkillPlayDataVisual>(OwnActor(), play.m_skillId, play.m_entityPlayData->VisualInterface);
}

void SkillCasterVisualCmpt::OnSkillDestroy(const EntityVisualEventParam& param) {
  const uint32_t skillGID = std::get<BattleCore::EntityVisualSkillDestroyParam>(param).m_skillGID;
  if (m_dictSkillPlay.erase(skillGID) == 0)
    DLogger::EditorFatal("Invalid skillGId: {0} from {1}", skillGID, ActorName());
}

void SkillCasterVisualCmpt::OnCreateRepeatMgr(const EntityVisualEventParam& param) {
  SkillRepeatVisualMgr::Serve(OwnActor(),
                              *std::get<BattleCore::EntityVisualSkillCreateRepeatMgrParam>(param).visualInter);
}

}  // namespace TzGame
