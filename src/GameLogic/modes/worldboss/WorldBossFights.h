// Buying one more fight against the world boss, or earning it with an advert.
#pragma once

namespace TzGame::WorldBossFights {

// Whether either is still possible today.
bool CanAdd();
void OfferMore();

}  // namespace TzGame::WorldBossFights
