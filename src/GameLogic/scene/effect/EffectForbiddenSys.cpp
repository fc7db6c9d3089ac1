/*
 * Copies the saved hide settings into flags once, at the start, and answers from these flags. The
 * save is not read here again, so a later change has to be written to the flags as well.
 */
#include "GameLogic/scene/effect/EffectForbiddenSys.h"

#include "GameLogic/app/save/ClientSaveData.h"
#include "GameLogic/app/save/SaveRecords.h"

namespace TzGame {

bool EffectForbiddenSys::OnInit() {
  // The list must already have an entry for each index read below.
  const std::vector<int>& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
  IsForbiddenAll = settings[SystemSaveData::kHideAllEffects] == 1;
  IsForbiddenFashion = settings[SystemSaveData::kHideCostumeEffects] == 1;
  IsForbiddenMagicWeapon = settings[SystemSaveData::kHideMagicWeaponEffects] == 1;
  IsForbiddenBallistic = settings[SystemSaveData::kHideProjectileEffects] == 1;
  IsForbiddenSpirit = settings[SystemSaveData::kHideSpiritEffects] == 1;
  IsForbiddenGod = settings[SystemSaveData::kHideGodEffects] == 1;
  return true;
}

// The general flag wins over the single ones: with it set, fashion is forbidden even if its own
// flag is off. The ballistic flag has no type here and is read directly.
bool EffectForbiddenSys::IsTypeForbidden(SettingTypeEnum enumType) const {
  switch (enumType) {
    case SettingTypeEnum::FashionForbidden: return IsForbiddenFashion || IsForbiddenAll;
    case SettingTypeEnum::MagicWeaponForbidden: return IsForbiddenMagicWeapon || IsForbiddenAll;
    case SettingTypeEnum::SpiritForbidden: return IsForbiddenSpirit || IsForbiddenAll;
    case SettingTypeEnum::GodForbidden: return IsForbiddenGod || IsForbiddenAll;
    default: return false;
  }
}

}  // namespace TzGame
