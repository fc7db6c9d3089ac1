// A pet's attributes as its details list them: the value that grade and level give, and what raises it.
#pragma once

#include <string>
#include <vector>

namespace TzGame {

class PetInfo;

// An empty text has nothing to show.
struct PetAttribute {
  std::string icon;
  std::string name;
  std::string value;
  std::string growth = {};     // by the pet's growth value
  std::string illusion = {};   // by the costumes of all pets
  std::string promotion = {};  // by its star
};

// What the role's own costumes and promotions add is left out for another player's pet.
enum class PetOwner { CurrentRole, OtherPlayer };

std::vector<PetAttribute> AttributesOfPet(const PetInfo& pet, PetOwner owner);

}  // namespace TzGame
