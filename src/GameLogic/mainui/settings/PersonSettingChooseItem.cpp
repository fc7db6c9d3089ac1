/*
 * Runs one settings row, whose type picks its text, save slots and effect flag from a table.
 * OnInitItem loads the state into the controls, their change handlers apply what must be heard or
 * sent at once, and Store carries the rest to its owners and the save. Two settings have no slot:
 * refusing invitations lives in TeamSys, hiding oneself in the role. Store may run several times
 * for one row, as the logout, the program's end and the row's end each call it.
 */
#include "GameLogic/mainui/settings/PersonSettingChooseItem.h"

#include <cmath>

#include "GameLogic/app/Tr.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/social/friends/FriendNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

struct SettingRow {
  TextId text;
  // Places in the saved settings; 0 is none.
  size_t switchSlot = 0;
  // A slot here also gives the row its slider.
  size_t volumeSlot = 0;
  // Points to the flag in EffectForbiddenSys that Store sets; null for rows that hide no effects.
  bool EffectForbiddenSys::* forbids = nullptr;
};

using Saved = SystemSaveData;
// In the order of SettingTypeEnum.
constexpr SettingRow kSettingRows[] = {
    {TextDefine::ID_LABEL_MUSIC_DESC, Saved::kMusicOn, Saved::kMusicVolume},
    {TextDefine::ID_LABEL_SOUND_DESC, Saved::kSoundOn, Saved::kSoundVolume},
    {TextDefine::ID_LABEL_NO_TEAM_INVITE_DESC},
    {TextDefine::ID_LABEL_SHUT_VIBRATE_DESC, Saved::kTeamInviteVibrationOff},
    {TextDefine::ID_LABEL_HIDE_SELF_DESC},
    {TextDefine::ID_LABEL_ALL_EFFECT_DESC, Saved::kHideAllEffects, 0, &EffectForbiddenSys::IsForbiddenAll},
    {TextDefine::ID_LABEL_FORBIDDEN_FASHION_DESC, Saved::kHideCostumeEffects, 0,
     &EffectForbiddenSys::IsForbiddenFashion},
    {TextDefine::ID_LABEL_FORBIDDEN_MAGIC_WEAPON_DESC, Saved::kHideMagicWeaponEffects, 0,
     &EffectForbiddenSys::IsForbiddenMagicWeapon},
    {TextDefine::ID_LABEL_FORBIDDEN_SPIRIT_DESC, Saved::kHideSpiritEffects, 0, &EffectForbiddenSys::IsForbiddenSpirit},
    {TextDefine::ID_LABEL_FORBIDDEN_GOD_DESC, Saved::kHideGodEffects, 0, &EffectForbiddenSys::IsForbiddenGod},
};
// Catches a type added without a row, but not two rows in the wrong order, which would swap their
// settings.
static_assert(std::size(kSettingRows) == static_cast<size_t>(SettingTypeEnum::Max));

// The save holds whole percents while the slider runs in fractions: a saved 53 shows as .53.
constexpr float kFullSliderPercent = 100;
// The slider's value is doubled for the audio: .5 plays at 1, and the far end at 2.
constexpr float kFullSliderVolume = 2;

const SettingRow& SettingRowOf(SettingTypeEnum type) { return kSettingRows[static_cast<size_t>(type)]; }
Saved& SavedSettings() { return ClientSaveData::Instance().GetSaveData<Saved>(); }

// A saved 53 comes back as 52.99999, and must not become 52 by merely being looked at.
int PercentOfSlider(float value) { return static_cast<int>(std::floor(value * kFullSliderPercent + 1e-3f)); }

}  // namespace

void PersonSettingChooseItem::OnCreate() {
  AddUIEvent(ICommUI::OnProgramLeaves, [this] { Store(); });
}

void PersonSettingChooseItem::OnInitItem(SettingTypeEnum type) {
  m_currentType = type;
  // Max stands for no setting and has no row in the table, so it must leave before the lookup.
  if (type == SettingTypeEnum::Max) return Show(false);
  const SettingRow& row = SettingRowOf(type);
  m_textChooseDesc.text(Tr(row.text));

  m_sliderCom.show(row.volumeSlot != 0);
  if (row.volumeSlot != 0) {
    m_sliderCom.value(static_cast<float>(SavedSettings().settingParams[row.volumeSlot]) / kFullSliderPercent);
    m_sliderCom.changed([this](float value) { OnSliderValueChange(value); });
  }
  m_toggleCom.on(IsSwitchedOn());
  m_toggleCom.changed([this](bool isOn) { OnToggleComChange(isOn); });
  // Applies the loaded state once without a tap, so that music saved as off is silenced here too.
  // For invitations this sends nothing, as the toggle still agrees with TeamSys.
  OnToggleComChange(m_toggleCom.on());
}

bool PersonSettingChooseItem::IsSwitchedOn() const {
  // This and the next setting have slot 0, which means none, so they must be answered before the
  // saved settings are read.
  if (m_currentType == SettingTypeEnum::TeamInvite) return TeamSys::Instance().NotAcceptInvite;
  if (m_currentType == SettingTypeEnum::HideSelf) return CurrentRole() && CurrentRole()->IsHideInfo();
  return SavedSettings().settingParams[SettingRowOf(m_currentType).switchSlot] > 0;
}

void PersonSettingChooseItem::OnToggleComChange(bool isOn) {
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  // Music and sound count as on when the toggle is on, while the stop-or-start calls take the
  // opposite, hence the negation.
  if (m_currentType == SettingTypeEnum::Music) {
    audio.StopOrStartAllBgm(!isOn);
  } else if (m_currentType == SettingTypeEnum::Sound) {
    audio.StopOrStartAllUIEffect(!isOn);
    audio.SetSoundEffectState(isOn);
  } else if (m_currentType == SettingTypeEnum::TeamInvite && isOn != TeamSys::Instance().NotAcceptInvite) {
    // Asks the server only on a real difference; the flag in TeamSys is not touched here.
    FriendNetMsgMgr::Instance().SetNotAcceptInviteReq(isOn);
  }
}

void PersonSettingChooseItem::OnSliderValueChange(float value) {
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  if (m_currentType == SettingTypeEnum::Music) return audio.SetAllBgmVolume(value * kFullSliderVolume);
  // What is left is sound, since the handler is attached only to rows with a volume slot, and
  // those are music and sound.
  audio.SetAllUIEffectVolume(value * kFullSliderVolume);
}

void PersonSettingChooseItem::Store() {
  // A row that was never given a type has nothing to store, and without its toggle there is no
  // state to read.
  if (m_currentType == SettingTypeEnum::Max || !m_toggleCom) return;
  const bool isOn = m_toggleCom.on();
  if (m_currentType == SettingTypeEnum::HideSelf && CurrentRole()) CurrentRole()->SetPlayerHideInfoState(isOn);
  if (m_currentType == SettingTypeEnum::TeamInviteVibrate) TeamSys::Instance().CloseInviteVibrate = isOn;

  const SettingRow& row = SettingRowOf(m_currentType);
  if (row.forbids) EffectForbiddenSys::Instance().*row.forbids = isOn;
  // Invitations and hiding oneself end here; going on would write into slot 0.
  if (row.switchSlot == 0) return;
  Saved& saved = SavedSettings();
  // The copy lets the end of the method see whether anything changed, so that merely opening and
  // closing the settings writes no save.
  const std::vector<int> before = saved.settingParams;
  saved.settingParams[row.switchSlot] = isOn;
  if (row.volumeSlot != 0) saved.settingParams[row.volumeSlot] = PercentOfSlider(m_sliderCom.value());
  if (saved.settingParams != before) saved.Save();
}

}  // namespace TzGame
