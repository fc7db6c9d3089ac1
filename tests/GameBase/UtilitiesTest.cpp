/*
 * Covers small helpers one by one: string hashes, regex groups, object search, layers, press
 * actions, timers, singletons and profiling scopes. Time and play state are set by hand through
 * Clock, so the timer and singleton tests do not depend on real time.
 */
#include "Engine/Frame/Clock.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Image.h"
#include "Engine/Ui/Inspection.h"
#include "GameBase/BBehaviourSingleton.h"
#include "GameBase/BTimerTick.h"
#include "GameBase/util/BProfiler.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameBase/util/DStringUtil.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// Each step takes hash*31 plus the next unit: "abc" gives (97*31+98)*31+99 = 96354. The emoji
// counts as two units, its surrogate pair.
TEST(EngineUtil, TheHashOfSaveKeysCountsSixteenBitUnitsAndWraps) {
  EXPECT_EQ(DEngineUtil::GetHashCodeByString(""), 0);
  EXPECT_EQ(DEngineUtil::GetHashCodeByString("abc"), 96354);
  EXPECT_EQ(DEngineUtil::GetHashCodeByString("😀"), 0xD83D * 31 + 0xDE00);
  EXPECT_EQ(DEngineUtil::GetHashCodeByString("polygenelubricants"), std::numeric_limits<int>::min());
}

TEST(EngineUtil, GivesTheGroupsOfTheFirstMatch) {
  // The whole match comes first, then its groups; the later "3-b" is ignored. Without a match
  // there is one empty string, not an empty list.
  EXPECT_THAT(DEngineUtil::GetRegexMatchGroups(R"((\d+)-(\w))", "x 12-a 3-b"), ElementsAre("12-a", "12", "a"));
  EXPECT_THAT(DEngineUtil::GetRegexMatchGroups(R"((\d+))", "none"), ElementsAre(""));
  EXPECT_THAT(DEngineUtil::GetGuidString(), testing::MatchesRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}"));
}

TEST(EngineUtil, ANameIsSearchedDepthFirstAndNeverFoundAtTheRoot) {
  SceneObject& root = SceneObject::Create("x");
  // Lies a level deeper than its namesake but in the earlier branch, so a search by levels would
  // find the wrong one.
  const SceneObject& deep = SceneObject::Create("x", &SceneObject::Create("first", &root));
  SceneObject::Create("x", &root);
  EXPECT_EQ(DEngineUtil::FindChildByName(&root, "x"), &deep);
  EXPECT_EQ(DEngineUtil::FindChildByName(&deep, "x"), nullptr);
  EXPECT_EQ(DEngineUtil::FindChildByName(nullptr, "x"), nullptr);
}

TEST(EngineUtil, SetLayerSparesOneLayerButNotItsChildren) {
  SceneObject& root = SceneObject::Create("root");
  SceneObject& spared = SceneObject::Create("spared", &root);
  const SceneObject& leaf = SceneObject::Create("leaf", &spared);
  spared.SetLayer(5);
  // Only the object on layer 5 itself is passed over; its leaf still moves to 2.
  DEngineUtil::SetLayer(root, 2, 5);
  EXPECT_THAT((std::vector{root.Layer(), spared.Layer(), leaf.Layer()}), ElementsAre(2, 5, 2));
}

TEST(EngineUtil, PressActionsRunAsThePressBeginsEndsAndClicks) {
  SceneObject& screen = SceneObject::Create("screen", nullptr, TypeOf<UiRect>());
  screen.Add<Canvas>();
  screen.Add<CanvasScaler>();
  screen.Add<Image>().SetSprite(std::make_shared<Sprite>());
  std::string order;
  const auto note = [&](char letter) { return [&order, letter] { order += letter; }; };
  DEngineUtil::SetPressAction(screen, note('p'), note('r'), note('c'));
  // A second call adds to the first instead of replacing it, and null actions are allowed.
  DEngineUtil::SetPressAction(screen, nullptr, nullptr, note('2'));
  EXPECT_EQ(Tap(screen), "");
  EXPECT_EQ(order, "prc2");
}

TEST(StringUtil, RemovesCharactersBeyondTheBasicPlane) {
  std::string text = "a😀中";
  EXPECT_TRUE(DStringUtil::RemoveSurrogate(text));
  EXPECT_EQ(text, "a中");
  EXPECT_FALSE(DStringUtil::RemoveSurrogate(text));
}

// After 3.5 at an interval of 1, the grid has ticks due at 1, 2 and 3, and repeated updates
// deliver them all. Counting from the last tick, the first late one starts a new interval, so no
// second is due.
TEST(BaseTimer, CatchesUpOnTheGridButNotFromTheLastTick) {
  for (const auto& [spacing, expected] :
       {std::pair(BTimerTick::Spacing::OnGrid, 3), {BTimerTick::Spacing::FromLastTick, 1}}) {
    Clock::StartFrameByHand(10);
    int ticks = 0;
    BTimerTick timer(1, nullptr);
    timer.Init(1, BTimerTick::FirstTick::AfterInterval, spacing, [&] { ++ticks; });
    timer.OnUpdate();
    EXPECT_EQ(ticks, 0);
    Clock::StartFrameByHand(3.5);
    for (int update = 0; update < 5; ++update) timer.OnUpdate();
    EXPECT_EQ(ticks, expected);
  }
}

struct Lamp : BBehaviourSingleton<Lamp> {
  static constexpr std::string_view kTypeName = "Lamp";
};

TEST(BaseBehaviourSingleton, ExistsOnlyInPlayAndOnlyOnce) {
  Clock::SetPlaying(false);
  EXPECT_FALSE(Lamp::TryInstance());
  Clock::SetPlaying(true);
  EXPECT_EQ(Lamp::Instance().Object().Path(), "__instset_root/_TzGame.Lamp");

  // Destroying the object also clears the singleton; asking with TryInstance does not bring it
  // back, even in play.
  SceneObject::Destroy(&Lamp::Instance().Object());
  EXPECT_FALSE(Lamp::TryInstance());
  EXPECT_TRUE(UBehhaviourRoot::GetRootGo().Children().empty());
}

TEST(BaseProfiler, SamplesOnlyTheOuterScopes) {
  BProfiler::SetProfileLevel(1);
  BProfiler::BeginSample("outer");
  BProfiler::BeginSample("inner");
  BProfiler::EndSample();
  // At level 1 the inner scope is open but not sampled, so ending it must leave the outer sample
  // running.
  EXPECT_EQ(BProfiler::SampledScopes(), 1);
  BProfiler::EndSample();
  EXPECT_EQ(BProfiler::SampledScopes(), 0);
  EXPECT_EQ(BProfiler::OpenScopes(), 0);
}

}  // namespace
}  // namespace TzGame
