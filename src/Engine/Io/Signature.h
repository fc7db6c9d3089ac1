// Detached Ed25519 signatures: keys of 32 bytes, signatures of 64.
#pragma once

#include "Engine/Io/Bytes.h"

namespace Engine::Signature {

// False also for a key or a signature of the wrong length.
bool Verify(ByteView data, ByteView signature, ByteView publicKey);

// For the publisher's side. Any 32 random bytes are a private key; another length throws a GameError.
Bytes PublicKeyOf(ByteView privateKey);
Bytes Sign(ByteView data, ByteView privateKey);

}  // namespace Engine::Signature
