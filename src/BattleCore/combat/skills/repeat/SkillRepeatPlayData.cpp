/*
 * Builds handles for the repeat elements of a skill, owns them in m_listHandle and lists each
 * under its event, so that whoever raises the event finds it. A handle sits in the manager's lists
 * if it is global and in m_ownHandles otherwise. Destroy takes the handles off those lists and has
 * to come before the destructor, which does not.
 */
#include "BattleCore/combat/skills/repeat/SkillRepeatPlayData.h"

#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/skills/ElementHandleSupport.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/combat/skills/SkillShootPointNumLimit.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatBuffHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatBulletHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatClearHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatLightChainHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatRuleEventHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatShootPointHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatSummonNpcHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatTranslateHandle.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatVisualProxyHandle.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

template <class Handle, class Element>
void SkillRepeatPlayData::AddHandles(const std::vector<Element>& elements) {
  for (const Element& element : elements) {
    if (element.IsRangeElement()) continue;
    // Checked before construction, so a refused element leaves no handle and no list entry, while
    // the elements after it still load.
    if (const std::string mistake = Handle::CheckElementConfig(element, SkillId()); !mistake.empty()) {
      BLogger::EditorWarning(kElementMistakeText, Handle::kName, mistake, SkillId());
      continue;
    }
    // The lists refer to the handle itself, and the unique_ptr keeps its address fixed while
    // m_listHandle grows.
    SkillElementRepeatHandle& handle = *m_listHandle.emplace_back(std::make_unique<Handle>(*this, element));
    ListsOf(handle).Add(handle.Trigger().m_eventType, handle);
  }
}

// Handles of the same event fire in this order, which is therefore part of a battle's result.
SkillRepeatPlayData::SkillRepeatPlayData(SkillRepeatMgr& repeatMgr, const SkillBaseConfg& config,
                                         const SkillDispData& dispData)
    : m_repeatMgr(repeatMgr), m_config(config) {
  AddHandles<SkillRepeatRuleEventHandle>(dispData.m_allRuleEvent);
  AddHandles<SkillRepeatShootPointHandle>(dispData.m_allElemShootPoint);
  AddHandles<SkillRepeatBulletHandle>(dispData.m_allElemBullet);
  AddHandles<SkillRepeatTranslateHandle>(dispData.m_allElemTranslate);
  AddHandles<SkillRepeatBuffHandle>(dispData.m_allElemBuff);
  AddHandles<SkillRepeatSoundHandle>(dispData.m_allElemSound);
  AddHandles<SkillRepeatEffectHandle>(dispData.m_allElemEffect);
  AddHandles<SkillRepeatSummonNpcHandle>(dispData.m_allElemSummonNpc);
  AddHandles<SkillRepeatLightChainHandle>(dispData.m_allElemLightChain);
  AddHandles<SkillRepeatClearHandle>(dispData.m_allElemClear);
  AddHandles<SkillRepeatHideObjHandle>(dispData.m_AllElemHideObj);
}

SkillRepeatPlayData::~SkillRepeatPlayData() = default;

// The stack count drops to 0 first, so a handle that reads it while being destroyed sees 0.
// Handles are only unlisted and shut down here; their memory lasts until the destructor.
void SkillRepeatPlayData::Destroy() {
  m_stackCount = 0;
  for (const auto& handle : m_listHandle) {
    // Removal goes by the same event type and the same IsGlobal answer as AddHandles did, so
    // neither may change while the handle is listed.
    ListsOf(*handle).Remove(handle->Trigger().m_eventType, *handle);
    handle->Destroy();
  }
}

uint32_t SkillRepeatPlayData::SkillId() const { return m_config.SkillID; }

RepeatHandleLists& SkillRepeatPlayData::ListsOf(const SkillElementRepeatHandle& handle) {
  return handle.IsGlobal() ? m_repeatMgr.GlobalHandles : m_ownHandles;
}

std::shared_ptr<SkillShootPointNumLimit> SkillRepeatPlayData::TryGetOrCreateShareLimit(FP hitDuration) {
  if (!m_shareShootLimit) m_shareShootLimit = std::make_shared<SkillShootPointNumLimit>(hitDuration);
  return m_shareShootLimit;
}

}  // namespace BattleCore
