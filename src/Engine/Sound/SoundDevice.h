// Mixes the playing sources once a frame. Until it is opened it is silent, and clips still come to their end.
#pragma once

#include <span>

#include "QorProtoBase/Delegate.h"

namespace Engine {

class SoundSource;

namespace SoundDevice {

// Connects the machine's loudspeaker; false, and still silent, where there is none.
bool Open();

// Everything plays on unheard, so that nothing has piled up when it is heard again.
void SetMuted(bool muted);

// Is given all that goes, or would go, to the loudspeaker: left and right by turns.
void SetRecorder(const Delegate<void(std::span<const float>)>& recorder);

void Add(SoundSource& source);
void Advance();

}  // namespace SoundDevice
}  // namespace Engine
