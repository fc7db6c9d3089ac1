/*
 * Sends the requests of the martial arts and turns the answers into events of IWuXueUI. Learning
 * and raising report true or false, so a waiting row also hears a refusal; installing reports only
 * success, and taking out reports nothing here.
 */
#include "GameLogic/cultivation/wuxue/WuXueNetMgr.h"

#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/menpai/MenPaiRedType.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {

void WuXueNetMgr::StudyWuXueReq(uint32_t wuXueId) {
  const auto onLearnt = [] {
    Tip(TextDefine::ID_LABEL_WUXUE_LEARN_SUCCESS_TIP);
    IWuXueUI::WuXueActiveResult(true);
    IMenPaiLogic::OnMenPaiRedChange(MenPaiRedType::TYPE_GONG_FA);
  };
  Ask(net::CSStudyWuXueReq{wuXueId}, onLearnt, {.onRefused = [](const auto&) { IWuXueUI::WuXueActiveResult(false); }});
}

void WuXueNetMgr::UpWuXueLvReq(uint32_t wuXueId) {
  Ask(net::CSUpWuXueLvReq{wuXueId}, [] { IWuXueUI::WuXueLvUpResult(true); },
      {.onRefused = [](const auto&) { IWuXueUI::WuXueLvUpResult(false); }});
}

void WuXueNetMgr::InstallWuXueReq(uint32_t wuXueId, net::WuXueInstallPos pos, uint32_t exchangeId) {
  // The replaced art is marked as uninstalled before the event goes out, because its listeners
  // refill at once and read the slots again. The role is checked anew, since the answer comes
  // later than the request.
  Ask(net::CSInstallWuXueReq{wuXueId, static_cast<uint8_t>(pos)}, [exchangeId] {
    if (CurrentRole()) CurrentRole()->WuXueData().UpdatePos(exchangeId, net::WuXueInstallPos::WUXUE_INSTALL_POS_NONE);
    IWuXueUI::InstallZhaoShiSuccess();
  });
}

void WuXueNetMgr::UnInstallWuXueReq(net::WuXueInstallPos pos) {
  Ask(net::CSUninstallWuXueReq{static_cast<uint8_t>(pos)});
}

}  // namespace TzGame
