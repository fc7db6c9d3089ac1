/*
 * Lets the player choose a loose bead for one hole of an artefact. Open stores the hole and fills
 * the list, and a click on a row opens the bead's tips with that hole, so nothing is set in from
 * here. The list is built again whenever the bag changes, and the window closes on its button or
 * on the close event.
 */
#include "GameLogic/treasure/lingqi/LingQiLingZhuChooseUI.h"

#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiConfigMgr.h"
#include "GameLogic/treasure/lingqi/LingZhuAttrTipsUI.h"
#include "GameLogic/treasure/lingqi/LingZhuCells.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/rules/LingZhuWorth.h"

namespace TzGame {

void LingQiLingZhuChooseItem::Fill(const net::CSLingZhuEntry& bead) {
  ShowLingZhu(m_itemEquip.as<EquipItem>(), bead);
  m_textName.text(LookOfLingZhu(bead).ItemName);
  m_textAttr.text(AttrHelper::GainText(ResDef::LingZhuWorth::Of(bead).attributes));
}

void LingQiLingZhuChooseUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  AddUIEvent(ILingQiUI::CloseLingQiLingZhuChooseUI, [this] { Close(); });
  AddUIEvent(ILingQiUI::LingZhuBagDataChange, [this] { Fill(); });
}

void LingQiLingZhuChooseUI::Open(const LingQiHole& hole) {
  // The hole must be stored before Fill, which reads it to leave out types and to find the hole's
  // row.
  auto* window = UISys::Mgr().ShowWindow<LingQiLingZhuChooseUI>();
  if (window == nullptr) return;
  window->m_hole = hole;
  window->Fill();
}

// A type that the artefact has already is left out. Where the hole is kept for one type, a line says so, and the server
// refuses the others.
void LingQiLingZhuChooseUI::Fill() {
  if (!CurrentRole()) return;
  const LingQiData& data = CurrentRole()->LingQiData();
  std::vector<net::CSLingZhuEntry> beads = data.GetLingZhuInfos();
  // For an artefact that isn't active there is no entry, and all the beads of the bag stay in the
  // list.
  if (const net::CSLingQiEntry* lingQi = data.GetLingQiInfo(m_hole.lingQiId)) {
    std::erase_if(beads, [lingQi](const net::CSLingZhuEntry& bead) {
      // If the artefact holds a bead of type 3, every loose bead of type 3 goes, whatever its
      // quality or level.
      return std::ranges::count(lingQi->LingZhuList, bead.LingZhuType, &net::CSLingZhuEntry::LingZhuType) > 0;
    });
  }
  const auto* hole = Table<ResDef::LingQiAwakenConfig>().Get(m_hole.lingQiId, m_hole.order);
  // Null, and the line hidden, when the hole has no row or its type and quality name no bead type.
  const auto* keptFor =
      hole ? LingQiConfigMgr::Instance().GetLingZhuTypeConfig(hole->LimitLingZhuType, hole->Quality) : nullptr;
  m_goKept.show(keptFor != nullptr);
  if (keptFor) m_textKeptFor.text(keptFor->LingZhuName);
  m_itemEmpty->ShowIf(beads.empty());
  m_beads.fill(*this, m_scrollViewCondItem, beads,
               [hole = m_hole](LingQiLingZhuChooseItem& row, const net::CSLingZhuEntry& bead) {
                 row.Fill(bead);
                 // The hole and the GID are copied, as `beads` is gone by the time of a click. The
                 // row and its add button do the same.
                 const auto showTips = [hole, gid = bead.GID] { LingZhuAttrTipsUI::Open(gid, {.hole = hole}); };
                 row.click(showTips);
                 row.m_btnAdd.click(showTips);
               });
}

}  // namespace TzGame
