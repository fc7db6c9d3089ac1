/*
 * Serves random bytes from a cache in memory, which is filled from a file or, when that yields no
 * bytes of the wanted length, from a fresh draw. A failed write is logged, and the drawn bytes are
 * used all the same.
 */
#include "Engine/Io/KeptRandom.h"

#include <map>

#include "Engine/Frame/Log.h"
#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

Bytes ReadOrDraw(const std::string& path, std::size_t length) {
  if (std::optional<Bytes> stored = Files::TryRead(path); stored && stored->size() == length) return *stored;
  if (Files::Exists(path)) Log::Warning(path + " is damaged and drawn anew");
  const Bytes drawn = Digest::RandomBytes(length);
  try {
    Files::Write(path, drawn, Files::Access::OwnerOnly);
  } catch (const GameError& error) {
    Log::Error(std::string("can't keep ") + error.what());
  }
  return drawn;
}

}  // namespace

const Bytes& KeptRandom(std::string_view fileName, std::size_t length) {
  static std::map<std::string, Bytes> byPath;
  const std::string& folder = Folders::Current().persistentData;
  const std::string path = folder + "/" + std::string(fileName);
  // Entries of a std::map stay in place when others join, so returned references remain valid.
  // Empty means not loaded yet.
  Bytes& bytes = byPath[path];
  if (bytes.empty()) bytes = folder.empty() ? Digest::RandomBytes(length) : ReadOrDraw(path, length);
  return bytes;
}

}  // namespace Engine
