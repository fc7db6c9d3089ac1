#include "GameNative/http/HTTPRequestMgr.h"
#include "GameNative/http/HttpConnection.h"
#include "Support/GameBase/BaseLog.h"
#include "Support/GameNative/ServedFrames.h"

namespace TzGame {
namespace {

using StandIn::HttpRequest;
using StandIn::HttpResponse;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

class Http : public testing::Test {
 protected:
  Http() {
    Server().Route("/echo",
                   [](const HttpRequest& request) { return HttpResponse{request.Query("say") + request.body}; });
    Server().Route("/status", [](const HttpRequest& request) {
      return HttpResponse::Status(*ParseNumber<int>(request.Query("code")));
    });
    // No response at all keeps the request open, so only the client's own time limit can end it.
    Server().Route("/silent", [](const HttpRequest&) { return std::nullopt; });
  }

  StandIn::HttpServer& Server() { return m_frames.Server().Http(); }
  // An answer without text still gets the separating space, hence expected lines such as
  // "NetworkError ".
  HttpCallBack Note() {
    return
        [this](CSMsgResult result, const std::string& text) { m_answers.push_back(Format("{0} {1}", result, text)); };
  }
  bool AwaitAnswers(size_t count) {
    return m_frames.RunUntil([&] { return m_answers.size() == count; });
  }

  ServedFrames m_frames;
  BaseLog m_log;
  std::vector<std::string> m_answers;
};

TEST_F(Http, SendsQueriesAndFormsOverARealConnection) {
  m_frames.UseRealHttp();
  // The ampersand and the Chinese character survive only if the query is escaped. Unescaped, the
  // value would end after "a".
  const HttpRequestParam param = {
      .m_mapParam = {{"key", "secret"}, {"say", "a&b 中"}}, .m_form = {}, .hasParamSign = true};
  HttpConnection::Request(Server().Address() + "/echo", param, Note(), 0, false);
  const Engine::WebForm form = {.fields = {{"name", "value"}}, .files = {}};
  HttpConnection::Request(Server().Address() + "/echo", &form, Note(), 0, false);
  HttpConnection::Request(Server().Address() + "/status?code=500&key=secret", nullptr, Note(), 0, true);
  ASSERT_TRUE(AwaitAnswers(3));
  EXPECT_THAT(m_answers, UnorderedElementsAre("NoError a&b 中", "NoError name=value", "NetworkError "));
  // Three requests reached the server for three calls, so the status 500 was not tried again.
  EXPECT_EQ(Server().Requested().size(), 3u);
  EXPECT_TRUE(m_log.Has("http request failed"));
  // The secret stands in the first request's parameters and in the failing address, and neither
  // may reach the log.
  EXPECT_FALSE(m_log.Has("secret"));
}

TEST_F(Http, TriesThreeTimesForTenSecondsEach) {
  HttpConnection::Request("http://any/silent", nullptr, Note(), 0, false);
  // Three tries of ten seconds end at 30, so 29.5 seconds must still be silent and 30.5 must not.
  m_frames.RunFor(29.5);
  EXPECT_TRUE(m_answers.empty());
  m_frames.RunFor(1);
  EXPECT_THAT(m_answers, ElementsAre("PingTimeOut "));
  EXPECT_EQ(Server().Requested().size(), 3u);
}

TEST_F(Http, RequestsThroughAnAddressRunSideBySide) {
  m_frames.UseRealHttp();
  const std::string address = Format("127.0.0.1:{0}", Server().Port());
  for (const char* path : {"/echo?say=hello", "/status?code=404", "/status?code=408", "/status?code=499"}) {
    // Names under .invalid never resolve, so these requests can succeed only by connecting to the
    // address given beside the URL.
    HTTPRequestMgr::Request(std::string("http://unresolvable.invalid") + path, address, Note(), 0, true);
  }
  ASSERT_TRUE(AwaitAnswers(4));
  // Status 408 counts as a timeout rather than a network error, and 499, which has no standard
  // name, is reported by its number.
  EXPECT_THAT(m_answers, UnorderedElementsAre("NoError hello", "NetworkError HttpStatusCode :NotFound",
                                              "PingTimeOut HTTPRequestMgr OnResponse TimeOut",
                                              "NetworkError HttpStatusCode :499"));
}

}  // namespace
}  // namespace TzGame
