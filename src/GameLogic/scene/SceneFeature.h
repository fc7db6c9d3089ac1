// Scene presentation: actors, cameras, effects and sound.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>
#include <string_view>

#include "Engine/Math/Vector.h"
#include "GameLogic/app/StandIn.h"
#include "GameProto/ResDef/SpecialBgSoundType.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {
class Camera;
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

// What the post-process stack knows of an effect.
struct LogicPostEffectData {
  std::string_view name;
  int effectType = 0;
  Delegate<bool()> onCreate;
  Delegate<void()> onDestroy;
  Delegate<void(Engine::Camera*)> onBindCamera;
  Delegate<void(Engine::Camera*)> onReleaseCamera;
};

class LogicEffectBase {
 public:
  virtual ~LogicEffectBase() = default;
  virtual LogicPostEffectData CreateEffectData() = 0;
};

// A step of a camera's drawing that copies the picture so far into a texture which shaders name.
struct ScreenCopy {
  std::string_view name;
  std::string_view textureName;
  float scale = 1;  // of the camera's width and height
};

class GrapCameraData {
 public:
  GrapCameraData(Engine::Camera*, const ScreenCopy&) {}
  // Attaches the copy to the camera, after the sky.
  void Bind() {}
  // Detaches it and frees its texture.
  void Destroy() {}
};

class QorPostProcessStack {
 public:
  void AddCameraEffect(Engine::Camera*, int /*effectType*/) {}
  void RmvCameraEffect(Engine::Camera*, int /*effectType*/) {}
};

class PostProcessMgr : public Singleton<PostProcessMgr> {
 public:
  QorPostProcessStack& Stack() { return m_stack; }

 private:
  QorPostProcessStack m_stack;
};

namespace SceneFeature {
// In pixels from the screen's lower left corner.
inline Engine::Vector2 WorldToScreenPoint(const Engine::Camera*, Engine::Vector3 /*worldPosition*/) { return {}; }
}  // namespace SceneFeature

class CameraFirstLateUpdate : public BaseLogicSys<CameraFirstLateUpdate> {};
class ZephPhysicsSys : public BaseLogicSys<ZephPhysicsSys> {};
class EffectSys : public BaseLogicSys<EffectSys> {};
class EffectForbiddenSys : public BaseLogicSys<EffectForbiddenSys> {};

}  // namespace TzGame
