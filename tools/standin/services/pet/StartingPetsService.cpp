// The pets of the veteran and of the computer's roles, and the GM line that calls one.
#include "GameProto/ResDef/PetBaseConfig.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/pet/Pets.h"

namespace StandIn {
namespace {

using namespace ResDef;

// One row serves two sources: the veteran's data file, and the rows that CallPetsOfOwnLevel makes
// up from a role's level. Slot 1 or 2 puts the pet in that fighting place; with any other value it
// only joins the list.
struct StartingPet {
  uint32_t id = 0;
  int quality = 1;
  int prefix = 1;
  int level = 1;
  uint32_t points = 0;
  uint32_t feature = 0;  // of a varied one
  uint32_t promotionStar = 0;
  uint32_t promotionLevel = 0;
  int slot = 0;
  STORED(StartingPet, id, quality, prefix, level, points, feature, promotionStar, promotionLevel, slot)
};

struct VeteranPets {
  std::vector<StartingPet> pets;
  RewardList goods;
  STORED(VeteranPets, pets, goods)
};

const DataFile<VeteranPets> kVeteranPets("pets/veteran");

// TakeIn gives a pet of the first level and refuses when there is no room, so the row's values are
// written over it afterwards. A feature other than 0 makes the pet a varied one. Nothing is rated
// or told here: the caller does that once all its pets are in.
void TakeInReady(Player& player, const StartingPet& row) {
  net::CSPetEntry& pet = Pets::TakeIn(player, row.id, row.quality, row.feature != 0);
  pet.Prefix = static_cast<uint8_t>(row.prefix);
  pet.Level = static_cast<uint16_t>(row.level);
  pet.Score = pet.TotalScore = row.points;
  pet.VariedTypeID = row.feature;
  pet.PromotionStarLv = row.promotionStar;
  pet.PromotionLevel = row.promotionLevel;
  Pets::List& pets = player.Kept<Pets::List>();
  if (row.slot == 1) pets.FirstFightPetGID = pet.PetGID;
  if (row.slot == 2) pets.SecondFightPetGID = pet.PetGID;
}

// Up to two, as far as his own level brings them.
void CallPetsOfOwnLevel(Player& player) {
  const int level = player.Base().Level;
  // The second place is asked about first, so a role that has both functions open gets two pets
  // and not one.
  const int count = IsFunctionOpen(player, FuncType::FUNC_TYPE_PET_SECOND_POS) ? 2
                    : IsFunctionOpen(player, FuncType::FUNC_TYPE_PET)          ? 1
                                                                               : 0;
  for (int slot = 1; slot <= count; ++slot) {
    // At level 30 the quality is 1 + 30 / 12 = 3 and the pet's level 15. From level 48 on the
    // quality stays at 5, and at level 1 the pet's level is raised from 0 to 1.
    TakeInReady(player, {.id = player.Luck().AnyOf(Table<PetBaseConfig>().All()).PetID,
                         .quality = std::clamp(1 + level / 12, 1, 5),
                         .prefix = player.Luck().Between(1, 4),
                         .level = std::clamp(level / 2, 1, 50),
                         .slot = slot});
  }
  // The rating waits until the last pet has its final values.
  Pets::RatedList(player);
}

}  // namespace

void RegisterStartingPetsService(Server& server) {
  OnComputerRole(server, CallPetsOfOwnLevel);
  OnVeteran(server, [](Player& player) {
    for (const StartingPet& row : kVeteranPets->pets) TakeInReady(player, row);
    Pets::RatedList(player);
    player.Grant(kVeteranPets->goods);
  });
  // addpet KIND [QUALITY [VARIED]]
  OnGm(server, "addpet", [](Player& player, GmLine& line) {
    // The new pet goes straight into Tell, which rates it anew, since TakeIn leaves the client
    // untold.
    const auto petId = static_cast<uint32_t>(line.Number(0));
    Pets::Tell(player, Pets::TakeIn(player, petId, static_cast<int>(line.Number(1, 1)), line.Number(2, 0) != 0));
  });
}

}  // namespace StandIn
