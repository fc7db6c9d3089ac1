// What a fighter shows when he is hit, dies or turns invisible: number, sound, sparks, squash, flash, flinch and fade.
#pragma once

#include <optional>

#include "Engine/Frame/Routine.h"
#include "GameLogic/scene/actor/ActorCmpt.h"
#include "GameLogic/scene/actor/ActorEvents.h"
#include "GameLogic/scene/render/ImpactShaderEffect.h"

namespace BattleCore {
struct DamageInfo;
struct SkillImpactAudioData;
struct SkillImpactData;
}  // namespace BattleCore

namespace ResDef {
struct ModelConfig;
struct MonsterCfg;
}  // namespace ResDef

namespace TzGame {

class IHitScaleCurveData;

class SkillImpactCmptVisual final : public ActorCmpt {
 public:
  // Without it the actor is a player: he neither flinches nor is squashed, and his body stays where he fell.
  void InitMonster(const ResDef::MonsterCfg& cfgData);

  void ProcessEntityImpact(uint32_t casterActorID, const BattleCore::DamageInfo& damage,
                           const BattleCore::SkillImpactData& impact);
  // Out, and he stays so; or in.
  void ShowFade(float seconds, bool invisible);

 private:
  void Awake() override;
  void OnDestroy() override;
  void OnBindSkillImpactVisual(const EntityVisualEventParam& param);

  void ProcessImpactEffect(const BattleCore::DamageInfo& damage, const BattleCore::SkillImpactData& impact);
  void PlayImpactAudio(const BattleCore::SkillImpactAudioData& audio) const;
  void DisplayHitEffect() const;
  void DisplayHitScale(Engine::Vector3 worldDirection);
  void OnHitTimer();
  void SetHitScaleImpact(float swell) const;
  Engine::Routine DisplayFlashEffect();
  Engine::Routine HitRecovery() const;
  Engine::Routine Fade(float seconds, bool invisible);
  void ShowHighLight(std::optional<BuffVisualHighLightData> light);

  void OnBuffRimEffectChanged(std::optional<BuffVisualHighLightData> rimEffect);
  void OnEnterInvisible(bool entering);
  void OnImpactAnimEnd();

  const ResDef::ModelConfig* m_body = nullptr;  // as he entered the map
  const ResDef::MonsterCfg* m_monster = nullptr;
  ImpactShaderEffect m_shaderEffect;
  BuffVisualHighLightData m_hitHighLight;
  std::optional<BuffVisualHighLightData> m_buffRimEffect;
  Engine::RoutineHandle m_flashCort;
  Engine::RoutineHandle m_fadeCort;
  Engine::RoutineHandle m_hitRecoveryCort;

  IHitScaleCurveData* m_hitCurve = nullptr;
  GameTimer m_hitTimer;
  float m_hitStartTime = 0;  // how far the squash has come
  Engine::Vector3 m_worldDir;
};

}  // namespace TzGame
