// The home screen: up to six pages side by side, their buttons, the currency bar and the newest line of the chat.
// It is made anew after each battle. Other systems reach it through HomePages.h.
#pragma once

#include "GameLogic/mainui/home/HomeChildPage.h"
#include "GameLogic/ui/UICenterOnChild.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "UI/mainui/GameMainUI.ui.h"

namespace TzGame {

class HomeButton;

class GameMainUI : public GameMainUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }
  bool IsFixedUI() const override { return true; }

  // Null while its function is locked.
  HomeChildPage* GetChildPage(GameMainButton btnType) const;
  // 0 for a page that is not there.
  int GetGameMainIdx(GameMainButton btnType) const;
  GameMainButton GetCurPageIndex() const;
  // As a tap on its button does.
  void ChoosePage(GameMainButton btnType);

 private:
  void OnCreate() override;
  void OnVisible() override;
  void OnUpdate() override;

  void BindButtons();
  void BindRedPoints();
  void FillWuXueRedPoint();
  void ShowBackground(ResDef::LevelDifficultType difficult);

  void CheckHomeOpen();
  void AddNextPage();
  void PartPages();
  // Does nothing for one that is there already, or locked.
  void AddPage(GameMainButton btnType);
  // Adds it where it is missing. False when it is locked, or in sight already.
  bool CanGoTo(GameMainButton btnType);
  void ShowBtnState();
  void OnEndDrag(int curDragIndex);
  void OnDrag(int curDragIndex);
  HomeButton& ButtonOf(GameMainButton btnType) const;

  UICenterOnChild m_centerOnChild;
  std::vector<Ref<HomeChildPage>> m_homePages;  // in the strip's order
  int m_curIndex = 0;
  bool m_lacksPages = false;
  GameTimer m_centerEndTimer;
};

}  // namespace TzGame
