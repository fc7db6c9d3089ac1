// Taking a reward: its three states, and the request whose answer is a tip or the reward window. Showing what was
// bought.
//
//   if (CheckActivityOpen(kType)) AskForAwards(CSGetCumuChargeAwardReq{.CumuMoney = tier});
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/UIBase.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

// In the order in which lists show them.
enum class ClaimState { Ready, Open, Taken };

constexpr ClaimState ClaimStateOf(bool isReached, bool isTaken) {
  return isTaken ? ClaimState::Taken : isReached ? ClaimState::Ready : ClaimState::Open;
}

// False, after the tip, when it does not run.
bool CheckActivityOpen(ResDef::ActivityType type, TextId overTip = TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END);
// The button looks so, too, from now on.
void GreyUnlessOpen(UIBase& owner, const ObjectHandle& button, ResDef::ActivityType type);

// False, after the tip, when the bag is full.
bool CheckBagHasRoom();

// The rewards of an answer, under whichever of their usual names it has them.
template <class Answer>
const net::CSBootyAwardList& AwardsIn(const Answer& answer) {
  if constexpr (requires { answer.BootyAwardList; }) {
    return answer.BootyAwardList;
  } else if constexpr (requires { answer.BootyList; }) {
    return answer.BootyList;
  } else if constexpr (requires { answer.AwardList; }) {
    return answer.AwardList;
  } else {
    return answer.Booty;
  }
}

// `onShown` follows the reward window.
template <class Request>
bool AskForAwards(const Request& request, const Delegate<void()>& onShown = {}) {
  return Ask(request, [onShown](const typename Request::AnswerType& answer) {
    ICommUI::ShowGetRewardUI(AwardsIn(answer), /*bShowExp=*/false);
    onShown();
  });
}

// A purchase for money has no answer of its own: the server tells of it once it is paid. Once, in a data module's Init.
template <class Message>
void ShowPurchases() {
  OnPush<Message>([](const Message& bought) {
    if (Accepted(bought.Result)) ICommUI::ShowGetRewardUI(AwardsIn(bought), /*bShowExp=*/false);
  });
}

// The same for a push whose Result means nothing.
template <class Message>
void ShowPurchasesWhateverResult() {
  OnPush<Message>([](const Message& bought) { ICommUI::ShowGetRewardUI(AwardsIn(bought), /*bShowExp=*/false); });
}

}  // namespace TzGame
