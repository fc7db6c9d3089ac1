/*
 * Fills a window with a list of prizes and their odds and, when there is a rules text, a second
 * page with the rules. Both show functions go through the same fill, which drops prizes that
 * cannot be named, builds both lists and then opens one page. Only one page is visible at a time,
 * and switching fits it anew.
 */
#include "GameLogic/lottery/common/OddsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/FestivalTexts.h"
#include "GameProto/texts/ModesTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// It cuts through a row, which shows that there are more.
constexpr float kTallestOddsPage = 846;

}  // namespace

// Reads the first award unchecked, so the list must have been filtered for empty awards before.
// The count stands in the name, as in "Gem x5", so the cell's own number is switched off.
void OddsRow::Fill(const Odds& odds) {
  const BootyBaseShowData prize = BootyHelper::GetBaseShowData(odds.awards.AwardItem[0]);
  m_itemPrize.as<RewardCell>().Fill(odds.awards.AwardItem[0]);
  m_itemPrize.as<RewardCell>().ActiveNum(false);
  m_textName.text(Format("{0} x{1}", prize.ItemName, prize.Num));
  m_textName.color(UICommonCfg::GetQualityColor(prize.Quality));
  m_textPool.text(odds.pool);
  m_textRate.text(odds.rate);
}

void OddsUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_itemRulesTab.as<SheetTab>().UpdateTabName(Tr(TextDefine::ID_LABEL_FIREWORKS_INTRODUCE), CaptionWidth::AsAuthored);
  m_itemOddsTab.as<SheetTab>().UpdateTabName(Tr(TextDefine::ID_LABEL_FIREWORKS_CHANCE), CaptionWidth::AsAuthored);
  m_itemRulesTab.as<SheetTab>().click([this] { ShowRules(true); });
  m_itemOddsTab.as<SheetTab>().click([this] { ShowRules(false); });
}

void OddsUI::Fill(const std::string& rules, std::vector<Odds> odds) {
  // Works on the window's own copy, so the caller's list stays whole. A prize whose item has no
  // name goes too, since its row would read only " x5".
  std::erase_if(odds, [](const Odds& one) {
    return one.awards.AwardItem.empty() || BootyHelper::GetBaseShowData(one.awards.AwardItem[0]).ItemName.empty();
  });
  m_rows.fill(*this, m_tfOdds, odds, &OddsRow::Fill);
  m_rules.fill(*this, m_scrollRules.content(), RulesIn(rules), &RuleRow::Fill);
  m_tfTabs.show(!rules.empty());
  // Comes after both lists are filled, because the page is fitted to its content.
  ShowRules(!rules.empty());
}

void OddsUI::ShowRules(bool showsRules) {
  m_scrollRules.show(showsRules);
  m_scrollOdds.show(!showsRules);
  FitToContent(showsRules ? m_scrollRules : m_scrollOdds, kTallestOddsPage);
  m_itemRulesTab.as<SheetTab>().SetState(showsRules);
  m_itemOddsTab.as<SheetTab>().SetState(!showsRules);
}

void ShowOdds(const std::vector<Odds>& odds) { ShowWith(&OddsUI::Fill, std::string(), odds); }

void ShowRulesAndOdds(TextId rules, const std::vector<Odds>& odds) { ShowWith(&OddsUI::Fill, Tr(rules), odds); }

}  // namespace TzGame
