// The saved records that several features share.
#pragma once

#include <vector>

#include "GameLogic/app/save/ClientSaveData.h"

namespace TzGame {

// A role's last choices and what it has been shown. Times are the server's, in seconds.
class ActorSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "ActorSaveData";
  static constexpr SaveScope kScope = SaveScope::Role;

  int LastSelectChapterID = -1;
  int LastSelectDifficult = 1;
  int HavePassGuide = 0;
  int IsNeedShowFirstCharge = 1;
  int CurCustomBossID = 0;
  int LastClickXiaKeRoadTime = 0;
  int LastDailyAutoShowTime = 0;

 private:
  void Serialize(DJsonData& json) const override;
  void Deserialize(const DJsonData& json) override;
};

// The settings of the device. Switches are 1 or 0, volumes are percent.
class SystemSaveData : public BaseClientData {
 public:
  static constexpr std::string_view kTypeName = "SystemSaveData";

  // The places in `settingParams`; the first is unused.
  enum Setting {
    kMusicOn = 1,
    kSoundOn,
    kMusicVolume,
    kSoundVolume,
    kTeamInviteVibrationOff,
    kHideAllEffects,
    kHideCostumeEffects,
    kHideMagicWeaponEffects,
    kHideProjectileEffects,
    kHideSpiritEffects,
    kHideGodEffects,
    kSettingCount,
  };

  // Never shorter than kSettingCount.
  std::vector<int> settingParams = {1, 1, 1, 50, 50, 1, 0, 0, 0, 0, 0, 0};

 private:
  void Serialize(DJsonData& json) const override;
  void Deserialize(const DJsonData& json) override;
};

}  // namespace TzGame
