// Random bytes that are drawn once per installation: the device's id and the key of the key store.
#pragma once

#include "Engine/Io/Bytes.h"

namespace Engine {

// The content of a file of the persistent data folder, which is written, for the user's account alone, when it is
// missing or has another length. Where nothing can be stored, the bytes last for this run.
const Bytes& KeptRandom(std::string_view fileName, std::size_t length);

}  // namespace Engine
