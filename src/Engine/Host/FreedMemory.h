// The heap keeps large blocks that are freed between small ones that live on. These give their memory back to the
// system, where the C library can be told to.
#pragma once

namespace Engine::FreedMemory {

// From now on as soon as they are freed, if they are as large as a picture of half the screen's width.
void KeepLittle();
// All of it now. It takes some milliseconds.
void ReturnAll();

}  // namespace Engine::FreedMemory
