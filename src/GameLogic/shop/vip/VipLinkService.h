// Some channels have a customer service of their own, which is asked for the VIP page's link.
#pragma once

#include <cstdint>
#include <string>

#include "QorProtoBase/Delegate.h"

namespace TzGame {

struct VipLinkService {
  // From the settings VipLink... of content/Config/BuildSettings.json.
  static VipLinkService OfThisBuild();

  bool Serves(const std::string& platformName) const;
  // `onLink` is not called when the service fails or names no link.
  void AskForLink(const std::string& platformName, uint64_t roleId,
                  const Delegate<void(const std::string& link)>& onLink) const;

  std::string address;
  std::string channelWords;  // parted by commas; a platform's name has to contain one
  std::string partnerId;
  std::string secondChannelWords;  // these, and iPhones, use the second id
  std::string secondPartnerId;
};

}  // namespace TzGame
