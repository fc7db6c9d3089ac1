/*
 * Decides by the type of a costume how it is displayed. The overload with a cell first asks
 * whether the type is an equipment skin and shows either the view or the cell, hiding the other.
 * Models go on to the first overload, which dresses the role's figure or shows a mount or pet by
 * itself.
 */
#include "GameLogic/pet/fashion/FashionModel.h"

#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/HorseFashionExConfig.h"
#include "GameProto/ResDef/PetFationModelConfig.h"

namespace TzGame {

void ShowFashion(const FashionInfo& fashion, ModelView& view, FashionPlace place) {
  using enum ResDef::FashionType;
  const uint32_t id = fashion.FashionID();
  switch (fashion.FashionType()) {
    case WingFashionType: return view.ShowRole({.m_wingID = id});
    case ClothFashionType: return view.ShowRole({.m_clothId = id});
    case HorseFashionType: {
      const auto* mount = Table<ResDef::HorseFashionExConfig>().Get(id);
      // A mount without a row passes model 0, as the pet branch below does.
      return view.ShowModel(mount != nullptr ? mount->ModelID : 0,
                            {.showsOff = false, .turnDegrees = Param(ResDef::FuncIdDef::HorseMainUIModelRatationY)});
    }
    case PetFashionType: {
      const auto* pet = Table<ResDef::PetFationModelConfig>().Get(id);
      if (pet == nullptr) return view.ShowModel(0);
      return view.ShowModel(pet->PetModelID,
                            {.offsetY = place == FashionPlace::Tips ? pet->PetTipUIPosY : pet->PetUIPosY});
    }
    // Types without a case, including that of an empty row, are put on the role as a weapon. A new
    // kind that isn't held in the hand needs its own case.
    default: return view.ShowRole({.m_weaponID = id});
  }
}

bool ShowFashion(const FashionInfo& fashion, ModelView& view, EquipItem& skinCell, FashionPlace place) {
  const bool isSkin = ItemConfigMgr::CheckFashionIsRange(fashion.FashionType());
  view.Show(!isSkin);
  skinCell.Show(isSkin);
  if (!isSkin) {
    ShowFashion(fashion, view, place);
    return true;
  }
  // When this or the next check fails, the cell is already visible but not filled, so the caller
  // has to fill it or close the window.
  if (!CurrentRole()) return false;
  const auto slot = ItemConfigMgr::GetEquipRangeFashionType(fashion.FashionType());
  const GoodsInfoPtr worn = CurrentRole()->EquipData().GetEquippedEquipDataByPos(slot);
  // Has to precede the use of *worn, since the slot may be empty.
  if (!GoodsInfo::IsEquip(worn.get())) return false;
  skinCell.RefreshData(*worn, PinJieBadge::Hide);
  skinCell.SetEquipFashionRange(fashion.FashionID());
  return true;
}

}  // namespace TzGame
