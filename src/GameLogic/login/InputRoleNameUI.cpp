#include "GameLogic/login/InputRoleNameUI.h"

#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/LoginShareData.h"
#include "GameLogic/login/RoleName.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"

namespace TzGame {

using enum ResDef::RoleBodyType;

void InputRoleNameUI::BindMemberProperty() {
  m_goNotchTop.show(QorPlatform::IsNotchScreen());

  m_toggleMale.changed([this](bool isOn) {
    if (isOn) SelectBodyType(ROLE_BODY_MALE);
  });
  m_toggleFemale.changed([this](bool isOn) {
    if (isOn) SelectBodyType(ROLE_BODY_FEMALE);
  });
  m_btnRandomName.click(Bind<&InputRoleNameUI::OnClickRandomNameBtn>(this));
  m_btnCommit.click(Bind<&InputRoleNameUI::OnClickCommitBtn>(this));
  AddUIEvent(ILoginUI::UpdateRandomName, [input = m_inputName](const std::string& name) { input.text(name); });
}

void InputRoleNameUI::OnCreate() {
  SelectBodyType(ROLE_BODY_MALE);
  UIEffectHelper::Instance().CreateUIEffectGoById(CommonEffectID::EffectCreateRoleUI, m_tfEffectBg);
}

// Until windows can show actors, a portrait stands in the place of the role's model.
void InputRoleNameUI::SelectBodyType(ResDef::RoleBodyType bodyType) {
  m_selectBodyType = bodyType;
  OnClickRandomNameBtn();
  m_textMale.show(bodyType == ROLE_BODY_MALE);
  m_textFemale.show(bodyType == ROLE_BODY_FEMALE);
  m_imgPortrait.sprite(bodyType == ROLE_BODY_MALE ? "head_hero" : "head_fairy");
}

void InputRoleNameUI::OnClickRandomNameBtn() { LoginShareData::ReqRandomName(m_selectBodyType); }

void InputRoleNameUI::OnClickCommitBtn() {
  const std::string name = m_inputName.text();
  if (RoleName::CheckRoleName(name, ShowTip::Yes)) LoginShareData::RequestCreate(m_selectBodyType, name);
}

}  // namespace TzGame
