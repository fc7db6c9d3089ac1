// The handles of elements that only the client shows: they pass their life on to it and change nothing.
#pragma once

#include "BattleCore/combat/display/SkillVisualElements.h"
#include "BattleCore/combat/skills/ElementHandleSupport.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

// `OnCreate` is the callback of the cast's visual interface that announces this kind of element.
template <class Element, auto OnCreate>
class SkillVisualProxyHandle final : public SkillTemplateHandle<Element> {
 public:
  static constexpr const char* kName = "SkillVisualProxyHandle";

  SkillVisualProxyHandle(SkillPlayData& play, const Element& element)
      : SkillTemplateHandle<Element>(play, element),
        m_visual(play.VisualInterface),
        m_handleGID(AllocHandleGID(play.Context())) {
    (m_visual.*OnCreate)(m_handleGID, element);
  }

 private:
  void OnStart() override { m_visual.OnHandleStart(m_handleGID); }
  void OnStop() override { m_visual.OnHandleStop(m_handleGID); }
  void OnDestroy() override { m_visual.OnHandleDestroy(m_handleGID); }

  const SkillPlayVisualInterface& m_visual;
  const uint32_t m_handleGID;
};

using SkillEffectHandle = SkillVisualProxyHandle<SkillElemEffect, &SkillPlayVisualInterface::OnCreateEffectHandle>;
using SkillLineEffectHandle =
    SkillVisualProxyHandle<SkillElemLineEffect, &SkillPlayVisualInterface::OnCreateLineEffectHandle>;
using SkillSoundHandle = SkillVisualProxyHandle<SkillElemSound, &SkillPlayVisualInterface::OnCreateSoundHandle>;

}  // namespace BattleCore
