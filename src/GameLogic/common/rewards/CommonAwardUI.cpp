#include "GameLogic/common/rewards/CommonAwardUI.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/common/CommBGWidget.h"
#include "GameProto/TextDefine.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {

class CommonAwardUIItem : public CommonAwardUIItem_tpl {
 public:
  void SetValue(const net::CSBootyAwardItem& award) {
    const BootyBaseShowData reward = BootyHelper::GetBaseShowData(award);
    m_cell->InitItem(reward);
    m_textName.text(reward.ItemName);
    DUIUitl::SetGradientColor(m_textName.rect(),
                              {.colorTop = UICommonCfg::GetQualityColor(reward.Quality, ColorEnd::Top),
                               .colorBottom = UICommonCfg::GetQualityColor(reward.Quality, ColorEnd::Bottom),
                               .colorLeft = Color::White(),
                               .colorRight = Color::White()});
  }

 private:
  void OnCreate() override { m_cell = CreateWidget<RewardItem>(m_goRewardItem.object()); }

  Ref<RewardItem> m_cell;
};

void CommonAwardUI::SetValue(const net::CSBootyAwardList& awards) {
  m_awardItems.fill(*this, m_tfContent, awards.AwardItem, &CommonAwardUIItem::SetValue, m_goItem);
  FitToContent(m_scrollAwards, m_tallestList);
  m_btnAgain.show(false);
}

void CommonAwardUI::SetCostBtn(ResDef::CurrencyType currency, const std::string& amount,
                               const Delegate<void()>& drawAgain, const std::string& label, CostIcon costIcon) {
  SetCostBtn(UICommonCfg::GetCurrencyIconName(currency), amount, drawAgain, label, costIcon);
}

void CommonAwardUI::SetCostBtn(const std::string& costSprite, const std::string& amount,
                               const Delegate<void()>& drawAgain, const std::string& label, CostIcon costIcon) {
  m_btnAgain.show(true);
  m_imgCostType.sprite(costSprite);
  m_imgCostType.show(costIcon == CostIcon::Shown);
  m_textCostNum.text(amount);
  m_textCostTip.text(label);
  m_drawAgain = drawAgain;
}

void CommonAwardUI::OnCreate() {
  m_tallestList = m_scrollAwards.rect()->Height();
  if (CommBGWidget* background = CreateWidgetByType<CommBGWidget>(m_tfBg.object())) {
    background->BindTitle(TextDefine::ID_LABEL_LUCKWHELL_CONGRATULATION);
    background->BindCloseAction(Bind<&UIWindow::Close>(this));
  }
  m_btnGet.click(Bind<&UIWindow::Close>(this));
  m_btnAgain.click([this] { m_drawAgain(); });
}

}  // namespace TzGame
