#include "GameLogic/net/ClientConnectWatcher.h"

#include "GameBase/json/DJsonData.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// A try outlasts the time-out of its account login.
constexpr float kMsgTimeoutsPerTry = 1.2f;

void OfferRestart() {
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_COMM_TIP);
  dialog.m_content = Tr(TextDefine::ID_ERR_VERSION_NEED_RELOGIN_GAME);
  dialog.m_pivotType = TextPivotType::Left;
  dialog.m_arrBtnAction = {Bind<&QorPlatform::QuitGame>(), Bind<&DQorLib::RestartApp>()};
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

// None for a reply that can't be read.
std::optional<bool> AsksForUpdate(const DJsonData* json) {
  if (json == nullptr) return std::nullopt;
  try {
    return json->GetIntDataByKey("update") != 0;
  } catch (const GameError&) {
    return std::nullopt;
  }
}

void OnVersionReply(CSMsgResult result, const std::string& response, const DJsonData* json) {
  if (result != CSMsgResult::NoError || response.empty()) return;
  const std::optional<bool> isOutOfDate = AsksForUpdate(json);
  if (!isOutOfDate.has_value()) return DLogger::Error("Deserialize json [{0}] failed", response);
  if (*isOutOfDate) OfferRestart();
}

}  // namespace

void ClientConnectWatcher::CheckClientVersion() {
  constexpr bool kRepairClient = false;
  if (!QorPlatform::IsUseAssetBundle()) return;
  QorHttpRequestUtil::RequestHttpJsonResult(DPlatform::GetCheckVersionUrl(kRepairClient), Bind<&OnVersionReply>());
}

void ClientConnectWatcher::SetEnable(bool enable) {
  if (std::exchange(m_enable, enable) != enable) Reset();
}

void ClientConnectWatcher::Reset() {
  SetStatus(StatusInit);
  m_tries = 0;
}

void ClientConnectWatcher::SetStatus(ClientConnectWatcherStatus status) {
  if (std::exchange(m_status, status) != status) m_statusTime = GameTime::unscaledTime;
}

void ClientConnectWatcher::OnReConnect() {
  if (m_status == StatusReconnectConfirm) SetStatus(StatusReconnectAuto);
}

// What the last try still brought about would pass behind the dialog, and its waiting window lie above it.
void ClientConnectWatcher::AskPlayer() {
  SetStatus(StatusReconnectConfirm);
  m_client.Shutdown();
  ICommUI::FinWaitUI(WaitIds::kAny);
  ILoginUI::ShowNetDisconnTip();
  // A restart that has been offered before now lies below.
  CheckClientVersion();
}

void ClientConnectWatcher::Update() {
  if (!m_enable) return;
  if (m_status == StatusReconnectAuto) {
    UpdateOnReconnectAuto();
  } else if (m_status == StatusInit) {
    UpdateOnInit();
  }
}

// The parameter counts the tries after the first.
void ClientConnectWatcher::UpdateOnInit() {
  if (m_client.IsEntered()) return;
  if (m_tries++ > IntParam(ResDef::FuncIdDef::GameClientAutoReconnectCount)) return AskPlayer();
  SetStatus(StatusReconnectAuto);
  CheckClientVersion();
  m_client.Reconnect();
}

// A try that fails early is waited out all the same.
void ClientConnectWatcher::UpdateOnReconnectAuto() {
  if (m_client.IsEntered()) return Reset();
  const float limitSeconds = kMsgTimeoutsPerTry * m_client.MsgTimeoutSeconds();
  if (GameTime::unscaledTime <= m_statusTime + limitSeconds) return;
  DLogger::Error("UpdateOnReconnectAuto timeout: {0}", limitSeconds);
  SetStatus(StatusInit);
}

}  // namespace TzGame
