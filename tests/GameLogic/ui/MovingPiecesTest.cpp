/*
 * Runs the UI pieces that change with time, namely bars, sliding entries, a sprite loop and
 * countdowns, and the label that colours a cost. Their nodes hang below the ground window, and the
 * tests step frames and then compare widths, positions and texts. Callbacks note a word in the
 * shared list of calls, so one comparison covers both their number and their order. Several tests
 * close the ground window midway, after which no callback may be noted.
 */
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/ui/bars/ProgressBarAnime.h"
#include "GameLogic/ui/bars/ProgressBarUI.h"
#include "GameLogic/ui/common/CommonUIAnimationMgr.h"
#include "GameLogic/ui/pictures/XUISpriteSwitchLoop.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"
#include "WindowFixture.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

SceneObject& NewRect(SceneObject* parent) { return UiRect::Create("rect", parent).Object(); }

struct Bars : WindowFixture {
  // The image is made at the first call and then reused, so later animations in a test drive the
  // same bar and can be told apart by its width and the noted calls.
  ProgressBarAnimeParam Animation(float begin, int wraps, float target) {
    if (!bar) bar = NewRect(Ground().rootObject()).Add<Image>();
    return {.PBarImage = bar,
            .MaxWidth = 200,
            .BeginValue = begin,
            .TargetValue = target,
            .Count = wraps,
            .CB = [this](uint32_t) { calls.push_back("end"); },
            .CBWhenNext = [this](uint32_t) { calls.push_back("wrap"); }};
  }

  static uint32_t Start(const ProgressBarAnimeParam& param) {
    return ProgressBarAnime::Instance().StartProgressBarAnime(param);
  }

  Ref<Image> bar;
};

TEST_F(Bars, WrapOnceALevel) {
  struct Case {
    float begin;
    int wraps;
    float target;
    float width;
    std::vector<std::string> calls;
  };
  // The width is the target times 200. The first case fills from 0.5, wraps, fills once more,
  // wraps and stops at 0.25, which is 50. A count of -1 still wraps once before 0.75. A target of
  // 1 with no wraps counts as full: it wraps once and rests at width 0. A begin of -4 does no
  // harm, and 0.5 gives 100.
  for (const Case& run :
       {Case{0.5f, 2, 0.25f, 50, {"wrap", "wrap", "end"}}, Case{0.5f, -1, 0.75f, 150, {"wrap", "end"}},
        Case{0.3f, 0, 1, 0, {"wrap", "end"}}, Case{-4, 0, 0.5f, 100, {"end"}}}) {
    Start(Animation(run.begin, run.wraps, run.target));
    RunFor(1.1);
    EXPECT_EQ(bar->GetRect().Width(), run.width);
    // Empties the list as well, so that the next case starts with no calls.
    EXPECT_EQ(std::exchange(calls, {}), run.calls);
  }
}

TEST_F(Bars, ASlowFrameLosesNoWrap) {
  ProgressBarAnimeParam quick = Animation(0, 3, 0.5f);
  quick.SumTime = 0.1f;
  Start(quick);
  // One frame of 0.2 s is longer than the whole run of 0.1 s, yet each of the three wraps has to
  // be reported before the end.
  RunFrame(0.2);
  EXPECT_THAT(calls, ElementsAre("wrap", "wrap", "wrap", "end"));
}

TEST_F(Bars, AContinuationTakesOverTheWrapsThatWereLeft) {
  const uint32_t first = Start(Animation(0, 2, 0.5f));
  RunFor(0.2);
  const float reached = bar->GetRect().Width();
  ProgressBarAnimeParam more = Animation(0, 1, 0.5f);
  // Passing the earlier id keeps that id and goes on from the width reached, so the BeginValue of
  // 0 is not used. The two wraps of the first run and the one added make three, and the replaced
  // run reports no end of its own.
  more.LastId = first;
  EXPECT_EQ(Start(more), first);
  EXPECT_FLOAT_EQ(bar->GetRect().Width(), reached);
  RunFor(1.1);
  EXPECT_THAT(calls, ElementsAre("wrap", "wrap", "wrap", "end"));
}

TEST_F(Bars, CallbacksMayStartAndStopAnimations) {
  ProgressBarAnimeParam instant = Animation(0.5f, 3, 0);
  // With no duration the run skips its wraps, so its count of 3 leaves no trace in the calls. Its
  // end comes with a later frame and not inside Start(), by which time the second animation
  // exists.
  instant.SumTime = 0;
  instant.CB = [this](uint32_t id) {
    // Ids are handed out in sequence, so id + 1 is the animation started right after this one. If
    // it were not stopped, its five wraps would show in the calls.
    ProgressBarAnime::Instance().StopProgressBarAnime(id + 1);
    ProgressBarAnimeParam next = Animation(0, 0, 0.25f);
    next.LastId = id;
    Start(next);
  };
  Start(instant);
  Start(Animation(0, 5, 0));
  RunFor(1.2);
  EXPECT_THAT(calls, ElementsAre("end"));
  // The follow-up that the callback started under the old id ends at 0.25 * 200.
  EXPECT_EQ(bar->GetRect().Width(), 50);
}

TEST_F(Bars, OneWhoseWindowHasClosedEndsInSilence) {
  Start(Animation(0, 1, 0));
  Ground().Close();
  RunFor(1.1);
  EXPECT_THAT(calls, IsEmpty());
}

TEST_F(Bars, APlainOneCopesWithAMaximumOfZero) {
  ProgressBarUI* plain = Ground().CreateWidgetByType<ProgressBarUI>(Ground().rootObject());
  // The full width is 284. Half of 5 gives 142; with a maximum of 0 a positive value fills the bar
  // and a value of 0 leaves it empty.
  const std::tuple<float, float, const char*, float> cases[] = {
      {2.5f, 5, "2.5/5", 142}, {5, 0, "5/0", 284}, {0, 0, "0/0", 0}};
  for (const auto& [current, maximum, text, width] : cases) {
    plain->SetVale(current, maximum);
    EXPECT_EQ(plain->m_textProgress.text(), text);
    EXPECT_EQ(plain->m_rectProgress.rect()->Width(), width);
  }
}

struct SlideIn : WindowFixture {
  // The settings and the items have to be in place before StartAnimation(), as what they hold
  // decides who moves and how far.
  void Begin(const CommonUIAnimationMgr::Settings& settings, int count) {
    animation.emplace(Ground(), Noting("end"));
    animation->SetAnimationData(settings);
    for (int i = 0; i < count; ++i) {
      entries.push_back(&NewRect(Ground().rootObject()));
      animation->SetAnimatioinItem(entries.back(), UIANIMATIONTYPE::ANIMAT_TORIGHT);
    }
    animation->StartAnimation();
  }

  float X(size_t entry) const { return entries[entry]->GetTransform().LocalPosition().x; }

  std::optional<CommonUIAnimationMgr> animation;
  std::vector<SceneObject*> entries;
};

// Entries slide from -100 to 0. One leaves its start in the very frame in which the one before
// passes -12, and the end is noted when the third passes -12, not when it arrives. The fourth lies
// past the limit of 3 and stays at 0.
TEST_F(SlideIn, EachBatchStartsWhenTheOneBeforeIsNearlyHome) {
  Begin({.distance = 100, .inBatches = true, .limit = 3}, 4);
  EXPECT_EQ(X(3), 0) << "beyond the limit";
  for (int frame = 0; frame < 120; ++frame) {
    EXPECT_EQ(X(1) > -100, X(0) > -12);
    EXPECT_EQ(X(2) > -100, X(1) > -12);
    // Compares a count with a truth value: no call before the mark, and exactly one from then on.
    EXPECT_EQ(calls.size(), X(2) > -12);
    RunFrame();
  }
  EXPECT_EQ(X(2), 0);
}

TEST_F(SlideIn, EntriesWithNoWayToGoStillEndTheRun) {
  Begin({.distance = 0, .limit = 5}, 3);
  // No frame has run, so the end must come from within StartAnimation().
  EXPECT_THAT(calls, ElementsAre("end"));
}

TEST_F(SlideIn, EndsWithItsWindow) {
  Begin({.distance = 100, .limit = 5}, 2);
  Ground().Close();
  RunFor(1);
  EXPECT_THAT(calls, IsEmpty());
}

using SpriteLoop = WindowFixture;

TEST_F(SpriteLoop, ShowsItsChildrenInTurnAndRestsOnTheLast) {
  SceneObject& root = NewRect(Ground().rootObject());
  for (int i = 0; i < 3; ++i) NewRect(&root).SetName(ToText(i));
  XUISpriteSwitchLoop* loop = Ground().CreateWidget<XUISpriteSwitchLoop>(&root);
  std::string shown;
  // While the state is false child 2 is shown, and playing starts over from child 0. Seven frames,
  // each long enough for one step, therefore give 2, 0 1 2 0, 2, 0.
  for (const bool plays : {false, true, true, true, true, false, true}) {
    loop->state = plays;
    RunFrame(0.16);
    // Adds the name of whichever child is active, so two shown at once, or none, would change the
    // length of the text.
    for (const SceneObject* child : root.Children()) shown += child->IsActive() ? child->Name() : "";
  }
  EXPECT_EQ(shown, "2012020");
}

struct Labels : WindowFixture {
  static TextHandle NewLabel() { return TextHandle(&NewRect(Ground().rootObject()).Add<Engine::Text>().Object()); }
};

TEST_F(Labels, ACountdownReplacesTheLastAndEndsOnce) {
  TimeUtil::SetServerTime(1000, 0);
  const TextHandle label = NewLabel();
  ShowCountdown(Ground(), label, 1001, {.onEnd = Noting("first")});
  // Takes the label over from the countdown to 1001, which would have ended during the first 1.5
  // s; its "first" must not be noted.
  ShowCountdown(Ground(), label, 1003, {.format = [](int left) { return ToText(left); }, .onEnd = Noting("second")});
  EXPECT_EQ(label.text(), "3");
  RunFor(1.5);
  EXPECT_EQ(label.text(), "2");
  RunFor(3);
  EXPECT_EQ(label.text(), "0");

  // The server time is now about 1004.5, so this one still has time left when its window closes.
  ShowCountdown(Ground(), label, 1006, {.onEnd = Noting("closed")});
  Ground().Close();
  RunFor(3);
  EXPECT_THAT(calls, ElementsAre("second"));
}

TEST_F(Labels, ACostChangesColourAtWhatTheRoleHas) {
  const TextHandle label = NewLabel();
  Role().UpdateCurrency(ResDef::CurrencyType::CURRENCY_GOLD, 500);
  // Having exactly the cost is enough; one more, 501, is not.
  EXPECT_TRUE(ShowCost(label, ImageHandle(), ResDef::CurrencyType::CURRENCY_GOLD, 500));
  const Color enough = label->GetColor();
  EXPECT_FALSE(ShowCost(label, ImageHandle(), ResDef::CurrencyType::CURRENCY_GOLD, 501));
  EXPECT_NE(label->GetColor(), enough);
  // This overload is given what is held and then the cost. From ten thousand on the number is
  // shortened: 1280000 / 10000 gives 128万.
  EXPECT_TRUE(ShowCost(label, 1280000, 20));
  EXPECT_EQ(label.text(), Tr(TextDefine::ID_LABEL_WUXUE_ITEM_ENOUGH_RGB, "128万", 20));
}

}  // namespace
}  // namespace TzGame
