// The main interface: home pages, function unlocking, heads, settings and the guide.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include "GameLogic/app/StandIn.h"
#include "GameProto/ResDef/FuncType.h"

namespace net {
struct CSBroadcastNotifyRes;
}  // namespace net

namespace ResDef {
struct HeadFrameConfig;
}  // namespace ResDef

namespace TzGame {

// The home pages and their buttons, in page order.
enum class GameMainButton : int { BtnJiangHu, BtnShop, BtnRole, BtnChallenge, BtnWuXue, BtnMenPai, BtnMax };

class FuncOpenMgr : public DataCenterModule<FuncOpenMgr> {
 public:
  bool CheckFuncOpen(ResDef::FuncType) const { return false; }
  void ReqFuncOpenData() {}
};

class GuideSys : public Singleton<GuideSys> {
 public:
  bool HavePassGuide() const;
  // Until there is a guide, it leads straight to the main interface.
  void GotoGuideChapter();
  void PassGuide() {}
};

class HeadDataMgr : public BaseLogicSys<HeadDataMgr> {
 public:
  void OnLoginData() {}
};

class HeadConfigMgr : public Singleton<HeadConfigMgr> {
 public:
  const ResDef::HeadFrameConfig* GetHeadFrameCfgByItemId(int /*itemId*/) { return nullptr; }
};

class SettingNetMgr : public Singleton<SettingNetMgr> {
 public:
  void HideInfoReq(bool /*isHide*/) {}
};

namespace MainUIFeature {
void ShowChangeNameUI();
void CloseChangeNameUI();
// Queues a broadcast in the banner window.
void ShowGameWorldTip(const net::CSBroadcastNotifyRes& msg);
}  // namespace MainUIFeature

class UnlockUIController : public BaseLogicSys<UnlockUIController> {};

class HeadNetMgr : public DataCenterModule<HeadNetMgr> {};

// Opens the GM console.
class InputUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

// Opens RoleSummaryUI, until there is a home screen.
class GameMainUIController : public IUIController {
 public:
  void RegUIMessage() override;
};

class LevelUpUIController : public StandInUIController {};
class FuncOpenUIController : public StandInUIController {};
class HeadSettingUIController : public StandInUIController {};

}  // namespace TzGame
