/*
 * Lets the player choose a body type and a name, and sends both off to create the role. A change
 * of body type runs through SelectBodyType, which asks for a fitting random name and redraws the
 * model. The proposed name does not come back from that call but later, through the
 * UpdateRandomName event, which writes it into the input field.
 */
#include "GameLogic/login/InputRoleNameUI.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/LoginShareData.h"
#include "GameLogic/login/RoleName.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {

using enum ResDef::RoleBodyType;

void InputRoleNameUI::BindMemberProperty() {
  m_goNotchTop.show(QorPlatform::IsNotchScreen());

  // The handler also hears of a toggle going off. Reacting to that as well would select the body
  // type that was just left.
  m_toggleMale.changed([this](bool isOn) {
    if (isOn) SelectBodyType(ROLE_BODY_MALE);
  });
  m_toggleFemale.changed([this](bool isOn) {
    if (isOn) SelectBodyType(ROLE_BODY_FEMALE);
  });
  m_btnRandomName.click(Bind<&InputRoleNameUI::OnClickRandomNameBtn>(this));
  m_btnCommit.click(Bind<&InputRoleNameUI::OnClickCommitBtn>(this));
  // A name and a body are for good, so they must be seen before a tap can confirm them.
  const auto letBeSeen = [] { TapGuard::LetBeSeen(TapGuard::Place::OfLastTap, TapGuard::kExtraForLastingChoice); };
  AddUIEvent(ILoginUI::ShowCreateRoleUI, letBeSeen);  // after a new login it comes back as he has left it
  AddUIEvent(ILoginUI::UpdateRandomName, [this, letBeSeen](const std::string& name) {
    // Holds taps back when an empty field is filled; a name that replaces another comes in without
    // the delay.
    if (m_inputName.text().empty()) letBeSeen();
    m_inputName.text(name);
  });
}

void InputRoleNameUI::OnCreate() {
  // Must exist before SelectBodyType, which ends in ShowModel and uses this widget.
  m_mainActorModel = CreateWidgetByType<UIActorWidget>(m_rectMainActorModel);
  SelectBodyType(ROLE_BODY_MALE);
  UIEffectHelper::Instance().CreateUIEffectGoById(CommonEffectID::EffectCreateRoleUI, m_tfEffectBg);
}

void InputRoleNameUI::SelectBodyType(ResDef::RoleBodyType bodyType) {
  // Stored first, because the name request and ShowModel below both read it from the member.
  m_selectBodyType = bodyType;
  OnClickRandomNameBtn();
  m_textMale.show(bodyType == ROLE_BODY_MALE);
  m_textFemale.show(bodyType == ROLE_BODY_FEMALE);
  ShowModel();
}

void InputRoleNameUI::ShowModel() {
  const int weaponId = IntParam(ResDef::FuncIdDef::DefaultWeaponID);
  m_mainActorModel->UpdatePlayerModel({.m_bodyType = m_selectBodyType, .m_weaponID = static_cast<uint32_t>(weaponId)});
}

void InputRoleNameUI::OnClickRandomNameBtn() { LoginShareData::ReqRandomName(m_selectBodyType); }

void InputRoleNameUI::OnClickCommitBtn() {
  const std::string name = m_inputName.text();
  // The check is told to show its own tip, so a refused name needs no message here and sends no
  // request.
  if (RoleName::CheckRoleName(name, ShowTip::Yes)) LoginShareData::RequestCreate(m_selectBodyType, name);
}

}  // namespace TzGame
