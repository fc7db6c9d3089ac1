/*
 * Fills one row in either of two roles: a hole of the piece, or a held stone offered for a hole. A
 * click on a hole opens the chooser, whose rows are candidates; a click on a candidate sends the
 * inlay and closes the chooser. Both roles share ShowStone for the icon, name and attribute lines.
 */
#include "GameLogic/equip/forge/EquipStoneItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/equip/forge/ForgeWindows.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

void ChooseStoneFor(const ForgeKind& kind, const StoneHole& hole) {
  // Without a fitting stone the chooser would open empty, so a tip takes its place.
  if (kind.HeldStones(hole.stoneType).empty()) return Tip(TextDefine::ID_LABEL_EQUIP_NO_STONE);
  ForgeWindows::ShowStoneChooser(kind, hole);
}

void InlayFirstStack(const ForgeKind& kind, const StoneHole& hole, uint32_t stoneId) {
  // The list goes by item id, but the request needs the gid of a stack, so the first one is taken.
  // If the stone has left the bag since the row was drawn, nothing is sent and the chooser still
  // closes.
  if (const GoodsList* stacks = CurrentRole()->EquipData().GetBagItemByItemID(stoneId)) {
    kind.Inlay(hole, stacks->front()->ItemGID());
  }
  ForgeWindows::CloseStoneChooser();
}

// A stone's value below 1 is a rate.
std::vector<std::string> StoneLinesOf(std::span<const ResDef::ResAttrImpactData> attributes) {
  std::vector<std::string> lines;
  for (const ResDef::ResAttrImpactData& attribute : attributes) {
    // Unset attribute slots would otherwise give empty lines.
    if (!AttrHelper::IsSet(attribute)) continue;
    // A value of 0.05 is worded as a rate, 12 as a plain number, and exactly 1 as a plain number
    // too.
    lines.push_back(Tr(TextDefine::ID_LABEL_HOME_CHAT_LINE, AttrHelper::NameOf(attribute.DataType),
                       AttrHelper::ValueText(attribute.Value, attribute.Value < 1)));
  }
  return lines;
}

}  // namespace

void EquipStoneItem::ShowHole(const ForgeKind& kind, const StoneHole& hole) {
  // One of the three states is shown at a time. A stone in the hole wins over isOpen, which only
  // decides between the two empty looks.
  const bool isEmpty = hole.stoneId == 0;
  m_goHasStone.show(!isEmpty);
  m_goUnLock.show(isEmpty && hole.isOpen);
  m_goLock.show(isEmpty && !hole.isOpen);
  m_textOpenLv.text(Tr(kind.traits.holeOpensAt, hole.openLevel));
  m_textHoleName.text(kind.HoleName(hole.stoneType));
  m_goRed.show(kind.traits.marksHoles && kind.HasRedPoint(EquipForgeType::Inlay, hole.pieceGid));
  // The clicks come later, so they copy the hole; the kind is held by reference and has to outlive
  // the row.
  m_btnAdd.click([&kind, hole] { ChooseStoneFor(kind, hole); });
  m_btnUnInlay.show(true);
  m_btnUnInlay.click([&kind, hole] { kind.RemoveStone(hole); });
  if (!isEmpty) ShowStone(kind, hole.stoneId, 0);
}

void EquipStoneItem::ShowCandidate(const ForgeKind& kind, const StoneHole& hole, uint32_t stoneId) {
  m_goHasStone.show(true);
  m_btnInlay.show(true);
  m_btnInlay.click([&kind, hole, stoneId] { InlayFirstStack(kind, hole, stoneId); });
  // A candidate shows how many are held, whereas a stone already in a hole passes 0.
  ShowStone(kind, stoneId, ActorHelper::GetItemNum(stoneId));
}

void EquipStoneItem::ShowStone(const ForgeKind& kind, uint32_t stoneId, uint32_t count) {
  const ResDef::GoodsConfig* goods = Table<ResDef::GoodsConfig>().Get(stoneId);
  // A stone without a goods row hides its icon and gets an empty name, but its attributes are
  // still asked of the kind.
  m_itemStone.show(goods != nullptr);
  if (goods != nullptr) m_itemStone->RefreshDataByItemId(stoneId, count);
  m_textProName.text(goods ? goods->Name : "");
  m_proList.fill(*this, m_vlayProperty, StoneLinesOf(kind.StoneAttributes(stoneId)), &EquipProperty::ShowProperty,
                 m_textProVal);
}

}  // namespace TzGame
