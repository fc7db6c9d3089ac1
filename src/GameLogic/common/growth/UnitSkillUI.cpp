/*
 * Shows one skill in a dialog for reading, learning or raising it. The entry methods open a fresh
 * dialog and lead to Fill, which lays it out by purpose. OfferLevelUp reads the skill again at
 * each change, so its dialog can stay open through several raises, while ShowDetail and
 * OfferActivation keep the skill they were given.
 */
#include "GameLogic/common/growth/UnitSkillUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

// Each skill gets a new dialog, because an open one keeps updating itself for the skill it was opened with.
UnitSkillUI* UnitSkillUI::OpenAnew() {
  UISys::Mgr().CloseWindow<UnitSkillUI>();
  UnitSkillUI* dialog = UISys::Mgr().ShowWindow<UnitSkillUI>();
  if (dialog != nullptr) dialog->m_btnClose.click(Bind<&UIWindow::Close>(dialog));
  return dialog;
}

void UnitSkillUI::ShowDetail(const UnitSkill& skill) {
  if (UnitSkillUI* dialog = OpenAnew()) dialog->Fill(skill, Purpose::Detail);
}

void UnitSkillUI::OfferActivation(const UnitSkill& skill, const Delegate<void()>& activate) {
  UnitSkillUI* dialog = OpenAnew();
  if (dialog == nullptr) return;
  dialog->Fill(skill, Purpose::Activation);
  dialog->m_btnActive.click([=] {
    // Close sits inside the request, so the dialog stays open when Advance refuses.
    skill.Advance([=] {
      activate();
      dialog->Close();
    });
  });
}

void UnitSkillUI::OfferLevelUp(const SkillLevelUpOffer& offer) {
  UnitSkillUI* dialog = OpenAnew();
  if (dialog == nullptr) return;
  dialog->m_btnUnWear.show(static_cast<bool>(offer.takeOff));
  dialog->m_btnUnWear.click([=] {
    offer.takeOff();
    dialog->Close();
  });
  dialog->live([=] { dialog->FillLevelUp(offer); }, offer.dataChanged, IActorLogicEvent::OnMainPlayerEquipChange);
}

void UnitSkillUI::Fill(const UnitSkill& skill, Purpose purpose) {
  m_goDetailTitle.show(purpose == Purpose::Detail);
  m_goActivateTitle.show(purpose == Purpose::Activation);
  m_goLevelUpTitle.show(purpose == Purpose::LevelUp);
  m_imgFrame.sprite(UICommonCfg::GetSkillQualityImgName(skill.quality));
  m_imgIcon.sprite(skill.icon);
  m_textName.text(skill.name);
  // A skill not yet learned has level 0 but is shown with level 1.
  m_textLevel.text(Tr(TextDefine::ID_LABEL_WUXUE_LEVEL, std::max(skill.level, 1u)));
  m_textCur.text(skill.effect);
  m_goNext.show(purpose != Purpose::Activation);
  m_textNext.text(skill.nextEffect.value_or(Tr(TextDefine::ID_LABEL_BIANSHEN_MAX_SKILL_LV)));

  // There is nothing to pay for at the top level, nor in a dialog that is only read.
  const bool costs = purpose == Purpose::Activation || (purpose == Purpose::LevelUp && skill.nextEffect);
  m_itemCost.show(costs && skill.cost != Cost{});
  m_itemCost->Fill(skill.cost);
  m_goButtons.show(purpose != Purpose::Detail);
  m_btnActive.show(purpose == Purpose::Activation);
  m_btnActive.grey(!skill.IsWithinReach());
  m_btnUpLv.show(purpose == Purpose::LevelUp);
}

void UnitSkillUI::FillLevelUp(const SkillLevelUpOffer& offer) {
  const UnitSkill skill = offer.readSkill();
  // An unlearned skill gets the activation look; once a change has made it learned, the next run
  // brings the level-up button.
  Fill(skill, skill.IsLearned() ? Purpose::LevelUp : Purpose::Activation);
  m_textLevel.show(skill.IsLearned());
  // Has to follow Fill, which hides the next effect for an activation.
  m_goNext.show(true);
  m_btnUpLv.grey(!skill.IsWithinReach());
  m_btnUpLv.m_textName.text(LevelUpCaption(skill.nextEffect.has_value()));
  // Both buttons carry the same request, so `levelUp` has to learn the skill as well as raise it.
  // Advance checks the skill as it was last read.
  for (const auto& button : {m_btnActive, m_btnUpLv}) {
    button.click([skill, request = offer.levelUp] { skill.Advance(request); });
  }
}

}  // namespace TzGame
