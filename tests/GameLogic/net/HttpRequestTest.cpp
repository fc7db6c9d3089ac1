/*
 * Tests the building of URLs and the second way a request takes when the first one fails. A failed
 * request is followed by a lookup of the host, then by a resend through the address found, which
 * is kept for a while. WaitingRequests stands in for the network and queues what the code asks
 * for; the tests answer the entries one by one and thereby decide each next step. Results gather
 * in a list that is emptied on reading.
 */
#include <deque>

#include "Engine/Frame/Frame.h"
#include "GameBase/services/DHttpRequest.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using enum CSMsgResult;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Has a user, a port and a query around the host, so the lookup must cut out auth.example exactly.
constexpr const char* kUrl = "https://me@auth.example:8443/in?passwd=x";

TEST(HttpRequestUrl, EscapesNamesAndValuesAsTheServicesExpect) {
  HttpRequestUrl url("http://h/p");
  EXPECT_EQ(url.UrlFullPath(), "http://h/p");
  // Covers the less usual rules: a space becomes a plus, hex digits are small, the brackets, star
  // and tilde stay, and the last character becomes its three UTF-8 bytes. An empty value still
  // keeps its equals sign.
  url.AddParam("b=", "a b&c+*(~)\n剑");
  url.AddParam("a", "");
  EXPECT_EQ(url.UrlFullPath(), "http://h/p?b%3d=a+b%26c%2b*(~)%0a%e5%89%91&a=");
}

// Requests wait until the test answers them, the oldest first.
struct WaitingRequests : IHttpRequest {
  struct Entry {
    std::string target;  // "url", or "url via address"
    HttpCallBack callback;
  };

  void Request(const std::string& url, const WebForm*, HttpCallBack callback, float, bool) override {
    entries.push_back({url, callback});
  }
  void RequestHTTPWebRequest(const std::string& url, const std::string& host, HttpCallBack callback, float,
                             bool) override {
    entries.push_back({url + " via " + host, callback});
  }

  std::deque<Entry> entries;
};

class HttpFallback : public HeadlessGame {
 protected:
  // Installed anew for each test, so no entry is left over from the one before.
  HttpFallback() { DHttpRequest::RegistImp(m_http); }

  void RequestJson() {
    QorHttpRequestUtil::RequestHttpJsonResult(
        kUrl, [this](CSMsgResult result, const std::string& text, const DJsonData* json) {
          m_results.push_back(Format("{0} {1}{2}", result, text, json ? " parsed" : ""));
        });
  }
  // Gives the target of the request that was answered.
  std::string Answer(CSMsgResult result, const std::string& text) {
    // Copied and removed before the callback runs, because the callback may queue the next
    // request. at(0) throws if nothing is waiting, which fails the test.
    const WaitingRequests::Entry entry = m_http->entries.at(0);
    m_http->entries.pop_front();
    entry.callback(result, text);
    return entry.target;
  }
  std::vector<std::string> TakeResults() { return std::exchange(m_results, {}); }

  std::shared_ptr<WaitingRequests> m_http = std::make_shared<WaitingRequests>();
  std::vector<std::string> m_results;
};

TEST_F(HttpFallback, ResendsThroughTheFirstResolvedAddressAndKeepsThatForFiveMinutes) {
  const std::string throughAddress = std::string(kUrl) + " via 10.0.0.1";
  RequestJson();
  // The request succeeded, but a bare number does not count as a JSON result, so the lookup begins
  // as it would after a failure.
  Answer(NoError, "42");
  EXPECT_THAT(Answer(NoError, "10.0.0.1;10.0.0.2\n"), HasSubstr("/d?dn=auth.example&token="));
  // Nothing is reported while the second way is still open.
  EXPECT_THAT(TakeResults(), IsEmpty());
  EXPECT_EQ(Answer(NoError, "[]"), throughAddress);
  EXPECT_THAT(TakeResults(), ElementsAre("NoError [] parsed"));

  // Still within the 300 seconds: both requests go straight through the address, and their
  // failures are reported without another lookup.
  Frame::Step(299);
  RequestJson();
  RequestJson();
  EXPECT_EQ(Answer(PingTimeOut, "{}"), throughAddress);
  EXPECT_EQ(Answer(NoError, "<html>"), throughAddress);
  EXPECT_THAT(TakeResults(), ElementsAre("PingTimeOut {}", "NoError <html>"));

  // 299 and 1.01 seconds pass the limit of 300, so the plain URL is tried first again.
  Frame::Step(1.01);
  RequestJson();
  EXPECT_EQ(Answer(NoError, "{}"), kUrl);
  EXPECT_THAT(m_http->entries, IsEmpty());
}

TEST_F(HttpFallback, ReportsTheFirstFailureWhenTheLookupGivesNoAddress) {
  // A lookup that failed although its text looks good, an empty one, a name instead of an address,
  // and an address with something behind it. None may lead to a resend.
  const std::pair<CSMsgResult, const char*> lookups[] = {
      {NetworkError, "10.0.0.1"}, {NoError, ""}, {NoError, "evil.example"}, {NoError, "10.0.0.1@evil.example"}};
  for (const auto& [result, text] : lookups) {
    RequestJson();
    Answer(PingTimeOut, "");
    Answer(result, text);
    // The caller gets the first failure, not that of the lookup. The space at the end comes from
    // the format, as the text is empty.
    EXPECT_THAT(TakeResults(), ElementsAre("PingTimeOut ")) << text;
    ASSERT_THAT(m_http->entries, IsEmpty());
  }
}

// A text request takes the answer as it is; an empty text that fails as JSON is reported at once
// here.
TEST_F(HttpFallback, AnEmptyTextIsASuccessForATextRequest) {
  QorHttpRequestUtil::RequestHttpStringResult(
      kUrl, [this](CSMsgResult result, const std::string&) { m_results.push_back(ToText(result)); });
  Answer(NoError, "");
  EXPECT_THAT(TakeResults(), ElementsAre("NoError"));
}

}  // namespace
}  // namespace TzGame
