// The one object behind the services of the host application: library, update helper, web view, adverts and sharing.
#pragma once

#include <optional>

#include "Engine/Frame/Routine.h"
#include "GameBase/services/DQorAdLib.h"
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DQorShareLib.h"
#include "GameNative/update/QorLibUtil.h"
#include "startup/host/HostWebView.h"

namespace TzGame {

// Used here only by reference, so the declaration is enough.
class StartupUI;

// Where the host or one of its objects is missing, an operation calls nothing and gives a neutral answer.
class QorLibNative : public IQorLib, public IQorLibNative, public HostWebView, public IQorAdLib, public IQorShareLib {
 public:
  // The device and the package (QorLibNative.cpp).
  int GetBattaryLevel() override;
  void RestartApp() override;
  std::string GetDeviceID() override;
  // Empty when the device manager is missing or the host throws an error.
  std::string GetMemoryInfo() override;
  // The host is asked once at most; the first answer holds for the life of the object.
  bool IsNotchinScreen() override;
  SafeArea GetIphoneXSafeArea() override;
  std::string GetPackageName() override;
  std::string GetArchName() override;
  int GetPackageID() override;
  bool HavePhotoGallery() override;
  bool SaveStringToClipboard(const std::string& str) override;
  bool HaveHotCode() override;
  void AddMedia(const std::string& path, const std::string& mime);
  std::string GetLocaleLanguage();
  std::string GetSystemVersion();
  std::string GetSystemModel();

  // Updates (QorLibNative.cpp).
  bool ManualDownload(const std::string& url) override;
  // 0 also when there is no device manager, so a 0 alone doesn't prove that the storage is full.
  int64_t GetStorageFreeSpaceSize() override;
  std::string GetDataDir() override;
  // Gives kExtracted, kNoRoom or kExtractionFailed; game errors from the extraction are logged and
  // not passed on.
  int Decompress7zip(const std::string& filePath, const std::string& extractionPath, const std::string& entry,
                     int64_t maxBytes) override;
  std::optional<Bytes> LoadStreamAssetFile(const std::string& filePath) override;
  std::string GetPlatformName() override;
  std::string GetDownloadStateData(const std::string& url);
  bool StartDownloadProg(const std::string& url);
  bool InstallApk(const std::string& url);
  Routine DecompressAllObb(StartupUI& process);

  // The channel SDK (QorLibNativeSdk.cpp).
  bool IsSDKVersion() override;
  std::string GetChannelName() override;
  std::string GetStatisticsName() override;
  // True only says that the SDK answered with a code other than 0; the outcome of the login comes
  // later as a message to QorSdkListener.
  bool Login() override;
  void GameToPlatformLogout() override;
  void DealMessage(int type, const std::string& mess) override;
  // True only when there is an SDK and it answers 0; any other answer gives the same false as a
  // missing SDK.
  bool ExitGame() override;
  void VaviRiRo(const std::string& itemID, const std::string& platformID, const std::string& itemName,
                const std::string& callbackUrl, int num, float money, const std::string& ext) override;
  bool SupportSwitchAccount() override;
  std::string GetSdkCountryInfo() override;
  void ReqCorvathFBAct(int actType, bool isGetAwardBtn) override;
  void RequestStoreReivew() override;
  // False can be the host's answer, a missing platform object or a host error.
  bool CallPlatformFuncForBool(const std::string& func, const std::vector<std::string>& args) override;
  void CallPlatformFunc(const std::string& func, const std::vector<std::string>& args) override;
  bool IsYsdkChannel() override;
  void OpenYsdkGift() override;
  bool IsOppoChannelWithForum() override;
  void OpenOppoForum() override;
  void WechatShare(const std::string& imgPath, int shareType) override;
  std::string GetSdkCfg(const std::string& cfgName) override;

  // Adverts and sharing (QorLibNativeSdk.cpp).
  void Init(std::shared_ptr<ADCallbackInterface> callback) override;
  void ShowVideoAd(const std::string& param) override;
  // False until the advert Init has found the host's helper, so it is worth asking only after
  // that.
  bool HaveAdLib() override;
  void LoadAdReadyEvent(const std::string& param) override;
  // Told from the advert Init by the callback's type alone, so a bare nullptr would be ambiguous.
  void Init(std::shared_ptr<ShareCallbackInterface> callback) override;
  void ShowShare(const std::string& param) override;
  bool HaveShareLib() override;

 private:
  // Empty until IsNotchinScreen is first called.
  std::optional<bool> m_isNotchInScreen;
};

}  // namespace TzGame
