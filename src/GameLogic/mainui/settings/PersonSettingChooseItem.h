// One switch of the settings; those of music and sound have a slider too.
#pragma once

#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "UI/mainui/PersonSettingUI.ui.h"

namespace TzGame {

// Music, sound and invitations act at once. All else takes effect, and all is saved, when the row or the program goes.
class PersonSettingChooseItem : public PersonSettingChooseItem_tpl {
 public:
  void OnInitItem(SettingTypeEnum type);
  void Store();

 private:
  void OnCreate() override;
  void OnDestroy() override { Store(); }
  bool IsSwitchedOn() const;
  void OnToggleComChange(bool isOn);
  void OnSliderValueChange(float value);

  SettingTypeEnum m_currentType = SettingTypeEnum::Max;
};

}  // namespace TzGame
