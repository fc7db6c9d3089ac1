/*
 * Builds the lines that a pet's details show, from the rows of its grade and its level. The first
 * row gets the full breakdown with growth, costumes and promotion, while the others carry a plain
 * value. Level pressure, which comes from promotion and not from the grade, is put in between.
 * Costume and promotion shares need the current role's data, so another player's pet is shown
 * without them.
 */
#include "GameLogic/pet/pets/PetAttributes.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PetInfo.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/Table.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

using namespace ResDef;
using enum ActorAttrDataType;

// A rise of zero or less gives an empty text, which callers use to leave a part out.
std::string RiseText(float rise, bool isPercent) {
  return rise > 0 ? Tr(TextDefine::ID_LABEL_EQUIP_PROPERTY_RGB, AttrHelper::ValueText(rise, isPercent)) : "";
}

// Every costume that the role owns counts, whichever pet it fits. An inherited share is one of the role's attack.
float AttackOfCostumes() {
  const ActorAttrImpactData* roleAttack = CurrentRole()->AttrImpactMgr().GetOneTypeData(Damage);
  float sum = 0;
  for (const FashionInfo* fashion :
       CurrentRole()->FashionData().GetFashionInfosByFashionType(FashionType::PetFashionType)) {
    // The list also holds records of costumes that are not owned, and these must not add anything.
    if (!fashion->IsActive()) continue;
    const FashionUpQualityConfig& star = fashion->FashionUpQualityConfig();
    for (const ResAttrImpactData& bonus : star.ImpactData) sum += Damage == bonus.DataType ? bonus.Value : 0;
    for (const ResAttrImpactData& share : star.InheritAttrList) {
      if (Damage == share.DataType) sum += share.Value * (1 + (roleAttack != nullptr ? roleAttack->m_value : 0));
    }
  }
  return sum;
}

// The last entry of that attribute, as the step lists it; null when it has none.
const ResAttrImpactData* PromotionBonus(const PetInfo& pet, ActorAttrDataType type) {
  // Promotion counts only once quality and prefix are both at their highest; before that there is
  // no bonus to look up.
  if (!pet.IsMaxQualityAndPrefix()) return nullptr;
  // Promotion level 0 reads the row of level 1, so a pet that has just become eligible finds a
  // step too.
  const auto* step =
      Table<PetPromotionConfig>().Find(pet.PetID(), pet.PromotionStarLv(), std::max(pet.PromotionLevel(), 1U));
  const ResAttrImpactData* last = nullptr;
  for (const ResAttrImpactData& bonus :
       step != nullptr ? std::span(step->Attr) : std::span<const ResAttrImpactData>()) {
    if (type == bonus.DataType) last = &bonus;
  }
  return last;
}

// With a value of 100, 5 per level and level 10 the line shows 150. A growth value of 1.2 and an
// adjustment of 0.1 then give 150 * 1.2 * 0.1 = 18 as growth. Without a kind the factor is 0 and
// the growth text stays empty.
PetAttribute BaseAttribute(const PetInfo& pet, const ResAttrLvImpactData& base, PetOwner owner) {
  const bool isRate = AttrHelper::IsRate(base.DataType);
  const float value = base.Value + base.LvAddValue * static_cast<float>(pet.PetLevel());
  const PetBaseConfig* kind = pet.GetPetBaseConfig();
  PetAttribute shown{.icon = AttrHelper::IconOf(base.DataType),
                     .name = AttrHelper::NameOf(base.DataType),
                     .value = AttrHelper::ValueText(value, isRate),
                     .growth = RiseText(value * pet.GrowValue() * (kind != nullptr ? kind->AdjustVal : 0), isRate)};
  // Must return before the parts below, which read the costumes of the current role whoever owns
  // the pet.
  if (owner == PetOwner::OtherPlayer || !CurrentRole()) return shown;

  const FuncOpenMgr& functions = FuncOpenMgr::Instance();
  if (functions.CheckFuncOpen(FuncType::FUNC_TYPE_PET_FASHION)) {
    shown.illusion = RiseText(AttackOfCostumes(), /*isPercent=*/false);
  }
  const ResAttrImpactData* promotion =
      functions.CheckFuncOpen(FuncType::FUNC_TYPE_PET_PROMOTION) ? PromotionBonus(pet, Damage) : nullptr;
  if (promotion != nullptr) shown.promotion = RiseText(promotion->Value, AttrHelper::IsRate(promotion->DataType));
  return shown;
}

}  // namespace

std::vector<PetAttribute> AttributesOfPet(const PetInfo& pet, PetOwner owner) {
  std::vector<PetAttribute> lines;
  const PetQualityConfig* grade = pet.GetPetQualityConfig();
  if (grade == nullptr) return lines;
  const std::span rows(grade->Attr);
  // An unused first row drops only this line; the rows after it are still listed.
  if (rows[0].DataType != 0) lines.push_back(BaseAttribute(pet, rows[0], owner));
  const ResAttrImpactData* pressure = owner == PetOwner::CurrentRole ? PromotionBonus(pet, LevelPressure) : nullptr;
  if (pressure != nullptr) {
    lines.push_back({.icon = AttrHelper::IconOf(pressure->DataType),
                     .name = AttrHelper::NameOf(pressure->DataType),
                     .value = AttrHelper::ValueText(pressure->Value, AttrHelper::IsRate(pressure->DataType))});
  }
  for (const ResAttrLvImpactData& row : rows.subspan(1)) {
    // Type 0 is an unused slot. It is skipped and does not end the list, so gaps between rows are
    // allowed.
    if (row.DataType == 0) continue;
    const float value = row.Value + row.LvAddValue * static_cast<float>(pet.PetLevel());
    lines.push_back({.icon = AttrHelper::IconOf(row.DataType),
                     .name = AttrHelper::NameOf(row.DataType),
                     .value = AttrHelper::ValueText(value, AttrHelper::ShowsAsPercent(row.DataType, row.AddType))});
  }
  return lines;
}

}  // namespace TzGame
