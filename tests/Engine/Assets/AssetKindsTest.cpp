#include <gtest/gtest.h>

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Math/AnimationCurve.h"
#include "Engine/Sound/Mixer.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

TEST(AssetKinds, AFaultyFileIsNamedAndItsNeighboursStillLoad) {
  const LogCapture log;
  AssetBundle bundle({{"hit.ogg", {"hit"}, ToBytes("no sound")},
                      {"face.jpg", {"face"}, ToBytes("\xff\xd8\xff and no more")},
                      {"main.mixer", {"main"}, ToBytes("Scene/Skill\r\n\r\nMusic\n")},
                      {"rise.curve", {"rise"}, ToBytes("0 0\n1 4\n")}});

  EXPECT_FALSE(bundle.Load("hit", AssetType::Any()));
  EXPECT_FALSE(bundle.Load("face", AssetType::Any()));
  EXPECT_TRUE(log.Has("hit.ogg: no Ogg Vorbis sound"));
  EXPECT_TRUE(log.Has("face.jpg: no PNG or JPEG picture"));

  const auto mixer = bundle.Load("Main", AssetType::Any()).As<Mixer>();
  const auto curve = bundle.Load("rise", AssetType::Any()).As<AnimationCurve>();
  ASSERT_TRUE(mixer && curve);
  EXPECT_EQ(mixer->FindMatchingGroups("Scene/Skill").size(), 1u);
  EXPECT_FLOAT_EQ(curve->Evaluate(1), 4);
  EXPECT_FALSE(bundle.Load("rise", AssetType::Of<Mixer>()));
}

}  // namespace
}  // namespace Engine
