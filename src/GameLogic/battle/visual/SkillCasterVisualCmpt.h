// Follows the skills of one actor: his animation, the casts that are under way, and the elements that fire again.
#pragma once

#include <map>
#include <memory>

#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class SkillPlayDataVisual;

class SkillCasterVisualCmpt final : public ActorCmpt {
 public:
  SkillCasterVisualCmpt();
  ~SkillCasterVisualCmpt() override;

 private:
  void Awake() override;
  void OnDestroy() override;
  void OnSkillPlay(const EntityVisualEventParam& param);
  void OnSkillDestroy(const EntityVisualEventParam& param);
  void OnCreateRepeatMgr(const EntityVisualEventParam& param);

  std::map<uint32_t, std::unique_ptr<SkillPlayDataVisual>> m_dictSkillPlay;  // by the cast's number
};

}  // namespace TzGame
