/*
 * Turns text into a shade, which has a top and a bottom colour. Find splits at the comma,
 * FindSingle takes off the number sign and the alpha, and FindPlain looks up a name before it
 * tries hexadecimal digits. A part that can't be read makes the whole text fail. The table of
 * names is shared, and Define adds to it or replaces an entry.
 */
#include "Engine/Render/Palette.h"

#include <charconv>
#include <map>

#include "QorProtoBase/GameError.h"

namespace Engine::Palette {
namespace {

std::map<std::string, Shade, std::less<>>& Names() {
  static std::map<std::string, Shade, std::less<>> names = {
      {"white", Rgba{255, 255, 255, 255}}, {"black", Rgba{0, 0, 0, 255}},      {"grey", Rgba{128, 128, 128, 255}},
      {"red", Rgba{255, 0, 0, 255}},       {"green", Rgba{0, 128, 0, 255}},    {"blue", Rgba{0, 0, 255, 255}},
      {"yellow", Rgba{255, 255, 0, 255}},  {"orange", Rgba{255, 165, 0, 255}}, {"purple", Rgba{128, 0, 128, 255}},
      {"cyan", Rgba{0, 255, 255, 255}},    {"lime", Rgba{0, 255, 0, 255}},     {"clear", Rgba{0, 0, 0, 0}},
  };
  return names;
}

std::optional<uint32_t> ReadHexadecimal(std::string_view digits) {
  uint32_t value = 0;
  const char* end = digits.data() + digits.size();
  const auto result = std::from_chars(digits.data(), end, value, 16);
  // The digits must fill the whole text: "12g4" stops at the g and fails, as do an empty text and
  // a number beyond 32 bits.
  if (result.ec != std::errc() || result.ptr != end) return std::nullopt;
  return value;
}

std::optional<Shade> FindPlain(std::string_view name) {
  if (const auto named = Names().find(name); named != Names().end()) return named->second;
  const std::optional<uint32_t> digits = ReadHexadecimal(name);
  // The length is checked apart from the value, since leading zeros don't show in the number.
  if (!digits || (name.size() != 6 && name.size() != 8)) return std::nullopt;
  // Six digits get full alpha: ff8000 becomes ff8000ff, whose bytes are then red 255, green 128,
  // blue 0 and alpha 255.
  const uint32_t value = name.size() == 6 ? *digits << 8 | 0xff : *digits;
  const auto byte = [value](int shift) { return static_cast<uint8_t>(value >> shift); };
  return Rgba{byte(24), byte(16), byte(8), byte(0)};
}

std::optional<Shade> FindSingle(std::string_view text) {
  if (text.starts_with('#')) text.remove_prefix(1);
  const size_t star = text.find('*');
  // Without a star the position is npos, and substr then takes the whole text.
  std::optional<Shade> shade = FindPlain(text.substr(0, star));
  if (!shade || star == std::string_view::npos) return shade;
  const std::optional<uint32_t> alpha = ReadHexadecimal(text.substr(star + 1));
  if (!alpha || *alpha > 0xff) return std::nullopt;
  // The alpha replaces the one that the colour had, at both ends, as a defined name may stand for
  // a gradient.
  shade->top.a = shade->bottom.a = static_cast<uint8_t>(*alpha);
  return shade;
}

}  // namespace

void Define(const std::string& name, Shade shade) { Names()[name] = shade; }

std::optional<Shade> Find(std::string_view text) {
  const size_t comma = text.find(',');
  const std::optional<Shade> upper = FindSingle(text.substr(0, comma));
  if (!upper || comma == std::string_view::npos) return upper;
  const std::optional<Shade> lower = FindSingle(text.substr(comma + 1));
  if (!lower) return std::nullopt;
  // Of two gradients, only the upper one's top and the lower one's bottom remain.
  return Shade(upper->top, lower->bottom);
}

Shade Read(std::string_view text) {
  const std::optional<Shade> shade = Find(text);
  if (!shade) throw GameError("no colour " + std::string(text));
  return *shade;
}

}  // namespace Engine::Palette
