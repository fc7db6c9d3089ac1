/*
 * Shows a beast's forms as cards that swipe sideways, where the card in the middle decides what
 * the buttons, the price and the window's model refer to. ShowUnit fills the cards and, for a new
 * beast, centres one of them. The centring helper then calls CenterOnChild, which stores the
 * form's type, refreshes the state and tells the window through onChoose. The buttons only send
 * requests, and a later ShowUnit for the same beast brings in the result.
 */
#include "GameLogic/companion/summon/SummonUIWakeUpPage.h"

#include "Engine/Ui/UiRect.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/rules/SummonWorth.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {
namespace {

using ResDef::SummonAwakeConfig;

constexpr float kFormSwipeDistance = 30;
// Below kReadableScale, so a card at this side scale shows its reduced content.
constexpr float kSideFormScale = 0.56f;
constexpr float kReadableScale = 0.8f;

const char* FrameOfForm(uint32_t quality) {
  if (quality == 7) return "zh_kp_xz_cs";
  return quality == 6 ? "zh_kp_xz_hong" : "zh_kp_xz_cheng";
}

}  // namespace

void SummonAwakeAttr::Fill(const AttrStep& step) {
  m_imgIcon.sprite(step.icon);
  m_textName.text(step.name);
  m_textVal.text(step.now);
  m_textUp.text(step.gain);
}

// A form at level 0 is drawn from its row of level 1, with gains towards level 2; only the awake
// and asleep marks use the true level.
void WakeUpItem::Init(uint32_t summonId, uint32_t awakeType, uint32_t awakeLevel) {
  const uint32_t level = std::max(awakeLevel, 1u);
  const Table<SummonAwakeConfig> forms;
  const auto* now = forms.Get(summonId, awakeType, level);
  if (now == nullptr) return;
  const auto* next = forms.Find(summonId, awakeType, level + 1);
  m_textName.text(now->Name);
  m_textLevel.text(Tr(TextDefine::ID_LABEL_COMM_LV_EN, level));
  m_goAwake.show(awakeLevel > 0);
  m_goAsleep.show(awakeLevel == 0);
  m_imgIcon.sprite(now->Icon);
  m_imgQualitIcon.sprite(FrameOfForm(now->AwakeUpQuality));
  m_imgPortraitFrame.sprite(FrameOfForm(now->AwakeUpQuality));
  m_imgPortrait.sprite(now->Icon);
  m_textPortrait.text(now->Name);

  std::vector<AttrStep> steps;
  // Each list is compared with the same list of the next level, or shown without gains at the top
  // level. The order of the calls below is the order of the rows.
  const auto add = [&](auto list, TextId name) {
    std::ranges::move(next ? AttrSteps(now->*list, next->*list, Tr(name)) : AttrSteps(now->*list, {}, Tr(name)),
                      std::back_inserter(steps));
  };
  add(&SummonAwakeConfig::SummonAttrList, TextDefine::ID_LABEL_SUMMON);
  add(&SummonAwakeConfig::InheritAttrList, TextDefine::ID_LABEL_INHERIT);
  add(&SummonAwakeConfig::RoleAttrList, TextDefine::ID_LABEL_ROLE);
  m_rows.fill(*this, m_tfAttrParent, steps, &SummonAwakeAttr::Fill);
}

void SummonUIWakeUpPage::OnCreate() {
  m_centerOnChild.Init(*m_scrollForms.get(), kFormSwipeDistance);
  m_centerOnChild.SetCallback(Bind<&SummonUIWakeUpPage::CenterOnChild>(this));
  // Only the card's first child is scaled, so the card itself keeps its size in the row. That
  // child needs at least two children of its own: the first is shown from a scale of 0.8 up, the
  // last below it.
  m_scrollScale.SetCallback([](SceneObject& card, float scale) {
    SceneObject& body = *card.Children().front();
    body.GetTransform().SetLocalScale(Vector3::One() * scale);
    const bool isReadable = scale >= kReadableScale;
    body.Children().front()->SetActive(isReadable);
    body.Children().back()->SetActive(!isReadable);
  });
  // Activating and raising are the same request. It reads the members when pressed, so it concerns
  // the form then in the middle.
  const auto raise = [this] { Ask(net::CSSummonAwakeUpLvReq{static_cast<int32_t>(m_summonId), m_awakeType}); };
  m_btnActivate.click(raise);
  m_btnUpLv.click(raise);
}

void SummonUIWakeUpPage::OnUpdate() {
  m_centerOnChild.Update();
  m_scrollScale.Update();
}

void SummonUIWakeUpPage::ShowUnit(uint32_t summonId) {
  // Stores the new id and compares it with the old one in one step. A refresh of the same beast
  // must not count as another, or the cards would be centred anew.
  const bool isAnother = std::exchange(m_summonId, summonId) != summonId;
  m_forms = ResDef::SummonWorth::FormsOf(summonId);
  if (m_forms.empty()) return;
  const net::CSSummonEntry summon = SummonDataMgr::Instance().EntryOf(summonId);
  m_awakeUpItems.fill(*this, m_tfItemParent, m_forms, [&](WakeUpItem& card, const SummonAwakeConfig* form, int index) {
    card.Init(summonId, form->SummonAwakeType, ResDef::SummonWorth::AwakeLevelOf(summon, form->SummonAwakeType));
    card.click([this, index] { m_centerOnChild.CenterOnChild(index, UICenterOnChild::Arrive::Gliding); });
  });
  if (m_awakeUpItems.empty()) return;
  // The cards stay where the player's finger has them.
  if (!isAnother) return RefreshState();
  // The type chosen for the previous beast is looked for among the new one's forms. If it is third
  // in the list, index 2 is centred; if it is absent, the first card is.
  const auto chosen = std::ranges::find(m_forms, m_awakeType, &SummonAwakeConfig::SummonAwakeType);
  const auto index = chosen == m_forms.end() ? 0 : static_cast<int>(chosen - m_forms.begin());
  m_scrollScale.Init(m_scrollForms, 1, kSideFormScale, m_awakeUpItems[0].transform()->Width());
  // This path has no call to RefreshState, because the centring callback does that once it has set
  // m_awakeType.
  m_centerOnChild.CenterOnChild(index, UICenterOnChild::Arrive::AtOnce);
  m_scrollScale.Update();
}

void SummonUIWakeUpPage::CenterOnChild(int index) {
  // Behind the last card may lie the hidden ones of a beast with more forms.
  const int lastIndex = static_cast<int>(m_forms.size()) - 1;
  // With three forms lastIndex is 2, so stopping at index 3 glides back to 2. Returning here also
  // keeps m_forms from being read past its end.
  if (index > lastIndex) return m_centerOnChild.CenterOnChild(lastIndex, UICenterOnChild::Arrive::Gliding);
  m_awakeType = m_forms[index]->SummonAwakeType;
  for (int card = 0; card <= lastIndex; ++card) m_awakeUpItems[card].RefreshSelectFrame(card == index);
  RefreshState();
  // Comes last, when m_awakeType and the page already agree with the new choice.
  onChoose(m_awakeType);
}

void SummonUIWakeUpPage::RefreshState() {
  const SummonDataMgr& summons = SummonDataMgr::Instance();
  const net::CSSummonEntry summon = summons.EntryOf(m_summonId);
  const uint32_t level = ResDef::SummonWorth::AwakeLevelOf(summon, m_awakeType);
  const Table<SummonAwakeConfig> forms;
  // At level 0 this looks for level 1, so it also holds for a form that can still be awakened.
  const bool hasNext = forms.Find(m_summonId, m_awakeType, level + 1) != nullptr;
  const bool canRaise = summons.CheckSummonAwakeUpCanLvUp(m_summonId, m_awakeType);
  m_btnActivate.show(level == 0);
  m_btnActivate.grey(!canRaise);
  m_btnActivate.m_goRed.show(canRaise);
  m_btnUpLv.show(level > 0);
  m_btnUpLv.grey(!canRaise);
  m_btnUpLv.m_textName.text(LevelUpCaption(hasNext));
  m_btnUpLv.m_goRed.show(canRaise);

  const auto id = static_cast<int32_t>(m_summonId);
  const bool isWorn = level > 0 && summon.AwakeType == m_awakeType;
  m_btnChange.show(level > 0);
  m_btnChange.m_textName.text(Tr(isWorn ? TextDefine::ID_LABEL_UNLOAD : TextDefine::ID_LABEL_SUMMON_WEAR));
  // The handler is set anew on each refresh and keeps the values of that moment, so wearing or
  // taking off matches the caption on the button.
  m_btnChange.click([id, isWorn, type = m_awakeType] {
    isWorn ? Ask(net::CSUnWearSummonAwakeReq{id, type}) : Ask(net::CSWearSummonAwakeReq{id, type});
  });

  // The price of a step stands in the row of the level it starts from, so at level 0 it shows only
  // if the table has a row for level 0.
  const auto* row = forms.Find(m_summonId, m_awakeType, level);
  m_goCost.show(row != nullptr && hasNext);
  if (!m_goCost.shown()) return;
  m_imgItemIcon.sprite(
      BootyHelper::GetBaseShowData(row->NeedItemID, 0, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS).Icon);
  ShowCost(m_textCost, ActorHelper::GetItemNum(row->NeedItemID), row->NeedItemCnt);
}

}  // namespace TzGame
