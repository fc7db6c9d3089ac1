// Which tips a tap on an item opens.
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/items/EquipPropertyTipsUI.h"
#include "GameLogic/equip/longhun/LongHunInfo.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/LongHunEquipBootyConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSBootyAwardItem.h"

namespace TzGame {
namespace {

// The promised piece is built from its row, as there is no held one to show. Of the options, the
// offset and the close button are passed on. An id without a row opens nothing.
void OpenTipsOfLongHunBooty(uint32_t bootyId, const ItemTipOptions& options) {
  const auto* row = Table<ResDef::LongHunEquipBootyConfig>().Get(bootyId);
  if (row == nullptr) return;
  LongHunInfo piece;
  piece.UpdateData(
      {.ItemID = row->EquipID, .Level = row->Level, .Quality = row->EquipQuality, .Prefix = row->EquipPrefix});
  EquipItem::CommonClickFunc(&piece, {.yOffset = options.yOffset, .activeCloseBtn = options.activeCloseBtn});
}

// With the level, quality and prefix that it will have in the bag.
net::CSItemData PiecePromisedBy(const ResDef::EquipBootyConfig& row) {
  net::CSItemData piece{
      .ItemID = row.EquipID, .StackCnt = 1, .ItemType = static_cast<uint8_t>(net::ItemType::ITEM_EQUIP)};
  piece.Detail.EquipDetail = {.Level = row.Level, .Quality = row.EquipQuality, .Prefix = row.EquipPrefix};
  return piece;
}

// Serves both a reward row and an award sent by the server. Their type and id fields have
// different names, so the caller passes those two apart. Cards and dragon-soul pieces leave early
// with tips of their own; the rest become a GoodsInfo.
template <class Reward>
void OpenTipsOfReward(const Reward& reward, int type, uint32_t id, const ItemTipOptions& options) {
  if (ResDef::BootyItemType::BOOTY_ITEM_TYPE_CARD == type) {
    return IQunYingLuUI::ShowCardInfoTipUI(id, /*isResolve=*/false);
  }
  if (ResDef::BootyItemType::BOOTY_ITEM_TYPE_LONGHUN_EQUIP == type) return OpenTipsOfLongHunBooty(id, options);
  GoodsInfo info;
  const bool isFixedPiece = ResDef::BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP == type;
  // The id is a key of this table for fixed pieces alone, so other types skip the lookup. A fixed
  // piece without a row is described from the reward itself.
  const auto* fixed = isFixedPiece ? Table<ResDef::EquipBootyConfig>().Find(id) : nullptr;
  fixed ? info.UpdateData(PiecePromisedBy(*fixed)) : info.UpdateData(reward);
  EquipItem::CommonClickFunc(info, options);
}

}  // namespace

void EquipItem::CommonClickFunc(const GoodsInfo& info, const ItemTipOptions& options) {
  // An item without a row has nothing to tell, so the tap does nothing.
  if (info.ConfigData() == nullptr) return;
  // Checked before the general tips, so goods that activate a costume open the costume's tips.
  // Equipment has no goods row to ask, hence the null check.
  if (info.GoodsCfg() != nullptr && info.GoodsCfg()->ActiveFashionID != 0) {
    return IFashionUI::ShowFashionItemTipsUI(info.ItemID(), info.ItemNum());
  }
  EquipPropertyTipsUI::Open(info, {.isOtherPlayer = options.isOtherPlayer}, options);
}

// Describes an item by its id through a temporary GoodsInfo, for callers that hold no item. The
// defaults give level 0 and count 0.
void EquipItem::SimpleClickFunc(uint32_t itemId, const ItemTipOptions& options, uint32_t level, uint32_t count) {
  GoodsInfo info;
  info.UpdateData(itemId, level, count);
  CommonClickFunc(info, options);
}

void EquipItem::ClickItemFunc(const ResDef::BootyConfig* booty, const net::CSBootyAwardItem* award,
                              const ItemTipOptions& options) {
  // The two branches differ just in the names of the fields; with neither argument given, nothing
  // opens.
  if (booty != nullptr) return OpenTipsOfReward(*booty, booty->ItemType, booty->ItemID, options);
  if (award != nullptr) OpenTipsOfReward(*award, award->AwardItemType, award->AwardItemID, options);
}

void EquipItem::CommonClickFunc(LongHunInfo* piece, const LongHunTipOptions& options) {
  // A null piece is ignored, so callers may pass on the result of a lookup as it is.
  if (piece != nullptr) ILongHunUI::ShowLongHunAttrTipsUI(piece, options);
}

}  // namespace TzGame
