/*
 * Loads assets of several kinds from bundles built in memory, to show how each file's bytes become
 * an object of the right type. A bundle takes a file name, the names it is asked for by, and the
 * content. Faults are reported to the log and not thrown, so the tests look at both the loaded
 * object and the log.
 */
#include <gmock/gmock.h>

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Math/AnimationCurve.h"
#include "Engine/Render/SpriteLibrary.h"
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
  // The curve is there, but asking for it as a mixer gives nothing.
  EXPECT_FALSE(bundle.Load("rise", AssetType::Of<Mixer>()));
}

TEST(AssetKinds, TheMarkWithWhichSomeEditorsBeginAFileIsNoneOfItsText) {
  const LogCapture log;
  // These three bytes are the UTF-8 byte order mark. Left in place, they would stick to the first
  // word of the file.
  const auto marked = [](std::string_view text) { return ToBytes("\xEF\xBB\xBF" + std::string(text)); };
  AssetBundle bundle({{"marked.art", {}, marked("sprite marked_box\n  box #ffffff")},
                      {"marked.ui", {"MarkedPage"}, marked("page MarkedPage\n  m_imgBox img=marked_box")},
                      {"marked.anim", {"marked_wave"}, marked("clip marked_wave 1\n  Body rot wave=0,12,5")},
                      {"marked.curve", {"marked_rise"}, marked("0 0\n1 4")},
                      {"marked.shader", {"marked_glow"}, marked("shader \"Marked/Glow\"\nvoid main() {}")}});
  for (const char* name : {"MarkedPage", "marked_rise", "marked_glow"}) {
    EXPECT_TRUE(bundle.Load(name, AssetType::Any())) << name;
  }
  EXPECT_TRUE(SpriteLibrary::Instance().Find("marked_box"));
  // The clip is not asked for above, so a fault in reading it would show up here.
  EXPECT_THAT(log.Problems(), testing::IsEmpty());
}

}  // namespace
}  // namespace Engine
