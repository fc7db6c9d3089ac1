// The pages and their buttons; the red points are in GameMainUIRedPoints.cpp.
#include "GameLogic/mainui/home/GameMainUI.h"

#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Screen.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXuePage.h"
#include "GameLogic/equip/gear/EquipPage.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/level/select/ChapterPicture.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/mainui/challenge/MainLevelPage.h"
#include "GameLogic/mainui/home/ChannelRules.h"
#include "GameLogic/mainui/home/HomeButton.h"
#include "GameLogic/mainui/home/HomeChatInfoBlock.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/mainui/jianghu/JiangHuPage.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/shop/page/ShopPage.h"
#include "GameLogic/social/menpai/MenPaiPage.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame {
namespace {

using ResDef::FuncType;

constexpr float kSwipeDistance = 100;
constexpr float kGlideSeconds = 0.1f;

// One row for each home page: its button, the function that opens it and how it is made.
struct HomePageKind {
  GameMainButton type;
  FuncType function;
  HomeChildPage* (*create)(GameMainUI& home);
  // It sells nothing, so it stays while charging is shielded.
  bool isBasic = false;
  // Cards of new functions fly to its button.
  bool takesCards = true;
};

// Gives all page classes the same function signature, so that the table can hold them; each page
// becomes a child of the scrolled content.
template <class Page>
HomeChildPage* CreateHomePage(GameMainUI& home) {
  return home.CreateWidgetByType<Page>(home.m_tfContent.object());
}

// The rows have to stand in the order of GameMainButton, because AddPage and ChoosePage use the
// enum value as an index.
constexpr HomePageKind kHomePageKinds[] = {
    {GameMainButton::BtnJiangHu, FuncType::FUNC_TYPE_JIANGHU, CreateHomePage<JiangHuPage>},
    {.type = GameMainButton::BtnShop,
     .function = FuncType::FUNC_TYPE_MAIN_SHOP,
     .create = CreateHomePage<ShopPage>,
     .takesCards = false},
    {.type = GameMainButton::BtnRole,
     .function = FuncType::FUNC_TYPE_JUESE,
     .create = CreateHomePage<EquipPage>,
     .isBasic = true},
    {.type = GameMainButton::BtnChallenge,
     .function = FuncType::FUNC_TYPE_TIAOZHAN,
     .create = CreateHomePage<MainLevelPage>,
     .isBasic = true},
    {.type = GameMainButton::BtnWuXue,
     .function = FuncType::FUNC_TYPE_WUXUE,
     .create = CreateHomePage<WuXuePage>,
     .takesCards = false},
    {GameMainButton::BtnMenPai, FuncType::FUNC_TYPE_MENPAI, CreateHomePage<MenPaiPage>},
};

bool IsShielded(const HomePageKind& kind) { return !kind.isBasic && WelfareDataMgr::Instance().IsShieldCharge(); }

bool IsAvailable(const HomePageKind& kind) {
  // This page needs no open function, so there is always one that can be shown. GetCurPageIndex
  // relies on it as the fallback.
  if (kind.type == GameMainButton::BtnChallenge) return true;
  return FuncOpenMgr::Instance().CheckFuncOpen(kind.function) && !IsShielded(kind);
}

// New equipment counts as seen once the player has been to the role page and gone on from there.
void NoteVisitForNewEquipment(GameMainButton chosen) {
  if (!CurrentRole()) return;
  PlayerEquipData& equipment = CurrentRole()->EquipData();
  // The flag goes from 1 to -1 when the role page is chosen, and from -1 back to 1 with the next
  // other page, which also clears the list of new items. Choosing other pages without having been
  // to the role page clears nothing.
  if (chosen == GameMainButton::BtnRole) {
    if (equipment.GetIsClickEquipBtn() == 1) equipment.SetIsClickEquipBtn(-1);
  } else if (equipment.GetIsClickEquipBtn() == -1) {
    equipment.SetIsClickEquipBtn(1);
    equipment.RemoveAllNewEquipItemGid();
  }
}

void PlayHomeMusic() {
  AudioMgr& audio = AudioSys::Instance().GameMgr();
  audio.PlayMusic(Music::Home);
  audio.InitVolume();
}

// Never on the first sight of the home screen after the guide.
void PromptFirstCharge() {
  WelfareDataMgr& welfare = WelfareDataMgr::Instance();
  // The exchange uses up ForceHideFirstTime, so it holds back the prompt for one showing only.
  if (std::exchange(welfare.ForceHideFirstTime, false) || welfare.FirstCharge.HaveDrawFirCharge()) return;
  if (!FuncOpenMgr::Instance().CheckFuncOpen(FuncType::FUNC_TYPE_FIRST_CHARGE)) return;
  if (!ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_FIRST_CHARGE)) return;
  if (!welfare.FirstCharge.IsNeedShowFirstCharge()) return;

  // Cleared before the window opens, since OnVisible comes through here again whenever the home
  // screen is shown.
  welfare.FirstCharge.SetIsNeedShowFirstCharge(false);
  SkipsFirstCharge() ? IWelfareUI::ShowSecondChargeUI() : IWelfareUI::ShowFirstChargeUI();
}

}  // namespace

void GameMainUI::OnCreate() {
  m_itemCurrency->SetShowLayoutBG(true);
  // Visible only in device builds without the SDK, so neither on a desktop or in the editor nor in
  // an SDK version.
  m_btnGm.show(!QorPlatform::IsPcOrEditorPlatform() && !QorPlatform::IsSDKVersion());
  m_btnGm.click([] { ICommUI::ShowGmPannel(); });
  BindButtons();

  // The scroller and its callbacks are set up before showWhatIsOpen is bound, because adding the
  // first page already centres on it.
  m_centerOnChild.Init(*m_scrollPages.get(), kSwipeDistance);
  m_centerOnChild.SetElasticity(kGlideSeconds);
  m_centerOnChild.SetOnDragCallBack(Bind<&GameMainUI::OnDrag>(this));
  m_centerOnChild.SetCallback(Bind<&GameMainUI::OnEndDrag>(this));
  const auto showWhatIsOpen = [this] {
    CheckHomeOpen();
    ShowBtnState();
  };
  live(showWhatIsOpen, IFuncOpenLogic::OnFuncOpenDataChange, IActorLogicEvent::OnMainPlayerLevelChange);
  BindRedPoints();
  // Many red points go out for having been looked at that day, which no message brings back.
  OnNewDay(*this, [] { IFuncOpenLogic::OnFuncOpenDataChange({}); });

  ShowBackground(SelectChapterDataMgr::Instance().CurSelectDiffcult());
  AddUIEvent(ILevelUI::OnSelectChapter,
             [this](int, ResDef::LevelDifficultType difficult) { ShowBackground(difficult); });
}

void GameMainUI::OnVisible() {
  PlayHomeMusic();
  DEngineUtil::SetFrameRate(HomePages::kFrameRate);
  PromptFirstCharge();
}

void GameMainUI::OnUpdate() {
  // At most one page is added in a frame. The gap is then put right before the scroller moves, so
  // it works with the current layout.
  if (m_lacksPages) AddNextPage();
  PartPages();
  m_centerOnChild.Update();
}

// On a screen that is wider than a page the next one begins beyond the edge.
void GameMainUI::PartPages() {
  // The screen's width in layout units less that of a page. A screen of 2400 pixels at 2 pixels
  // per unit is 1200 units wide; with pages of 1080 the gap is 120, so one page and its gap fill
  // the screen exactly.
  const float gap = Screen::Size().x / Screen::PixelsPerUnit() - m_scrollPages.rect()->Width();
  auto& row = *m_tfContent.object()->Get<RowLayout>();
  // Differences below one unit are ignored, which keeps the layout from being changed in every
  // frame.
  if (m_homePages.empty() || std::abs(row.Gap().x - gap) < 1) return;
  row.SetGap({gap, 0});
  // A new gap shifts all pages after the first, so the current one has to be brought back into
  // view.
  m_centerOnChild.StayOnChild(m_curIndex);
}

void GameMainUI::BindButtons() {
  for (const HomePageKind& kind : kHomePageKinds) {
    HomeButton& button = ButtonOf(kind.type);
    // A shielded page loses its button altogether, while one whose function is still closed keeps
    // it and is only marked by ShowBtnState.
    button.Show(!IsShielded(kind));
    button.click([this, type = kind.type] { ChoosePage(type); });
    if (kind.takesCards) FuncOpenMgr::Instance().AddTransform(kind.function, button.rootObject());
  }
}

HomeButton& GameMainUI::ButtonOf(GameMainButton btnType) const {
  // This order has to match GameMainButton, whatever the members are called: BtnRole is 2 and
  // finds m_btnEquip, BtnWuXue is 4 and finds m_btnGift. With BtnMax, at() throws.
  const std::array buttons = {&m_btnJiangHu, &m_btnShop, &m_btnEquip, &m_btnWorld, &m_btnGift, &m_btnMenpai};
  return buttons.at(static_cast<size_t>(btnType))->as<HomeButton>();
}

void GameMainUI::ShowBtnState() {
  for (const HomePageKind& kind : kHomePageKinds) {
    ButtonOf(kind.type).SetOpen(FuncOpenMgr::Instance().CheckFuncOpen(kind.function));
  }
}

void GameMainUI::ShowBackground(ResDef::LevelDifficultType difficult) {
  const std::string_view sprite = LevelCfgMgr::GetChapterDifficultBkgName(difficult);
  m_imgBg.show(!sprite.empty());
  m_imgBg.sprite(sprite);
  ChapterPicture::ShowSky(m_imgSky, SelectChapterDataMgr::Instance().SelectedChapter());
}

// Pages come but never go, and the player stays on the one that he is looking at. That one is there at once, and the
// others follow one by one in the next frames, as all together would hold up the screen.
void GameMainUI::CheckHomeOpen() {
  m_lacksPages = true;
  // With no pages yet, GetCurPageIndex answers BtnChallenge, so that page is the first to be made.
  if (m_homePages.empty()) AddPage(GetCurPageIndex());
}

void GameMainUI::AddNextPage() {
  const auto isMissing = [this](const HomePageKind& kind) { return IsAvailable(kind) && !GetChildPage(kind.type); };
  const auto* kind = std::ranges::find_if(kHomePageKinds, isMissing);
  // Once nothing is missing the flag falls and OnUpdate stops searching, until CheckHomeOpen
  // raises it again.
  m_lacksPages = kind != std::end(kHomePageKinds);
  if (m_lacksPages) AddPage(kind->type);
}

// Does nothing for a page that exists already or is not available, so callers need not check
// first.
void GameMainUI::AddPage(GameMainButton btnType) {
  const HomePageKind& kind = kHomePageKinds[static_cast<size_t>(btnType)];
  HomeChildPage* added = IsAvailable(kind) && !GetChildPage(btnType) ? kind.create(*this) : nullptr;
  if (added == nullptr) return;
  added->m_type = btnType;
  // Kept as a pointer because m_curIndex is a place in the old order, which the sorting below may
  // change.
  HomeChildPage* current = m_homePages.empty() ? nullptr : m_homePages.at(m_curIndex).Get();
  m_homePages.emplace_back(added);

  Layout::Update();
  std::ranges::sort(m_homePages, {}, [](const Ref<HomeChildPage>& page) { return page->m_type; });
  // Indices, sibling order and m_homePages have to agree, since the scroller reports pages by
  // index.
  for (int index = 0; const Ref<HomeChildPage>& page : m_homePages) {
    page->m_idx = index++;
    page->rootObject()->SetSiblingIndex(static_cast<size_t>(page->m_idx));
    page->transform()->SetAnchors({0, 0}, {0, 1});
    page->transform()->SetSizeDelta({m_scrollPages.rect()->Width(), 0});
  }
  if (current == nullptr) {
    m_centerOnChild.CenterOnChild(added->m_idx, UICenterOnChild::Arrive::AtOnce);
  } else {
    // With the role page at 0 and the challenge page at 1 as the current one, adding the shop
    // gives shop 0, role 1 and challenge 2. The index moves from 1 to 2 and the player still sees
    // the challenge page.
    m_curIndex = current->m_idx;
    m_centerOnChild.StayOnChild(m_curIndex);
    added->OnCenterOn(false);
  }
  // Moves the highlight to fit the new indices.
  OnDrag(m_curIndex);
}

HomeChildPage* GameMainUI::GetChildPage(GameMainButton btnType) const {
  for (HomeChildPage* page : m_homePages) {
    if (page->m_type == btnType) return page;
  }
  return nullptr;
}

int GameMainUI::GetGameMainIdx(GameMainButton btnType) const {
  const HomeChildPage* page = GetChildPage(btnType);
  // A missing page also yields 0, so callers that must tell the difference have to ask
  // GetChildPage.
  return page ? page->m_idx : 0;
}

GameMainButton GameMainUI::GetCurPageIndex() const {
  return m_curIndex < std::ssize(m_homePages) ? m_homePages[m_curIndex]->m_type : GameMainButton::BtnChallenge;
}

void GameMainUI::ChoosePage(GameMainButton btnType) {
  const FuncType function = kHomePageKinds[static_cast<size_t>(btnType)].function;
  if (!FuncOpenMgr::Instance().CheckFuncOpen(function, ShowTip::Yes)) {
    AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundBtnClick);
    return;
  }
  // Nothing below happens for the page already shown or for a shielded one, so neither counts as a
  // visit.
  if (!CanGoTo(btnType)) return;

  NoteVisitForNewEquipment(btnType);
  // The index is asked for only now, because CanGoTo may have added a page and shifted the others.
  m_centerOnChild.CenterOnChild(GetGameMainIdx(btnType), UICenterOnChild::Arrive::Gliding);
  if (btnType != GameMainButton::BtnWuXue || !CurrentRole()) return;
  // Choosing this page counts as having seen its level-up hint, so the red point is worked out
  // again at once.
  CurrentRole()->WuXueData().SetCheckLevelUpRed(ResDef::WuXueConfigType::WuXueNone, false);
  FillWuXueRedPoint();
}

bool GameMainUI::CanGoTo(GameMainButton btnType) {
  // The page may still be waiting for its turn in AddNextPage; a click makes it at once.
  AddPage(btnType);
  return btnType != GetCurPageIndex() && GetChildPage(btnType) != nullptr;
}

// Takes over the page on which the scroller came to rest and tells pages, chat block and buttons
// about it.
void GameMainUI::OnEndDrag(int curDragIndex) {
  m_curIndex = curDragIndex;
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundMainUIClick);
  // The loop runs over a copy, so a page that causes another to be added from its callback cannot
  // invalidate the iteration.
  for (HomeChildPage* page : std::vector(m_homePages)) page->OnCenterOn(page->m_idx == m_curIndex);
  m_btnhomeChatMsg.as<HomeChatInfoBlock>().Show(GetCurPageIndex() == GameMainButton::BtnChallenge);
  for (const HomePageKind& kind : kHomePageKinds) ButtonOf(kind.type).SetCurrent(kind.type == GetCurPageIndex());

  // A second move within the delay cancels the first timer, so OnCenterOnEnd is sent only for the
  // page finally reached.
  GameTimerMgr::Instance().DestroyTimer(m_centerEndTimer);
  m_centerEndTimer = Scope().After(HomeButton::kGrowSeconds, [this] {
    for (HomeChildPage* page : std::vector(m_homePages)) page->OnCenterOnEnd(page->m_idx == m_curIndex);
  });
}

// The highlight is as many buttons away from the page's own as the strip is pages away from that page.
void GameMainUI::OnDrag(int curDragIndex) {
  const HomeChildPage& page = *m_homePages.at(static_cast<size_t>(curDragIndex));
  const UiRect& button = *ButtonOf(page.m_type).transform();
  // The offset is turned into pixels and divided by the screen's width. As a page and its gap span
  // the screen, one page counts as 1. An offset of 600 units at 2 pixels per unit on 2400 pixels
  // gives 0.5; for a button at 400 that is 200 wide, the highlight then stands at 300, halfway to
  // the button on the left.
  const float pagesAway =
      OffsetFromViewportCenter(*m_scrollPages.get(), *page.rootObject()).x * Screen::PixelsPerUnit() / Screen::Size().x;
  UiRect& highlight = *m_imgCheck.rect();
  highlight.SetAnchoredPosition(
      {button.AnchoredPosition().x - button.Width() * pagesAway, highlight.AnchoredPosition().y});
}

}  // namespace TzGame
