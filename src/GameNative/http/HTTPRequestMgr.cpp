/*
 * Sends one request through the given host and hands the callback a result code with a text.
 * Request settles the log line and the time-out and starts a routine, which waits for the reply
 * and lets ReadResponse sort it into success, time-out or network error. Nothing is retried, and
 * each routine has its own query, reply and callback, so several can run at once.
 */
#include "GameNative/http/HTTPRequestMgr.h"

#include "GameNative/http/WWWEx.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame::HTTPRequestMgr {
namespace {

// A time-out must be longer than this to be used: 0.5 or less, zero included, gives the default of
// 10000 ms, while 2 gives 2000.
constexpr float kShortestTimeoutSeconds = 0.5f;
constexpr int kDefaultTimeoutMs = 10000;

NAMED_ENUM(HttpStatusCode, int, OK = 200, Created, Accepted, NonAuthoritativeInformation, NoContent, ResetContent,
           PartialContent, MultipleChoices = 300, MovedPermanently, Found, SeeOther, NotModified, UseProxy,
           TemporaryRedirect = 307, BadRequest = 400, Unauthorized, PaymentRequired, Forbidden, NotFound,
           MethodNotAllowed, NotAcceptable, ProxyAuthenticationRequired, RequestTimeout, Conflict, Gone, LengthRequired,
           PreconditionFailed, RequestEntityTooLarge, RequestUriTooLong, UnsupportedMediaType,
           RequestedRangeNotSatisfiable, ExpectationFailed, InternalServerError = 500, NotImplemented, BadGateway,
           ServiceUnavailable, GatewayTimeout, HttpVersionNotSupported);

struct HTTPResponse {
  CSMsgResult statusCode;
  std::string content;
};

HTTPResponse ReadResponse(const WebReply& reply) {
  const auto status = static_cast<HttpStatusCode>(reply.status);
  if (status == HttpStatusCode::RequestTimeout) {
    const std::string text = "HTTPRequestMgr OnResponse TimeOut";
    BLogger::Error(text);
    return {CSMsgResult::PingTimeOut, text};
  }
  // A status of 0 is left to the test of the error text below. Any other status but 200 is a
  // failure here, 204 and 302 included.
  if (reply.status != 0 && status != HttpStatusCode::OK) {
    BLogger::Error("HTTPRequestMgr OnResponse HttpStatusCode :{0}", status);
    return {CSMsgResult::NetworkError, Format("HttpStatusCode :{0}", status)};
  }
  // Error text outweighs a status of 200, so a body is passed on only when the reply carries no
  // error.
  if (!reply.error.empty()) return {CSMsgResult::NetworkError, reply.error};
  return {CSMsgResult::NoError, CopyText(reply.body)};
}

// The query and the callback are taken by value because the routine goes on after Request has
// returned, when references to its arguments could dangle.
Routine Send(WebQuery query, HttpCallBack callback) {
  WebReply reply;
  co_await AwaitWebReply(std::move(query), reply);
  const HTTPResponse response = ReadResponse(reply);
  if (callback) callback(response.statusCode, response.content);
}

}  // namespace

void Request(const std::string& url, const std::string& host, HttpCallBack callback, float timeout, bool recordLog) {
  const BLogLevel level = recordLog ? BLogLevel::WARNING : BLogLevel::ERROR;
  if (BLogger::IsEnabled(level)) BLogger::Log(level, "HTTPRequestMgr request: {0} host {1}", WithoutQuery(url), host);
  const int timeoutMs = timeout > kShortestTimeoutSeconds ? Saturate<int>(timeout * 1000) : kDefaultTimeoutMs;
  Routines::Start(Send({.url = url, .proxy = host, .timeoutMs = timeoutMs}, std::move(callback)));
}

}  // namespace TzGame::HTTPRequestMgr
