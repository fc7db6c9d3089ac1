// Scene presentation: actors, cameras, effects and sound.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>

#include "GameLogic/app/StandIn.h"
#include "GameProto/ResDef/SpecialBgSoundType.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace TzGame {

enum class SysEffectSoundID : uint32_t {
  SysSoundGetGold = 250,
  SysSoundGetDiamond = 251,
  SysSoundPopWindow = 256,
  SysSoundPopWindowLoop = 257,
  SysSoundGetRewardUI = 288,
};

class AudioMgr {
 public:
  // Answers the play id, 0 when nothing plays.
  uint32_t PlayUISoundEffect(SysEffectSoundID) { return 0; }
  void StopAudioClip(uint32_t /*playId*/) {}
  void PlayUiBgm(int /*soundResId*/) {}
  void StopOrStartAllBgm(bool /*isStop*/) {}
  void InitVolume() {}
};

class AudioSys : public BaseLogicSys<AudioSys> {
 public:
  AudioMgr& GameMgr() { return m_gameMgr; }
  void PlaySpecialMusic(ResDef::SpecialBgSoundType) {}

 private:
  AudioMgr m_gameMgr;
};

class GameActor {
 public:
  uint32_t ActorID = 0;
  bool IsCtrlActor = false;
};

class ActorManager : public BaseLogicSys<ActorManager> {
 public:
  GameActor* GetActor(const Engine::SceneObject& /*model*/) const { return nullptr; }
  // The actor that the local player controls.
  GameActor* CtrlActor() const { return nullptr; }
};

class CameraFirstLateUpdate : public BaseLogicSys<CameraFirstLateUpdate> {};
class ZephPhysicsSys : public BaseLogicSys<ZephPhysicsSys> {};
class EffectSys : public BaseLogicSys<EffectSys> {};
class EffectForbiddenSys : public BaseLogicSys<EffectForbiddenSys> {};

}  // namespace TzGame
