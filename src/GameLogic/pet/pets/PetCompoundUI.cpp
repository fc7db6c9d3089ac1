/*
 * Lets the player feed pets and goods to a main pet and previews the grade that this would reach.
 * Fill lists what can be fed, taps and the choice by quality change the lists of chosen gids, and
 * ShowChoice redraws the preview, the points and the marks from them. Only gids are kept, and pets
 * and goods are looked up again on each use, because either can disappear while the window is
 * open. Feeding sends the lists, and the answer of the server empties them.
 */
#include "GameLogic/pet/pets/PetCompoundUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/pets/PetItem.h"
#include "GameLogic/pet/pets/PetNetMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/PetComposeConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

// Pets and stacks of goods are counted apart, each against its own limit.
constexpr size_t kMostFoodPets = 200;
constexpr size_t kMostFoodStacks = 10;
constexpr float kFedPetScale = 0.62f;
// A pet that has been raised is not chosen by quality.
constexpr uint32_t kRaisedPetLevel = 2;

// A pet is worth its total score and what its grade provides: 30 and 100 make 130. Without a grade
// row only the score counts.
uint32_t PointsOfPet(const PetInfo& pet) {
  const ResDef::PetComposeConfig* grade = pet.GetPetComposeConfig();
  return pet.PetTotalScore() + (grade != nullptr ? grade->ProvideScore : 0);
}

// A stack is fed whole, so 5 items worth 20 each bring 100 points.
uint32_t PointsOfStack(const GoodsInfo& stack) {
  return stack.GoodsCfg() != nullptr ? stack.ItemNum() * static_cast<uint32_t>(stack.GoodsCfg()->Func.ArrFuncParam[0])
                                     : 0;
}

// Empty for an ordinary pet, which is fed without a question.
TextId QuestionBeforeFeeding(uint32_t petGid) {
  const PetInfo* pet = FindOwnPet(petGid);
  if (pet == nullptr) return {};
  // The first match decides, so the player gets one question at most: a rare pet that is fighting
  // is asked about as a fighting one.
  if (PetInfo::IsFighting(petGid)) return TextDefine::ID_LABEL_PET_PUT_FIGHTING_PET;
  if (pet->IsRarePet()) return TextDefine::ID_LABEL_PET_PUT_RARE_PET;
  return pet->IsVaried() ? TextDefine::ID_LABEL_PET_CONFIRM_VARIED : TextId{};
}

void ShowGrade(const TextHandle& label, net::PrefixType prefix) {
  label.text(PlayerPetData::GetPetPrefixName(prefix));
  label.color(UICommonCfg::GetPrefixTypeColor(prefix));
}

}  // namespace

void PetCompoundBagItem::Init(const PetFood& food, bool isSelected) {
  // A gid is looked up among pets or among goods according to the flag, so one of the two parts of
  // the cell stays empty.
  const GoodsInfoPtr stack = food.isPet ? nullptr : CurrentRole()->EquipData().GetItemDataByGID(food.gid);
  m_itemPet->Init(food.isPet ? FindOwnPet(food.gid) : nullptr, PetMarks::PrefixAndFighting);
  m_itemEquip.show(stack != nullptr);
  if (stack != nullptr) m_itemEquip->RefreshData(*stack, PinJieBadge::Hide);
  m_goGou.show(isSelected);
}

void PetCompoundUI::OnCreate() {
  m_textDes.text(Tr(TextDefine::ID_LABEL_PET_DES));
  m_btnOneKey.click([this] {
    AskForQualities(CommonChooseType::ChoosePet, TextDefine::ID_LABEL_PET_CHOOSE_SWALLOW_PET,
                    TextDefine::ID_LABEL_PET_NOT_CHOOSE_RARE_FIGHTING_PET,
                    {this, [this](const std::vector<int>& qualities) { ChooseQualities(qualities); }});
  });
  m_btnCompound.click([this] { Feed(); });
  AddUIEvent(IPetUI::PetCompoundResult, [this](bool isSuccess, uint32_t) { OnFed(isSuccess); });
  live([this] { Fill(); }, IPetUI::UpdatePetData, IActorLogicEvent::OnMainPlayerEquipChange);
}

void PetCompoundUI::Init(uint32_t petGid) {
  m_petGid = petGid;
  // Closes at once for a gid that is not an own pet, since everything below describes that pet.
  if (MainPet() == nullptr) return Close();
  Fill();
}

const PetInfo* PetCompoundUI::MainPet() const { return FindOwnPet(m_petGid); }

void PetCompoundUI::Fill() {
  // Updates can arrive after the main pet is gone, and then there is nothing to draw.
  if (MainPet() == nullptr) return;
  PlayerPetData& data = CurrentRole()->PetData();
  std::vector<PetInfo*> pets = data.GetAllPetInfos(PlayerPetData::Fighting::Included);
  // The pet cannot be fed to itself, and locked ones are not offered. Fighting pets stay in the
  // list and lead to a question when tapped.
  std::erase_if(pets, [this](const PetInfo* pet) { return pet->PetGID() == m_petGid || pet->IsLocked(); });
  PlayerPetData::SortPetInfos(pets);

  std::vector<PetFood> foods;
  // Rebuilt with the list and in its order, because ChooseQualities picks from it and should take
  // pets in the order the player sees.
  m_offeredPets.clear();
  for (const PetInfo* pet : pets) {
    foods.push_back({.isPet = true, .gid = pet->PetGID()});
    m_offeredPets.push_back(pet->PetGID());
  }
  for (const GoodsInfoPtr& stack :
       CurrentRole()->EquipData().GetInfosByFuncType(ResDef::GoodsFuncType::GOODS_FUNCTYPE_PET_QUALITY)) {
    foods.push_back({.isPet = false, .gid = stack->ItemGID()});
  }
  m_itemEmpty->ShowIf(foods.empty());
  m_foods.fill(*this, m_scrollPet, foods, [this](PetCompoundBagItem& cell, const PetFood& food) {
    // The mark is read from the chosen lists whenever a cell is filled, which is why ShowChoice
    // only has to refresh the cells after a change.
    cell.Init(food, std::ranges::count(ChosenLike(food), food.gid) > 0);
    cell.click([this, food] { Tap(food); });
  });
  ShowChoice();
}

void PetCompoundUI::ShowChoice() {
  const PetInfo* pet = MainPet();
  if (pet == nullptr) return;
  const PetGrade reached = ReachedGrade(*pet);
  // While the choice does not yet lift the pet to another grade, the right side shows the next one
  // as the goal; after that it shows the grade reached.
  const PetGrade next = reached == pet->Grade() ? pet->Grade().Next() : reached;
  const PetInfo preview = pet->AtGrade(next);
  m_itemLeft->Init(pet, PetMarks::Fighting);
  m_itemRight->Init(&preview, PetMarks::Fighting);
  m_itemLeftModel->ShowModel(pet->ModelID(), {.scale = kFedPetScale});
  m_itemRightModel->ShowModel(preview.ModelID(), {.scale = kFedPetScale});
  ShowGrade(m_textLeftPre, pet->PetPrefix());
  ShowGrade(m_textRightPre, next.prefix);

  const ResDef::PetComposeConfig* grade = pet->GetPetComposeConfig();
  // A missing row or a need of 0 becomes 1, so the points are not measured against zero.
  const uint32_t need = grade != nullptr && grade->QualityUpNeedScore != 0 ? grade->QualityUpNeedScore : 1;
  ShowPoints(Points(), pet->IsMaxQualityAndPrefix() ? std::nullopt : std::optional(need));
  m_foods.refresh();
}

// With what has been chosen, as far as it is still there.
uint32_t PetCompoundUI::Points() const {
  // Reads the main pet unchecked, so callers must have made sure that it exists. Gids whose pet or
  // stack is gone add nothing.
  uint32_t points = MainPet()->PetScore();
  for (const uint32_t gid : m_chosenPets) {
    if (const PetInfo* pet = FindOwnPet(gid)) points += PointsOfPet(*pet);
  }
  for (const uint32_t gid : m_chosenItems) {
    if (const GoodsInfoPtr stack = CurrentRole()->EquipData().GetItemDataByGID(gid)) points += PointsOfStack(*stack);
  }
  return points;
}

PetGrade PetCompoundUI::ReachedGrade(const PetInfo& mainPet) const { return mainPet.Grade().ReachedWith(Points()); }

void PetCompoundUI::Tap(const PetFood& food) {
  const PetInfo* mainPet = MainPet();
  if (mainPet == nullptr) return;
  if (mainPet->IsMaxQualityAndPrefix()) return Tip(TextDefine::ID_LABEL_PET_MAX_PREFIX);
  std::vector<uint32_t>& chosen = ChosenLike(food);
  const size_t most = food.isPet ? kMostFoodPets : kMostFoodStacks;
  if (chosen.size() >= most) return Tip(TextDefine::ID_LABEL_PET_MAX_SWALLOW_NUM, most);
  if (std::erase(chosen, food.gid) > 0) return ShowChoice();
  // Judged by what is chosen so far: the food that takes the pet to the top grade is still
  // accepted, and the next one is refused.
  if (ReachedGrade(*mainPet) == PetGrade::Top()) return Tip(TextDefine::ID_LABEL_PET_MAX_PREFIX_NOT_NEED_MORE_PET);

  // Captures the food by value, because the answer to the question comes after Tap has returned.
  // The same step serves food that needs no question.
  const auto choose = [this, food] {
    ChosenLike(food).push_back(food.gid);
    ShowChoice();
  };
  const TextId question = food.isPet ? QuestionBeforeFeeding(food.gid) : TextId{};
  if (question == TextId{}) return choose();
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP), Tr(question), choose, {.warns = true});
}

// Until they reach the top grade, as by hand.
void PetCompoundUI::ChooseQualities(const std::vector<int>& qualities) {
  const PetInfo* mainPet = MainPet();
  if (mainPet == nullptr) return;
  // Only the pets are chosen anew. Goods stay chosen, and the points taken next include them, so
  // the order of these two lines matters.
  m_chosenPets.clear();
  uint32_t points = Points();
  for (const int quality : qualities) {
    for (const uint32_t gid : m_offeredPets) {
      const PetInfo* pet = FindOwnPet(gid);
      // Leaves out every pet that a tap would ask about, as no question is put here. Level 1 still
      // qualifies, level 2 does not.
      const bool isPlain = pet != nullptr && pet->PetQuality() == quality && pet->PetLevel() < kRaisedPetLevel &&
                           !PetInfo::IsFighting(gid) && !pet->IsRarePet() && !pet->IsVaried();
      if (!isPlain) continue;
      // Tested before a pet is added, so the one that crosses into the top grade is taken and the
      // next matching one ends the choice. The running total spares summing all chosen food again
      // for each pet.
      if (mainPet->Grade().ReachedWith(points) == PetGrade::Top()) {
        ShowChoice();
        return Tip(TextDefine::ID_LABEL_PET_MAX_PREFIX_NOT_NEED_MORE_PET);
      }
      m_chosenPets.push_back(gid);
      points += PointsOfPet(*pet);
    }
  }
  ShowChoice();
}

void PetCompoundUI::Feed() {
  const PetInfo* mainPet = MainPet();
  if (mainPet == nullptr) return;
  if (mainPet->IsMaxQualityAndPrefix()) return Tip(TextDefine::ID_LABEL_PET_MAX_PREFIX);
  if (m_chosenPets.empty() && m_chosenItems.empty()) return Tip(TextDefine::ID_LABEL_PET_PUT_DEPUTY_PET);
  // The choice is kept until the result arrives, so the window still shows what was sent.
  PetNetMgr::Instance().PetComboundReq(m_chosenPets, m_chosenItems, *mainPet);
}

void PetCompoundUI::OnFed(bool isSuccess) {
  // Emptied after a failure too, and before Fill, since Fill draws the marks and points from these
  // lists.
  m_chosenPets.clear();
  m_chosenItems.clear();
  Fill();
  if (isSuccess) PlaySwallowing();
}

}  // namespace TzGame
