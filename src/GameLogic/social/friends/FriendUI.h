// The friend window: friends, the stamina that they have sent, applications, and the blacklist.
#pragma once

#include "GameLogic/social/friends/FriendPage.h"
#include "UI/social/FriendUI.ui.h"

namespace TzGame {

class MyFriendPage : public MyFriendPage_tpl {
 public:
  void OnPageShowed(int oldChildId, int newChildId) override;

 private:
  void OnCreate() override;
  void Fill();

  bool m_isDeleting = false;
};

class GetTiliPage : public GetTiliPage_tpl {
  void OnCreate() override;
  void Fill();
};

class ApplyListPage : public ApplyListPage_tpl {
  void OnCreate() override;
  void Fill();
};

class BlankFriendPage : public BlankFriendPage_tpl {
  void OnCreate() override;
  void Fill();
};

class FriendUI : public FriendUI_tpl {
 public:
  void Init(FriendUITabType tab);

 private:
  void OnCreate() override;
};

}  // namespace TzGame
