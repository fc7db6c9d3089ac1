/*
 * Fills the window of drawn prizes and wires its buttons. SetValue turns each award into a display
 * record, keeps their order and hides the button to draw again; SetCostBtn brings it back with a
 * price and an action.
 */
#include "GameLogic/common/rewards/CommonAwardUI.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {

void CommonAwardUI::SetValue(const net::CSBootyAwardList& awards) {
  Rewards prizes;
  for (const net::CSBootyAwardItem& award : awards.AwardItem) prizes.push_back({BootyHelper::GetBaseShowData(award)});
  ShowInOrder(prizes);
  m_btnAgain.show(false);
}

void CommonAwardUI::SetCostBtn(const std::string& costSprite, const std::string& amount,
                               const Delegate<void()>& drawAgain, const std::string& label) {
  m_btnAgain.show(true);
  m_imgCostType.show(!costSprite.empty());
  if (!costSprite.empty()) m_imgCostType.sprite(costSprite);
  m_textCostNum.text(amount);
  m_textCostTip.text(label);
  m_drawAgain = drawAgain;
  TapGuard::LetBeSeen();
}

void CommonAwardUI::OnCreate() {
  m_textTitle.text(Tr(TextDefine::ID_LABEL_LUCKWHELL_CONGRATULATION));
  m_btnClose.click(Bind<&UIWindow::Close>(this));
  m_btnGet.click(Bind<&UIWindow::Close>(this));
  // The stored delegate is read at the tap, so each SetCostBtn call replaces what the button does.
  // It is empty until the first such call, and the button must stay hidden until then.
  m_btnAgain.click([this] { m_drawAgain(); });
}

}  // namespace TzGame
