/*
 * Checks two debugging aids by what they show: an overlay that turns frame times into a line of
 * text and a tint, and a mirror that copies component records from an entity's debug data on each
 * UpdateData call.
 */
#include "BattleCore/kernel/debug/EntityDebuger.h"
#include "Engine/Frame/Clock.h"
#include "GameBase/debug/ActorDebugerBehaviour.h"
#include "GameBase/debug/FPSBehaviour.h"
#include "Support/Engine/InlineTemplates.h"

namespace TzGame {
namespace {

using testing::MatchesRegex;

TEST(FrameRateOverlay, ShowsTheUnscaledRateAndTurnsRedWhenItIsPoor) {
  Clock::SetTargetFrameRate(45);
  Clock::SetScale(0);
  FPSBehaviour& overlay = SceneObject::Create("overlay").Add<FPSBehaviour>();
  overlay.SetCustomShowText("B:30");
  // The custom text is held back until a rate has been measured; before that just the suffix is
  // shown.
  EXPECT_EQ(overlay.ShownText(), "/2");
  // The time scale is 0 here, so a rate of 32.0 can come only from unscaled time. Steps of 1/32
  // and 1/16 are exact in binary, which keeps the printed digits stable.
  StepFrames(2, 1.0 / 32);
  EXPECT_THAT(overlay.ShownText(), MatchesRegex(R"(32\.0Q\(2-0-45\)M\(C[0-9]+\)GP\(0-0-0-0\)B:30/2)"));
  EXPECT_EQ(overlay.Tint().r, overlay.Tint().g);

  Clock::SetScale(1);
  overlay.nbDecimal = 0;
  StepFrames(20, 1.0 / 16);
  EXPECT_THAT(overlay.ShownText(), testing::StartsWith("16Q("));
  EXPECT_EQ(overlay.Tint(), (Color{1, 0, 0, 1}));
}

TEST(EntityDebugRecords, MirrorKeepsTheOrderOfWhatStays) {
  EntityDebugerBehaviour mirror;
  BattleCore::EntityDebuger source{{{"move", {{"speed", "3"}}}, {"skill", {}}, {"ai", {{"state", "idle"}}}}};
  mirror.UpdateData(source);
  // The source now lists ai before move and has dropped skill. The mirror must remove skill and
  // refresh ai in place, giving move, ai rather than the new source order.
  source.m_cmptInfo = {{"ai", {{"target", "7"}}}, {"move", {}}};
  mirror.UpdateData(source);
  ASSERT_EQ(mirror.m_cmptInfo.size(), 2u);
  EXPECT_EQ(mirror.m_cmptInfo[0].m_name, "move");
  EXPECT_THAT(mirror.m_cmptInfo[1].m_info, testing::ElementsAre(testing::FieldsAre("target", "7")));
}

}  // namespace
}  // namespace TzGame
