/*
 * Requests the list of worlds over HTTP, swaps it in whole once it parses, and chooses the world
 * to start with. LoadDir resets the state and StartLoadDir sends the request; OnDirLoad then
 * stores the result or offers a retry, which enters at StartLoadDir again. The areas point into
 * m_directory.worlds, so the two must be replaced together. The selection is kept as an id and
 * looked up at each use, so it can outlast a reload that still lists its world.
 */
#include "GameLogic/login/WorldDirMgr.h"

#include <algorithm>

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginDialog.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/LoginTexts.h"
#include "QorProtoBase/Abridged.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

std::string DirectoryUrl() {
  const PlatformConfigMgr& platform = PlatformConfigMgr::Instance();
  HttpRequestUrl url(platform.DirUrlPath().value_or(""));
  url.AddParam("channelname", platform.DirChannelName().value_or(""));
  // The directory can be requested before there is an account; the address then carries no uin.
  if (const AuthAccountObject* account = DataCenterSys::Instance().AuthMgr().CurrAuthAccount()) {
    url.AddParam("uin", ToText(account->uin));
  }
  if (QorPlatform::IsSDKVersion()) {
    url.AddParam("pid", ToText(DQorLib::GetPackageID()));
    url.AddParam("statics_name", DQorLib::GetStatisticsName());
  }
  url.AddParam("IOS", DPlatform::IsIosPlatform() ? "1" : "0");
  if (QorPlatform::IsUseAssetBundle()) {
    url.AddParam("ver", BaseConfigInfo::Version());
    url.AddParam("haveHotCode", DQorLib::HaveHotCode() ? "1" : "0");
  }
  return url.UrlFullPath();
}

// Ids count from 1: with a span of 10, worlds 1 to 10 give area 1, and world 11 gives (11 - 1) /
// 10 + 1 = 2. The first test keeps a span of 0 from dividing by zero, and the 64-bit step keeps
// the subtraction from overflowing.
int AreaOf(int worldId, int span) {
  if (worldId == 0 || span == 0) return 1;
  return static_cast<int>((int64_t{worldId} - 1) / span + 1);
}

}  // namespace

bool ServerAreaData::IsWorldInArea(int worldId) const {
  return FindIn(m_listServer, &WorldInfo::world_id, worldId) != nullptr;
}

void WorldDirMgr::LoadDir(Preselect preselect) {
  // Without the reset, StartLoadDir would turn down a reload after a successful load.
  ResetDirState();
  m_preselect = preselect;
  ICommUI::ShowWaitUI(WaitIds::kServerDirectory);
  StartLoadDir();
}

void WorldDirMgr::StartLoadDir() {
  DQorLib::DealMessage(SdkMessage::DirectoryRequested);
  if (m_state == DirState::LOADING || m_state == DirState::LOADED) {
    return DLogger::Error("dir is loading or has loaded[{0}]", m_state);
  }
  m_state = DirState::LOADING;
  QorHttpRequestUtil::RequestHttpJsonResult(DirectoryUrl(), Bind<&WorldDirMgr::OnDirLoad>(this));
}

void WorldDirMgr::OnDirLoad(CSMsgResult result, const std::string& response, const DJsonData* json) {
  ICommUI::FinWaitUI(WaitIds::kServerDirectory);
  if (result != CSMsgResult::NoError) return OfferRetry();
  // The earlier roles go in because a reply may come without a role list. The result holds its own
  // copy, so m_directory can be overwritten below.
  std::optional<WorldDirectory> loaded = WorldDirectory::Parse(response, json, m_directory.roles);
  if (!loaded) {
    DLogger::Error("parse dir json failed:{0}", Abridged(response));
    return OfferRetry();
  }

  m_state = DirState::LOADED;
  m_directory = std::move(*loaded);
  InitAreaData();
  // The wish is used up by a successful load and outlasts failed ones. A reload without it still
  // chooses anew when the selected world is no longer listed.
  const bool isWanted = std::exchange(m_preselect, Preselect::No) == Preselect::Yes;
  if (isWanted || SelectedWorld() == nullptr) PreselectWorld();
  // Sent once the areas and the selection fit the new worlds, since listeners read both.
  ILoginUI::OnLoadDirResult(result);
  ILoginUI::OnLoadDirSuccess();
  DQorLib::DealMessage(SdkMessage::DirectoryArrived);
}

void WorldDirMgr::OfferRetry() {
  // StartLoadDir accepts this state, so the dialog's button can send the request again.
  m_state = DirState::FAILED;
  ShowLoginDialog({.title = TextDefine::ID_TITLE_DIR_FAILED,
                   .content = Tr(TextDefine::ID_LABEL_DIR_FAILED),
                   .button = TextDefine::ID_BTN_DIR_FAILED,
                   .onConfirm = Bind<&WorldDirMgr::StartLoadDir>(this)});
}

void WorldDirMgr::InitAreaData() {
  const int span = IntParam(ResDef::FuncIdDef::SelectSvrGroupSpan);
  m_areas.clear();
  for (const WorldInfo& world : m_directory.worlds) {
    const int areaIdx = AreaOf(world.world_id, span);
    // The first world of a range creates its area, so a range without worlds has none. The map
    // keeps the areas by rising number.
    ServerAreaData& area = m_areas[areaIdx];
    area.m_areaIdx = areaIdx;
    area.m_listServer.push_back(&world);
  }
}

void WorldDirMgr::PreselectWorld() {
  const int lastVisited = m_directory.lastVisitWorldId;
  SetSelectWorldId(0);
  if (m_directory.roles.empty()) {
    // The first new world is only the fallback: a last visited world that the directory has
    // replaces it, and one that it lacks leaves it selected.
    SelectFirstNewWorld();
    if (lastVisited != WorldDirectory::kNoWorld) SetSelectWorldId(lastVisited);
    return;
  }
  const int lastEntered = ClientSaveData::Instance().GetSaveData<LoginSaveData>().m_lastLoginSvrId;
  // For an account with roles, the saved world goes before the one that the service reports: with
  // 12 saved and 7 reported, only 12 is tried.
  SetSelectWorldId(lastEntered != LoginSaveData::kNoServer ? lastEntered : lastVisited);
  if (SelectedWorld() == nullptr) SelectFirstNewWorld();
}

// The last world stands in when none is new.
void WorldDirMgr::SelectFirstNewWorld() {
  const std::vector<WorldInfo>& worlds = m_directory.worlds;
  if (worlds.empty()) return;
  // Running worlds lead the directory, so a new world that is not running is taken only when no
  // running one is new.
  const auto* firstNew = FindIf(worlds, [](const WorldInfo& world) { return world.Is(WorldInfo::kNew); });
  SetSelectWorldId(firstNew != nullptr ? firstNew->world_id : worlds.back().world_id);
}

void WorldDirMgr::SetSelectWorldId(int worldId) {
  if (worldId == m_selectWorldID) return;
  if (GetWorldInfo(worldId) != nullptr) m_selectWorldID = worldId;
  // Sent also when the id is unknown and the old world stays, so a listener has to read the
  // selection back.
  ILoginUI::OnCurrDirChanged();
}

void WorldDirMgr::SetLoginWorldId(int worldId) {
  if (worldId == m_loginWorld || GetWorldInfo(worldId) == nullptr) return;
  m_loginWorld = worldId;
  ReportLoginWorld();
}

void WorldDirMgr::ReportLoginWorld() const {
  const WorldInfo* world = GetWorldInfo(m_loginWorld);
  if (world == nullptr) return;
  DQorLib::DealMessage(SdkMessage::ServerId, ToText(world->world_id));
  DQorLib::DealMessage(SdkMessage::ServerName, world->name);
}

const WorldInfo* WorldDirMgr::GetWorldInfo(int worldId) const {
  return FindIn(m_directory.worlds, &WorldInfo::world_id, worldId);
}

const AccoundLoginInfo* WorldDirMgr::GetAccoundSvrLoginInfo(int worldId) const {
  return FindIn(m_directory.roles, worldId);
}

const ServerAreaData* WorldDirMgr::GetSvrAreaData(int areaIdx) const { return FindIn(m_areas, areaIdx); }

WorldDirMgr::Worlds WorldDirMgr::InDisplayOrder() const {
  Worlds worlds;
  for (const WorldInfo& world : m_directory.worlds) worlds.push_back(&world);
  // The pair compares newness before the id: new worlds 3 and 5 and old world 8 come out as 5, 3,
  // 8.
  std::ranges::stable_sort(worlds, std::greater(), [](const WorldInfo* world) {
    return std::pair(world->Is(WorldInfo::kNew), world->world_id);
  });
  return worlds;
}

const WorldInfo* WorldDirMgr::GetLastOpenWorldInfo() const {
  return m_directory.worlds.empty() ? nullptr : InDisplayOrder().front();
}

WorldDirMgr::Worlds WorldDirMgr::GetAllHaveRoleDataSvrInfo() const {
  Worlds worlds = InDisplayOrder();
  std::erase_if(worlds, [this](const WorldInfo* world) { return !m_directory.roles.contains(world->world_id); });
  return worlds;
}

WorldDirMgr::Worlds WorldDirMgr::GetAllRecommendSvrInfo() const {
  Worlds worlds = InDisplayOrder();
  std::erase_if(worlds, [](const WorldInfo* world) { return !world->Is(WorldInfo::kNew); });
  return worlds;
}

std::vector<const ServerAreaData*> WorldDirMgr::GetServerAreaList() const {
  std::vector<const ServerAreaData*> areas;
  for (const auto& entry : m_areas) areas.push_back(&entry.second);
  return areas;
}

const AssetVerInfo* WorldDirMgr::CheckNeedGrayUpdate(int worldId) const {
  const bool isGray = std::ranges::count(m_directory.grayWorldIds, worldId) > 0;
  return isGray ? &m_directory.grayVersion : nullptr;
}

AssetVerInfo WorldDirMgr::GetCurrGrayDownVerInfo() const {
  // Only the address and the update type are filled in; the other fields keep their defaults.
  AssetVerInfo version;
  version.m_assetUrl = m_directory.grayVersion.m_assetUrl;
  version.m_updateType = AssetUpdateType::UPDATE_ASSET;
  BLogger::Warning("start update down version: {0}", version.m_assetUrl);
  return version;
}

}  // namespace TzGame
