/*
 * Calls service facades for which this test registers nothing and expects harmless defaults: a
 * zero vector, empty results, no exception.
 */
#include "GameBase/services/DActorRenderUtil.h"
#include "GameBase/services/DGameClientFactory.h"
#include "GameBase/services/DHitScaleCurveUtil.h"
#include "GameBase/services/DPostEffectDriver.h"
#include "GameBase/services/DScriptBehaviour.h"
#include "GameBase/services/DSkelAnim.h"

namespace TzGame {
namespace {

TEST(Facades, AnswerTheirDefaultsWhileTheirSlotsAreEmpty) {
  EXPECT_EQ(DSkelAnim::GetBonePos(nullptr, "head"), Vector3());
  EXPECT_FALSE(DScriptBehaviour::GetEffectDestroyCmpt(nullptr));
  EXPECT_FALSE(DActorRenderUtil::GetEnvLightConfig("Render/EnvLightData_Show"));
  EXPECT_FALSE(DHitScaleCurveUtil::GetHitScaleCurveData("Curves/Hit"));
  EXPECT_FALSE(DGameClientFactory::CreateTcpClient({}));
  // The callback must not run at all, not even with a default value; if it did, the test would
  // fail.
  DPostEffectDriver::AddGrapScreenReqHandle([](int) { ADD_FAILURE(); });
}

}  // namespace
}  // namespace TzGame
