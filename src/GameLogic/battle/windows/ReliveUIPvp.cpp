/*
 * Offers a free and a paid relive beside a countdown that triggers nothing by itself: it shows the
 * time, blocks late payment and then stays at 0. The diamond price is looked up once on creation
 * and kept by the button's handler, so it holds as long as the window does. Paying asks the server
 * before the relive, while the free button relives directly.
 */
#include "GameLogic/battle/windows/ReliveUIPvp.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

// In the last second nothing is sold, since he gets up by himself.
constexpr int kTooLateToPaySeconds = 1;

}  // namespace

void ReliveUIPvp::OnCreate() {
  const ResDef::LadderPriceConfig* price = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(
      IntParam(ResDef::PvpFuncID::PvpReliveLadderPriceID), BattleSys::Instance().GetReliveCnt() + 1);
  const Cost cost = Cost::Money(ResDef::CurrencyType::CURRENCY_DIAMOND, price ? price->CurrencyNum : 0);
  m_btnCost.m_textCost.number(cost.amount);
  m_btnCost.click([this, cost] {
    // With 2 seconds left he can still buy, with 1 he can't. The diamonds are checked at the
    // click, as they may have changed since creation.
    if (m_leftTime <= kTooLateToPaySeconds || !cost.Check()) return;
    PvpNetMsgMgr::Instance().PvpReliveReq(
        {this, [] { BattleSys::Instance().TryRelive(CmdReliveType::PVP_DIAMOND_TYPE); }});
  });
  m_btnFree.click([] { BattleSys::Instance().TryRelive(CmdReliveType::PVP_FREE_TYPE); });

  ShowLeftTime(IntParam(ResDef::PvpFuncID::PvpReliveTime));
  Scope().Every(1, [this] { ShowLeftTime(m_leftTime - 1); });
}

void ReliveUIPvp::ShowLeftTime(int seconds) {
  m_leftTime = std::max(seconds, 0);
  m_textTip.text(Tr(TextDefine::ID_LABEL_PVP_RELIVE_TIME_TIP, m_leftTime));
  m_btnCost.grey(m_leftTime <= kTooLateToPaySeconds);
}

}  // namespace TzGame
