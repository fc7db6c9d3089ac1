/*
 * Sends a GET, or a POST when there is a form, through WWWEx and calls back once, after the last
 * try. The overload with parameters builds the full address and passes on to the other, which
 * starts the routine. The callback gets the body on success and an empty text otherwise.
 */
#include "GameNative/http/HttpConnection.h"

#include "GameNative/http/WWWEx.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

// A shorter time-out, zero or negative included, becomes ten seconds. It holds for each try, so
// three tries can take about 30 seconds in all.
constexpr float kShortestTimeoutSeconds = 0.1f;
constexpr float kDefaultTimeoutSeconds = 10;
constexpr int kTries = 3;

Routine Send(std::string url, std::optional<WebForm> form, HttpCallBack callback, float timeout) {
  WWWEx request(timeout < kShortestTimeoutSeconds ? kDefaultTimeoutSeconds : timeout, kTries);
  co_await request.Request(url, std::move(form));

  CSMsgResult result = CSMsgResult::NoError;
  // Has to be asked before result(), which holds no value after a time-out and would throw.
  if (request.isTimeOut()) {
    result = CSMsgResult::PingTimeOut;
  } else if (!request.result().error.empty()) {
    BLogger::Error("http request failed, url:{0}, error: {1}", WithoutQuery(url), request.result().error);
    result = CSMsgResult::NetworkError;
  }
  if (callback) callback(result, result == CSMsgResult::NoError ? CopyText(request.result().body) : "");
}

}  // namespace

std::string HttpRequestParam::QueryText() const {
  std::string query;
  for (const auto& [key, value] : m_mapParam) {
    // The pairs a=1 and b=2 give ?a=1&b=2 with hasParamSign, and &a=1&b=2 without it, to follow a
    // query that the address already has.
    query += query.empty() && hasParamSign ? '?' : '&';
    query += Format("{0}={1}", EscapeUrl(key), EscapeUrl(value));
  }
  return query;
}

void HttpConnection::Request(const std::string& url, const WebForm* form, HttpCallBack callback, float timeout,
                             bool recordLog) {
  const BLogLevel level = recordLog ? BLogLevel::WARNING : BLogLevel::INFO;
  if (BLogger::IsEnabled(level)) BLogger::Log(level, "http request: {0}", WithoutQuery(url));
  Routines::Start(Send(url, form ? std::optional(*form) : std::nullopt, std::move(callback), timeout));
}

void HttpConnection::Request(const std::string& url, const HttpRequestParam& param, HttpCallBack callback,
                             float timeout, bool recordLog) {
  Request(url + param.QueryText(), param.m_form ? &*param.m_form : nullptr, std::move(callback), timeout, recordLog);
}

}  // namespace TzGame
