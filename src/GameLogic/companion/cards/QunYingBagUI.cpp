/*
 * Shows the hero card album with its quality tabs, a held count and the filtered cards. A tap on a
 * tab or a change of the toggle goes through ShowFromStart, which refreshes and scrolls to the
 * start, while an outside update only calls Refresh. Refresh rebuilds everything from m_quality,
 * the toggle and the data manager, so a tab's handler just has to set m_quality first.
 */
#include "GameLogic/companion/cards/QunYingBagUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/companion/cards/CardItem.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/companion/cards/QunYingLuType.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using enum ResDef::ColorQuality;
using namespace TextDefine;

struct AlbumTab {
  TextId name;
  ResDef::ColorQuality quality{};  // none shows all
};

constexpr AlbumTab kAlbumTabs[] = {{ID_LABEL_XIALV_TAB_ALL},
                                   {ID_LABEL_COMM_COLOR_CN_NAME_HONG, COLOR_HONG},
                                   {ID_LABEL_COMM_COLOR_CN_NAME_CHENG, COLOR_CHEN},
                                   {ID_LABEL_COMM_COLOR_CN_NAME_ZI, COLOR_ZI},
                                   {ID_LABEL_COMM_COLOR_CN_NAME_LAN, COLOR_LAN},
                                   {ID_LABEL_COMM_COLOR_CN_NAME_LV, COLOR_LV}};

}  // namespace

void QunYingBagItem::SetCard(const ResDef::CardConfig& card) {
  m_itemCard->SetValue(card);
  // Copies the id, so the handler does not depend on the card reference after the call.
  click([id = card.CardId] { IQunYingLuUI::ShowCardInfoTipUI(id, /*isResolve=*/true); });
}

void QunYingBagUI::OnCreate() {
  m_toggleHadCard.changed([this](bool) { ShowFromStart(); });
  live([this] { Refresh(); }, IQunYingLuUI::UpdateQunYingBagUI);
}

void QunYingBagUI::ShowFromStart() {
  Refresh();
  m_cards.toStart();
}

void QunYingBagUI::Refresh() {
  m_tabs.fill(*this, m_tfBagTabNode, kAlbumTabs, [this](QunYingBagTabItem& cell, const AlbumTab& tab) {
    cell.UpdateTabName(Tr(tab.name), CaptionWidth::AsAuthored);
    cell.SetState(tab.quality == m_quality);
    cell.click([this, quality = tab.quality] {
      m_quality = quality;
      ShowFromStart();
    });
  });

  std::vector<const ResDef::CardConfig*> cards = QunYingDataMgr::Instance().CardList();
  const auto isHeld = [](const ResDef::CardConfig* card) {
    return QunYingDataMgr::Instance().HadNum(card->CardId) > 0;
  };
  // Counted before the filter below, so the figures cover the whole album whichever tab is chosen:
  // 12 held of 80 cards reads 12/80 on each tab.
  m_textHeld.text(Format("{0}/{1}", std::ranges::count_if(cards, isHeld), cards.size()));
  std::erase_if(cards, [&](const ResDef::CardConfig* card) {
    // The zero quality of the first tab lets every card pass; otherwise the card must match. The
    // toggle then narrows the result to held cards.
    const bool hasQuality = m_quality == ResDef::ColorQuality{} || m_quality == card->Quality;
    return !hasQuality || (m_toggleHadCard.on() && !isHeld(card));
  });
  m_cards.fill(*this, m_scrollCards, cards,
               [](QunYingBagItem& cell, const ResDef::CardConfig* card) { cell.SetCard(*card); });
  m_itemEmpty->ShowIf(cards.empty(), [] { IQunYingLuUI::ShowQunYingLuUI(QunYingLuType::eQunYingWine); });
}

}  // namespace TzGame
