/*
 * Draws the mount's skill places as one list of rows and offers to forget, level up or learn a
 * skill. UpdateHorseSkill gives the first rows to learned skills and the others to empty places,
 * which are free or locked by the mount's level. Forgetting sends a request after a confirmation,
 * and learning and levelling open other windows. The page never edits the skill list itself; it
 * redraws on the events bound in OnCreate.
 */
#include "GameLogic/companion/horse/HorseMainUISkillPage.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/horse/HorseCfgMgr.h"
#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/HorseSkillConfig.h"
#include "GameProto/ResDef/HorseSkillUpgradeConfig.h"
#include "GameProto/net/CSHorseSkillUnloadReq.h"
#include "GameProto/net/CSHorseSkillUnloadRes.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {
namespace {

using ResDef::HorseSkillUpgradeConfig;

// Builds a dialog that names the price of forgetting and the items given back. Without the skill's
// upgrade row or the returned item's config there is nothing to name, so no dialog opens.
void AskToForget(uint32_t skillGid, uint32_t skillId) {
  const auto* row = Table<HorseSkillUpgradeConfig>().Get(skillId);
  const ItemConfigData* item = row ? ItemConfigDataMgr::Instance().GetItemConfig(row->UnloadReturnItemID) : nullptr;
  if (item == nullptr) return;
  const std::string price =
      UICommonCfg::GetCurrencyIconName(row->UnloadMoneyType, IconForm::RichTextTag) + ToText(row->UnloadMoneyNum);
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_HORSE_SKILL_SURE_UNLOAD_TITLE);
  dialog.m_content = Tr(TextDefine::ID_LABEL_HORSE_SKILL_SURE_UNLOAD_CONTENT, price,
                        CountedName(item->ItemName(), row->UnloadReturnItemNum));
  dialog.m_pivotType = TextPivotType::Left;
  // The request leaves only from the confirm button, and it names the learned entry by its
  // SkillGID, not by the skill's config id.
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton,
                        [skillGid] { Ask(net::CSHorseSkillUnloadReq{.SkillGID = skillGid}); });
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

void OfferLevelUp(uint32_t skillGid, uint32_t skillId) {
  const auto* row = Table<HorseSkillUpgradeConfig>().Get(skillId);
  if (row == nullptr) return;
  // An UpgradeSkillID of 0 marks the top level. The click is answered with a tip here, as the
  // button's grey state is set separately in UpdateSkill.
  if (row->UpgradeSkillID == 0) return Tip(TextDefine::ID_TIPS_HORSESKILL_MAX_LEVEL);
  IHorseUI::ShowHorseSkillUpLevelPage(skillGid);
}

}  // namespace

void HorseSkillRow::UpdateSkill(const net::CSHorseSkillEntry& learned) {
  m_goSkill.show(true);
  m_goEmpty.show(false);
  // Rows are reused, so the click that UpdateEmptyPlace set on the whole row has to be cleared;
  // otherwise a learned skill could still open the window for learning.
  click({});
  const auto* skill = Table<ResDef::HorseSkillConfig>().Get(learned.SkillID);
  if (skill == nullptr) return;
  m_imgFrame.sprite(UICommonCfg::GetSkillQualityImgName(skill->Quality));
  m_imgIcon.sprite(skill->SkillIcon);
  m_textName.text(skill->SkillName);
  m_textLevel.text(Format(LocalizationManager::Pattern("Lv{0}", "Lv. {0}"), skill->IconLv));
  m_textAttrs.text(AttrHelper::GainText(skill->AttrList));
  const auto* step = Table<HorseSkillUpgradeConfig>().Find(learned.SkillID);
  // A skill without an upgrade row counts as being at the top, like one whose next skill is 0.
  const bool isAtTop = step == nullptr || step->UpgradeSkillID == 0;
  m_textUpLevel.text(LevelUpCaption(!isAtTop));
  m_btnUpLevel.grey(isAtTop);
  m_goRed.show(HorseSys::CheckSkillCanUp(learned.SkillID));
  // Captures a copy of the entry, because the list in HorseSys may have changed by the time of the
  // click.
  m_btnForget.click([learned] { AskToForget(learned.SkillGID, learned.SkillID); });
  m_btnUpLevel.click([learned] { OfferLevelUp(learned.SkillGID, learned.SkillID); });
}

void HorseSkillRow::UpdateEmptyPlace(uint32_t place) {
  // With 3 places open, place 2 is free and place 3 is locked. The text for place 3 then asks for
  // the lowest level that opens 3 + 1 = 4 places, since `place` counts from 0.
  const bool isLocked = place >= HorseSys::Instance().GetCurCanLearnSkillNum();
  m_goSkill.show(false);
  m_goEmpty.show(true);
  m_goLearnSkill.show(!isLocked);
  m_goLock.show(isLocked);
  m_textTip.text(
      isLocked ? Tr(TextDefine::ID_TIPS_HORSESKILL_UNLOCK_NEED_LEVEL, HorseCfgMgr::GetMinLevelLearnSkillNum(place + 1))
               : Tr(TextDefine::ID_TIPS_HORSESKILL_CAN_LEARN_SKILL));
  // A locked row gets a handler too, which replaces any earlier one and does nothing.
  click([isLocked] {
    if (!isLocked) IHorseUI::ShowSelectHorseSkillUI(true);
  });
}

void HorseMainUISkillPage::OnCreate() {
  // Currency and equipment are among the events because the red point tells whether a skill can go
  // up; the level decides which places are locked.
  live([this] { UpdateHorseSkill(); }, IHorseLogic::OnHorseSkillDataChange, IHorseLogic::OnHorseDataChange,
       IActorLogicEvent::OnMainPlayerEquipChange, IActorLogicEvent::OnMainPlayerLevelChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void HorseMainUISkillPage::UpdateHorseSkill() {
  const List<net::CSHorseSkillEntry>& learned = HorseSys::Instance().Skills();
  // Sized by the most places that any level opens, so locked places show as well. With 5 rows, 2
  // learned skills and 3 places open, rows 0 and 1 hold skills, row 2 is free and rows 3 and 4 are
  // locked.
  m_places.resize(*this, m_scrollSkills.content(), HorseCfgMgr::MaxLearnSkillNum());
  for (uint32_t place = 0; place < m_places.size(); ++place) {
    place < learned.size() ? m_places[place].UpdateSkill(learned[place]) : m_places[place].UpdateEmptyPlace(place);
  }
}

}  // namespace TzGame
