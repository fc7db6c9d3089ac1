/*
 * Compares the running channel with the one named in the build settings; where none is named, the
 * first charge stays and sharing and VIP are allowed.
 */
#include "GameLogic/mainui/home/ChannelRules.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/BuildSettings.h"

namespace TzGame {

bool SkipsFirstCharge() {
  const std::string channel = BuildSettings::Text("SecondChargeChannel");
  return !channel.empty() && DQorLib::GetSdkCfg("QorStaticsName") == channel;
}

bool ChannelAllowsShareAndVip() {
  const std::string excluded = BuildSettings::Text("NoShareOrVipChannel");
  return excluded.empty() || BaseConfigInfo::PlatformName != excluded;
}

}  // namespace TzGame
