// Which files of an update carry program code, and the check that such a file comes from the publisher.
#pragma once

#include <string>
#include <string_view>

#include "Engine/Io/Digest.h"
#include "Engine/Io/Signature.h"

namespace TzGame::CodeFiles {

inline constexpr std::string_view kNativeLibraryName = "libclient.so";
inline constexpr std::string_view kAssemblySuffix = ".dll";
// A code file's detached Ed25519 signature lies beside it on the asset server.
inline constexpr std::string_view kSignatureSuffix = ".sig";

// A deployment puts the 64 digits of its public key here. Without a key no code file is accepted.
inline std::string publicKeyHex = "";

inline bool IsNativeLibrary(std::string_view name) { return name.ends_with(kNativeLibraryName); }
inline bool IsCodeFile(std::string_view name) { return IsNativeLibrary(name) || Contains(name, kAssemblySuffix); }

inline bool IsSigned(Engine::ByteView code, Engine::ByteView signature) {
  return Engine::Signature::Verify(code, signature, Engine::Digest::FromHex(publicKeyHex).value_or(Bytes()));
}

}  // namespace TzGame::CodeFiles
