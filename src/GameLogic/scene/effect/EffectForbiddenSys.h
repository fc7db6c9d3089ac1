// Which kinds of effects the player has chosen to hide. Model parts ask when they show theirs.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

enum class SettingTypeEnum {
  Music,
  Sound,
  TeamInvite,
  TeamInviteVibrate,
  HideSelf,
  AllForBidden,
  FashionForbidden,
  MagicWeaponForbidden,
  SpiritForbidden,
  GodForbidden,
  Max,
};

class EffectForbiddenSys : public BaseLogicSys<EffectForbiddenSys> {
 public:
  // Reads the saved settings.
  bool OnInit() override;
  // False for a setting that is about no kind of effect.
  bool IsTypeForbidden(SettingTypeEnum enumType) const;

  bool IsForbiddenAll = false;
  bool IsForbiddenFashion = false;
  bool IsForbiddenMagicWeapon = false;
  bool IsForbiddenBallistic = false;
  bool IsForbiddenSpirit = false;
  bool IsForbiddenGod = false;
};

}  // namespace TzGame
