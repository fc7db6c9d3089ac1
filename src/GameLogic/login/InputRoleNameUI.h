// The role creation window: a body type, and a name that the player types or the server proposes.
#pragma once

#include "GameProto/ResDef/RoleBodyType.h"
#include "UI/login/InputRoleNameUI.ui.h"

namespace TzGame {

class UIActorWidget;

class InputRoleNameUI : public InputRoleNameUI_tpl {
 public:
  // Nothing lies behind it.
  bool IsFixedUI() const override { return true; }

 private:
  void BindMemberProperty() override;
  void OnCreate() override;

  void SelectBodyType(ResDef::RoleBodyType bodyType);
  void ShowModel();
  void OnClickRandomNameBtn();
  void OnClickCommitBtn();

  ResDef::RoleBodyType m_selectBodyType{};
  Ref<UIActorWidget> m_mainActorModel;
};

}  // namespace TzGame
