/*
 * Fills the role's card and the settings rows, and leads on to the sign, head, feedback and gift
 * windows. OnCreate binds the buttons first and goes on only with a role, which the methods that
 * show its facts rely on. The head and the card's text follow events; the other facts are read
 * once, at opening. The rows apply and store their own settings, and this window makes them store
 * early only for a logout.
 */
#include "GameLogic/mainui/settings/PersonSettingUI.h"

#include "Engine/Ui/UiRect.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/PassHolderName.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/mainui/detail/RoleFacts.h"
#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameLogic/mainui/settings/ExChangeGiftUI.h"
#include "GameLogic/mainui/settings/FeedBackUI.h"
#include "GameLogic/mainui/settings/JiangHuSignUI.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

constexpr Color kOwnNameColor = Color::FromRgb(0x4e5264);

// There the host application has the account's pages.
bool IsUsBuild() { return BaseConfigInfo::LocalAreaType == LocalAreaType::US; }

void OpenFeedback() {
  // The host application shows its own feedback page, so the game's window is not opened.
  if (IsUsBuild()) return DQorLib::DealMessage(SdkMessage::Feedback);
  UISys::Mgr().ShowWindow<FeedBackUI>();
}

}  // namespace

void PersonSettingUI::OnCreate() {
  BindButtons();
  // The methods below read the role without a check, so they must not be reached or subscribed
  // without one.
  if (!CurrentRole()) return;
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  m_btnExchange.show(ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_CHANNEL_GIFT));
  CreateRows();
  // A change of head or equipment redraws only the head; a change of sign or fighting power
  // redraws the text beside it.
  live([this] { UpdateHeadInfo(); }, IHeadSettingUI::UpdateHeadInfo, IActorLogicEvent::OnMainPlayerEquipChange);
  live([this] { ShowHeadInfo(); }, IActorLogicEvent::OnMainPlayerSignDataChange,
       IActorLogicEvent::OnMainPlayerFightValChange);
  // Number, rank, sect and progress have no event here and stay as they were when the window
  // opened.
  ShowOtherInfo();
}

void PersonSettingUI::BindButtons() {
  m_itemHead->BinkAction([] { IHeadSettingUI::ShowHeadSettingUI(); });
  m_btnPersonSign.click([] { UISys::Mgr().ShowWindow<JiangHuSignUI>(); });
  m_btnFeedback.click(OpenFeedback);
  m_btnExchange.click([] { UISys::Mgr().ShowWindow<ExChangeGiftUI>(); });
  m_btnLogout.click([this] { OnClickLogoutBtn(); });
}

void PersonSettingUI::CreateRows() {
  using enum SettingTypeEnum;
  // These are the two types with a volume slot, and they get a cell of their own. Together the two
  // lists hold each setting once; one listed twice would have two rows storing over each other.
  const std::array volumes = {Music, Sound};
  const std::array switches = {TeamInvite,       TeamInviteVibrate,    HideSelf,        AllForBidden,
                               FashionForbidden, MagicWeaponForbidden, SpiritForbidden, GodForbidden};
  m_volumes.fill(*this, m_tfVolumes, volumes, &PersonSettingChooseItem::OnInitItem, m_itemVolume.object());
  m_switches.fill(*this, m_tfSwitches, switches, &PersonSettingChooseItem::OnInitItem);

  const auto slideTo = [this](float height) {
    if (UiRect* rows = m_tfChooseItemParent.rect()) rows->SetAnchoredPosition({0, height});
  };
  // The rows start one window height away from their place: in a window of 600 they run from 600
  // to 0.
  const float start = m_tfRowsWindow.rect()->Height();
  // Puts them there before the tween starts, so that they are not seen at rest first.
  slideTo(start);
  // Unscaled time lets the rows arrive even when the game is paused. OutBack runs a little past 0
  // and settles back.
  Tweens::Value(Scope(), start, 0, {.seconds = 1, .ease = Ease::OutBack, .unscaled = true}, slideTo);
}

void PersonSettingUI::UpdateHeadInfo() {
  const HeadDataMgr& heads = HeadDataMgr::Instance();
  m_itemHead->SetSelfValue();
  // One point serves both: an icon or a frame waiting to be activated is enough.
  m_itemHead->SetRedPoint(heads.HaveCanActiveIcon() || heads.HaveCanActiveFrame());
}

void PersonSettingUI::ShowHeadInfo() {
  // Needs a role; OnCreate subscribes this method only after finding one.
  const PlayerData& role = *CurrentRole();
  m_textName.text(role.roleName());
  PaintPassHolderName(m_textName, XiaKeXingDataMgr::Instance().HaveBuyXiaKeLing(), kOwnNameColor);
  m_imgSexIcon.sprite(UICommonCfg::GetSexIcon(role.BodyType()));
  m_textPower.number(role.FightVal());
  // The sign may be missing as well as empty; both show the placeholder, and only a present text
  // is dereferenced.
  m_textSign.text(IsNullOrEmpty(role.Sign()) ? Tr(TextDefine::ID_LABEL_SETTING_NO_SIGN) : *role.Sign());
}

void PersonSettingUI::ShowOtherInfo() {
  const PlayerData& role = *CurrentRole();
  m_textID.number(role.roleNo());
  m_textRank.text(RoleFacts::DivisionName(PvpDataMgr::Instance().GetCurDivisionID()));
  const std::string sect = MenPaiDataMgr::Instance().GetCurMenPaiName();
  m_textMenPai.text(sect.empty() ? Tr(TextDefine::ID_LABEL_COMM_NONE) : sect);
  // Without progress both texts are left as they are.
  if (const std::optional<RoleFacts::Progress> progress = RoleFacts::ProgressOf(role)) {
    m_textLevelProgressName.text(progress->chapter);
    m_textLevelProgressNum.text(progress->stages);
  }
}

void PersonSettingUI::OnClickLogoutBtn() {
  // When the logout closes this window, the server no longer listens.
  for (PersonSettingChooseItem* row : m_switches.all()) row->Store();
  // The rows store once more when they are destroyed; their comparison with the saved values then
  // finds nothing new to write.
  for (PersonSettingChooseItem* row : m_volumes.all()) row->Store();
  // A build without the platform's SDK logs out through the game's own account manager. With the
  // SDK, the US build asks the host to switch accounts, and the others ask the platform to log
  // out.
  if (!QorPlatform::IsSDKVersion()) return DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
  if (IsUsBuild()) return DQorLib::DealMessage(SdkMessage::SwitchAccount);
  DQorLib::GameToPlatformLogout();
}

}  // namespace TzGame
