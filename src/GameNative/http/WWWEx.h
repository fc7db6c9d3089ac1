// A web request with a time-out, which is tried again only when it times out.
#pragma once

#include <optional>
#include <string>

#include "Engine/Frame/Routine.h"
#include "Engine/Net/WebRequest.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class WWWEx {
 public:
  // Seconds of real time for each try, and the number of tries in all.
  WWWEx(float timeOut, int retryCnt) : m_timeOut(timeOut), m_retryCnt(retryCnt) {}

  // A POST of the form, or a GET without one.
  Routine Request(std::string url, std::optional<WebForm> form);

  bool isTimeOut() const { return !m_result; }
  // Only when the request has not timed out.
  const WebReply& result() const { return m_result.value(); }

 private:
  float m_timeOut;
  int m_retryCnt;
  std::optional<WebReply> m_result;
};

// One request without a time-out of its own; `reply` must outlive the routine.
Routine AwaitWebReply(WebQuery query, WebReply& reply);
// The download of a picture or an index, which may be larger than a service's reply.
Routine AwaitWebReply(std::string url, WebReply& reply);

// Why it has failed, in the player's words; the log has `error`.
std::string ReasonOf(const WebReply& failure);

// For the log: queries carry credentials.
std::string_view WithoutQuery(std::string_view url);

}  // namespace TzGame
