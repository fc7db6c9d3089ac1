// The announcement and the privacy terms: /notice and /privacy name the pages, which lie below /pages.
#include "QorProtoBase/Json.h"
#include "standin/Server.h"

namespace StandIn {
namespace {

constexpr const char* kNoticePath = "/pages/notice.html";
constexpr const char* kNoticePage = R"(<!DOCTYPE html>
<html><head><meta charset="utf-8"><title>开服公告</title></head><body>
<p>各位少侠：</p>
<p>青崖云起，白鹿来迎。新区「13区 云起青崖」现已开启，诚邀诸位仗剑同行。</p><br>
<h3>【如何开始】</h3>
<p>一、点击「踏入仙途」进入当前区服。</p>
<p>二、想换个地方，点击区服名即可换区。</p>
<p>三、选好身份、取好名字，便可进入江湖。</p><br>
<h3>【维护通知】</h3>
<p>「4区 烟雨江南」正在维护，其余区服照常开放。</p>
</body></html>)";

constexpr const char* kPrivacyPath = "/pages/privacy.html";
constexpr const char* kPrivacyPage = R"(<!DOCTYPE html>
<html><head><meta charset="utf-8"><title>用户协议与隐私政策</title></head><body>
<p>欢迎来到青崖。开始游戏前，请阅读以下内容。</p><br>
<h3>【我们保存什么】</h3>
<p>你的账号名、密码的散列值，以及角色的名字与成长数据。密码本身不会被服务器保存。</p><br>
<h3>【保存在哪里】</h3>
<p>这是一台示例服务器，就运行在你的电脑上，所有数据都不会离开本机。</p><br>
<h3>【如何删除】</h3>
<p>删除服务器的数据文件夹即可全部清除。</p>
</body></html>)";

HttpResponse AnswerNotice(const HttpServer& http) {
  JsonValue reply;
  JsonValue& notice = reply.Set("list", JsonValue::Array()).Append({});
  notice.Set("title", "开服公告");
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
  http.Route(kNoticePath, [](const HttpRequest&) { return HttpResponse{kNoticePage}; });
  http.Route(kPrivacyPath, [](const HttpRequest&) { return HttpResponse{kPrivacyPage}; });
}

}  // namespace StandIn
