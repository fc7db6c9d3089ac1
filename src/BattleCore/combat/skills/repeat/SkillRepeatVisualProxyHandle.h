// The handles of repeat elements that only the client shows: they pass their events on to it and change nothing.
#pragma once

#include "BattleCore/combat/display/SkillVisualElements.h"
#include "BattleCore/combat/skills/ElementHandleSupport.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

// `OnCreate` is the callback of the manager's visual interface that announces this kind of element.
template <class Element, auto OnCreate>
class SkillRepeatVisualProxyHandle final : public SkillTemplateRepeatHandle<Element> {
 public:
  static constexpr const char* kName = "SkillRepeatVisualProxyHandle";

  SkillRepeatVisualProxyHandle(SkillRepeatPlayData& playData, const Element& element)
      : SkillTemplateRepeatHandle<Element>(playData, element) {
    (m_visual.*OnCreate)(m_handleGID, m_skillId, element);
  }

  void OnShootTarget(const SkillTriggleShootData& shootData) override {
    this->ForEachTriggeringTarget(
        shootData, [this](const SkillShootTargetData& hit) { m_visual.OnShootTarget(m_handleGID, m_skillId, hit); });
  }
  void OnHitScene(const HitWallTriggerData& hit) override { m_visual.OnHitScene(m_handleGID, m_skillId, hit); }
  void OnTranslateFinish() override { m_visual.OnTranslateFinish(m_handleGID, m_skillId); }
  void OnSelfTrigger() override { m_visual.OnSelfTrigger(m_handleGID, m_skillId); }

 private:
  void OnDestroy() override {
    if (m_isAnnounced) m_visual.OnDestroyHandle(m_handleGID, m_skillId);
  }

  const SkillRepeatVisualInterface& m_visual = this->RepeatMgr().VisualInter;
  const uint32_t m_handleGID = AllocHandleGID(this->Context());
  const uint32_t m_skillId = this->SkillId();
  // A skill may be cast before the client has bound its callbacks; it then never hears of this handle.
  const bool m_isAnnounced = static_cast<bool>(m_visual.*OnCreate);
};

using SkillRepeatEffectHandle =
    SkillRepeatVisualProxyHandle<SkillElemEffect, &SkillRepeatVisualInterface::OnCreateEffectHandle>;
using SkillRepeatSoundHandle =
    SkillRepeatVisualProxyHandle<SkillElemSound, &SkillRepeatVisualInterface::OnCreateSoundHandle>;
using SkillRepeatHideObjHandle =
    SkillRepeatVisualProxyHandle<SkillElemHideObj, &SkillRepeatVisualInterface::OnCreateHideObjHandle>;

}  // namespace BattleCore
