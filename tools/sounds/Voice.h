// One line of a .snd file, and the wave that it makes.
#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "Engine/Math/Dice.h"

namespace Synth {

// The words "key=a" or "key=a,b", and a quoted line of notes.
class Settings {
 public:
  // `keys` are those that the line may have, parted by blanks. Throws GameError for any other word.
  Settings(std::span<const std::string> words, std::string_view keys);

  float First(const std::string& key, float otherwise) const;
  float Last(const std::string& key, float otherwise) const;

  std::string notes;

 private:
  std::map<std::string, std::vector<float>> m_values;
};

struct Note {
  float pitch = 1;                  // multiplies the voice's `hz`
  std::optional<float> joinedFrom;  // the pitch of the note that runs into this one
};

// At an even level. Throws GameError for an unknown kind or a pitch out of range.
std::vector<float> Oscillate(const std::string& kind, const Settings& voice, Note note, size_t frames,
                             Engine::Dice& dice);

}  // namespace Synth
