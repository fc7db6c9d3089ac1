#include "GameNative/http/WWWEx.h"

#include "Engine/Frame/Clock.h"

namespace TzGame {

Routine WWWEx::Request(std::string url, std::optional<WebForm> form) {
  const WebQuery query = {.url = std::move(url), .form = std::move(form)};
  for (int tries = 0; tries < m_retryCnt && !m_result; ++tries) {
    const WebRequest request(query);
    const double deadline = Clock::Real() + m_timeOut;
    while (!request.IsDone() && Clock::Real() <= deadline) co_await NextFrame();
    if (request.IsDone()) m_result = request.Reply();
  }
}

Routine AwaitWebReply(WebQuery query, WebReply& reply) {
  const WebRequest request(std::move(query));
  while (!request.IsDone()) co_await NextFrame();
  reply = request.Reply();
}

Routine AwaitWebReply(std::string url, WebReply& reply) {
  constexpr size_t kLargestDownloadBytes = size_t{1} << 30;
  return AwaitWebReply(WebQuery{.url = std::move(url), .maxBytes = kLargestDownloadBytes}, reply);
}

std::string_view WithoutQuery(std::string_view url) { return url.substr(0, url.find('?')); }

}  // namespace TzGame
