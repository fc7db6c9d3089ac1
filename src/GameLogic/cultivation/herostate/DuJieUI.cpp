/*
 * Runs one breakthrough from the choice of goods to its result. OnCreate copies the terms and rate
 * of the due breakthrough, then each change of goods goes through m_choice and ends in FillGoods,
 * which redraws all cells and the chance. The cells report taps by DuJieUIChangeGoods instead of
 * touching the choice. The answer to the request arrives as DuJieUIResult and swaps the choosing
 * part for the result.
 */
#include "GameLogic/cultivation/herostate/DuJieUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/herostate/HeroStateNetMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IDuJieUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

int HeldCountOf(uint32_t itemId) { return static_cast<int>(ActorHelper::GetItemNum(itemId)); }

}  // namespace

// Binds the clicks to this good and to the certainty at filling time. That stays right because
// FillGoods refills the cells after each change of the choice.
void DuJieGoodsItem::UpdateGoodsItem(const BreakthroughChoice::Goods& goods, bool isCertain) {
  const uint32_t itemId = goods.itemId;
  m_itemIcon.as<RewardItem>().InitItem(itemId, 1, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  m_itemIcon.as<RewardItem>().ActiveNum(true);
  m_itemIcon.as<RewardItem>().ActiveName(true);
  m_itemIcon.as<RewardItem>().ShowNum(Format("{0}/{1}", goods.count, HeldCountOf(itemId)));
  m_textAddValue.text(Tr(TextDefine::ID_LABEL_DUJIE_GOODS_ADD_RATE_TIP, goods.addRate));
  m_itemIcon.click([itemId, isCertain] {
    // Certainty is asked first, so at the full chance a tap adds nothing, whether or not the good
    // is held.
    if (isCertain) return Tip(TextDefine::ID_LABEL_HEROSTATE_SUCCESS_RATE_MAX_TIP);
    // With none held there is nothing to add, so the tap goes to the item's own click function.
    if (HeldCountOf(itemId) == 0) return EquipItem::SimpleClickFunc(itemId);
    IDuJieUI::DuJieUIChangeGoods(itemId, 1);
  });
  m_btnDiscount.grey(goods.count == 0);
  m_btnDiscount.click([itemId] { IDuJieUI::DuJieUIChangeGoods(itemId, -1); });
}

// Takes a major or a minor row, as both carry the same field names. The name of the next realm is
// stored now because it is derived from the current level, which a success raises.
void DuJieUI::TakeTerms(const auto& row) {
  m_choice = BreakthroughChoice(row.TupoRate, row.TupoCfg);
  m_terms = {row.TupoFailSubExp, row.TupoSuccDesc, row.TupoFailDesc, HeroSateData::Instance().GetNextJingJieName()};
}

void DuJieUI::OnCreate() {
  if (auto* model = CreateWidgetByType<UIActorWidget>(m_rectMainActorModel)) {
    model->SetPlayerModelDazuo(0);
    model->ChangeScale(180);
  }
  const HeroSateData& hero = HeroSateData::Instance();
  const bool isMajor = hero.NeedPojing();
  m_goChoose.show(isMajor || hero.NeedTupo());
  // With no breakthrough due the window stays without goods, buttons and result handling.
  if (!m_goChoose.shown()) return;
  // Current() is not null here, since both questions answer false without a realm.
  isMajor ? TakeTerms(*hero.Current()->major) : TakeTerms(*hero.Current()->minor);

  m_textStateTip.text(Tr(TextDefine::ID_LABEL_DUJIE_TITLE_CHOOSE_GOODS));
  m_textErrorTip.text(Tr(TextDefine::ID_LABEL_DUJIE_UI_TIP, m_terms.lostExp));
  m_btnExit.click([this] { Close(); });
  m_btnOneKeySelect.click([this] {
    m_choice.AutoSelect(HeldCountOf);
    FillGoods();
  });
  // The kind is fixed at opening, so the request matches the terms that were shown.
  m_btnDuJie.click([this, isMajor] {
    HeroStateNetMgr& net = HeroStateNetMgr::Instance();
    isMajor ? net.HeroBigStateBreakReq(m_choice) : net.HeroSamllStateBreakReq(m_choice);
  });
  // The held count is read at each step, so the upper bound is up to date.
  AddUIEvent(IDuJieUI::DuJieUIChangeGoods, [this](uint32_t itemId, int step) {
    m_choice.Change(itemId, step, HeldCountOf(itemId));
    FillGoods();
  });
  AddUIEvent(IDuJieUI::DuJieUIResult, [this](bool isSuccess) { NotifyResultMsg(isSuccess); });

  const auto fillName = [this] {
    if (const auto* realm = HeroSateData::Instance().Current()) {
      m_textRealm.text(Tr(TextDefine::ID_LABEL_DUJIE_NAME_TIP, realm->major->Name, realm->level->Name));
    }
  };
  live(fillName, IHeroStateUI::HeroStateUIUpdate);
  // The cells show held counts, which may differ after this event.
  live([this] { FillGoods(); }, IActorLogicEvent::OnMainPlayerEquipChange);
}

// Brings back the model on the practice page, which was hidden when this window was opened from
// there. Done here, it does not depend on which button closed the window.
void DuJieUI::OnDestroy() { IHeroStateUI::ShowEquipPageModel(true); }

// Unlike the exit button, going back also asks for the realm window.
void DuJieUI::OnBack() {
  Close();
  IHeroStateUI::ShowHeroStateUI(true);
}

void DuJieUI::FillGoods() {
  // Computed once for all cells, because one good's count decides whether the others can still be
  // added.
  const bool isCertain = m_choice.IsCertain();
  m_goodsItems.fill(*this, m_rectGoods, m_choice.AllGoods(),
                    [isCertain](DuJieGoodsItem& cell, const auto& goods) { cell.UpdateGoodsItem(goods, isCertain); });
  m_textSuccessValue.text(Format(isCertain ? "{0:P}" : "<color=#FF0000>{0:P}</color>", m_choice.Rate()));
}

void DuJieUI::NotifyResultMsg(bool isSuccess) {
  m_goChoose.show(false);
  m_goResult.show(true);
  m_goSuccess.show(isSuccess);
  m_goFailure.show(!isSuccess);
  m_textStateTip.text(Tr(TextDefine::ID_LABEL_DUJIE_TITLE_RESULT));
  // Both texts take the player's name as {0}; {1} is the realm reached or the coloured loss.
  std::string story = isSuccess ? Format(m_terms.successText, ActorHelper::GetSelfName(), m_terms.nextRealmName)
                                : Format(m_terms.failureText, ActorHelper::GetSelfName(),
                                         Tr(TextDefine::ID_LABEL_HEROSTATE_FAIL_VALUE_COLOR, m_terms.lostExp));
  // The table texts mark a line break with a bar.
  std::ranges::replace(story, '|', '\n');
  m_textResult.text(story);

  PlaySound(*this, SysEffectSoundID::SysSoundHeroStateBreak);
  PlayEffect(*this, m_tfResultEffct, isSuccess ? CommonEffectID::EffectDuJieSuccess : CommonEffectID::EffectDuJieFail);
  constexpr float kEffectSeconds = 6;
  // The realm name stays hidden for the six seconds given to the effect.
  m_goRealm.show(false);
  Scope().After(kEffectSeconds, [this] { m_goRealm.show(true); });
}

}  // namespace TzGame
