/*
 * Stores the server's pushes in the current role's data and then raises the events on which
 * windows redraw. The data has to be updated first, because the windows read it back when the
 * event comes.
 */
#include "GameLogic/treasure/fabao/FaBaoNetMgr.h"

#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

// The crystals that come with the bag are the data centre's.
void FaBaoNetMgr::Init() {
  OnPush<net::CSNotifyFaBaoData>([](const auto& faBaos) {
    // A push that comes while there is no current role is dropped.
    if (!CurrentRole()) return;
    CurrentRole()->FaBaoData().UpdateFaBaoData(faBaos);
    IFaBaoUI::UpdateFaBaoData();
  });
  OnPush<net::CSNotifyFaBaoSpiritBagData>([](const auto& bag) {
    if (!CurrentRole()) return;
    CurrentRole()->FaBaoData().UpdateFaBaoHunLingBagData(bag);
    IFaBaoUI::UpdateFaBaoHunLingData();
  });
  OnPush<net::CSFaBaoSpiritQualityUpRes>([](const auto& answer) {
    // A refused answer raises no event, and an accepted one changes no stored data here.
    if (Accepted(answer.Result)) IFaBaoUI::HunLingCompoundResult(/*success=*/true, answer.MainSpirit);
  });
}

void FaBaoNetMgr::ActivateFaBaoSkillReq(int32_t faBaoType, int32_t skillPos) {
  Ask(net::CSActivateFaBaoSkillReq{faBaoType, skillPos});
}

void FaBaoNetMgr::ActivateFaBaoReq(uint32_t faBaoType) {
  // The tip is shown from the request's callback, not when the button is tapped.
  Ask(net::CSActivateFaBaoReq{static_cast<int32_t>(faBaoType)}, [] { Tip(TextDefine::ID_LABEL_QYL_ACTIVED_SUC); });
}

}  // namespace TzGame
