/*
 * Owns the current role and the list of data modules, and drives both from start to logout. OnInit
 * registers the message handlers and then the modules, OnUpdate ticks the modules while a role
 * exists, and ProcessRoleData spreads the server's role data over the role and the managers.
 * CleanClientData leaves the battle, drops the role and returns to the login window.
 */
#include "GameLogic/role/DataCenterSys.h"

#include <algorithm>

#include "Engine/Frame/Log.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/Composition.h"
#include "GameLogic/app/GameApp.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/ImageLoaderMgr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/dialogs/ButtonConfirmUIMgr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/level/guaji/GuaJiDataMgr.h"
#include "GameLogic/level/saodang/SaoDangDataMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/AccountData.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/charge/ChargeMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/achieve/AchieveInfoMgr.h"
#include "GameLogic/welfare/achieve/AchieveNetMgr.h"
#include "GameProto/net/CSRoleData.h"

namespace TzGame {
namespace {

template <class T>
T& MadeOnFirstUse(std::unique_ptr<T>& object) {
  if (!object) object = std::make_unique<T>();
  return *object;
}

// Runs the logouts from left to right, each under its own guard, so that a failure in one does not
// keep the others from forgetting the role.
template <class... Features>
void LogOutEach() {
  (Engine::Guarded([] { Features::Instance().OnRoleLogout(); }), ...);
}

}  // namespace

DataCenterSys::DataCenterSys() : m_acctData(std::make_unique<AccountData>()) {}
// Defined here because unique_ptr needs the complete types of what it deletes.
DataCenterSys::~DataCenterSys() = default;

WorldDirMgr& DataCenterSys::DirMgr() { return MadeOnFirstUse(m_dirMgr); }
AccountAuthMgr& DataCenterSys::AuthMgr() { return MadeOnFirstUse(m_authMgr); }
ChargeMgr& DataCenterSys::ChargeMgr() { return MadeOnFirstUse(m_chargeMgr); }

uint32_t DataCenterSys::GetUserLoginId() {
  const auto* account = AuthMgr().CurrAuthAccount();
  // 0 stands for no account.
  return account != nullptr ? account->uin : 0;
}

bool DataCenterSys::OnInit() {
  RegCmdHandles();
  // The order of this table is also the order in which modules are ticked and logged out.
  for (const DataModuleEntry& module : AllDataModules()) RegisterModule(module.instance());

  UICommonCfg::Init();
  AchieveNetMgr::Instance().RegCmdHandle();
  AdDataMgr::Instance().Init();
  DQorLib::DealMessage(SdkMessage::DataCenterStarted);
  LevelNetMsgMgr::Instance();

  if (GameRuntime::IsSkillEditor()) {
    // The skill editor works without a login, so it gets a role of its own here.
    m_curPlayerData = std::make_unique<PlayerData>();
    m_curPlayerData->InitAttrForEditor();
  }
  return true;
}

void DataCenterSys::RegisterModule(IDataCenterModule& module) {
  // Compared by address, so registering a module twice neither runs Init again nor ticks it twice.
  if (std::find(m_listModule.begin(), m_listModule.end(), &module) != m_listModule.end()) return;
  module.Init();
  m_listModule.push_back(&module);
}

void DataCenterSys::OnUpdate() {
  GameClient::Instance().OnUpdate();
  // The role is tested before each module, because a module's update may end in a logout. The
  // index stays valid even if the list grows meanwhile. The client above is updated without a role
  // too, as the login itself needs it.
  for (size_t i = 0; i < m_listModule.size() && m_curPlayerData != nullptr; ++i) m_listModule[i]->OnUpdate();
}

void DataCenterSys::ProcessRoleData(const net::CSRoleData& roleData, RoleDataSource source) {
  const Ref<PlayerData> role = CurPlayerData();
  if (role == nullptr) return;

  // Only sections whose flag is set are applied; the others keep their present data.
  if (roleData.HaveBaseData) role->UpdateRoleBaseData(roleData.BaseData, source);
  if (roleData.HaveBagData) role->UpdateBagItemData(roleData.BagData);
  if (roleData.HaveEquipData) role->UpdataEquipData(roleData.EquipData);
  if (roleData.HaveLevelData) role->UpdataLevelData(roleData.LevelData);
  if (roleData.HaveBuyBoxData) ShopDataMgr::Instance().UpdateBuyBoxData(roleData.BuyBoxData);
  if (roleData.HaveGuaJiData) GuaJiDataMgr::Instance().UpdateGuaJiData(roleData.GuaJiData);
  if (roleData.HaveAttrData) role->SetAttrData(roleData.AttrData);
  // Feeds both the real and the shown attributes, whereas CSNotifyKvAttrData updates only the
  // shown ones.
  if (roleData.HaveKvAttrData) {
    role->UpdateAttrData(roleData.KvAttrData);
    role->UpdateShowAttrData(roleData.KvAttrData);
  }
  if (roleData.HaveFashionData) {
    role->FashionData().UpdateFashionData(roleData.FashionData);
    IFashionUI::UpdateFashionData();
  }
  // Sent last and only once, even when bag and equipment arrive together, so that listeners see
  // both updated.
  if (roleData.HaveBagData || roleData.HaveEquipData) IActorLogicEvent::OnMainPlayerEquipChange();
}

void DataCenterSys::CleanClientData() {
  // The battle is left while the role still exists. The guard lets the logout go on if leaving
  // fails.
  if (BattleSys::Instance().IsInBattle()) {
    Engine::Guarded([] { BattleSys::Instance().LeaveBattle(AfterBattle::Logout); });
  }
  if (m_curPlayerData != nullptr) DropRole();
  ILoginUI::ShowMainLogin();
}

void DataCenterSys::DropRole() {
  // Windows close first, while the role they may read is still there.
  Engine::Guarded([] { UISys::Mgr().CloseAllWindow(CloseReason::Logout); });
  for (IDataCenterModule* module : m_listModule) Engine::Guarded([module] { module->OnRoleLogout(); });
  GameApp::Instance().RoleLogout();
  // These hold role data without being modules, since nothing starts or ticks them. A new feature is a module.
  LogOutEach<SaoDangDataMgr, GuaJiDataMgr, ActivityDataMgr, AchieveInfoMgr>();
  Engine::Guarded([] { ImageLoaderMgr::Instance().ClearData(); });
  LogOutEach<AdDataMgr, ButtonConfirmUIMgr>();

  // The role goes last, since the logouts above may still need it. From here on OnUpdate ticks no
  // modules and role messages are dropped.
  m_curPlayerData.reset();
  m_isActLoginOver = false;
}

}  // namespace TzGame
