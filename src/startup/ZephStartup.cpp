/*
 * Takes the client from its first scene to the game scene. OnStart brings up the services, and a
 * chain of routines then unpacks the package, asks the server for the newest version, downloads
 * changed files and loads the scene. Each step starts the next or ends the chain with a message, a
 * question or another scene; a retry goes back to RetryUpdate. The steps share the version
 * manager, whose error state is checked after the steps that can set it.
 */
#include "startup/ZephStartup.h"

#include "Engine/Assets/TextAsset.h"
#include "Engine/Host/Application.h"
#include "Engine/Io/Folders.h"
#include "Engine/Net/Network.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/Scenes.h"
#include "GameBase/BTickWatcher.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameBase/services/SDKCallback.h"
#include "GameNative/http/EventLogReport.h"
#include "GameNative/rules/AssetBundleConfig.h"
#include "GameNative/update/AssetBundlePrepare.h"
#include "GameNative/update/AssetUpdater.h"
#include "GameNative/update/AssetVersionMgr.h"
#include "GameNative/update/InstalledUpdate.h"
#include "GameNative/update/ReleaseUtil.h"
#include "QorGameLib/XResource.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/scene/SceneAssetLoader.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Numbers.h"
#include "startup/EditorRun.h"
#include "startup/ServiceRegistration.h"
#include "startup/host/QorLib.h"
#include "startup/host/QorSdkListener.h"
#include "startup/obb/ObbMgr.h"
#include "startup/resources/BundleFileSystems.h"
#include "startup/resources/EngineSceneLoader.h"

namespace TzGame {
namespace {

using EventLogReport::ReportEvent;

AssetVersionMgr& Versions() { return AssetVersionMgr::Instance(); }

void InitAbStartup() {
  AssetBundleConfig::InitConfig(RuleUse::RunTime);
  AssetBundleUtil::SetExternAssetBundleDir(ReleaseUtil::GetDataDir() + "/StreamingAssets/ab/");
  AssetBundleUtil::m_abHashMd5 = false;
  GameCoreConfig::UseAssetBundle = true;

  const Folders& folders = Folders::Current();
  BLogger::Info("dataPath: {0}", folders.dataPath);
  BLogger::Info("streamingAssets: {0}", folders.streamingAssets);
  BLogger::Info("temporaryCache: {0}", folders.temporaryCache);
  BLogger::Info("persistentData: {0}", folders.persistentData);
  BLogger::Info("asset bundle dir: {0}", AssetBundleUtil::GetExternAssetBundleDir());
  BLogger::Info("storage free space:{0}", ReleaseUtil::GetStorageFreeSpace());
}

// Registers the bundles that the pool is to keep, under the hashes of their listed paths. A
// missing list is logged and the start goes on without any of them registered.
void LoadAbCacheConfig() {
  const auto list = XResource::LoadAsset<TextAsset>("Config/AbConfig/need_persist_assetbundle");
  if (!list) {
    BLogger::Error("read resource failed: {0}", "need_persist_assetbundle");
    return;
  }
  std::vector<std::string> keys = AssetBundleUtil::ReadTextStringList(list->bytes);
  for (std::string& line : keys) line = AssetBundleUtil::GetPathHash(line);
  AssetBundlePool::Instance().RegPersistAssetBundlePath(keys);
}

}  // namespace

void ZephStartup::ListFields(Fields& fields) {
  StartupScreen::ListFields(fields);
  fields("m_startScene", m_startScene);
}

void ZephStartup::OnStart() {
  // Replaces the scene's authored value; DelayLoadScene loads whatever stands here at the end of
  // the chain.
  if (!EditorRun::scene.empty()) m_startScene = EditorRun::scene;
  Application::KeepScreenAwake();
  QorSdkListener::Init();
  QorNativeMgr::Init();
  BaseLibMgr::InitLib();
  Versions().Init();  // a faulty configuration shows as a failed version check
  InitAbStartup();

  ReportEvent("event_startup");
  // Without a data folder nothing can be unpacked or updated, so the start ends here with the text
  // on screen and no retry.
  if (ReleaseUtil::GetDataDir().empty()) {
    ReportEvent("event_fail_startup", "find sdcard failed");
    ShowText(StartupText(ID_STARTUP_FIND_SDCARD_FAILD));
    return;
  }
  ShowReleasePictures();
  RetryUpdate();
}

// Entry of the first try and of each retry. Nothing here clears fromGrayUpdate, so a retry after a
// gray update takes the gray path again.
void ZephStartup::RetryUpdate() {
  if (ZephStartParamData::fromGrayUpdate) {
    StartRoutine(CrtUpdateFromGrayUpdate(ZephStartParamData::grayVerInfo));
  } else {
    StartRoutine(GameStartup());
  }
}

void ZephStartup::ShowAssetVersion() { ShowVersion(StartupText(ID_STARTUP_VERSION_INFO, Versions().assetVersion())); }

Routine ZephStartup::GameStartup() {
  AssetBundlePrepare& preparation = AssetBundlePrepare::Instance();
  ShowProgressBar(false);
  ShowText(StartupText(ID_STARTUP_GAME_ETNERING));
  ShowVersion("");
  co_await preparation.CheckNeedPrepare();
  // The download scene takes over from here, so this routine ends before it unpacks or updates
  // anything.
  if (BaseConfigInfo::enableObbSplitMode() && ObbMgr::Instance().IsNeedDownloadObb()) {
    Scenes::Load("Scene_obbdownload");
    co_return;
  }

  co_await PrepareResources();
  // Covers an error of CheckNeedPrepare as well as one of the unpacking. Up to the base info,
  // quitting is the only way out offered; from the version check on, the player can retry.
  if (preparation.IsHaveErr()) {
    Tell(StartupText(ID_STARTUP_PREPARE_FAILED, preparation.error()), QorLib::DoQuit);
    co_return;
  }
  Versions().ReadBaseInfo();
  if (Versions().haveErr()) {
    Tell(StartupText(ID_STARTUP_ASSETVER_INIT_FAILED, Versions().error()), QorLib::DoQuit);
    co_return;
  }
  // Needs the version that ReadBaseInfo has just read. GameMain calls it again, since an update
  // may change the version in between.
  DCrashTrace::Init(BaseConfigInfo::PlatformName, Versions().assetVersion());
  ShowAssetVersion();
  co_await CheckVersion();
}

Routine ZephStartup::PrepareResources() {
  AssetBundlePrepare& preparation = AssetBundlePrepare::Instance();
  // An earlier error leaves without a message here, because GameStartup looks at the same error
  // right afterwards.
  if (preparation.IsHaveErr() || !preparation.NeedPrepare()) co_return;
  const BTickWatcher stopwatch;
  ReportEvent("event_start_unpack");
  co_await preparation.StartPrepareAb(*this);
  ShowProgressBar(false);
  if (preparation.IsHaveErr()) {
    ReportEvent("event_fail_unpack", preparation.error());
  } else {
    ReportEvent("event_end_unpack", stopwatch.ElapseTime());
  }
}

Routine ZephStartup::CheckVersion() {
  StartTickTitle(StartupText(ID_STARTUP_CHECK_UPDATE));
  co_await AssetUpdater::Instance().CheckUpdate(/*repairClient=*/false, this);
  StopTickTitle();

  const std::optional<AssetVerInfo> reply = AssetUpdater::Instance().svrVerInfo();
  // No reply means that the check itself failed, and the reason is taken from the version manager.
  if (!reply) {
    Tell(StartupText(ID_STARTUP_CHECK_VERSION_FAILED, Versions().error()), [this] { RetryUpdate(); });
    co_return;
  }
  switch (reply->m_updateType) {
    case AssetUpdateType::UPDATE_NONE: StartEnterGameScene(); break;
    case AssetUpdateType::UPDATE_ASSET: StartRoutine(OfferAssetUpdate(*reply)); break;
    case AssetUpdateType::UPDATE_PROGRAME: OfferProgramUpdate(*reply); break;
    case AssetUpdateType::UPDATE_ERROR:
      // A message from the server is shown as it is. Without one, the case falls through to the
      // general text with the type of the update. Neither offers a retry.
      if (!reply->m_err.empty()) {
        ShowText(reply->m_err);
        break;
      }
      [[fallthrough]];
    default: ShowText(StartupText(ID_STARTUP_CHECK_UPDATE_JSON_DETAIL, reply->m_updateType));
  }
}

// Loads the local hashes and the server's index before BeginUpdateIndex works out what differs. It
// shows no error itself, so a caller has to check haveErr() before it uses the result.
Routine ZephStartup::FindChangedFiles(std::string assetUrl) {
  Versions().LoadLocalAllAssetMd5();
  StartTickTitle(StartupText(ID_STARTUP_CHECK_UPDATE_CONTENT));
  co_await Versions().DownloadLatestIndex(assetUrl);
  Versions().BeginUpdateIndex();
  StopTickTitle();
}

// Takes the reply by value: a coroutine keeps its own copy of such a parameter, while the caller's
// variable is gone once CheckVersion ends.
Routine ZephStartup::OfferAssetUpdate(AssetVerInfo svrVerInfo) {
  co_await FindChangedFiles(svrVerInfo.m_assetUrl);
  if (Versions().haveErr()) {
    Tell(StartupText(ID_STARTUP_CHECK_UPDATE_CONTENT_FAILED, Versions().error()), [this] { RetryUpdate(); });
  } else if (Network::GetReachability() == Reachability::LocalNetwork) {
    OnUpdateConfirmOK();
  } else {
    const std::string question = StartupText(ID_STARTUP_ASSET_UPDATE_INFO, Versions().GetUpdateFileCount(),
                                             GetDataSize(Versions().GetToUpdateSize()));
    const Action update = [this] { OnUpdateConfirmOK(); };
    Ask(question, update, QorLib::DoQuit);
  }
}

// Checks again after the player's yes, so that an outdated program never goes on.
void ZephStartup::OfferProgramUpdate(const AssetVerInfo& svrVerInfo) {
  // The server's own wording, when there is one, goes before the built-in text.
  const std::string notice = svrVerInfo.m_err.empty() ? StartupText(ID_STARTUP_PROGRAM_UPDATE) : svrVerInfo.m_err;
  // Copies the address, because the button may be pressed long after the referenced reply is gone.
  const Action update = [url = svrVerInfo.m_progUrl] {
    SDKCallback::OnUpgrade();
    ReleaseUtil::StartManualDownLoadProg(url);
  };
  if (svrVerInfo.m_help.empty()) {
    const Action updateAndCheckAgain = [this, update] {
      update();
      RetryUpdate();
    };
    Ask(notice, updateAndCheckAgain, QorLib::DoQuit);
  } else {
    TellWithHelp(notice, update, [helpUrl = svrVerInfo.m_help] { Application::OpenUrl(helpUrl); });
  }
}

Routine ZephStartup::CrtUpdateFromGrayUpdate(AssetVerInfo verInfo) {
  ShowAssetVersion();
  co_await NextFrame();
  // Anything but an asset update is treated as a new program: its download opens at once, and a
  // yes to the question leads back here through RetryUpdate.
  if (verInfo.m_updateType != AssetUpdateType::UPDATE_ASSET) {
    ReleaseUtil::StartManualDownLoadProg(verInfo.m_progUrl);
    Ask(StartupText(ID_STARTUP_PROGRAM_UPDATE), [this] { RetryUpdate(); }, QorLib::DoQuit);
    co_return;
  }
  // No step of this path clears the error of an earlier try.
  Versions().ClearError();
  co_await FindChangedFiles(verInfo.m_assetUrl);
  if (Versions().haveErr()) {
    OfferRetryAfterFailedUpdate();
  } else {
    StartRoutine(ContinueDownloadAb(verInfo));
  }
}

void ZephStartup::OnUpdateConfirmOK() {
  SDKCallback::OnUpgrade();
  // value() throws when there is no reply. This is reached only through OfferAssetUpdate, which
  // CheckVersion starts after it has found one.
  StartRoutine(ContinueDownloadAb(AssetUpdater::Instance().svrVerInfo().value()));
}

Routine ZephStartup::ContinueDownloadAb(AssetVerInfo svrVerInfo) {
  const BTickWatcher stopwatch;
  ReportEvent("event_start_update_ab");
  ShowText(StartupText(ID_STARTUP_ASSET_UPDATE));
  co_await Versions().BeginUpdateAsset(svrVerInfo.m_assetUrl, *this);
  if (Versions().haveErr()) {
    OfferRetryAfterFailedUpdate();
    co_return;
  }

  ReportEvent("event_end_update_ab", stopwatch.ElapseTime());
  // After a gray update the bundles of the old version are mounted already.
  if (Versions().scriptUpdated() || ZephStartParamData::fromGrayUpdate) {
    Tell(StartupText(ID_STARTUP_UPDATE_NEED_RESTART), QorLib::RestartApp);
  } else {
    // Read again, because GameStartup read it before the download changed the files.
    Versions().ReadBaseInfo();
    StartEnterGameScene();
  }
  // Runs as soon as the notice is up or the entry has begun; it waits for neither the player nor
  // the scene.
  SDKCallback::OnUpgradeSuc();
}

// Serves two failures: that of the download, and that of the gray path's search for changed files.
// In the second case the event comes without an event_start_update_ab before it.
void ZephStartup::OfferRetryAfterFailedUpdate() {
  ReportEvent("event_fail_update_ab", Versions().error());
  ShowText("");
  const Action retry = [this] { RetryUpdate(); };
  Ask(StartupText(ID_STARTUP_ASSET_UPDATE_FAILED, Versions().error()), retry, QorLib::DoQuit);
}

void ZephStartup::StartEnterGameScene() {
  ShowText(StartupText(ID_STARTUP_GAME_ETNERING));
  ShowProgressBar(false);
  ReleaseUtil::OnGameEnter();
  StartRoutine(DelayLoadScene());
}

// The order matters: the file system is registered before the bundle files are initialised, the
// package is checked before the loader opens it, and the loader must be ready before the list of
// kept bundles and the scene are loaded.
Routine ZephStartup::DelayLoadScene() {
  co_await NextFrame();
  const BTickWatcher total;
  ReportEvent("event_start_enter_game");
  AssetBundleFileMgr::Instance().RegCustomCreateVfs(VfsAndroidCreateAbSystem);
  AssetBundleFileMgr::Instance().Init();
  std::string damaged;
  // Fills `damaged` by reference; it stays empty when nothing is wrong, and otherwise its text
  // goes into the event and the message.
  co_await InstalledUpdate::FindDamageInPackage(damaged);
  if (!damaged.empty()) {
    ReportEvent("event_fail_enter_game", damaged);
    Tell(StartupText(ID_STARTUP_PACKAGE_DAMAGED, damaged), QorLib::DoQuit);
    co_return;
  }
  AssetBundleLoader& loader = AssetBundleLoader::Instance();
  if (!loader.Init()) {
    ReportEvent("event_fail_enter_game", "AssetBundleLoader.Init failed");
    BLogger::Error("AssetBundleLoader init failed");
    Tell(StartupText(ID_STARTUP_RESOURCES_FAILED), QorLib::DoQuit);
    co_return;
  }

  BTickWatcher step;
  LoadAbCacheConfig();
  ReportEvent("event_preload_config", step.ElapseTime());
  // Restarts the step's time, so that event_load_scene0 leaves out the preloading; `total` runs on
  // over both.
  step.Refresh();

  // It runs on the loader, since this object goes with its scene.
  const LoadProgress progress = Bind<&ZephStartup::OnSceneProgress>(this);
  const RoutineHandle loading = loader.StartRoutine(EngineSceneLoader::LoadSceneAsync(m_startScene, progress, nullptr));
  co_await loading;
  ReportEvent("event_load_scene0", step.ElapseTime());
  // The outcome is read from SceneAssetLoader, because awaiting the handle returns no result.
  if (const SceneAssetLoader& scene = SceneAssetLoader::Instance(); scene.haveError()) {
    Tell(StartupText(ID_STARTUP_ENTER_GAME_FAILED, scene.lastError()), QorLib::DoQuit);
  } else {
    ReportEvent("event_end_enter_game", total.ElapseTime());
  }
}

// Maps the scene's share onto the rest of the bar: 0 shows 30%, 0.5 shows 30 + 35 = 65%, and 1
// shows 100%.
void ZephStartup::OnSceneProgress(float share) {
  constexpr int kPercentBeforeScene = 30;
  const int percent = kPercentBeforeScene + Saturate<int>((100 - kPercentBeforeScene) * share);
  ShowText(Format("{0}{1}%", StartupText(ID_STARTUP_GAME_ETNERING), percent));
  SetProgress(percent, 100);
}

}  // namespace TzGame
