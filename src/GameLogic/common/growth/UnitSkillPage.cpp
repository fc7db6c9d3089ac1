/*
 * Fills one row of a skill list: its look first, then in FillAction its button. Whether the skill
 * is learned, and which delegates the line has, decide between a raise with its price, an
 * activation through a dialog, and a bare unlock text.
 */
#include "GameLogic/common/growth/UnitSkillPage.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void UnitSkillRow::Fill(const UnitSkillLine& line) {
  const UnitSkill& skill = line.skill;
  m_imgFrame.sprite(UICommonCfg::GetSkillQualityImgName(skill.quality));
  m_imgFrame.grey(!skill.IsLearned());
  m_imgIcon.sprite(skill.icon);
  m_goLock.show(!skill.IsLearned());
  m_textName.text(skill.name);
  m_textDes.text(skill.effect);
  ButtonHandle(rootObject()).interactable(static_cast<bool>(line.tap));
  click(line.tap);
  FillAction(line);
}

void UnitSkillRow::FillAction(const UnitSkillLine& line) {
  const UnitSkill& skill = line.skill;
  // Picks the delegate: a learned skill uses `levelUp`, an unlearned one `activate` unless
  // levelUpLearns is set. If the picked one is empty there is no button.
  const bool isRaised = skill.IsLearned() || line.levelUpLearns;
  const bool hasButton = static_cast<bool>(isRaised ? line.levelUp : line.activate);
  const bool isAtTop = skill.IsLearned() && !skill.nextEffect;
  // What unlocks it stands in place of the button.
  m_textUnlock.show(!hasButton && !skill.IsLearned());
  m_textUnlock.text(skill.obstacle);
  m_textLevel.text(skill.IsLearned() ? Tr(TextDefine::ID_LABEL_WUXUE_LEVEL, skill.level) : "");

  // With `levelUp` set, a skill at level 3 that has a next effect shows its price; at the top the
  // button stays but the price goes. One learned through `activate` shows none here, as the dialog
  // does.
  const bool showsPrice = hasButton && !isAtTop && isRaised;
  m_goCost.show(showsPrice && skill.cost.itemId != 0);
  // Keeps item id 0 from being looked up.
  if (m_goCost.shown()) {
    m_imgNeedIcon.sprite(
        BootyHelper::GetBaseShowData(skill.cost.itemId, 0, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS).Icon);
    ShowCost(m_textNeedNum, ActorHelper::GetItemNum(skill.cost.itemId), skill.cost.itemCount);
  }

  m_btnAction.show(hasButton);
  // The dialog in which he learns one tells what it takes.
  m_btnAction.grey(skill.IsLearned() ? !skill.IsWithinReach() : !skill.obstacle.empty());
  m_goRed.show(skill.CanAdvance());
  m_goActivate.show(!skill.IsLearned());
  m_textAction.show(skill.IsLearned());
  m_textAction.text(LevelUpCaption(!isAtTop));
  m_btnAction.click([line, isRaised] {
    if (isRaised) return line.levelUp();
    // An obstacle is told before any dialog opens; `activate` is only handed on and runs from the
    // dialog's own button.
    line.skill.obstacle.empty() ? UnitSkillUI::OfferActivation(line.skill, line.activate) : Tip(line.skill.obstacle);
  });
}

}  // namespace TzGame
