// Loads the curves along which a model swells and shrinks when it is hit: any .curve file.
#pragma once

#include "Engine/Math/AnimationCurve.h"
#include "GameBase/services/DHitScaleCurveUtil.h"
#include "QorGameLib/XResource.h"

namespace TzGame {

class QorHitScaleCurveData : public IHitScaleCurveData {
 public:
  explicit QorHitScaleCurveData(std::shared_ptr<const AnimationCurve> curveData) : m_curveData(std::move(curveData)) {}

  const AnimationCurve* GetAnimationCurve() override { return m_curveData.get(); }

 private:
  std::shared_ptr<const AnimationCurve> m_curveData;
};

class HitScaleCurveUtilImp : public IHitScaleCurveUtil {
 public:
  std::shared_ptr<IHitScaleCurveData> GetHitScaleCurveData(const std::string& configPath) override {
    auto curve = XResource::LoadAsset<AnimationCurve>(configPath);
    return curve ? std::make_shared<QorHitScaleCurveData>(std::move(curve)) : nullptr;
  }
};

}  // namespace TzGame
