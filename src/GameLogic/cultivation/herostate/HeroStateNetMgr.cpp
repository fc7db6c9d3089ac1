/*
 * Sends practice and breakthrough requests and turns their answers into UI events. The state
 * itself changes through the push registered in Init, which hands the data to HeroSateData.
 */
#include "GameLogic/cultivation/herostate/HeroStateNetMgr.h"

#include "GameLogic/cultivation/herostate/BreakthroughChoice.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/events/IDuJieUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/MartialArtsMessages.h"

namespace TzGame {
namespace {

// Serves both breakthroughs: the request type needs an ItemList and names its AnswerType.
template <class Request>
void AskToBreakThrough(const BreakthroughChoice& choice) {
  Request request;
  for (const BreakthroughChoice::Goods& goods : choice.AllGoods()) {
    // Goods left at 0 are not sent. The list may stay empty, and the attempt then rests on the
    // base rate.
    if (goods.count > 0) request.ItemList.push_back({goods.itemId, static_cast<uint32_t>(goods.count)});
  }
  // Any value other than 1 counts as a failure.
  Ask(request, [](const typename Request::AnswerType& answer) { IDuJieUI::DuJieUIResult(answer.IsSucc == 1); });
}

}  // namespace

void HeroStateNetMgr::Init() {
  OnPush<net::CSJingJieDataNotify>(
      [](const net::CSJingJieDataNotify& data) { HeroSateData::Instance().UpHeroStateData(data); });
}

void HeroStateNetMgr::OnRoleLogout() { HeroSateData::Instance().OnRoleLogout(); }

void HeroStateNetMgr::HeroStatePracticeReq(uint8_t count) {
  Ask(net::CSJingJiePracticeReq{count}, [] { IHeroStateUI::HeroStateAddExp(); });
}

void HeroStateNetMgr::HeroSamllStateBreakReq(const BreakthroughChoice& choice) {
  AskToBreakThrough<net::CSJingJieTupoReq>(choice);
}

void HeroStateNetMgr::HeroBigStateBreakReq(const BreakthroughChoice& choice) {
  AskToBreakThrough<net::CSJingJiePojingReq>(choice);
}

}  // namespace TzGame
