// The curves along which a model swells and shrinks when it is hit.
#pragma once

#include <memory>
#include <string>

#include "GameBase/EngineNames.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace Engine {
struct AnimationCurve;
}

namespace TzGame {

class IHitScaleCurveData {
 public:
  virtual ~IHitScaleCurveData() = default;

  // It lives as long as this object.
  virtual const AnimationCurve* GetAnimationCurve() = 0;
};

class IHitScaleCurveUtil {
 public:
  virtual ~IHitScaleCurveUtil() = default;

  virtual std::shared_ptr<IHitScaleCurveData> GetHitScaleCurveData(const std::string& configPath) = 0;
};

class DHitScaleCurveUtil : public BaseClsTemplate<IHitScaleCurveUtil> {
 public:
  static std::shared_ptr<IHitScaleCurveData> GetHitScaleCurveData(const std::string& configPath) {
    return m_imp ? m_imp->GetHitScaleCurveData(configPath) : nullptr;
  }
};

}  // namespace TzGame
