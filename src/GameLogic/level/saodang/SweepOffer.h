// The question before the first sweep of a chapter: for its price, or for an advert.
#pragma once

namespace ResDef {
struct ChapterConfig;
}

namespace TzGame::SweepOffer {

// When the chapter can't be swept now, a tip says why instead.
void Show(const ResDef::ChapterConfig& chapter);
// It is cleared, and an advert is left for today.
bool IsFreeOneWaiting(const ResDef::ChapterConfig& chapter);

}  // namespace TzGame::SweepOffer
