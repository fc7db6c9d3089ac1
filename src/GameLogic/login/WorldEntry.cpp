/*
 * Takes a press of the start button through a chain of checks, where the first obstacle found ends
 * the attempt: another version, a stopped world, then a world that takes no newcomers. The login
 * starts when none of them applies. A change of version needs the player's consent and is handed
 * to the start-up scene through static fields. The selected world is read anew at each press, so a
 * choice made in a dialog counts from the next press on.
 */
#include "GameLogic/login/WorldEntry.h"

#include "Engine/Scene/Scenes.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/login/LoginDialog.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/LoginTexts.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

enum class VersionStep { Up, Down };

// The start-up scene installs the version and then starts the game again.
void StartGrayUpdate(const AssetVerInfo& version, VersionStep step) {
  // Both fields are set before the scene is loaded, so that it finds them however early it reads
  // them.
  ZephStartParamData::fromGrayUpdate = true;
  ZephStartParamData::grayVerInfo = version;
  BLogger::Warning("start gray {0} version: {1}", step == VersionStep::Up ? "up" : "down", version.m_assetUrl);
  Scenes::Load("SceneRelease");
  UISys::Mgr().CloseAllWindow(CloseReason::Logout);
}

void ShowUpdateConfirm(const AssetVerInfo& version, VersionStep step) {
  DLogger::Error("gray update: {0}", version.m_updateType);
  const TextId question =
      step == VersionStep::Up ? TextDefine::ID_TIPS_GRAY_UPDATE_CONTENT : TextDefine::ID_TIPS_GRAY_UPDATE_OLD_CONTENT;
  switch (version.m_updateType) {
    case AssetUpdateType::UPDATE_ASSET:
    case AssetUpdateType::UPDATE_PROGRAME:
      // The action holds copies of the version and the step, because the player answers after this
      // function has returned and its references may no longer be valid.
      return ShowLoginDialog(
          {.content = Tr(question), .onConfirm = [version, step] { StartGrayUpdate(version, step); }});
    case AssetUpdateType::UPDATE_ERROR: return Tip(version.m_err);
    default: return DLogger::Warning("invalid update type: {0}", version.m_updateType);
  }
}

void SelectNewestWorld() {
  WorldDirMgr& directory = DataCenterSys::Instance().DirMgr();
  // Without such a world the selection stays as it was.
  if (const WorldInfo* newest = directory.GetLastOpenWorldInfo()) directory.SetSelectWorldId(newest->world_id);
}

// Neither button enters a world.
void OfferNewestWorld(const WorldInfo& oldWorld) {
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_LOGIN_OLD_SVR_CONFIRM_TITLE);
  dialog.m_content = oldWorld.enter_svr_notice;
  dialog.m_arrBtnName = {Tr(TextDefine::ID_LABEL_LOGIN_OLD_SVR_CONFIRM_TRUE_BTN),
                         Tr(TextDefine::ID_LABEL_LOGIN_OLD_SVR_CONFIRM_FALSE_BTN)};
  // Two names but a single action: the first button selects the newest world, the second has
  // nothing to run.
  dialog.m_arrBtnAction = {Bind<&SelectNewestWorld>()};
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace

void TryEnterSelectedWorld() {
  const WorldDirMgr& directory = DataCenterSys::Instance().DirMgr();
  const WorldInfo* world = directory.SelectedWorld();
  if (world == nullptr) return;

  // A world with a version of its own never reaches the branch for going back. If its update type
  // is UPDATE_NONE, this client already fits and the checks below go on.
  if (const AssetVerInfo* gray = directory.CheckNeedGrayUpdate(world->world_id)) {
    if (gray->m_updateType != AssetUpdateType::UPDATE_NONE) return ShowUpdateConfirm(*gray, VersionStep::Up);
  } else if (directory.IsForbidEnterOtherWorld()) {
    return ShowUpdateConfirm(directory.GetCurrGrayDownVerInfo(), VersionStep::Down);
  }
  if (!world->Is(WorldInfo::kRunning)) return LoginSys::Instance().RequestServerStopReason(world->world_id);
  // Both conditions are needed: with 0 everybody passes, and an account that has a role here
  // passes whatever the value.
  if (world->uin_open_time != 0 && !directory.GetAccoundSvrLoginInfo(world->world_id)) return OfferNewestWorld(*world);
  DataCenterSys::Instance().StartLoginGame();
}

}  // namespace TzGame
