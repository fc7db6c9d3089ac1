/*
 * Shows a pet's promotion: its present and next star side by side, the skills that stars unlock,
 * and the goal and price of the next step. Init copies the pet and Fill renews that copy by id
 * whenever pet data or the player's level changes. The parts are then drawn from the copy, which
 * must therefore be renewed first. A step is either a new star or a new level within the star, and
 * NextStep decides which for both the comparison and the buttons.
 */
#include "GameLogic/pet/pets/PetPromotionUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/hud/SkillItem.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/pets/PetConfigMgr.h"
#include "GameLogic/pet/pets/PetItem.h"
#include "GameLogic/pet/pets/PetNetMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/Table.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

using namespace ResDef;

constexpr float kPromotedPetScale = 0.66f;
constexpr const char* kReachedColor = "2f7f48";
constexpr const char* kMissingColor = "c8392c";

std::string StarName(uint32_t starLv) { return UICommonCfg::GetEquipPinJieName(starLv); }

}  // namespace

void SkillDescItem::Refresh(const PetPromotionSkillConfig& skill, const PetInfo& pet) {
  // A pet of star 2 has reached the skills of stars 1 and 2, while that of star 3 is still greyed
  // and in the colour for missing ones.
  const bool isReached = pet.PromotionStarLv() >= skill.StarLv;
  m_imgMark.grey(!isReached);
  m_textContent.text(Tr(TextDefine::ID_LABEL_PET_PROMOTION_LOCK, isReached ? kReachedColor : kMissingColor,
                        StarName(skill.StarLv), skill.SkillDesc));
}

void PetPromotionUI::OnCreate() {
  HideModelsBeneath(*this);
  // Both buttons send the same request, which names only the pet. They differ in when FillCost
  // shows them.
  for (const auto& button : {m_btnLevelUp, m_btnAdvance}) {
    button.click([this] { PetNetMgr::Instance().PetPromotionReq(m_pet.PetGID()); });
  }
  live([this] { Fill(); }, IPetUI::UpdatePetData, IActorLogicEvent::OnMainPlayerLevelChange);
}

void PetPromotionUI::Init(uint32_t petGid) {
  const PetInfo* pet = FindOwnPet(petGid);
  // A window opened for a pet that the role does not have closes at once, whereas Fill later just
  // keeps the last picture.
  if (pet == nullptr) return Close();
  m_pet = *pet;
  Fill();
}

void PetPromotionUI::Fill() {
  const PetInfo* pet = FindOwnPet(m_pet.PetGID());
  if (pet == nullptr) return;
  // A copy is kept instead of the pointer, since a new list from the server may replace the pets.
  m_pet = *pet;
  FillStars();
  FillSkills();
  FillCost();
}

const PetPromotionConfig* PetPromotionUI::NextStep() const {
  return PetConfigMgr::GetNextPetPromotionConfig(m_pet.PetID(), m_pet.PromotionStarLv(), Level());
}

void PetPromotionUI::FillStars() {
  const uint32_t star = m_pet.PromotionStarLv();
  m_textPetName.text(Tr(TextDefine::ID_LABEL_PET_PROMOTION_TITLE, Level(), StarName(star)));
  m_itemLeft->Init(&m_pet);
  m_textCurrPromotion.text(StarName(star));

  const PetPromotionConfig* next = NextStep();
  m_goNextPromotion.show(next != nullptr);
  m_goArrow.show(next != nullptr);
  const auto* nextSkill = Table<PetPromotionSkillConfig>().Find(m_pet.PetID(), star + 1);
  ColorQuality nextQuality = m_pet.PetQuality();
  // The quality of the next star stands in the row of its skill. Without such a row the preview
  // keeps the present quality.
  if (nextSkill != nullptr) nextQuality = nextSkill->PetQuality;
  // The right side previews the next star even when the next step is only a level: a pet of star 1
  // is shown at star 2 throughout.
  const PetInfo preview = m_pet.AtPromotionStar(star + 1, nextQuality);
  m_itemRight->Init(&preview);
  m_itemLeftModel->ShowModel(m_pet.ModelID(), {.scale = kPromotedPetScale});
  m_itemRightModel->ShowModel(preview.ModelID(), {.scale = kPromotedPetScale});
  m_textNextPromotion.text(StarName(star + 1));

  // The attributes compare the present row with the very next step, which may be a level of the
  // same star, and not with the previewed star.
  const auto* now = Table<PetPromotionConfig>().Find(m_pet.PetID(), star, Level());
  if (now == nullptr) return m_itemAttrs->Fill({});
  m_itemAttrs->Fill(next != nullptr ? AttrSteps(now->Attr, next->Attr) : AttrSteps(now->Attr));
}

// The first star's skill stands above; the others are listed.
void PetPromotionUI::FillSkills() {
  std::vector<const PetPromotionSkillConfig*> later =
      Table<PetPromotionSkillConfig>().Where(&PetPromotionSkillConfig::PetID, m_pet.PetID());
  std::erase_if(later, [](const PetPromotionSkillConfig* skill) { return skill->StarLv <= 1; });
  m_skills.fill(*this, m_tfPromotionContent, later,
                [this](SkillDescItem& line, const PetPromotionSkillConfig* skill) { line.Refresh(*skill, m_pet); });

  const uint32_t star = m_pet.PromotionStarLv();
  const Table<PetPromotionSkillConfig> skills;
  // A pet not yet promoted has star 0, so max lets it show the skill of star 1; a pet of star 3
  // shows that of star 3.
  const auto* newest = skills.Find(m_pet.PetID(), std::max(star, 1U));
  const auto* first = skills.Get(m_pet.PetID(), 1);
  // The icon follows the pet's star, while the name and text below stay those of the first star.
  if (newest != nullptr) m_itemSkill->RefreshData(newest->RandomSkillLibID[0], {.quality = true});
  if (first == nullptr) return;
  m_textSkillName.text(Tr(TextDefine::ID_LABEL_PET_PROMOTION_UNLOCK, first->SkillName,
                          star != 0 ? kReachedColor : kMissingColor, StarName(1)));
  m_textSkillDesc.text(first->SkillDesc);
}

// Empty for a star that has but one level.
std::string PetPromotionUI::Goal() const {
  const uint32_t star = m_pet.PromotionStarLv();
  const PetPromotionConfig* last = PetConfigMgr::GetMaxPetPromotionConfig(m_pet.PetID(), star);
  if (last == nullptr) return {};
  // The next star is sought at the last level of this one, as GetNextPetPromotionConfig does. If
  // star 1 ends at level 10, a row for star 2, level 10 makes the text name level 10 and star 2.
  const bool hasNextStar = Table<PetPromotionConfig>().Find(m_pet.PetID(), star + 1, last->Level) != nullptr;
  const PetBaseConfig* kind = m_pet.GetPetBaseConfig();
  if (!hasNextStar || kind == nullptr) return Tr(TextDefine::ID_LABEL_PET_MAX_PROMOTION);
  return Tr(TextDefine::ID_LABEL_PET_PROMOTION, kind->PetName, last->Level, StarName(star + 1));
}

void PetPromotionUI::FillCost() {
  const PetPromotionConfig* next = NextStep();
  const std::string goal = Goal();
  // At the last step of all there is no next one, so the tip is hidden and the cost block carries
  // the note instead.
  m_textPromotionTip.show(next != nullptr && !goal.empty());
  m_textPromotionTip.text(goal);

  // From star 1, a next row of star 2 shows the button to advance, and one of star 1 shows the
  // button to level up. With no next row the latter stays, but grey.
  const bool isNewStar = next != nullptr && next->StarLv > m_pet.PromotionStarLv();
  m_btnAdvance.show(isNewStar);
  m_btnLevelUp.show(!isNewStar);
  m_btnLevelUp.grey(next == nullptr);

  // The row of the present step names the price of the next.
  const auto* now = Table<PetPromotionConfig>().Find(m_pet.PetID(), m_pet.PromotionStarLv(), Level());
  // Both rows are needed: the next one proves that there is something to buy, the present one
  // holds its price.
  if (next == nullptr || now == nullptr) return m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_PET_MAX_PROMOTION));
  m_itemCost->Fill(Cost::Item(now->Consume[0].ItemID, now->Consume[0].ItemNum));
}

}  // namespace TzGame
