// Keeps all renderers of an actor's parts on the shader for its situation, in the scene's light and at its order.
#pragma once

#include <map>

#include "GameBase/services/DActorRenderUtil.h"
#include "GameLogic/scene/actor/ActorCmpt.h"
#include "GameLogic/scene/actor/ModelType.h"
#include "GameLogic/scene/render/ShaderRenderer.h"

namespace TzGame {

struct ShaderParamDefine {
  static inline const int FadeAlpha = ShaderPropertyId("_FadeAlpha");
  static inline const int HighLightColor = ShaderPropertyId("_HighLightColor");
  static inline const int HighLightBias = ShaderPropertyId("_HighLightBias");
  static inline const int RayRimColor = ShaderPropertyId("_RimColor");
  static inline const int RayRimRange = ShaderPropertyId("_RimRange");
  static inline const int RayRimScale = ShaderPropertyId("_RimScale");
  static inline const int RayAlpha = ShaderPropertyId("_Alpha");
};

struct ShaderKeywordDefine {
  static constexpr const char* HighLightOn = "HIGHLIGHT_ON";
  static constexpr const char* HighLightOff = "HIGHLIGHT_OFF";
};

struct ActorShaderSituation {
  bool isShowModel = false;  // it stands in a window
  bool fades = false;
  bool isXRay = false;
  bool takesShadow = false;
};

class ShaderSelector final : public ActorCmpt {
 public:
  static ActorShaderEnvType GetShaderEnvType(ActorShaderSituation situation);

  // Without a light it takes the current map's.
  void Init(bool isShowModel, std::shared_ptr<IEnvLightConfig> envLight);
  void SetAlphaFadeShader(bool enableAlpha);
  void SetXRayShader(bool enableXRay);
  // Counted as the map's items count theirs. A model in a window has its window's order instead.
  void SetOrder(int order);

  // These reach the parts that are there now, not those that come later.
  void SetMatValue(ModelType type, int property, float value) { SetMatValue(type, property, Vector3{value}); }
  void SetMatValue(ModelType type, int property, Vector3 value);
  void SetAllMatFloatVal(int property, float value) { SetAllMatVector3Val(property, {value}); }
  void SetAllMatVector3Val(int property, Vector3 value);
  void EnableKeyword(const std::string& keyword);
  void DisableKeyword(const std::string& keyword);

  // Null for a part without an object.
  const std::vector<ShaderRenderer>* GetModelRenders(ModelType type) const;

 private:
  void Awake() override;
  void OnDestroy() override;
  void OnModelCreate(ModelType type);
  void OnModelDestroy(ModelType type);
  void OnRefreshRender(std::shared_ptr<IEnvLightConfig> envLight);

  void RefreshAllRender();
  void RefreshRenderShader(std::vector<ShaderRenderer>& renders) const;
  void DoSetOrder() const;

  ActorShaderSituation m_situation;
  std::shared_ptr<IEnvLightConfig> m_envLight;
  std::map<ModelType, std::vector<ShaderRenderer>> m_dicCacheRenders;
  int m_order = 0;
};

}  // namespace TzGame
