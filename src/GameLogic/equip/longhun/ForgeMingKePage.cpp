/*
 * Shows the suits that can be engraved on the chosen piece and sends the request to engrave. Fill
 * draws the list, the cost and the button; Engrave runs on a tap and looks up piece and cost
 * again, since either may have changed in the meantime. For both, an empty result of
 * EngravingCostOf means that the piece cannot be engraved.
 */
#include "GameLogic/equip/longhun/ForgeMingKePage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

std::optional<Cost> EngravingCostOf(const LongHunInfo* piece) {
  const auto* row = piece ? piece->GetEquipMingKeActiveCfg() : nullptr;
  return row ? std::optional(Cost::Item(row->ActiveItemID, row->ActiveItemCnt)) : std::nullopt;
}

}  // namespace

void ForgeMingKePage::Fill(const ForgePiece& piece) {
  using Suit = ResDef::LongHunEquipMingKeSuitCfg;
  const LongHunInfo* worn = CurrentRole()->LongHunData().GetEquipLongHunInfoByGid(piece.gid);
  const std::optional<Cost> cost = EngravingCostOf(worn);
  // A cost exists only for a piece that was found, so testing it also guards the use of worn here
  // and below.
  const Suit* own = cost ? worn->GetEquipMingKeSuitConfig() : nullptr;

  std::vector<const Suit*> suits;
  if (cost) suits = Table<Suit>().Where(&Suit::MingKeSuitID, worn->MingKeSuitID());
  // Brings the piece's own suit to the top and keeps the others in table order: A, B, C with C
  // engraved becomes C, A, B.
  std::ranges::stable_partition(suits, [own](const Suit* suit) { return suit == own; });
  m_mingKeItems.fill(*this, m_scrollSuits.content(), suits, [own](LongHunMingKeItem& row, const Suit* suit) {
    row.Init(*suit, suit == own ? LongHunMingKeItem::Lit::All : LongHunMingKeItem::Lit::None);
  });

  cost ? m_itemCost->Fill(*cost) : m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_LONG_HUN_CAN_NOT_MING_KE));
  m_btnMingKe.grey(!cost || !cost->IsMet());
  m_btnMingKe.click([this, gid = piece.gid] { Engrave(gid); });
}

void ForgeMingKePage::Engrave(uint32_t gid) {
  const LongHunInfo* worn = CurrentRole()->LongHunData().GetEquipLongHunInfoByGid(gid);
  const std::optional<Cost> cost = EngravingCostOf(worn);
  if (!cost) return Tip(TextDefine::ID_LABEL_LONG_HUN_CAN_NOT_MING_KE);
  if (!cost->IsMet()) return Tip(TextDefine::ID_TIPS_HORSE_NOT_ENOUGH_ITEM);

  const auto send = [gid] { LongHunNetMgr::LongHunEquipMingKeReq(gid); };
  // With suit type 0 the request goes out at once. Any other type means that a suit is already
  // engraved, so the player is asked first and told its name, which stays blank if the suit has no
  // row.
  if (worn->MingKeSuitType() == 0) return send();
  const auto* suit = worn->GetEquipMingKeSuitConfig();
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP),
               Tr(TextDefine::ID_LABEL_LONG_HUN_RE_MING_KE_SUIT, suit ? suit->SuitName : ""), send);
}

}  // namespace TzGame
