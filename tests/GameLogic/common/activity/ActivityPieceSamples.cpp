// The shared pieces of activities in each of their states.
#include "GameLogic/common/activity/BundleWindow.h"
#include "GameLogic/common/activity/SampleFair.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Opens the bundle window with the given number of awards in the given claim state. The samples
// below use it with 4, 6 and 2 awards, so the layout is seen at different lengths too.
void OfferBundle(ClaimState state, size_t awardCount) {
  UISys::Mgr().ShowWindow<BundleWindow>()->Fill({.awards = SampleFair::Awards(1, awardCount), .state = state});
}

}  // namespace

// Pairs the name of a sample with the steps that bring it on the screen. The part after the dot
// tells the state. In "ActivityWindow.none" the window is shown directly, without choosing a tab.
const WindowSamples kActivityPieceSamples = {
    {"ActivityWindow", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Tiers); }},
    {"ActivityWindow.none", [](Playthrough&) { UISys::Mgr().ShowWindow<SampleFair::Window>(); }},
    {"ActivityPage.gifts", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Gifts); }},
    {"ActivityPage.days", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Days); }},
    {"ActivityPage.round", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::RoundDays); }},
    {"ActivityPage.empty", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Empty); }},
    {"BundleWindow", [](Playthrough&) { OfferBundle(ClaimState::Open, 4); }},
    {"BundleWindow.ready", [](Playthrough&) { OfferBundle(ClaimState::Ready, 6); }},
    {"BundleWindow.taken", [](Playthrough&) { OfferBundle(ClaimState::Taken, 2); }},
};

}  // namespace TzGame
