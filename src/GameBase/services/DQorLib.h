// The host application and its channel SDK: device data, platform login, payment, statistics and channel extras.
#pragma once

#include <string>
#include <vector>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

// In screen pixels.
struct SafeArea {
  float x = 0;
  float y = 0;
  float w = 0;
  float h = 0;
};

// What a DealMessage call tells the channel SDK. The comment names the text where there is one.
enum class SdkMessage {
  // These numbers reach the SDK as plain ints through DealMessage, so they are a contract with the
  // host. Each is written out to keep the gaps, such as the one between 5 and 10; inserting or
  // reordering entries must not shift them.
  ServerId = 1,
  ServerName = 2,
  RoleId = 3,
  RoleName = 4,
  RoleLevel = 5,
  FightValue = 10,
  RoleCreated = 11,
  RoleCreateTime = 12,
  SwitchAccount = 13,  // empty, or {"IsBind":1} to bind the account
  NewRoleCreateTime = 15,
  PaymentUrl = 17,
  ChargeSucceeded = 18,  // JSON: GoodID, Price, OrderID, Name
  AuthSucceeded = 20,    // the authentication reply
  UpdateConfirmed = 22,
  AuthFailed = 23,
  GuidePassed = 24,
  NewChapter = 25,
  ChargeOfGoodsType3 = 26,
  FirstChargeGift = 27,
  DailySignIn = 28,
  Feedback = 29,
  DataCenterStarted = 31,
  UpdateFinished = 33,
  DirectoryRequested = 34,
  DirectoryArrived = 35,
  CustomEvent = 1000,  // {"CustomDataType": name}
};

// The interface takes plain ints and strings; DQorLib adds the enum type, the default argument and
// the answers for an empty slot. A method added here needs a forwarder there, with a default that
// callers can live with.
class IQorLib {
 public:
  virtual ~IQorLib() = default;

  virtual int GetBattaryLevel() = 0;
  virtual void RestartApp() = 0;
  virtual std::string GetDeviceID() = 0;
  virtual std::string GetMemoryInfo() = 0;
  virtual bool IsNotchinScreen() = 0;
  virtual SafeArea GetIphoneXSafeArea() = 0;
  virtual std::string GetPackageName() = 0;
  virtual std::string GetArchName() = 0;
  virtual bool IsSDKVersion() = 0;
  virtual std::string GetChannelName() = 0;
  virtual std::string GetStatisticsName() = 0;
  virtual int GetPackageID() = 0;
  // True when the SDK has begun its login; the outcome arrives through SDKCallback.
  virtual bool Login() = 0;
  virtual void GameToPlatformLogout() = 0;
  // The type is the number of an SdkMessage, already cast by the facade.
  virtual void DealMessage(int type, const std::string& mess) = 0;
  // True when the SDK handles the exit itself.
  virtual bool ExitGame() = 0;
  // Starts a payment.
  virtual void VaviRiRo(const std::string& itemID, const std::string& platformID, const std::string& itemName,
                        const std::string& callbackUrl, int num, float money, const std::string& ext) = 0;
  virtual bool SupportSwitchAccount() = 0;
  virtual std::string GetSdkCountryInfo() = 0;
  virtual void ReqCorvathFBAct(int actType, bool isGetAwardBtn) = 0;
  virtual bool HavePhotoGallery() = 0;
  virtual void RequestStoreReivew() = 0;
  // Call a method of the SDK's platform object by name; a host error is swallowed.
  virtual bool CallPlatformFuncForBool(const std::string& func, const std::vector<std::string>& args) = 0;
  virtual void CallPlatformFunc(const std::string& func, const std::vector<std::string>& args) = 0;
  virtual bool IsYsdkChannel() = 0;
  virtual void OpenYsdkGift() = 0;
  virtual bool IsOppoChannelWithForum() = 0;
  virtual void OpenOppoForum() = 0;
  virtual bool SaveStringToClipboard(const std::string& str) = 0;
  virtual void WechatShare(const std::string& imgPath, int shareType) = 0;
  virtual std::string GetSdkCfg(const std::string& cfgName) = 0;
  virtual bool HaveHotCode() = 0;
};

// While the slot is empty, calls without a result are dropped and queries answer empty text, zero
// or false. The two exceptions are GetBattaryLevel, which answers 100, and SupportSwitchAccount,
// which answers true.
class DQorLib : public BaseClsTemplate<IQorLib> {
 public:
  static int GetBattaryLevel() { return m_imp ? m_imp->GetBattaryLevel() : kFullBattery; }
  static void RestartApp() {
    if (m_imp) m_imp->RestartApp();
  }
  // Empty without a host, so the result cannot be relied on to tell devices apart.
  static std::string GetDeviceID() { return m_imp ? m_imp->GetDeviceID() : ""; }
  static std::string GetMemoryInfo() { return m_imp ? m_imp->GetMemoryInfo() : ""; }
  static bool IsNotchinScreen() { return m_imp && m_imp->IsNotchinScreen(); }
  // Without a host the width and height are 0 too, so a layout has to check for that before it
  // fits anything into the area.
  static SafeArea GetIphoneXSafeArea() { return m_imp ? m_imp->GetIphoneXSafeArea() : SafeArea{}; }
  static std::string GetPackageName() { return m_imp ? m_imp->GetPackageName() : ""; }
  static std::string GetArchName() { return m_imp ? m_imp->GetArchName() : ""; }
  static bool IsSDKVersion() { return m_imp && m_imp->IsSDKVersion(); }
  static std::string GetChannelName() { return m_imp ? m_imp->GetChannelName() : ""; }
  // Also sent as real_channel by DPlatform::GetCheckVersionUrl, so a changed default would change
  // what the version service sees.
  static std::string GetStatisticsName() { return m_imp ? m_imp->GetStatisticsName() : ""; }
  static int GetPackageID() { return m_imp ? m_imp->GetPackageID() : 0; }
  // False means that no login has begun, so no outcome is to be awaited through SDKCallback.
  static bool Login() { return m_imp && m_imp->Login(); }
  static void GameToPlatformLogout() {
    if (m_imp) m_imp->GameToPlatformLogout();
  }
  // The cast passes on the enum's own number: ChargeSucceeded arrives at the host as 18. Messages
  // that carry no text leave mess empty.
  static void DealMessage(SdkMessage type, const std::string& mess = "") {
    if (m_imp) m_imp->DealMessage(static_cast<int>(type), mess);
  }
  // False leaves the exit to the caller, which is also the answer without a host, so the game can
  // still quit by itself.
  static bool ExitGame() { return m_imp && m_imp->ExitGame(); }
  // Nothing is returned, so a caller is not told when an empty slot drops the payment.
  static void VaviRiRo(const std::string& itemID, const std::string& platformID, const std::string& itemName,
                       const std::string& callbackUrl, int num, float money, const std::string& ext) {
    if (m_imp) m_imp->VaviRiRo(itemID, platformID, itemName, callbackUrl, num, money, ext);
  }
  // True without a host, though the SwitchAccount message sent through DealMessage is then
  // dropped.
  static bool SupportSwitchAccount() { return !m_imp || m_imp->SupportSwitchAccount(); }
  static std::string GetSdkCountryInfo() { return m_imp ? m_imp->GetSdkCountryInfo() : ""; }
  static void ReqCorvathFBAct(int actType, bool isGetAwardBtn) {
    if (m_imp) m_imp->ReqCorvathFBAct(actType, isGetAwardBtn);
  }
  static bool HavePhotoGallery() { return m_imp && m_imp->HavePhotoGallery(); }
  static void RequestStoreReivew() {
    if (m_imp) m_imp->RequestStoreReivew();
  }
  // IQorLib has no method for this, so it is called by name. The text has to match the name in the
  // SDK's platform object letter for letter, odd spelling included, because the compiler cannot
  // check it.
  static bool NeedShowUserPrivcy() { return m_imp && m_imp->CallPlatformFuncForBool("NeedShowUserPrivcy", {}); }
  static void ShowUserPrivcyView(const std::string& type) {
    // The arguments travel as strings and are told apart by position, so their order and number
    // must stay as the host method expects them.
    if (m_imp) m_imp->CallPlatformFunc("ShowUserPrivcyView", {type, "false", ""});
  }
  static bool IsYsdkChannel() { return m_imp && m_imp->IsYsdkChannel(); }
  // Forwards without asking IsYsdkChannel, so deciding when to offer this is up to the caller.
  static void OpenYsdkGift() {
    if (m_imp) m_imp->OpenYsdkGift();
  }
  static bool IsOppoChannelWithForum() { return m_imp && m_imp->IsOppoChannelWithForum(); }
  // IsOppoChannelWithForum is not checked here either.
  static void OpenOppoForum() {
    if (m_imp) m_imp->OpenOppoForum();
  }
  // False covers an empty slot as well, so a notice that the text was copied should depend on the
  // result.
  static bool SaveStringToClipboard(const std::string& str) { return m_imp && m_imp->SaveStringToClipboard(str); }
  static void WechatShare(const std::string& imgPath, int shareType) {
    if (m_imp) m_imp->WechatShare(imgPath, shareType);
  }
  // Empty text may mean an empty setting or no host at all; the caller cannot tell which.
  static std::string GetSdkCfg(const std::string& cfgName) { return m_imp ? m_imp->GetSdkCfg(cfgName) : ""; }
  static bool HaveHotCode() { return m_imp && m_imp->HaveHotCode(); }

 private:
  static constexpr int kFullBattery = 100;
};

}  // namespace TzGame
