// Addresses of files on this device: a plain path, "file://PATH", or "jar:file://ZIP!/ENTRY" for an entry of a zip.
#pragma once

#include "Engine/Io/Bytes.h"

namespace Engine::LocalAddress {

// Whether the address begins with "file://" or "jar:file://".
bool HasLocalScheme(std::string_view address);
std::string InArchive(std::string_view archivePath, std::string_view entryName);
// Throws a GameError when there is no such file or it can't be read.
Bytes Read(std::string_view address);

}  // namespace Engine::LocalAddress
