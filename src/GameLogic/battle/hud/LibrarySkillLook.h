// How an entry of the random-skill library is shown, whether it is a skill, a sub-skill, a reward or a buff.
#pragma once

#include <optional>
#include <string>

namespace ResDef {
struct RandomSkillLibraryConfig;
}

namespace TzGame {

struct LibrarySkillLook {
  static LibrarySkillLook Of(const ResDef::RandomSkillLibraryConfig& entry);

  std::string name;
  std::string description;
  std::string icon;                // empty when the row that the entry names is missing
  std::string frame;               // round, and coloured by the entry's kind
  std::optional<int> rewardCount;  // only of a reward
};

}  // namespace TzGame
