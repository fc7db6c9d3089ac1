/*
 * Builds the version check's address from the build configuration and the host's data.
 */
#include "GameBase/services/DPlatform.h"

#include "Engine/Net/WebRequest.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

using Engine::EscapeUrl;

std::string DPlatform::GetCheckVersionUrl(bool repairClient) {
  // The names and the version are escaped so that a character such as & cannot split the query.
  // Without a host, real_channel is empty and pid is 0.
  return Format("{0}?channel={1}&real_channel={2}&ver={3}&lua={4}&stage={5}&repairClient={6}&pid={7}&haveHotCode={8}",
                BaseConfigInfo::VerCheckUrl, EscapeUrl(BaseConfigInfo::PlatformName),
                EscapeUrl(DQorLib::GetStatisticsName()), EscapeUrl(BaseConfigInfo::Version()),
                BaseConfigInfo::IsAssetLua ? 1 : 0, BaseConfigInfo::CltStage, repairClient ? 1 : 0,
                DQorLib::GetPackageID(), DQorLib::HaveHotCode() ? 1 : 0);
}

}  // namespace TzGame
