/*
 * Sets up the word exchange for the welfare centre: it hands WordsPage the shared data, the rules,
 * the claim request and the event that refills the rows. The banner's picture is set here once,
 * and only if the server has named one by then.
 */
#include "GameLogic/welfare/words/CollectWordsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSFestivalExchangeExchangeReq.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void CollectWordsUI::OnCreate() {
  const WordExchangeData& words = WelfareDataMgr::Instance().WordExchange;
  if (!words.FestivalExchangeImageName().empty()) {
    m_itemBanner.m_imgActive.sprite(words.FestivalExchangeImageName());
  }
  Follow({.words = words,
          .rules = Tr(TextDefine::ID_LABEL_WELFARE_RULE_CONTENT_COLLECT_WOLD),
          .exchange = [](uint32_t tierId) { AskForAwards(net::CSFestivalExchangeExchangeReq{tierId}); },
          .changed = IWelfareUI::UpdataCollectWordData});
}

}  // namespace TzGame
