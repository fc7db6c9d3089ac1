/*
 * Plays the effects and sounds of a stage's open gates and monster birth points, and keeps the ids
 * of what it starts so that it can end them later. Gate effects, birth effects and the looping
 * door sound are remembered separately: the sound can stop while the gates stay visible, and the
 * gates can go while the birth points remain. Clear ends them together.
 */
#include "GameLogic/level/stage/StageEffects.h"

#include <utility>

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/level/stage/LevelMapCreater.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/effect/CommonSceneEffect.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameProto/ResDef/GuardBlitzBornPosConfig.h"
#include "GameProto/ResDef/GuardBlitzBornPosType.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

constexpr Vector3 kGateEffectOffsets[] = {{0, 0, 0.8f}, {2, 0, -1}, {-2, 0, -1}};

// The list is emptied before the loop runs, so a second call finds no ids and does nothing.
void EndEffects(std::vector<uint64_t>& effectIds) {
  for (const uint64_t id : std::exchange(effectIds, {})) EffectSys::Instance().DestroyEffect(id);
}

}  // namespace

void StageEffects::ShowOpenGates(const LevelMapCreater& map, Gates gates, Beyond beyond) {
  // Ids left from an earlier call mean that the gates are already shown. Going on would double the
  // effects and overwrite m_loopSoundId, after which the first loop could no longer be stopped.
  if (map.OpenGateArt() == nullptr || !m_gateEffectIds.empty()) return;
  const auto effect = beyond == Beyond::Boss ? CommonEffectID::EffectOpenBossGate : CommonEffectID::EffectOpenGate;
  for (const Gate gate : kGates) {
    const SceneObject* place = gate == Gate::Centre ? map.OpenGateArt() : map.GateTrigger(gate);
    // Gates::One leaves the centre alone, and a side gate without a trigger on this map is
    // skipped.
    if (place == nullptr || (gate != Gate::Centre && gates == Gates::One)) continue;
    const Vector3 position = place->GetTransform().Position() + kGateEffectOffsets[IndexOf(gate)];
    m_gateEffectIds.push_back(CreateCommonEffect(effect, position));
  }

  AudioMgr& audio = AudioSys::Instance().GameMgr();
  audio.PlayUISoundEffect(SysEffectSoundID::SysSoundOpenDoor);
  m_loopSoundId = audio.PlayUISoundEffect(SysEffectSoundID::SysSoundOpenDorrLoop);
  if (const CameraMgr* camera = BattleSys::Instance().GetCameraMgr()) camera->Shake(CameraShakeType::eOpenDoor);
}

void StageEffects::HideOpenGates() {
  EndEffects(m_gateEffectIds);
  StopDoorAudio();
}

void StageEffects::StopDoorAudio() { AudioSys::Instance().GameMgr().StopAudioClip(std::exchange(m_loopSoundId, 0)); }

void StageEffects::ShowMonsterBornPoints(const ResDef::MapConfig& map) {
  using Point = ResDef::GuardBlitzBornPosConfig;
  // The half is taken before the cast, so with integer sizes an odd one rounds down: 7 by 10 cells
  // put the first cell at (-3, -5).
  const Vector2 firstCell{-static_cast<float>(map.Width / 2), -static_cast<float>(map.Height / 2)};
  for (const Point* point :
       Table<Point>().Where(&Point::PosType, ResDef::GuardBlitzBornPosType::GuardBlitzMonsterPosType)) {
    const Vector3 position =
        LevelHelper::ConvertToPosition(firstCell, {point->Column, point->Row}, LevelHelper::ScaleY::Yes);
    m_bornEffectIds.push_back(CreateCommonEffect(CommonEffectID::EffectGuardBlitzMonsterBorn, position));
  }
}

void StageEffects::Clear() {
  HideOpenGates();
  EndEffects(m_bornEffectIds);
}

}  // namespace TzGame
