/*
 * Asks a channel's own customer service for a link over HTTP. The build settings supply the
 * address, the channel words and the partner ids. Callers check Serves first, then AskForLink
 * sends the partner and role ids and passes on the link found in the JSON reply.
 */
#include "GameLogic/shop/vip/VipLinkService.h"

#include <algorithm>

#include "GameBase/services/DHttpRequest.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DPlatform.h"
#include "GameLogic/app/BuildSettings.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/login/ServiceReply.h"
#include "GameLogic/net/HttpRequestUrl.h"

namespace TzGame {
namespace {

bool ContainsOneOf(const std::string& name, const std::string& words) {
  // Empty words are skipped because find reports an empty string in every name. Without that, an
  // empty setting or a stray comma, as in "ab,,cd", would match all platforms.
  return std::ranges::any_of(Split(words, ','),
                             [&](const auto& word) { return !word.empty() && name.find(word) != std::string::npos; });
}

std::string LinkInReply(const std::string& response) {
  const DJsonDataPtr reply = DJson::Deserialize(response);
  if (reply == nullptr) {
    DLogger::Error("parse json failed: {0}", response);
    return "";
  }
  // The link is expected as linkUrl inside an object named data. If either is absent the result is
  // empty, which AskForLink takes as no link.
  const DJsonDataPtr data = ServiceReply::NodeOrNull(*reply, "data");
  return data ? ServiceReply::TextOrEmpty(*data, "linkUrl") : "";
}

}  // namespace

VipLinkService VipLinkService::OfThisBuild() {
  return {.address = BuildSettings::Text("VipLinkAddress"),
          .channelWords = BuildSettings::Text("VipLinkChannels"),
          .partnerId = BuildSettings::Text("VipLinkPartner"),
          .secondChannelWords = BuildSettings::Text("VipLinkSecondChannels"),
          .secondPartnerId = BuildSettings::Text("VipLinkSecondPartner")};
}

bool VipLinkService::Serves(const std::string& platformName) const { return ContainsOneOf(platformName, channelWords); }

void VipLinkService::AskForLink(const std::string& platformName, uint64_t roleId,
                                const Delegate<void(const std::string&)>& onLink) const {
  HttpRequestUrl url(address);
  const bool isSecond = DPlatform::IsIosPlatform() || ContainsOneOf(platformName, secondChannelWords);
  url.AddParam("cp_id", isSecond ? secondPartnerId : partnerId);
  url.AddParam("role_id", ToText(roleId));
  // The handler holds its own copy of onLink, since the caller may pass a temporary that ends with
  // this call.
  DHttpRequest::Request(url.UrlFullPath(), [onLink](CSMsgResult result, const std::string& response) {
    if (result != CSMsgResult::NoError) return;
    if (const std::string link = LinkInReply(response); !link.empty()) onLink(link);
  });
}

}  // namespace TzGame
