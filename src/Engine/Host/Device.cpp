/*
 * Asks the operating system about the machine, mostly anew with each call. Only the graphics data
 * is stored here, as SetGraphics last left it.
 */
#include "Engine/Host/Device.h"

#include <sys/utsname.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>

#include "Engine/Io/Digest.h"
#include "Engine/Io/KeptRandom.h"

namespace Engine::Device {
namespace {

constexpr std::size_t kIdBytes = 16;
constexpr std::uint64_t kBytesPerMb = 1 << 20;

utsname SystemNames() {
  utsname names{};
  ::uname(&names);
  return names;
}

std::uint64_t PageBytes() { return static_cast<std::uint64_t>(::sysconf(_SC_PAGESIZE)); }

Graphics& StoredGraphics() {
  static Graphics graphics;
  return graphics;
}

}  // namespace

std::string UniqueId() { return Digest::ToHex(KeptRandom("device.id", kIdBytes)); }

std::string Model() {
  std::string product;
  std::getline(std::ifstream("/sys/devices/virtual/dmi/id/product_name"), product);
  // Where the file can't be read or is empty, the hardware name from uname takes its place.
  return product.empty() ? SystemNames().machine : product;
}

std::string Name() { return SystemNames().nodename; }

std::string TypeName() {
#ifdef __ANDROID__
  return "Handheld";
#else
  return "Desktop";
#endif
}

std::string CultureName() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* locale = std::getenv(variable);
    // An empty variable counts as unset, and the first one with a value decides.
    if (!locale || !*locale) continue;
    std::string name(locale);
    // "zh_CN.UTF-8" becomes "zh_CN" and then "zh-CN". Without a dot or an at sign the search gives
    // the largest number, and the minimum keeps the whole name.
    name.resize(std::min(name.size(), name.find_first_of(".@")));
    std::replace(name.begin(), name.end(), '_', '-');
    return name == "C" || name == "POSIX" ? "" : name;
  }
  return {};
}

std::string EngineVersion() { return "1.0"; }

int SystemMemoryMb() {
  // Multiplied in 64 bits: 2097152 pages of 4096 bytes are 8589934592 bytes, too many for 32 bits,
  // and give 8192.
  return static_cast<int>(static_cast<std::uint64_t>(::sysconf(_SC_PHYS_PAGES)) * PageBytes() / kBytesPerMb);
}

std::uint64_t MemoryInUseBytes() {
  std::uint64_t mappedPages = 0;
  std::uint64_t residentPages = 0;
  // The file counts in pages. If it can't be read, the result is 0.
  std::ifstream("/proc/self/statm") >> mappedPages >> residentPages;
  return residentPages * PageBytes();
}

const Graphics& GetGraphics() { return StoredGraphics(); }

void SetGraphics(Graphics graphics) { StoredGraphics() = std::move(graphics); }

}  // namespace Engine::Device
