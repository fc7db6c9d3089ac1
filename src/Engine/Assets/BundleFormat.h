// The container in which content files travel. All numbers are 32-bit and big-endian, and a text or a block of bytes
// is its length followed by its bytes:
//
//   "ZBND", version, CRC-32 of all that follows, number of files
//   for each file: path, number of asset names, the names, content
#pragma once

#include "Engine/Io/Bytes.h"

namespace Engine {

struct BundledFile {
  // Below content/, with its extension, which decides what kind of assets it holds.
  std::string path;
  // The names under which the bundle offers the file's assets.
  std::vector<std::string> assetNames;
  SharedBytes content;
};

namespace BundleFormat {

Bytes Pack(const std::vector<BundledFile>& files);
// Throws a GameError for bytes that are foreign, cut short, damaged or deciphered with the wrong key.
std::vector<BundledFile> Unpack(ByteView bytes);

}  // namespace BundleFormat
}  // namespace Engine
