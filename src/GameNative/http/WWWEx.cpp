/*
 * Runs web requests as routines that look once a frame whether the reply is there. WWWEx adds a
 * deadline and further tries, while AwaitWebReply just waits until the request is done.
 */
#include "GameNative/http/WWWEx.h"

#include "Engine/Frame/Clock.h"
#include "GameNative/texts/StartupTextConfigMgr.h"

namespace TzGame {

Routine WWWEx::Request(std::string url, std::optional<WebForm> form) {
  const WebQuery query = {.url = std::move(url), .form = std::move(form)};
  // Any reply ends the loop, even one with an error, so only time-outs use up tries. If all do,
  // m_result stays empty, which isTimeOut reports.
  for (int tries = 0; tries < m_retryCnt && !m_result; ++tries) {
    const WebRequest request(query);
    const double deadline = Clock::Real() + m_timeOut;
    while (!request.IsDone() && Clock::Real() <= deadline) co_await NextFrame();
    // Asks the request, not the clock, so a reply that is done just as the deadline passes still
    // counts.
    if (request.IsDone()) m_result = request.Reply();
  }
}

Routine AwaitWebReply(WebQuery query, WebReply& reply) {
  const WebRequest request(std::move(query));
  while (!request.IsDone()) co_await NextFrame();
  reply = request.Reply();
}

Routine AwaitWebReply(std::string url, WebReply& reply) {
  constexpr size_t kMostBytes = 64 << 20;
  return AwaitWebReply(WebQuery{.url = std::move(url), .maxBytes = kMostBytes}, reply);
}

std::string ReasonOf(const WebReply& failure) {
  if (failure.timedOut) return StartupText(ID_STARTUP_CHECK_UPDATE_TIMEOUT);
  // A line that is cut in the midst of the reply has its first status.
  constexpr int kFirstErrorStatus = 400;
  return failure.status < kFirstErrorStatus ? StartupText(ID_STARTUP_NO_CONNECTION)
                                            : StartupText(ID_STARTUP_SERVER_FAULT, failure.status);
}

// Without a question mark find gives npos, and substr then keeps the whole address.
std::string_view WithoutQuery(std::string_view url) { return url.substr(0, url.find('?')); }

}  // namespace TzGame
