#include "GameNative/update/AssetUpdater.h"

#include "GameBase/services/DPlatform.h"
#include "GameNative/http/WWWEx.h"
#include "GameNative/update/AssetVersionMgr.h"
#include "GameNative/update/StartupUI.h"
#include "QorProtoBase/Abridged.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Json.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

constexpr float kTimeoutSeconds = 15;
constexpr int kTries = 3;
constexpr int kNotAnObjectCode = 1;

}  // namespace

Routine AssetUpdater::CheckUpdate(bool repairClient, StartupUI* startUI) {
  AssetVersionMgr& versions = AssetVersionMgr::Instance();
  m_svrVerInfo.reset();
  const std::string url = DPlatform::GetCheckVersionUrl(repairClient);
  WWWEx request(kTimeoutSeconds, kTries);
  co_await request.Request(url, std::nullopt);

  if (request.isTimeOut()) {
    BLogger::Warning("url reueqest timeout: {0}", url);
    versions.Fail(ID_STARTUP_CHECK_UPDATE_TIMEOUT);
    co_return;
  }
  const WebReply& reply = request.result();
  if (!reply.error.empty()) {
    BLogger::Error("check version update error: {0}", reply.error);
    versions.Fail(ID_STARTUP_CHECK_UPDATE_WWW_ERROR, ReasonOf(reply));
    co_return;
  }

  if (startUI) startUI->ShowText(StartupText(ID_STARTUP_GAME_ETNERING));
  const std::optional<JsonValue> json = JsonValue::Parse(AsText(reply.body));
  if (!json || !json->IsObject() || json->Size() == 0) {
    BLogger::Error("parse version json data error: {0}", Abridged(AsText(reply.body)));
    versions.Fail(ID_STARTUP_CHECK_UPDATE_JSON_ERROR, kNotAnObjectCode);
    co_return;
  }
  m_svrVerInfo = ParseVerInfo(*json);
}

AssetVerInfo AssetUpdater::ParseVerInfo(const JsonValue& verJson) {
  const auto text = [&](std::string_view key) { return AssetBundleUtil::ReadJsonKey<std::string>(verJson, key); };
  const auto number = [&](std::string_view key) {
    return static_cast<int>(AssetBundleUtil::ReadJsonKey<int64_t>(verJson, key));
  };
  AssetVerInfo info;
  info.m_name = text("name");
  info.m_assetUrl = text("asseturl");
  info.m_version = text("version");
  info.m_updateType = static_cast<AssetUpdateType>(number("update"));
  if (info.m_updateType == AssetUpdateType::UPDATE_PROGRAME) {
    info.m_err = Abridged(text("err"));
    info.m_progSize = number("prog_size");
    info.m_progUrl = text("prog_url");
    info.m_help = text("prog_help");
  } else if (info.m_updateType == AssetUpdateType::UPDATE_ERROR) {
    info.m_err = Abridged(text("err"));
  }
  return info;
}

}  // namespace TzGame
