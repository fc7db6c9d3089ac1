// Shows the effects of the scene, and owns their lifetimes. Whoever wants to end one keeps its id.
//
//   EffectSys::Instance().CreateWorldPosEffect("Effect/Common/eff_hit", position, forward, {.duration = 0.5f});
#pragma once

#include <unordered_map>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/scene/effect/EffectObject.h"

namespace TzGame {

class EffectSys : public BaseLogicSys<EffectSys> {
 public:
  bool OnInit() override;
  void OnLateUpdate() override;

  // All answer the effect's id, which is never used again; 0 for an empty path, and at the limit of its kind.
  uint64_t CreateWorldPosEffect(const std::string& effectPath, Vector3 pos, Quaternion rot,
                                const EffectOptions& options);
  uint64_t CreateWorldPosEffect(const std::string& effectPath, Vector3 pos, Vector3 forward,
                                const EffectOptions& options);
  // It is hidden while its source has no position.
  uint64_t CreateFollowingEffect(const std::string& effectPath, const EffectPos& effectPos, Quaternion localRot,
                                 const EffectOptions& options);
  uint64_t CreateFollowingEffect(const std::string& effectPath, const EffectPos& effectPos, Vector3 forward,
                                 const EffectOptions& options);
  // The template's ComplexLineRenderController draws it between two points that may move. It is hidden while one of
  // them has no position.
  uint64_t CreateConnectionEffect(const std::string& effectPath, const EffectPos& head, const EffectPos& tail,
                                  const EffectOptions& options);
  // Follows too, and lets the template's LineRenderController draw a beam forwards.
  uint64_t CreateLineRenderEffect(const std::string& effectPath, const EffectPos& effectPos, Quaternion localRot,
                                  const EffectOptions& options, const EffectLineOptions& line);

  // For an id that is unknown or over these give null, or do nothing.
  EffectObject* GetEffectObject(uint64_t effectId) const;
  Transform* GetEffectTransform(uint64_t effectId) const;
  // The effect doesn't fade: it is gone at once.
  void DestroyEffect(uint64_t effectId);
  // After its `delayDestroy`, and at the next late update at the earliest.
  void DelayDetroyEffect(uint64_t effectId);
  // Ends all that have a lifetime, unless they are ending already.
  void ClearDurEffect();
  size_t EffectCount() const { return m_listAllEffect.size(); }

  // For what is shown by other means and counts against the same limits. True while there is room for one more.
  bool CheckCnt(EffectNumLimitType type);
  void AddCnt(EffectNumLimitType type) { ++m_effectNumRecord[type]; }
  void FreeCnt(EffectNumLimitType type);

 private:
  friend class EffectObject;

  uint64_t AllocEffectId() { return m_nextEffectId++; }
  SceneObject& AllocEffectObject();
  void FreeEffectObject(SceneObject* holder);

  // Null when it is refused.
  EffectObject* CreateEffectObject(const std::string& effectPath, const EffectOptions& options);
  void FreeAt(size_t index);

  std::vector<std::unique_ptr<EffectObject>> m_listAllEffect;
  std::unordered_map<uint64_t, EffectObject*> m_allEffect;
  uint64_t m_nextEffectId = 1;
  std::vector<Ref<SceneObject>> m_listEffectTransPool;
  Ref<SceneObject> m_effectRoot;
  std::unordered_map<EffectNumLimitType, int> m_effectNumRecord;
};

}  // namespace TzGame
