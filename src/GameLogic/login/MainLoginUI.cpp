/*
 * Runs the login screen and decides what an attempt to log in does. Shortly after creation a timer
 * makes the first attempt, and the login button joins the same path: an authenticated player goes
 * on to the selected world, an SDK build opens the channel's login, and other builds use the
 * stored account or ask for one. Results come back as ILoginUI events, which refresh the world's
 * labels or open a panel. The notice gives way to the account panel, and the privacy window gives
 * way to both.
 */
#include "GameLogic/login/MainLoginUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DWebView.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/AccountLoginWidget.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/NotifyWidget.h"
#include "GameLogic/login/ServerSelectorUI.h"
#include "GameLogic/login/UserPrivacyUI.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/login/WorldEntry.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/scene/audio/AudioMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"
#include "GameNative/pictures/UIReleaseTextureHelper.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

constexpr float kAutoLoginSeconds = 0.2f;

std::string TextOf(TextId id) { return Tr(id); }

// It goes with the window, and keeps its own size whatever scale the table gives.
ObjectHandle LoadEffect(CommonEffectID effectId, SceneObject* parent) {
  SceneObject* effect = UIEffectHelper::Instance().CreateUIEffectGoById(effectId, parent);
  if (effect != nullptr) effect->GetTransform().SetLocalScale(Vector3::One());
  return ObjectHandle(effect);
}

// Either side can demand agreement: the channel SDK, or the game's own rule for this platform.
bool NeedsAgreement() { return DQorLib::NeedShowUserPrivcy() || LoginSys::Instance().CheckNeedUserPrivacy(); }

// `sdkPage` names the page for a channel SDK that shows them itself.
void ShowAgreementPage(const std::string& sdkPage) {
  // The SDK's page goes first when both sides demand agreement, so the player does not get two
  // pages from one click.
  if (DQorLib::NeedShowUserPrivcy()) {
    DQorLib::ShowUserPrivcyView(sdkPage);
  } else if (LoginSys::Instance().CheckNeedUserPrivacy()) {
    LoginSys::Instance().LoadUserPrivacy();
  }
}

constexpr bool kAsText = true;

void ShowConvention() {
  ILoginUI::ShowUserPrivacyUI(TextOf(TextDefine::ID_LABEL_LOGIN_CONVENTION_TITLE),
                              TextOf(TextDefine::ID_LABEL_LOGIN_CONVENTION_TIPS), kAsText);
}

void ShowAgeTip() {
  ILoginUI::ShowNotifyUI(TextOf(TextDefine::ID_LABEL_LOGIN_AGE_TITLE), TextOf(TextDefine::ID_LABEL_LOGIN_AGE_TIPS),
                         kAsText);
}

// The channel chooses the line at the bottom: 1 is the second standard text, and any other number a text's id.
TextId NoticeLine() {
  // A setting that is missing or not a number falls back to the first standard text. "1" gives the
  // second, and "350" would give the text with id 350.
  const std::optional<int> type = ParseNumber<int>(DQorLib::GetSdkCfg("GongGaoType"));
  if (!type) return TextDefine::ID_LABEL_LOGIN_OLD_GONG_GAO_TYPE_0;
  return *type == 1 ? TextId(TextDefine::ID_LABEL_LOGIN_OLD_GONG_GAO_TYPE_1) : TextId(*type);
}

void SwitchAccount() {
  AccountAuthMgr& auth = DataCenterSys::Instance().AuthMgr();
  if (!QorPlatform::IsSDKVersion()) return auth.OnPlatformLogout();

  // The region is tested before the login state, so in these regions the button does the same
  // whether or not the player is authenticated. Elsewhere an authenticated player is logged out of
  // the platform, and any other is sent to its login.
  const LocalAreaType area = BaseConfigInfo::LocalAreaType;
  if (area == LocalAreaType::TW || area == LocalAreaType::INDO) return DQorLib::DealMessage(SdkMessage::SwitchAccount);
  if (area == LocalAreaType::US) return DQorLib::DealMessage(SdkMessage::Feedback);
  if (auth.IsAuthSuccess()) return DQorLib::GameToPlatformLogout();
  DQorLib::Login();
}

}  // namespace

void MainLoginUI::BindMemberProperty() {
  m_accountLogin = CreateWidget<AccountLoginWidget>("SwitchActFrame", Shown::No);
  m_notifyWidget = CreateWidget<NotifyWidget>("Notify", Shown::No);

  m_btnLogin.click(Bind<&MainLoginUI::OnClickLogin>(this));
  // Hidden until OnDirLoadSuccess, since there is no directory to choose from before that. A
  // logout hides it again.
  m_btnSelectSrv.show(false);
  m_btnSelectSrv.click([] { UISys::Mgr().ShowWindow<ServerSelectorUI>(); });
  m_btnSwitchAccount.show(DQorLib::SupportSwitchAccount());
  m_btnSwitchAccount.click(Bind<&SwitchAccount>());
  m_btnNotify.click(Bind<&MainLoginUI::OnClickNotify>(this));
  m_btnGameAgeTip.click(Bind<&ShowAgeTip>());
  m_goGameConventionNode.show(BaseConfigInfo::LocalAreaType == LocalAreaType::CN);
  m_btnConvention.click(Bind<&ShowConvention>());
  BindAgreement();
}

void MainLoginUI::BindAgreement() {
  m_goUsePrivcyNode.show(NeedsAgreement());
  // Set before the change handler is attached, so restoring the stored answer is not taken for a
  // new one and written back.
  m_toggleUserPrivacy.on(LoginSys::Instance().IsAgreeUserPrivacy());
  m_toggleUserPrivacy.changed([](bool agrees) { LoginSys::Instance().SetAgreeUserPrivacy(agrees); });
  m_btnYonghu.click([] { ShowAgreementPage("user"); });
  m_btnYinsi.click([] { ShowAgreementPage("yinsi"); });
}

void MainLoginUI::RegisterEvent() {
  AddUIEvent(ILoginUI::OnLoadDirSuccess, Bind<&MainLoginUI::OnDirLoadSuccess>(this));
  AddUIEvent(ILoginUI::OnCurrDirChanged, Bind<&MainLoginUI::RefreshSrvInfo>(this));
  AddUIEvent(ILoginUI::ShowNotifyUI, Bind<&MainLoginUI::ShowNotifyUI>(this));
  AddUIEvent(ILoginUI::ShowAuthUI, Bind<&MainLoginUI::ShowAuthUI>(this));
  AddUIEvent(ILoginUI::OnAuthFailed, Bind<&MainLoginUI::OnAuthFailed>(this));
  AddUIEvent(ILoginUI::OnAuthLogout, Bind<&MainLoginUI::OnAuthLogout>(this));
  AddUIEvent(ILoginUI::ShowUserPrivacyUI, Bind<&MainLoginUI::ShowUserPrivacyUI>(this));
  AddUIEvent(ILoginUI::SetAgreeUserPrivacy, [toggle = m_toggleUserPrivacy](bool agrees) { toggle.on(agrees); });
}

void MainLoginUI::OnCreate() {
  LoadPictures();
  // The directory may have been loaded before this window opened, and its event will not come
  // again for that load, so the selected world is read once here.
  RefreshSrvInfo();
  m_textGongGao.text(TextOf(NoticeLine()));
  m_goBottom.show(!LocalizationManager::Instance().NeedTranslate());
  m_textVersion.text(BaseConfigInfo::Version());
  // No automatic attempt is made while a game session is already entered.
  if (!GameClient::Instance().IsEntered()) {
    m_autoLoginTimer = Scope().After(kAutoLoginSeconds, Bind<&MainLoginUI::OnAutoLogin>(this), TimeBase::Game);
  }
}

// A channel's own logo and background take the places of the effects.
void MainLoginUI::LoadPictures() {
  using namespace UIReleaseTextureHelper;
  const ObjectHandle figures = LoadEffect(CommonEffectID::EffectLoadingRw, m_tfLoadingEffRw);
  const ObjectHandle scenery = LoadEffect(CommonEffectID::EffectLoadingBg, m_tfLoadingEffBg);
  const ObjectHandle logo = LoadEffect(CommonEffectID::EffectLoadingLogo, m_tfLoadingEffLogo);
  LoadEffect(CommonEffectID::EffectLoadingStart, m_tfLoadingEffStart);

  // The result tells whether the channel supplied a picture; without one the effect stays. The
  // logo replaces one effect, while the background replaces both figures and scenery. The start
  // effect has no replacement.
  if (SetReleaseLogo(m_imgLogo, LOGO_TEXTURE_NAME, Size::Native)) {
    m_imgLogo.show(true);
    logo.show(false);
  }
  if (SetReleaseLogo(m_imgBg, LOGIN_TEXTURE_NAME, Size::Unchanged)) {
    m_imgBg.show(true);
    figures.show(false);
    scenery.show(false);
  }
}

void MainLoginUI::OnVisible() {
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  audio.PlayMusic(Music::Login);
  audio.InitVolume();
}

// The web view is not part of the window, so a page that is still open would outlast the screen.
void MainLoginUI::OnDestroy() { DWebView::CloseWebView(); }

void MainLoginUI::RefreshSrvInfo() {
  const WorldInfo* world = DataCenterSys::Instance().DirMgr().SelectedWorld();
  // No world is selected yet, for example before the directory arrives; the labels then keep what
  // they show.
  if (world == nullptr) return;
  m_textSrvState.text(world->StateText());
  UISpriteHelper::SetSprite(m_imgSrvState, world->StateIconName());
  m_textSrvName.text(world->name);
}

void MainLoginUI::OnDirLoadSuccess() {
  RefreshSrvInfo();
  m_btnSelectSrv.show(true);
}

void MainLoginUI::ShowAuthUI() { m_accountLogin->Show(true); }

void MainLoginUI::OnAuthFailed() {
  if (!DQorLib::IsSDKVersion()) ShowAuthUI();
}

void MainLoginUI::OnAuthLogout() {
  m_btnSelectSrv.show(false);
  // The account panel does not open over a notice. After the notice is closed, the login button
  // leads to StartAuth, which opens the panel if no account is stored.
  if (!DQorLib::IsSDKVersion() && !m_notifyWidget->Visible()) ShowAuthUI();
}

void MainLoginUI::ShowNotifyUI(const std::string& title, const std::string& content, bool isTextTip) {
  // A notice can arrive late, since it is fetched over the network. It is dropped here so that it
  // does not cover an account being typed in.
  if (m_accountLogin->Visible()) return;
  // Shown before Init, because a page is placed by measuring the panel's area in the current
  // layout.
  m_notifyWidget->Show(true);
  m_notifyWidget->Init(title, content, isTextTip);
}

void MainLoginUI::ShowUserPrivacyUI(const std::string& title, const std::string& content, bool isTextTip) {
  if (m_accountLogin->Visible() || m_notifyWidget->Visible()) return;
  ShowWith(&UserPrivacyUI::Init, title, content, isTextTip);
}

void MainLoginUI::OnClickNotify() {
  if (!m_accountLogin->Visible()) LoginSys::Instance().LoadNotify();
}

void MainLoginUI::OnClickLogin() {
  // The toggle on the screen decides, not the stored flag.
  if (NeedsAgreement() && !m_toggleUserPrivacy.on()) {
    return Tip(TextDefine::ID_TIPS_AGREE_USER_AND_PRIVACY_AGREEMENT);
  }
  OnAutoLogin();
}

void MainLoginUI::OnAutoLogin() {
  // A press within the first 0.2 seconds would otherwise be followed by the timer's own attempt,
  // and the login would start twice. Later presses find the timer already gone.
  GameTimerMgr::Instance().DestroyTimer(m_autoLoginTimer);
  if (DataCenterSys::Instance().AuthMgr().IsAuthSuccess()) {
    TryEnterSelectedWorld();
  } else if (DQorLib::IsSDKVersion()) {
    DQorLib::Login();
  } else {
    StartAuth();
  }
}

void MainLoginUI::StartAuth() {
  const auto& stored = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  // The account name alone decides whether the player is asked. If the stored account then fails
  // to authenticate, OnAuthFailed opens the same panel.
  if (stored.User().empty()) return ShowAuthUI();
  DataCenterSys::Instance().AuthMgr().RequestAuth(stored.User(), stored.Password());
}

}  // namespace TzGame
