// QorLibNative's calls into the channel SDK and its advert and share helpers.
#include "Engine/Host/HostBridge.h"
#include "startup/host/HostCalls.h"
#include "startup/host/QorADLib.h"
#include "startup/host/QorLib.h"
#include "startup/host/QorLibNative.h"
#include "startup/host/QorShareLib.h"
#include "startup/host/SDKLib.h"

namespace TzGame {
namespace {

// Compared with the statistics name, whereas OPPO_CHANNEL_NAME is compared with SDKLib's channel
// name; the two names are looked up in different ways.
constexpr std::string_view YSDK_CHANNEL_NAME = "13403701";
constexpr std::string_view OPPO_CHANNEL_NAME = "oppo";
constexpr std::string_view kForumClass = "com.qorwin.thirdPlatform.ThirdPlatform";
// The check and the call share class and method name, so IsOppoChannelWithForum tests the very
// method that OpenOppoForum runs.
constexpr std::string_view kForumMethod = "DoGetForumUrl";

// Calls a static method of the SDK. Without an SDK the result is 0, false or empty, so a method
// for which that would be the wrong answer checks GetSDKJO itself.
template <class Result = void>
Result CallSdk(std::string_view method, const HostArguments& arguments = {}) {
  return CallHostStatic<Result>(SDKLib::GetSDKJO(), method, arguments);
}

template <class Result>
Result CallPlatformObject(const std::string& func, const std::vector<std::string>& args) {
  // Each text becomes one argument, in the same order. A missing platform object and a host error
  // both end in the empty answer of Result.
  return IgnoreHostErrors(
      [&] { return CallHost<Result>(QorLib::GetPlatformObjJO(), func, HostArguments(args.begin(), args.end())); });
}

}  // namespace

bool QorLibNative::IsSDKVersion() { return CallHost<bool>(QorLib::GetQorJO(), "IsSDKVersion"); }

std::string QorLibNative::GetChannelName() {
  // The name in the host's configuration wins; SDKLib is asked only when that is empty, as it also
  // is without the configuration class.
  const auto configured = CallHostStatic<std::string>(QorLib::GetQorLibCfgObject(), "GetChannelName");
  return configured.empty() ? SDKLib::GetChannelName() : configured;
}

std::string QorLibNative::GetStatisticsName() {
  const OptionalText name = IgnoreHostErrors([]() -> OptionalText {
    const HostHandle platform = QorLib::GetPlatformObjJO();
    // None, and not an empty text, marks a missing object: a platform that answers with an empty
    // name keeps it, and "QorStaticsName" is read only when there was no answer.
    return platform ? OptionalText(platform->CallStatic<std::string>("GetStaticsName")) : std::nullopt;
  });
  return name ? *name : SDKLib::GetQorSdkCfg("QorStaticsName");
}

bool QorLibNative::Login() { return CallSdk<int32_t>("doSdkLogin") != 0; }

void QorLibNative::GameToPlatformLogout() { CallSdk("GameToPlatformLogout"); }

void QorLibNative::DealMessage(int type, const std::string& mess) { CallSdk("DealMessage", {type, mess}); }

// The SDK is checked first because 0 counts as success here, and CallSdk gives 0 without an SDK
// too.
bool QorLibNative::ExitGame() { return SDKLib::GetSDKJO() && CallSdk<int32_t>("ExitGame") == 0; }

void QorLibNative::VaviRiRo(const std::string& itemID, const std::string& /*platformID*/, const std::string& itemName,
                            const std::string& callbackUrl, int num, float money, const std::string& ext) {
  // The arguments go to the host by position, so their order matters; platformID isn't sent.
  CallSdk("doSdkPay", {itemID, itemName, callbackUrl, num, money, ext});
}

// CallSdk alone would give false without an SDK, where this method answers true.
bool QorLibNative::SupportSwitchAccount() { return !SDKLib::GetSDKJO() || CallSdk<bool>("supportSwitchAccount"); }

std::string QorLibNative::GetSdkCountryInfo() { return CallSdk<std::string>("GetSdkCountryInfo"); }

void QorLibNative::ReqCorvathFBAct(int actType, bool isGetAwardBtn) {
  CallSdk("ReqCorvathFBAct", {actType, isGetAwardBtn});
}

void QorLibNative::RequestStoreReivew() {
  IgnoreHostErrors([] { CallHostStatic(QorLib::GetPlatformObjJO(), "RequestStoreReview"); });
}

bool QorLibNative::CallPlatformFuncForBool(const std::string& func, const std::vector<std::string>& args) {
  return CallPlatformObject<bool>(func, args);
}

void QorLibNative::CallPlatformFunc(const std::string& func, const std::vector<std::string>& args) {
  CallPlatformObject<void>(func, args);
}

// The SDK version is tested first, which spares the look-up of the name in builds without it.
bool QorLibNative::IsYsdkChannel() { return IsSDKVersion() && GetStatisticsName() == YSDK_CHANNEL_NAME; }

void QorLibNative::OpenYsdkGift() {
  if (!IsYsdkChannel()) return;
  CallHostStatic(HostBridge::FindClass("com.qorwin.thirdPlatform.YSdkImmersiveHelper"), "performFeature",
                 {std::string("gift")});
}

bool QorLibNative::IsOppoChannelWithForum() {
  return IgnoreHostErrors([this] {
    // Asks SDKLib directly, so a name from the host's configuration, which GetChannelName prefers,
    // has no influence here.
    if (!IsSDKVersion() || SDKLib::GetChannelName() != OPPO_CHANNEL_NAME) return false;
    const HostHandle forum = HostBridge::FindClass(kForumClass);
    // A host may have the class without this method, so both are required.
    return forum && forum->HasMethod(HostObject::Scope::Static, kForumMethod);
  });
}

void QorLibNative::OpenOppoForum() {
  if (!IsOppoChannelWithForum()) return;
  IgnoreHostErrors([] { CallHostStatic(HostBridge::FindClass(kForumClass), kForumMethod); });
}

void QorLibNative::WechatShare(const std::string& imgPath, int shareType) {
  IgnoreHostErrors([&] { CallHostStatic(QorLib::GetPlatformObjJO(), "WechatShare", {imgPath, shareType}); });
}

std::string QorLibNative::GetSdkCfg(const std::string& cfgName) { return SDKLib::GetQorSdkCfg(cfgName); }

void QorLibNative::Init(std::shared_ptr<ADCallbackInterface> callback) {
  // The advert and share helpers are singletons, so their callbacks are shared by every
  // QorLibNative object.
  QorADLib::Instance().Init(std::move(callback));
}

void QorLibNative::ShowVideoAd(const std::string& param) { QorADLib::Instance().ShowVideoAD(param); }

bool QorLibNative::HaveAdLib() { return QorADLib::Instance().IsAvailable(); }

void QorLibNative::LoadAdReadyEvent(const std::string& param) { QorADLib::Instance().LoadAdReadyEvent(param); }

void QorLibNative::Init(std::shared_ptr<ShareCallbackInterface> callback) {
  QorShareLib::Instance().Init(std::move(callback));
}

void QorLibNative::ShowShare(const std::string& param) { QorShareLib::Instance().ShowShare(param); }

bool QorLibNative::HaveShareLib() { return QorShareLib::Instance().IsAvailable(); }

}  // namespace TzGame
