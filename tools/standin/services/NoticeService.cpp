// The announcement and the privacy terms: /notice and /privacy name the pages, which lie below /pages.
#include "QorProtoBase/Json.h"
#include "standin/Server.h"

namespace StandIn {
namespace {

constexpr const char* kNoticePath = "/pages/notice.html";
constexpr const char* kPrivacyPath = "/pages/privacy.html";

HttpResponse AnswerNotice(const HttpServer& http) {
  JsonValue reply;
  JsonValue& notice = reply.Set("list", JsonValue::Array()).Append({});
  notice.Set("title", "江湖公告");
  notice.Set("url", http.Address() + kNoticePath);
  return HttpResponse::Json(reply);
}

HttpResponse AnswerPrivacy(const HttpServer& http) {
  JsonValue reply;
  reply.Set("title", "用户协议与隐私政策");
  reply.Set("content_url", http.Address() + kPrivacyPath);
  return HttpResponse::Json(reply);
}

}  // namespace

void RegisterNoticeService(Server& server) {
  HttpServer& http = server.Http();
  http.Route("/notice", [&http](const HttpRequest&) { return AnswerNotice(http); });
  http.Route("/privacy", [&http](const HttpRequest&) { return AnswerPrivacy(http); });
  // No device has rated the game yet.
  http.Route("/review", [](const HttpRequest&) { return HttpResponse{R"({"is_comment": 0})"}; });
  http.Route(kNoticePath, [](const HttpRequest&) { return HttpResponse::Page("notice.html"); });
  http.Route(kPrivacyPath, [](const HttpRequest&) { return HttpResponse::Page("privacy.html"); });
}

}  // namespace StandIn
