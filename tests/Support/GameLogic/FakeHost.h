// A host application that notes the game's messages, and otherwise answers false, 0 or nothing.
#pragma once

#include <string>
#include <vector>

#include "GameBase/services/DQorLib.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

// Plays the host application for a test, which sets the answers in the fields and reads back the
// messages. Only three methods use this state: the SDK question, the country and DealMessage. The
// other methods with a result return an empty value of their type, and those without one do
// nothing, so no call leaves the process.
struct FakeHost : IQorLib {
  // Read anew at each call, so a test may change it while the game runs; the same holds for the
  // country.
  bool isSdk = false;
  std::string country;
  // In the order of the calls, and nothing here clears it; a test that looks at one step alone
  // empties it first.
  std::vector<std::string> messages;  // "number:text"

  bool IsSDKVersion() override { return isSdk; }
  std::string GetSdkCountryInfo() override { return country; }
  // Type 3 with the text "hi" is noted as "3:hi".
  void DealMessage(int type, const std::string& text) override { messages.push_back(Format("{0}:{1}", type, text)); }

  // Empty braces give 0 here, and likewise false for a bool or an empty string further down.
  int GetBattaryLevel() override { return {}; }
  void RestartApp() override {}
  std::string GetDeviceID() override { return {}; }
  std::string GetMemoryInfo() override { return {}; }
  bool IsNotchinScreen() override { return {}; }
  SafeArea GetIphoneXSafeArea() override { return {}; }
  std::string GetPackageName() override { return {}; }
  std::string GetArchName() override { return {}; }
  std::string GetChannelName() override { return {}; }
  std::string GetStatisticsName() override { return {}; }
  int GetPackageID() override { return {}; }
  bool Login() override { return {}; }
  void GameToPlatformLogout() override {}
  bool ExitGame() override { return {}; }
  void VaviRiRo(const std::string&, const std::string&, const std::string&, const std::string&, int, float,
                const std::string&) override {}
  bool SupportSwitchAccount() override { return {}; }
  void ReqCorvathFBAct(int, bool) override {}
  bool HavePhotoGallery() override { return {}; }
  void RequestStoreReivew() override {}
  bool CallPlatformFuncForBool(const std::string&, const std::vector<std::string>&) override { return {}; }
  void CallPlatformFunc(const std::string&, const std::vector<std::string>&) override {}
  bool IsYsdkChannel() override { return {}; }
  void OpenYsdkGift() override {}
  bool IsOppoChannelWithForum() override { return {}; }
  void OpenOppoForum() override {}
  bool SaveStringToClipboard(const std::string&) override { return {}; }
  void WechatShare(const std::string&, int) override {}
  std::string GetSdkCfg(const std::string&) override { return {}; }
  bool HaveHotCode() override { return {}; }
};

}  // namespace TzGame
