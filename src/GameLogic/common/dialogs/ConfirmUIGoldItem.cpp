/*
 * Shows a gold offer's count, title and icon under the currency's name.
 */
#include "GameLogic/common/dialogs/ConfirmUIGoldItem.h"

#include "Engine/Ui/Layout.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void ConfirmUIGoldItem::UpdateUI(const ResDef::ShopGoldConfig& offer) {
  const std::string goldName = UICommonCfg::GetCurrencyName(ResDef::CurrencyType::CURRENCY_GOLD);
  // Without a name the previous text stays.
  if (!goldName.empty()) m_textName.text(goldName);
  m_textNum.text(Format("x{0}", offer.ItemCount));
  m_textTitle.text(offer.Name);
  m_imgIcon.sprite(offer.Icon);
  // Comes last, so that the layout measures the new texts.
  if (m_rectLayout) Layout::Rebuild(*m_rectLayout.rect());
}

}  // namespace TzGame
