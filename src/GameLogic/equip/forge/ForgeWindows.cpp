/*
 * Opens and closes the windows of the forge through UISys, handing each opened one its kind, piece
 * or offer through Init. ShowForge closes a forge that is already open before it shows the new
 * one; the other openers go straight to Open.
 */
#include "GameLogic/equip/forge/ForgeWindows.h"

#include "GameLogic/equip/forge/EquipChooseStoneUI.h"
#include "GameLogic/equip/forge/EquipDecomposeTipUI.h"
#include "GameLogic/equip/forge/EquipForgeUI.h"
#include "GameLogic/equip/forge/EquipQualitySuitUI.h"
#include "GameLogic/equip/forge/EquipWakeUpUI.h"
#include "GameLogic/equip/forge/EquipXiLianUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame::ForgeWindows {
namespace {

// ShowWindow may give null, and then Init is skipped and the call ends quietly. The arguments are
// passed on by reference to the window's own Init.
template <class Window, class... Args>
void Open(const Args&... args) {
  if (Window* window = UISys::Mgr().ShowWindow<Window>()) window->Init(args...);
}

}  // namespace

void ShowForge(const ForgeKind& kind, uint32_t gid) {
  UISys::Mgr().CloseWindow<EquipForgeUI>();  // its pages are those of one kind
  Open<EquipForgeUI>(kind, gid);
}

void ShowRefining(const ForgeKind& kind, uint32_t gid) { Open<EquipXiLianUI>(kind, gid); }

void CloseRefining() { UISys::Mgr().CloseWindow<EquipXiLianUI>(); }

void ShowStoneChooser(const ForgeKind& kind, const StoneHole& hole) { Open<EquipChooseStoneUI>(kind, hole); }

void CloseStoneChooser() { UISys::Mgr().CloseWindow<EquipChooseStoneUI>(); }

void ShowSuits(const ForgeKind& kind) { Open<EquipQualitySuitUI>(kind); }

void ShowWakeUp(const ForgeKind& kind) { Open<EquipWakeUpUI>(kind); }

void ShowDecomposeOffer(const DecomposeOffer& offer) { Open<EquipDecomposeTipUI>(offer); }

}  // namespace TzGame::ForgeWindows
