// The base of the objects that act out one element during one cast.
#pragma once

#include <string_view>

#include "BattleCore/combat/display/SkillElemData.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;
class SkillPlayData;
struct CreateBulletBaseParam;

enum class SkillElementStatus { ELEM_STATUS_INIT, ELEM_STATUS_RUN, ELEM_STATUS_STOP };

// A handle runs at most once. A kind of handle has a `kName`, and is listed in SkillPlayData::BuildHandles.
class SkillElementHandle {
 public:
  SkillElementHandle(const SkillElementHandle&) = delete;
  SkillElementHandle& operator=(const SkillElementHandle&) = delete;
  virtual ~SkillElementHandle() = default;

  SkillElementStatus Status() const { return m_status; }
  const SkillTriggleParam& StartTrigger() const { return m_startTrigger; }
  const SkillTriggleParam& StopTrigger() const { return m_stopTrigger; }

  // Does nothing to a handle that has been started or stopped before.
  void Start();
  void Stop();
  void Destroy();

 protected:
  SkillElementHandle(SkillPlayData& play, const SkillElemData& element)
      : m_play(play), m_startTrigger(element.m_triggleStart), m_stopTrigger(element.m_triggleStop) {}

  virtual void OnStart() = 0;
  // Only after OnStart. Timers end here.
  virtual void OnStop() {}
  virtual void OnDestroy() {}

  BattleContext& Context() const;
  ActorEntity& Caster() const;
  uint32_t SkillId() const;
  CreateBulletBaseParam BulletBase() const;

  SkillPlayData& m_play;
  SkillTriggleParam m_startTrigger;
  SkillTriggleParam m_stopTrigger;

 private:
  SkillElementStatus m_status = SkillElementStatus::ELEM_STATUS_INIT;
};

template <class Element>
class SkillTemplateHandle : public SkillElementHandle {
 public:
  SkillTemplateHandle(SkillPlayData& play, const Element& element)
      : SkillElementHandle(play, element), m_elemData(element) {}

  // What is wrong with the element; empty when nothing is. A kind with rules of its own hides this.
  static std::string_view CheckElementConfig(const Element& /*element*/) { return {}; }

 protected:
  const Element& m_elemData;
};

}  // namespace BattleCore
