// Makes sounds and tunes from the text of a .snd file; content/Sound/README.md explains the form.
#pragma once

#include <map>
#include <string>

#include "Engine/Sound/SoundClip.h"

namespace Synth {

// By name; the same text always gives the same samples. Throws GameError with file and line.
std::map<std::string, Engine::SoundClip> Synthesise(std::string_view fileName, std::string_view text);

}  // namespace Synth
