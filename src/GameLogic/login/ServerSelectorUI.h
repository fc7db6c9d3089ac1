// The window in which the player chooses a world: all of them by area, or the recommended ones.
#pragma once

#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/ui/Cells.h"
#include "UI/login/ServerSelectorUI.ui.h"

namespace TzGame {

class SvrSelectItem;
class SvrSelectTab;

class ServerSelectorUI : public ServerSelectorUI_tpl {
 private:
  enum class Page { All, Recommended };
  using Items = Cells<SvrSelectItem>;

  void OnCreate() override;

  void ShowPage(Page page);
  void OnLoadDirSuccess();
  void RefreshAllNode();
  void RefreshRecommendNode();
  void ShowArea(int areaIdx);
  void FillWorlds(Items& items, const WorldDirMgr::Worlds& worlds, SceneObject* list, SceneObject* original);
  // Once the list has been laid out; replaces what the timer was waiting to do.
  void ScrollSoonTo(GameTimer& timer, const ScrollHandle& scroll, const UIWindowWidget& entry, size_t index);

  Items m_recommendSvrItems;
  Items m_allSvrItems;
  Cells<SvrSelectTab> m_svrSelectTabItems;
  GameTimer m_gameTimerLeft;
  GameTimer m_gameTimerRight;
};

}  // namespace TzGame
