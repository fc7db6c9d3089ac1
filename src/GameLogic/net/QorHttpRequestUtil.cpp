/*
 * Sends a GET directly, or through a remembered address if its host has one. When the direct
 * attempt fails or its reply is unusable, the name service is asked and the request repeated
 * through the address it gives. If no address can be had, the caller gets the result of the first
 * attempt. Request is the path shared by both public functions, which differ in the replies they
 * accept and in the form they hand over.
 */
#include "GameLogic/net/QorHttpRequestUtil.h"

#include <unordered_map>

#include "Engine/Frame/Clock.h"
#include "Engine/Net/Network.h"
#include "GameBase/services/DHttpRequest.h"
#include "GameBase/services/DJson.h"
#include "GameLogic/app/BuildSettings.h"
#include "QorProtoBase/Format.h"

namespace TzGame::QorHttpRequestUtil {
namespace {

constexpr double kAddressLifeSeconds = 300;

// All addresses expire together, counted from the newest.
class ResolvedAddresses {
 public:
  OptionalText Find(const std::string& host) {
    // With one host stored at second 0 and another at 200, both are kept until 500, because each
    // Store renews the common time. The check is made on reading, so no timer is needed.
    if (Engine::Clock::Real() >= m_recordTime + kAddressLifeSeconds) m_byHost.clear();
    const auto found = m_byHost.find(host);
    return found == m_byHost.end() ? std::nullopt : OptionalText(found->second);
  }

  void Store(const std::string& host, const std::string& address) {
    m_byHost[host] = address;
    m_recordTime = Engine::Clock::Real();
  }

 private:
  std::unordered_map<std::string, std::string> m_byHost;
  double m_recordTime = 0;
};

ResolvedAddresses& Addresses() {
  static ResolvedAddresses addresses;
  return addresses;
}

// Without user and port.
std::string HostOf(std::string_view url) {
  constexpr std::string_view kSchemeEnd = "://";
  if (const size_t scheme = url.find(kSchemeEnd); scheme != url.npos) url.remove_prefix(scheme + kSchemeEnd.size());
  // The path is cut off before the user is looked for, so that an "@" in a path or query is not
  // taken for the end of a user name. The scheme has to go first, as its slashes would end the
  // host at once.
  url = url.substr(0, url.find_first_of("/?#"));
  if (const size_t user = url.rfind('@'); user != url.npos) url.remove_prefix(user + 1);
  // A host in brackets is kept up to its closing bracket, since the colons inside would otherwise
  // pass for the start of a port.
  return std::string(url.substr(0, url.starts_with('[') ? url.find(']') + 1 : url.find(':')));
}

// Requests with credentials will go there, so nothing but an IP address is taken.
OptionalText FirstAddressOf(std::string_view lookupReply) {
  const std::string_view list = Trim(lookupReply);
  // The reply may list several addresses; the first separator ends the one that is taken, and
  // without a separator the whole text is parsed.
  const auto address = Engine::IpAddress::Parse(list.substr(0, list.find_first_of(";, \t\r\n")));
  if (!address) return std::nullopt;
  return address->IsV6() ? Format("[{0}]", address->ToString()) : address->ToString();
}

void SendThrough(const std::string& address, const std::string& url, const HttpCallBack& callback) {
  constexpr float kDefaultTimeout = 0;
  constexpr bool kRecordLog = true;
  DHttpRequest::RequestHTTPWebRequest(url, address, callback, kDefaultTimeout, kRecordLog);
}

// Ends in one of two ways: giveUp, when there is no service, no successful lookup or no address in
// its reply, or the second attempt, whose result goes to the callback as it is.
void ResolveAndResend(const std::string& url, const HttpCallBack& callback, const std::function<void()>& giveUp) {
  const std::string service = BuildSettings::Text("NameServiceAddress");
  if (service.empty()) return giveUp();

  const std::string host = HostOf(url);
  const std::string lookup = Format("{0}/d?dn={1}&token={2}", service, host, BuildSettings::Text("NameServiceToken"));
  // Everything is captured by copy, because the reply comes after this function has returned.
  DHttpRequest::Request(lookup, [=](CSMsgResult result, const std::string& response) {
    const OptionalText address = result == CSMsgResult::NoError ? FirstAddressOf(response) : std::nullopt;
    if (!address) return giveUp();
    Addresses().Store(host, *address);
    SendThrough(*address, url, callback);
  });
}

// A plain function pointer can be copied into the later call, but it means that the tests passed
// in must capture nothing.
void Request(const std::string& url, bool (*isUsable)(const std::string& response), const HttpCallBack& callback) {
  if (const OptionalText address = Addresses().Find(HostOf(url))) return SendThrough(*address, url, callback);

  DHttpRequest::Request(url, [=](CSMsgResult result, const std::string& response) {
    if (result == CSMsgResult::NoError && isUsable(response)) return callback(result, response);
    // The first result and response are copied into giveUp, so that they are still there when the
    // lookup ends without an address.
    ResolveAndResend(url, callback, [=] { callback(result, response); });
  });
}

}  // namespace

void RequestHttpJsonResult(const std::string& url, const CallBackJsonData& callback) {
  const auto isJson = [](const std::string& response) { return DJson::Deserialize(response) != nullptr; };
  Request(url, isJson, [callback](CSMsgResult result, const std::string& response) {
    // Parsed here once more, because Request hands on text only, and a reply through a looked-up
    // address has not been through isJson.
    const DJsonDataPtr document = result == CSMsgResult::NoError ? DJson::Deserialize(response) : nullptr;
    callback(result, response, document.get());
  });
}

void RequestHttpStringResult(const std::string& url, const CallBackString& callback) {
  // Even an empty text is accepted, so only a failed result leads to the name service.
  const auto anyText = [](const std::string&) { return true; };
  Request(url, anyText, [callback](CSMsgResult result, const std::string& response) { callback(result, response); });
}

}  // namespace TzGame::QorHttpRequestUtil
