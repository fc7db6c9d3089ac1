/*
 * Creates, steps and frees effects, and keeps three records in step: the owning list, the map from
 * id to effect, and the count per limit kind. Each Create function gets an object from
 * CreateEffectObject, which enters it in all three, and then starts it in its own way. FreeAt is
 * the one way out and undoes all three. OnLateUpdate drives the effects and frees those that are
 * over. The scene objects that hold effects are pooled apart from the effects themselves.
 */
#include "GameLogic/scene/effect/EffectSys.h"

#include "GameBase/services/DCrashTrace.h"
#include "GameLogic/app/DLogger.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

bool EffectSys::OnInit() {
  m_effectRoot = SceneObject::Create("EffectRoot");
  // AllocEffectObject creates holders under this root, and m_listEffectTransPool goes on referring
  // to them after a scene change.
  m_effectRoot->KeepAcrossScenes();
  return true;
}

void EffectSys::OnLateUpdate() {
  for (size_t i = 0; i < m_listAllEffect.size();) {
    m_listAllEffect[i]->LateUpdate();
    // Tested right after the update, so an effect that ends in this pass is also freed in it.
    if (m_listAllEffect[i]->m_life == EffectObject::Life::Over) {
      // FreeAt moves the last effect into this slot, so the index must stay. With A, B, C and A
      // over, C lands at 0 and is updated next; stepping on would skip it for this frame.
      FreeAt(i);
    } else {
      ++i;
    }
  }
}

uint64_t EffectSys::CreateWorldPosEffect(const std::string& effectPath, Vector3 pos, Quaternion rot,
                                         const EffectOptions& options) {
  EffectObject* effect = CreateEffectObject(effectPath, options);
  if (effect) effect->CreateWorldEffect(effectPath, pos, rot);
  return effect ? effect->EffectId() : 0;
}

uint64_t EffectSys::CreateWorldPosEffect(const std::string& effectPath, Vector3 pos, Vector3 forward,
                                         const EffectOptions& options) {
  return CreateWorldPosEffect(effectPath, pos, Quaternion::LookRotation(forward), options);
}

uint64_t EffectSys::CreateFollowingEffect(const std::string& effectPath, const EffectPos& effectPos,
                                          Quaternion localRot, const EffectOptions& options) {
  EffectObject* effect = CreateEffectObject(effectPath, options);
  if (effect) effect->CreateFollowEffect(effectPath, effectPos, localRot);
  return effect ? effect->EffectId() : 0;
}

uint64_t EffectSys::CreateFollowingEffect(const std::string& effectPath, const EffectPos& effectPos, Vector3 forward,
                                          const EffectOptions& options) {
  return CreateFollowingEffect(effectPath, effectPos, Quaternion::LookRotation(forward), options);
}

uint64_t EffectSys::CreateConnectionEffect(const std::string& effectPath, const EffectPos& head, const EffectPos& tail,
                                           const EffectOptions& options) {
  EffectObject* effect = CreateEffectObject(effectPath, options);
  if (effect) effect->CreateConnectionEffect(effectPath, head, tail);
  return effect ? effect->EffectId() : 0;
}

uint64_t EffectSys::CreateLineRenderEffect(const std::string& effectPath, const EffectPos& effectPos,
                                           Quaternion localRot, const EffectOptions& options,
                                           const EffectLineOptions& line) {
  EffectObject* effect = CreateEffectObject(effectPath, options);
  if (effect) effect->CreateLineEffect(effectPath, effectPos, localRot, line);
  return effect ? effect->EffectId() : 0;
}

EffectObject* EffectSys::GetEffectObject(uint64_t effectId) const { return ValueOr(m_allEffect, effectId, nullptr); }

Transform* EffectSys::GetEffectTransform(uint64_t effectId) const {
  const EffectObject* effect = GetEffectObject(effectId);
  // An effect can be listed and still have no holder, which gives null just like an unknown id.
  return effect && effect->Holder() ? &effect->Holder()->GetTransform() : nullptr;
}

void EffectSys::DestroyEffect(uint64_t effectId) {
  // Searches the list and not the map, since FreeAt needs the index. An id that is already freed
  // isn't found, so destroying twice does nothing.
  const auto found = std::ranges::find(m_listAllEffect, effectId, &EffectObject::EffectId);
  if (found != m_listAllEffect.end()) FreeAt(found - m_listAllEffect.begin());
}

void EffectSys::DelayDetroyEffect(uint64_t effectId) {
  EffectObject* effect = GetEffectObject(effectId);
  // Only a living effect starts to end, so a repeated call neither restarts the ending nor revives
  // one that is over.
  if (effect && effect->m_life == EffectObject::Life::Alive) effect->m_life = EffectObject::Life::Ending;
}

void EffectSys::ClearDurEffect() {
  for (const auto& effect : m_listAllEffect) {
    if (effect->m_life == EffectObject::Life::Alive && effect->m_options.duration > 0) {
      // Only marks the effect. Calling FreeAt here would reorder the list under the loop;
      // OnLateUpdate does the freeing, and until then the effect still counts against its limit.
      effect->m_life = EffectObject::Life::Over;
    }
  }
}

SceneObject& EffectSys::AllocEffectObject() {
  if (!m_listEffectTransPool.empty()) {
    SceneObject* holder = m_listEffectTransPool.back();
    // Popped before it is tested, so a reference whose object is gone leaves the pool too. Such an
    // entry is reported and a new holder is made below; further entries are not tried in this
    // call.
    m_listEffectTransPool.pop_back();
    if (holder) {
      holder->SetActive(true);
      return *holder;
    }
    DCrashTrace::ReportException("AllocEffectObject Exception",
                                 Format("effect game object has destory {0}", m_listEffectTransPool.size()), "");
  }
  return SceneObject::Create("EffectObject", m_effectRoot);
}

void EffectSys::FreeEffectObject(SceneObject* holder) {
  if (!holder) return;
  // Pooled holders stay inactive until AllocEffectObject switches them on again.
  holder->SetActive(false);
  m_listEffectTransPool.emplace_back(holder);
}

bool EffectSys::CheckCnt(EffectNumLimitType type) {
  constexpr int kNoLimit = -1;
  if (type == EffectNumLimitType::NotLimit) return true;
  const int limit = IntParam(type == EffectNumLimitType::HitEffect ? ResDef::FuncIdDef::HitEffectMaxNum
                                                                   : ResDef::FuncIdDef::SkillEffectMaxNum);
  // With a limit of 20, a count of 19 lets one more in and 20 refuses it; a limit of 0 refuses
  // all. A kind that was never counted is entered here with 0.
  return limit == kNoLimit || m_effectNumRecord[type] < limit;
}

void EffectSys::FreeCnt(EffectNumLimitType type) {
  int& count = m_effectNumRecord[type];
  // A release without a matching AddCnt is reported and leaves the count at 0. A negative count
  // would let more effects through than the limit allows.
  if (count == 0) return DLogger::EditorFatal("effectNum error.");
  --count;
}

EffectObject* EffectSys::CreateEffectObject(const std::string& effectPath, const EffectOptions& options) {
  // ForceCreate skips the check but not the count, which can therefore pass the limit. With a
  // limit of 10 and 10 shown, a forced one makes 11, and two must go before an ordinary one fits
  // again.
  if (effectPath.empty() || !(options.numLimit.ForceCreate || CheckCnt(options.numLimit.LimitType))) return nullptr;
  // The reference is to the effect and not to the list's pointer, so it holds when the list grows
  // or is reordered.
  EffectObject& effect = *m_listAllEffect.emplace_back(GameMemPool::Instance().Alloc<EffectObject>());
  effect.m_options = options;
  m_allEffect[effect.EffectId()] = &effect;
  // NotLimit is counted as well, because FreeAt calls FreeCnt for every effect and a count of 0
  // would be reported as an error.
  AddCnt(options.numLimit.LimitType);
  return &effect;
}

void EffectSys::FreeAt(size_t index) {
  // Swapping with the last makes removal cheap, at the price of the list's order, which nothing
  // may rely on.
  std::swap(m_listAllEffect[index], m_listAllEffect.back());
  std::unique_ptr<EffectObject> effect = std::move(m_listAllEffect.back());
  m_listAllEffect.pop_back();
  m_allEffect.erase(effect->EffectId());
  // Id and limit kind are read from the effect, so both must be used before it is handed back to
  // the pool.
  FreeCnt(effect->m_options.numLimit.LimitType);
  GameMemPool::Instance().Free(std::move(effect));
}

}  // namespace TzGame
