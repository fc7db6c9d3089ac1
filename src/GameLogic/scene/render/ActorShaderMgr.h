// The families of shaders that actors are drawn with: one member for each situation.
#pragma once

#include <array>
#include <optional>

#include "GameLogic/app/QorShader.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

enum class ActorShaderEnvType { EnvNormal, EnvShow, EnvShadow, EnvXRay, EnvAlphaFade, EnvShow_NoShadow, EnvTypeMax };

class ActorShaderGroup {
 public:
  void AddShader(ActorShaderEnvType type, QorShader shader);
  // Null for an empty slot.
  QorShader* GetShader(ActorShaderEnvType type);
  bool IsMatch(const Engine::Shader* shader);

 private:
  std::array<std::optional<QorShader>, static_cast<size_t>(ActorShaderEnvType::EnvTypeMax)> m_allShader;
};

class ActorShaderMgr : public Singleton<ActorShaderMgr> {
 public:
  ActorShaderMgr();

  // The first that has the renderer's present shader; null for none.
  ActorShaderGroup* FindShaderGroup(const Engine::Renderer& renderer);

 private:
  std::array<ActorShaderGroup, 3> m_allShaderGroup;
};

}  // namespace TzGame
