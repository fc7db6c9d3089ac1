// The start-up, from the first frame to the game scene: services, build configuration, expansion file, first-run
// preparation, version check, update, bundles. Every failure ends in a text on the screen.
#pragma once

#include "GameBase/AssetVerInfo.h"
#include "startup/screens/StartupScreen.h"

namespace TzGame {

class ZephStartup : public StartupScreen {
 public:
  static constexpr std::string_view kTypeName = "ZephStartup";

  void ListFields(Fields& fields) override;
  void OnStart() override;

 private:
  Routine GameStartup();
  Routine PrepareResources();
  Routine CheckVersion();
  void ShowAssetVersion();

  Routine OfferAssetUpdate(AssetVerInfo svrVerInfo);
  void OfferProgramUpdate(const AssetVerInfo& svrVerInfo);
  Routine CrtUpdateFromGrayUpdate(AssetVerInfo verInfo);
  Routine FindChangedFiles(std::string assetUrl);
  void OnUpdateConfirmOK();
  Routine ContinueDownloadAb(AssetVerInfo svrVerInfo);
  void OfferRetryAfterFailedUpdate();
  // Also the first try.
  void RetryUpdate();

  void StartEnterGameScene();
  Routine DelayLoadScene();
  void OnSceneProgress(float share);

  std::string m_startScene = "SceneMain";
};

}  // namespace TzGame
