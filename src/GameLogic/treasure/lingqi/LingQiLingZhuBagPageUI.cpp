/*
 * Lists the loose beads of the bag, narrowed by a type and a quality chosen in two dropdowns.
 * OnCreate builds the choices from the tables, and Fill reads both dropdowns each time it runs. It
 * runs after a change of filter and after a change of the bag, and a click on a bead opens its
 * tips.
 */
#include "GameLogic/treasure/lingqi/LingQiLingZhuBagPageUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/names/ChosenQuality.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingZhuAttrTipsUI.h"
#include "GameLogic/treasure/lingqi/LingZhuCells.h"
#include "GameProto/ResDef/LingZhuTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/LingZhuBag.h"
#include "GameProto/rules/Qualities.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void LingQiLingZhuBagPageUI::OnCreate() {
  using ResDef::ColorQuality;
  const std::string any = Tr(TextDefine::ID_LABEL_COMM_NONE);
  std::vector<std::string> typeNames = {any};
  // Every type has a row of the best quality.
  for (const auto* type :
       Table<ResDef::LingZhuTypeConfig>().Where(&ResDef::LingZhuTypeConfig::Quality, ColorQuality::COLOR_GOLD)) {
    // m_types and typeNames grow together, so a dropdown's index finds its type: index 0 is the 0
    // for all, and index 2 is the second type found. Adding to one alone would shift the filter.
    m_types.push_back(type->LingZhuType);
    typeNames.push_back(type->LingZhuName);
  }
  std::vector<std::string> qualityNames = {any};
  for (const ColorQuality quality : ResDef::QualitiesUpTo(ColorQuality::COLOR_GOLD))
    qualityNames.push_back(UICommonCfg::GetColorName(quality));

  m_ddType.options(typeNames);
  m_ddQuality.options(qualityNames);
  // Only a new filter sends the list back to its start; a push that changes the bag calls Fill
  // alone.
  const auto filter = [this](int) {
    PaintChosenQuality(m_ddQuality);
    Fill();
    m_bag.toStart();
  };
  m_ddType.changed(filter);
  m_ddQuality.changed(filter);
  live([this] { Fill(); }, ILingQiUI::LingZhuBagDataChange);
}

void LingQiLingZhuBagPageUI::Fill() {
  if (!CurrentRole()) return;
  // A copy, since the filter below erases from it and the role's own bag must stay whole.
  std::vector<net::CSLingZhuEntry> beads = CurrentRole()->LingQiData().GetLingZhuInfos();
  // Counted before the filter, so the number is that of the whole bag.
  m_textBagNum.text(Format("{0}/{1}", beads.size(), net::LingZhuBag::kCapacity));
  const uint32_t type = m_types[static_cast<size_t>(m_ddType.value())];
  const ResDef::ColorQuality quality = ChosenQuality(m_ddQuality);
  // Type 0 and COLOR_NONE each switch their half of the filter off; with both set, a bead must
  // match both.
  std::erase_if(beads, [=](const net::CSLingZhuEntry& bead) {
    return (type != 0 && bead.LingZhuType != type) ||
           (quality != ResDef::ColorQuality::COLOR_NONE && bead.Quality != quality);
  });
  m_itemEmpty->ShowIf(beads.empty());
  m_bag.fill(*this, m_scrollView, beads, [](BagEquipItem& cell, const net::CSLingZhuEntry& bead) {
    ShowLingZhu(cell.m_itemEquip.as<EquipItem>(), bead);
    cell.ShowMark(BagEquipItem::Mark::None);
    // Keeps the GID and not the bead, which belongs to a list that ends with Fill.
    cell.click([gid = bead.GID] { LingZhuAttrTipsUI::Open(gid); });
  });
}

}  // namespace TzGame
