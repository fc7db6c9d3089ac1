/*
 * Shows the role's realm, its five practice states and the experience bar, and sends practice
 * requests. Fill redraws the page from HeroSateData, but the bar is kept back while a light is
 * flying. A practice runs in this order: the answer raises HeroStateAddExp and starts the light,
 * the push updates the data, and the light's arrival raises HeroStateSliderAddExp, which moves the
 * bar. m_isLightUnderWay and m_levelOfBar carry this between the events.
 */
#include "GameLogic/cultivation/herostate/HeroStateXiuLianPage.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/cultivation/herostate/HeroStateNetMgr.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IDuJieUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

constexpr ResDef::CurrencyType kXiuWei = ResDef::CurrencyType::CURRENCY_XIUWEI;

// Every level keeps an attribute at the same place; one that only the next level has rises from 0.
std::vector<AttrStep> AttrStepsOfRealm(const ResDef::JingJieLevelConfig& level) {
  const auto* next = Table<ResDef::JingJieLevelConfig>().Find(level.Level + 1);
  // At the top of the ladder there is no next level to compare with, so the attributes stand
  // alone.
  if (next == nullptr) return AttrSteps(level.Attr);
  return AttrSteps(WithNewAttributes(level.Attr, next->Attr), next->Attr);
}

// Gives 0 without a realm or when the level asks for no experience, which would divide by zero.
// Experience beyond the level's need is cut to 1.
float FilledShare() {
  const HeroSateData& hero = HeroSateData::Instance();
  if (hero.Current() == nullptr || hero.Current()->level->Exp == 0) return 0;
  return std::min(static_cast<float>(hero.Data().Exp) / static_cast<float>(hero.Current()->level->Exp), 1.f);
}

}  // namespace

void HeroStateXiuLianPage::OnCreate() {
  if (auto* model = CreateWidgetByType<UIActorWidget>(m_rectMainActorModel)) {
    model->SetPlayerModelDazuo(0);
    model->ChangeScale(150);
  }
  PlayEffect(*this, m_tfEffctArea, CommonEffectID::EffectJingJieArea);
  BindButtons();
  // Set to the present level, so that the first movement simply rises from 0 and makes no extra
  // round.
  m_levelOfBar = HeroSateData::Instance().Data().Level;
  m_sliderExperience.value(0);

  live([this] { Fill(); }, IHeroStateUI::HeroStateUIUpdate, IActorLogicEvent::OnMainPlayerLevelChange,
       IActorLogicEvent::OnMainPlayerLevelDataChange);
  const auto fillAdvert = [this] {
    // The highest realm has no use for practice.
    m_btnADAddBtn.show(!HeroSateData::Instance().NeedMostLevel() &&
                       AdDataMgr::Instance().CanShowAd(ResDef::AdType::AD_TYPE_XIUWEI));
    m_goADRed.show(AdDataMgr::Instance().CheckRedPoint(ResDef::AdType::AD_TYPE_XIUWEI));
  };
  live(fillAdvert, IADLogic::OnADDataChange, IHeroStateUI::HeroStateUIUpdate);

  // The answer comes before the push, so this is still the state in which he has practised.
  AddUIEvent(IHeroStateUI::HeroStateAddExp, [this] {
    // States count from 1 and slots from 0. A state of 0 wraps round to a huge number and so fails
    // the bounds check below.
    const size_t slot = HeroSateData::Instance().Data().State - size_t{1};
    // Stays false when no slot fits. No light would then arrive to release the bar, and Fill has
    // to move it.
    m_isLightUnderWay = slot < StateSlots().size();
    if (m_isLightUnderWay) StateSlots()[slot]->CretaAddExpEffect(m_tfSliderEffect.rect()->Position());
  });
  AddUIEvent(IHeroStateUI::HeroStateSliderAddExp, [this] {
    // Cleared before the bar moves. Should the push come later than the light, the next Fill moves
    // the bar by itself.
    m_isLightUnderWay = false;
    m_barEffect.Clear();
    m_barEffect.Show(*this, m_tfSliderEffect, CommonEffectID::EffectJingJieSlider);
    MoveBar();
  });
  AddUIEvent(IHeroStateUI::ShowEquipPageModel, [this](bool isShown) {
    m_rectMainActorModel.show(isShown);
    // The bar takes its place without an animation when the model returns.
    if (isShown) SetBarAtOnce();
  });
}

void HeroStateXiuLianPage::BindButtons() {
  m_btnPractive.click([this] { Practise(1); });
  m_btnAutoPractive.click([this] { Practise(10); });
  m_btnAutoPractive.m_textName.text(Tr(TextDefine::ID_LABEL_HEROSTATE_AUTOXIULIAN));
  m_btnBreak.click([this] {
    // Stops before either event, so the model is not hidden for a window that does not open.
    if (!CheckRoleLevel()) return;
    IDuJieUI::ShowDuJieUI(true);
    IHeroStateUI::ShowEquipPageModel(false);
  });
  // Closes this window first, then turns the home screen to the challenge page, where the needed
  // chapter can be played.
  m_btnChallenge.click([] {
    IHeroStateUI::ShowHeroStateUI(false);
    HomePages::Choose(GameMainButton::BtnChallenge);
  });
  m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(kXiuWei));
  m_textCostName.text(UICommonCfg::GetCurrencyName(kXiuWei));
  m_imgCost.click([] {
    EquipItem::SimpleClickFunc(ItemConfigMgr::Instance().GetItemIdByCurrencyType(kXiuWei), {}, /*level=*/0,
                               /*count=*/1);
  });
  m_btnADAddBtn.click([] { IADLogic::ShowWatchADGetXiuweiUI(); });
}

// In the order of the state numbers, which both FillStates and the practice effect rely on.
std::array<HeroStateUIItem*, 5> HeroStateXiuLianPage::StateSlots() const {
  const auto slot = [](const auto& node) { return &node.template as<HeroStateUIItem>(); };
  return {slot(m_itemState1), slot(m_itemState2), slot(m_itemState3), slot(m_itemState4), slot(m_itemState5)};
}

void HeroStateXiuLianPage::Fill() {
  const HeroSateData& hero = HeroSateData::Instance();
  const Realm* realm = hero.Current();
  m_goRealm.show(realm != nullptr);
  // Without a realm the rest has no rows to read, so its node stays hidden.
  if (realm == nullptr) return;
  m_textName.text(realm->major->Name);
  m_textLevel.text(Format("({0})", realm->level->Name));
  m_textExperienceValue.text(Format("{0}/{1}", hero.Data().Exp, realm->level->Exp));
  m_itemAttrs->Fill(AttrStepsOfRealm(*realm->level));
  FillStates(*realm);
  FillButtons(*realm);
  FillTips(*realm);
  // During a flight the new values already stand in the text, but the bar waits for the light.
  if (!m_isLightUnderWay) MoveBar();
}

void HeroStateXiuLianPage::FillStates(const Realm& realm) {
  int number = 0;
  for (HeroStateUIItem* slot : StateSlots()) {
    // With state 3 current, slot 3 gives 0 and slot 4 gives 1, and these two are named. With state
    // 5 current there is no next one.
    const int stepsAhead = ++number - realm.state->ID;
    const bool isNamed = stepsAhead == 0 || stepsAhead == 1;
    slot->SetValue(isNamed ? Table<ResDef::JingJieStateConfig>().Get(realm.major->Major, number) : nullptr,
                   stepsAhead == 0);
  }
}

// Practice, breakthrough and challenge exclude each other, so at most one of them is visible. In
// the highest realm none is.
void HeroStateXiuLianPage::FillButtons(const Realm& realm) {
  const HeroSateData& hero = HeroSateData::Instance();
  m_btnPractive.show(hero.NeedPractive());
  m_btnAutoPractive.show(hero.NeedPractive());
  m_btnBreak.show(hero.CanBreakThrough());
  m_btnChallenge.show(hero.ChallengeCurNeedLevel());
  // A role below the required level sees the button greyed rather than hidden, while FillTips
  // names the level.
  m_btnPractive.grey(hero.IsRoleTooLow());
  m_btnAutoPractive.grey(hero.IsRoleTooLow());
  m_btnBreak.grey(hero.IsRoleTooLow());
  // NeedRed covers practice and breakthrough alike; whichever button is visible shows the point.
  m_btnAutoPractive.m_goRed.show(hero.NeedRed());
  m_btnBreak.m_goRed.show(hero.NeedRed());
  m_goCostNode.show(hero.NeedPractive() && !hero.IsRoleTooLow());
  ShowCost(m_textCostValue, hero.Data().XiuWei, realm.state->ConsumeXiuWei);
}

void HeroStateXiuLianPage::FillTips(const Realm& realm) {
  const HeroSateData& hero = HeroSateData::Instance();
  m_goMostTip.show(hero.NeedMostLevel());
  std::string tip;
  std::string risk;
  // The role's level comes first, since it blocks the practice and the breakthrough whatever else
  // is due.
  if (hero.IsRoleTooLow()) {
    tip = Tr(TextDefine::ID_LABEL_HEROSTATE_LEVELLIMIT, realm.level->RoleLevel);
  } else if (hero.NeedTupo()) {
    tip = Tr(TextDefine::ID_LABEL_HEROSTATE_MINFULLTIP);
    risk = Tr(TextDefine::ID_LABEL_DUJIE_UI_TIP, realm.minor->TupoFailSubExp);
  } else if (hero.NeedPojing()) {
    const auto* chapter =
        Table<ResDef::ChapterConfig>().Get(realm.major->ChapterID, ResDef::LevelDifficultType::DifficultNormal);
    // The chapter is named while it still has to be cleared. The loss on failure below is shown in
    // either case.
    if (chapter != nullptr && hero.ChallengeCurNeedLevel()) {
      tip = Tr(TextDefine::ID_LABEL_HEROSTATE_TOCHANLLENGEGREEN, chapter->Name);
    }
    risk = Tr(TextDefine::ID_LABEL_DUJIE_UI_TIP, realm.major->TupoFailSubExp);
  }
  // An empty text hides its node, which also removes what an earlier fill had left.
  m_textTip.show(!tip.empty());
  m_textTip.text(tip);
  m_textErrorTip.show(!risk.empty());
  m_textErrorTip.text(risk);
}

// Checks that one practice can be paid for, even when ten are asked for.
void HeroStateXiuLianPage::Practise(uint8_t count) {
  if (!CheckRoleLevel()) return;
  if (!HeroSateData::Instance().CanAffordPractice()) {
    return Tip(TextDefine::ID_LABEL_CURRENCY_NOT_ENOUGH, UICommonCfg::GetCurrencyName(kXiuWei));
  }
  HeroStateNetMgr::Instance().HeroStatePracticeReq(count);
}

// Tells the player the required level as well as answering. Current() is not null inside the tip,
// because IsRoleTooLow needs a realm.
bool HeroStateXiuLianPage::CheckRoleLevel() const {
  const HeroSateData& hero = HeroSateData::Instance();
  if (hero.IsRoleTooLow()) Tip(TextDefine::ID_LABEL_WUXUE_NEED_ROLE_LV, hero.Current()->level->RoleLevel);
  return !hero.IsRoleTooLow();
}

// Moves the bar from where it stands to the present share. After a level gain it fills up to the
// end and starts again from 0: from 0.8 to a new 0.3 it runs 0.8 to 1, then 0 to 0.3. Several
// levels at once still make a single round.
void HeroStateXiuLianPage::MoveBar() {
  constexpr float kStretchSeconds = 0.35f;
  const auto show = [this](float share) { m_sliderExperience.value(share); };
  const uint32_t level = HeroSateData::Instance().Data().Level;
  const float from = m_sliderExperience.value();
  const float to = FilledShare();
  // The exchange stands on the left so that it is always evaluated and the level is remembered. A
  // smaller share at the same level also takes the round.
  const bool goesRound = std::exchange(m_levelOfBar, level) < level || to < from;

  TweenOptions first = {.seconds = kStretchSeconds, .delaySeconds = 0.1f};
  if (goesRound) {
    // The second stretch is stored in m_barTween too, so that a later cancel reaches it.
    first.onEnd = [this, to, show] { m_barTween = Tweens::Value(Scope(), 0, to, {.seconds = kStretchSeconds}, show); };
  }
  // The old tween has to end first, or both would write to the slider. The start was read from the
  // slider itself, so an interrupted movement goes on without a jump.
  Tweens::Cancel(m_barTween);
  m_barTween = Tweens::Value(Scope(), from, goesRound ? 1 : to, first, show);
}

// Also takes over the level, or the next MoveBar would make a round for a gain that is already
// shown.
void HeroStateXiuLianPage::SetBarAtOnce() {
  Tweens::Cancel(m_barTween);
  m_levelOfBar = HeroSateData::Instance().Data().Level;
  m_sliderExperience.value(FilledShare());
}

}  // namespace TzGame
