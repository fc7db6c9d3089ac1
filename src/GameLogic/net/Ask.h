// How features talk to the game server: ask and be answered, tell, and hear pushes.
//
//   Ask(CSHorseLevelUpReq{});  // the waiting window, and a tip for a refusal or a lost line
//   Ask(request, [](const CSComposeRes& answer) { IHorseUI::ShowComposeResultUI(answer.ItemID); });
//   Ask(request, {this, [this] { Close(); }});  // a window names itself, since it may be gone when the answer comes
//   Ask(request, onDone, {.onRefused = ..., .waitUI = WaitUI::None});
//   OnPush<CSNotifyHorseData>([this](const auto& horse) { m_horse = horse; });
#pragma once

#include <concepts>

#include "GameLogic/app/ShowTip.h"
#include "GameLogic/net/CSMsgDelegate.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameProto/TextId.h"
#include "GameProto/net/ProtoResult.h"

namespace TzGame {

// Takes the message, which lasts for the call, or nothing.
template <class Message>
struct MessageHandler : Delegate<void(const Message&)> {
  using Base = Delegate<void(const Message&)>;
  using Base::Base;

  MessageHandler() = default;
  MessageHandler(const Base& handler) : Base(handler) {}
  template <std::invocable Action>
  MessageHandler(Action action) : Base([action](const Message&) { action(); }) {}
  template <std::invocable Action>
  MessageHandler(const RefTarget* owner, Action action) : Base(owner, [action](const Message&) { action(); }) {}
};

struct AskOptions {
  // The answer's Result is an error.
  Delegate<void(const net::ProtoResult&)> onRefused = {};
  // No answer will come: the request could not be sent, or has waited too long.
  Delegate<void()> onLost = {};
  WaitUI waitUI = WaitUI::Show;
  // For a refusal; a lost line is always told.
  ShowTip tip = ShowTip::Yes;
  // The feature's own words for an answer that did not come; {0} is the transport's reason.
  TextId lostTip = {};
};

// True for success; otherwise the player is told why.
bool Accepted(const net::ProtoResult& result);

namespace AskDetail {

using PackageHandler = Delegate<void(const net::CSPkg&)>;
// Null for an answer that can't refuse.
using ResultReader = const net::ProtoResult* (*)(const net::CSPkg&);

bool Ask(const net::CSPkg& request, const RecordType& answerType, ResultReader readResult,
         const PackageHandler& onAccepted, const AskOptions& options);
bool Tell(const net::CSPkg& request);
void OnPush(const RecordType& messageType, const PackageHandler& handler);

template <class Message>
PackageHandler Unwrapping(const MessageHandler<Message>& handler) {
  return [handler](const net::CSPkg& package) { handler(package.Body.Get<Message>()); };
}

template <class Answer>
const net::ProtoResult* ResultOf([[maybe_unused]] const net::CSPkg& package) {
  if constexpr (requires { Answer::Result.Ret; }) return &package.Body.Get<Answer>().Result;
  return nullptr;
}

}  // namespace AskDetail

// Exactly one of onAccepted, onRefused and onLost runs, and none of them once the player has logged out. False when the
// request could not be sent.
template <class Request>
bool Ask(const Request& request, const MessageHandler<typename Request::AnswerType>& onAccepted = {},
         const AskOptions& options = {}) {
  using Answer = typename Request::AnswerType;
  return AskDetail::Ask(ProtoUtil::BuildCSMsg(request), Answer::kType, &AskDetail::ResultOf<Answer>,
                        AskDetail::Unwrapping(onAccepted), options);
}

// Sends and waits for nothing.
template <class Request>
bool Tell(const Request& request) {
  return AskDetail::Tell(ProtoUtil::BuildCSMsg(request));
}

// For every message of that type from now on, answers too, before the handler of their request. A data module calls it
// once, in Init. It does not look at a Result: Accepted does.
template <class Message>
void OnPush(const MessageHandler<Message>& handler) {
  AskDetail::OnPush(Message::kType, AskDetail::Unwrapping(handler));
}

}  // namespace TzGame
