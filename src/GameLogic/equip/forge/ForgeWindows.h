// Opens the windows that all kinds of gear share. A kind's controller calls these on its own events.
#pragma once

#include "GameLogic/equip/forge/DecomposeReturns.h"
#include "GameLogic/equip/forge/ForgeKind.h"

namespace TzGame::ForgeWindows {

// The kind must outlive the window.
void ShowForge(const ForgeKind& kind, uint32_t gid);
void ShowRefining(const ForgeKind& kind, uint32_t gid);
void CloseRefining();
void ShowStoneChooser(const ForgeKind& kind, const StoneHole& hole);
void CloseStoneChooser();
void ShowSuits(const ForgeKind& kind);
void ShowWakeUp(const ForgeKind& kind);
void ShowDecomposeOffer(const DecomposeOffer& offer);

}  // namespace TzGame::ForgeWindows
