#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kGiftOfferSamples = {
    {"TargetGiftUI", "gm setlevel 7; restart; gm setlevel 8; await TargetGiftUI", Begin::Newcomer},
    {"FestivalActivityGiftUI", "gm startact 70; await FestivalActivityGiftUI"},
};

}  // namespace
}  // namespace TzGame
