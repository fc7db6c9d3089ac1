/*
 * Sets up the shared words page with the spring festival's words, rules, exchange request and
 * change event, then asks for the configuration.
 */
#include "GameLogic/festival/spring/SpringCollectPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void SpringCollectPage::OnCreate() {
  Follow({.words = SpringActivityDataMgr::Instance().Words(),
          .rules = Tr(TextDefine::ID_LABEL_WELFARE_RULE_CONTENT_COLLECT_WOLD),
          .exchange = [](uint32_t tierId) { AskForAwards(net::CSXinChunJiziExchangeReq{tierId}); },
          .changed = ISpringActivityUI::SpringActivityDataChange,
          .boxIcon = "icon_bx_bx"});
  // Sent after Follow, so the page is set up before the answer can raise the change event.
  Tell(net::CSXinChunJiziCfgReq{});
}

}  // namespace TzGame
