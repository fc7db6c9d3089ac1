// Mixes the playing sources once a frame. Until it is opened it is silent, and clips still come to their end.
#pragma once

namespace Engine {

class SoundSource;

namespace SoundDevice {

// Connects the machine's loudspeaker; false, and still silent, where there is none.
bool Open();

void Add(SoundSource& source);
void Advance();

}  // namespace SoundDevice
}  // namespace Engine
