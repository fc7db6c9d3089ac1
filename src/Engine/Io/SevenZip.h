// 7z archives in memory, the form in which updates travel. Failures throw a GameError.
#pragma once

#include "Engine/Io/Bytes.h"

namespace Engine::SevenZip {

struct File {
  std::string name;
  Bytes content;
};

constexpr std::size_t kDefaultMaxBytes = std::size_t{1} << 30;

// The regular files of the archive. Their names are outside input: check them before they become paths.
std::vector<File> Unpack(ByteView archive, std::size_t maxTotalBytes = kDefaultMaxBytes);
Bytes Pack(const std::vector<File>& files);

// Unpacks one file of an archive into a folder, whatever else the archive holds. Nothing is written when it is missing,
// longer than `maxBytes`, or when its name would leave the folder.
void Extract(std::string_view archivePath, std::string_view folder, std::string_view entry, std::size_t maxBytes);

}  // namespace Engine::SevenZip
