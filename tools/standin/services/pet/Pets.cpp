/*
 * Keeps a role's pets and works out what each is worth. TakeIn and Remove change the list, and
 * Remove also empties a fight slot, so that no slot points to a pet that is gone. AttributesOf
 * adds up grade, level, talents, promotion, feature and costumes; battles use that sum, and Rate
 * turns it into the fight value. That value is stored in the pet but depends on costumes and on
 * the role's damage, so Tell, RatedList and TellAll rate before they hand pets on. References from
 * Owned and TakeIn lead into the list and don't outlast a change to it.
 */
#include "standin/services/pet/Pets.h"

#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/FashionConfig.h"
#include "GameProto/ResDef/FashionType.h"
#include "GameProto/ResDef/FashionUpQualityConfig.h"
#include "GameProto/ResDef/PetRows.h"

namespace StandIn::Pets {
namespace {

using namespace ResDef;
using enum ActorAttrDataType;

// An id tells whose pet it is, since players see each other's.
constexpr uint32_t kGidsOfRole = 4096;

uint32_t NewPetGid(Player& player) {
  const List& pets = player.Kept<List>();
  uint32_t gid = 0;
  do {
    // The counter is never reset, but its remainder comes round after 4096 pets, so numbers still
    // in use are skipped by the loop. Role 5 with a counter of 4097 gets 5 * 4096 + 1 = 20481. The
    // id fits into 32 bits, and stays the role's own, as long as RoleNO is below 1048576.
    const int64_t number = ++player.Count(Period::Ever, "pets") % kGidsOfRole;
    gid = static_cast<uint32_t>(player.Base().RoleNO * kGidsOfRole + number);
  } while (FindIn(pets.PetList, &net::CSPetEntry::PetGID, gid) != nullptr);
  return gid;
}

const PetQualityConfig& GradeOf(const net::CSPetEntry& pet) {
  return Require(Table<PetQualityConfig>().Get(pet.PetID, pet.Quality, pet.Prefix), Refusal::ServerFault);
}

uint32_t FightValueOf(const Attributes& attributes) {
  float sum = 0;
  for (const AttrDataConfig& row : Table<AttrDataConfig>()) {
    const float value = attributes.Value(static_cast<ActorAttrDataType>(row.AttrID));
    // An attribute that the pet lacks is skipped, or its base would be taken off for nothing. A
    // value of 1.5 over a base of 1 with a weight of 100 adds 50.
    if (value != 0) sum += (value - row.PetFightValCalcBase) * row.PetValWeight;
  }
  // A sum below zero counts as 0, since a negative float can't be cast to an unsigned number. The
  // half rounds to the nearest whole.
  return static_cast<uint32_t>(std::max(sum, 0.f) + 0.5f);
}

void Rate(const Player& player, net::CSPetEntry& pet) { pet.Fight = FightValueOf(AttributesOf(player, pet)); }

bool IsPetCostume(const net::CSFashionEntry& costume) {
  const auto* row = Table<FashionConfig>().Find(costume.FashionID);
  return row != nullptr && row->FashionType == FashionType::PetFashionType;
}

// Every costume that the role owns strengthens all of his pets.
void AddCostumes(const Player& player, Attributes& sum) {
  for (const net::CSFashionEntry& costume : player.Data().FashionData.FashionList) {
    // A costume stored with star 0 counts as one of star 1.
    const auto* star = Table<FashionUpQualityConfig>().Find(costume.FashionID, std::max<int>(costume.StarLevel, 1));
    if (star == nullptr || !IsPetCostume(costume)) continue;
    sum.Add(star->ImpactData);
    for (const ResAttrImpactData& share : star->InheritAttrList) {
      // Of the inherited shares only that of damage counts. It is taken from the role's own
      // damage: 0.05 of 2000 gives each pet 100.
      if (Damage == share.DataType) sum.Add(Damage, share.Value * static_cast<float>(player.Data().AttrData.Damage));
    }
  }
}

}  // namespace

net::CSPetEntry& Owned(Player& player, uint32_t gid) {
  return Require(FindIn(player.Kept<List>().PetList, &net::CSPetEntry::PetGID, gid), "没有这只灵宠");
}

bool IsFighting(const Player& player, uint32_t gid) {
  const List& pets = player.Kept<List>();
  return gid == pets.FirstFightPetGID || gid == pets.SecondFightPetGID;
}

int64_t FreePlaces(const Player& player) {
  // The limit comes from the description of the message field itself, so the stable holds as many
  // pets as the message can carry. Both sides are signed, so the difference can't wrap round.
  return int64_t{List::kType.FindField("PetList")->limit} - std::ssize(player.Kept<List>().PetList);
}

net::CSPetEntry& TakeIn(Player& player, uint32_t petId, int quality, bool isVaried) {
  Require(Table<PetBaseConfig>().Find(petId), "没有这种灵宠");
  Require(FreePlaces(player) > 0, kStableIsFull);
  List& pets = player.Kept<List>();
  // A quality out of range is brought to the nearest valid one, so 0 becomes 1. The new pet has no
  // fight value yet; the caller gets it by telling the client.
  net::CSPetEntry& pet = pets.PetList.push_back({.PetGID = NewPetGid(player),
                                                 .PetID = petId,
                                                 .Quality = static_cast<uint8_t>(std::clamp(quality, 1, kTopQuality)),
                                                 .Prefix = 1,
                                                 .Level = 1,
                                                 .IsVaried = isVaried});
  pet.GrowUpVal = static_cast<float>(player.Luck().Between(80, 130)) / 100;
  // Only a rare-born pet draws a feature, by the weights in the table. The others keep a
  // VariedTypeID of 0.
  const auto* feature =
      isVaried ? player.Luck().ByWeight(Table<PetFeaturesConfig>(), &PetFeaturesConfig::RandomChance) : nullptr;
  if (feature != nullptr) pet.VariedTypeID = feature->FeaturesID;
  return pet;
}

void Remove(Player& player, uint32_t gid) {
  List& pets = player.Kept<List>();
  EraseIf(pets.PetList, [gid](const net::CSPetEntry& pet) { return pet.PetGID == gid; });
  for (uint32_t* slot : {&pets.FirstFightPetGID, &pets.SecondFightPetGID}) {
    if (*slot == gid) *slot = 0;
  }
}

void Tell(Player& player, net::CSPetEntry& pet) {
  Rate(player, pet);
  player.Push(net::CSPetEntryDataNotify{pet});
}

const List& RatedList(Player& player) {
  List& pets = player.Kept<List>();
  for (net::CSPetEntry& pet : pets.PetList) Rate(player, pet);
  return pets;
}

void TellAll(Player& player) { player.Push(RatedList(player)); }

Attributes AttributesOf(const Player& player, const net::CSPetEntry& pet) {
  const PetQualityConfig& grade = GradeOf(pet);
  const auto* kind = Table<PetBaseConfig>().Get(pet.PetID);
  Attributes sum;
  for (size_t i = 0; i < std::size(grade.Attr); ++i) {
    const ResAttrLvImpactData& row = grade.Attr[i];
    // Growth works on the first attribute of the grade only. A GrowUpVal of 1.2 and an AdjustVal
    // of 0.5 make 0.6, so that attribute counts 1.6 times. With a value of 100 and 10 per level, a
    // pet of level 5 has 150, which becomes 240.
    const float growth = i == 0 && kind != nullptr ? pet.GrowUpVal * kind->AdjustVal : 0;
    sum.Add({row.DataType, row.AddType, row.Value + row.LvAddValue * static_cast<float>(pet.Level)}, 1 + growth);
  }
  for (const uint32_t talentId : grade.TalentSkill) {
    if (const auto* talent = Table<PetTalentConfig>().Find(talentId)) sum.Add(talent->Attr);
  }
  const auto* promotion =
      Table<PetPromotionConfig>().Find(pet.PetID, pet.PromotionStarLv, std::max(pet.PromotionLevel, 1U));
  // Promotion counts at the top grade only, the same grade that Promote asks for. Without this
  // test an unpromoted pet of a lower grade would get the first step's attributes, as its level 0
  // is read as 1 above.
  if (promotion != nullptr && IsTopGrade(pet)) sum.Add(promotion->Attr);
  if (const ResAttrImpactData* feature = FeatureOf(pet, kForPet)) sum.Add(*feature);
  AddCostumes(player, sum);
  return sum;
}

std::vector<int32_t> SkillsOf(const net::CSPetEntry& pet) {
  std::vector<int32_t> skills;
  for (const uint32_t talentId : GradeOf(pet).TalentSkill) {
    const auto* talent = Table<PetTalentConfig>().Find(talentId);
    // A talent without a skill number only gives attributes, which AttributesOf adds.
    if (talent != nullptr && talent->SkillInGame != 0) skills.push_back(static_cast<int32_t>(talent->SkillInGame));
  }
  // Skills of earlier stars are kept: a pet at star 2 has those of stars 1 and 2, and one at star
  // 0 has none from here. A star without a row adds nothing.
  for (uint32_t star = 1; star <= pet.PromotionStarLv; ++star) {
    const auto* row = Table<PetPromotionSkillConfig>().Get(pet.PetID, star);
    for (const int32_t skillId : row != nullptr ? std::span(row->RandomSkillLibID) : std::span<const int32_t>()) {
      if (skillId != 0) skills.push_back(skillId);
    }
  }
  return skills;
}

// Null if the pet has no feature or one of the other type, so callers can ask for the type they
// want without looking at the pet first.
const ResAttrImpactData* FeatureOf(const net::CSPetEntry& pet, int featureType) {
  const auto* feature = Table<PetFeaturesConfig>().Find(pet.VariedTypeID);
  return feature != nullptr && feature->FeaturesType == featureType ? &feature->Attr : nullptr;
}

const net::CSFashionEntry* WornCostumeOf(const Player& player, const net::CSPetEntry& pet) {
  for (const net::CSFashionEntry& costume : player.Data().FashionData.FashionList) {
    if (costume.IsWear == 0 || !IsPetCostume(costume)) continue;
    // The sub type of a pet's costume is the kind of pet it fits, so all pets of that kind show
    // it. IsPetCostume has already found the row, so Find can't give null here. The two numbers
    // differ in sign, hence cmp_equal.
    if (std::cmp_equal(Table<FashionConfig>().Find(costume.FashionID)->FashionSubType, pet.PetID)) return &costume;
  }
  return nullptr;
}

}  // namespace StandIn::Pets
