/*
 * Packs a recording into bytes and unpacks it. ToBytes and FromBytes go through the fields in the
 * same order, and nothing in the bytes tells one field from the next, so the two must change
 * together. Write and Read call themselves for nested lists: the ticks become a count, and then
 * for each tick its own count and numbers.
 */
#include "battlerunner/Recording.h"

#include "QorProtoBase/BigEndian.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"

namespace BattleRunner {
namespace {

// The file is this mark, the seed, and the three lists, each behind its length; all numbers are big-endian.
constexpr std::string_view kMark = "BATTLE1\n";

template <WireNumber Number>
void Write(std::string& out, Number number) {
  out.resize(out.size() + sizeof(Number));
  StoreBigEndian(reinterpret_cast<uint8_t*>(out.data() + out.size() - sizeof(Number)), number);
}

template <class Item>
void Write(std::string& out, const std::vector<Item>& items) {
  Write(out, static_cast<uint32_t>(items.size()));
  for (const Item& item : items) Write(out, item);
}

template <WireNumber Number>
void Read(PbReadBuf& in, Number& number) {
  if (in.read(number) != PbError::PB_NO_ERROR || in.ranShort()) throw GameError("the recording is cut short");
}

template <class Item>
void Read(PbReadBuf& in, std::vector<Item>& items) {
  // The list grows item by item instead of being sized by the count, so a count larger than the
  // data ends in the error above and not in a huge allocation.
  uint32_t count = 0;
  Read(in, count);
  while (items.size() < count) Read(in, items.emplace_back());
}

}  // namespace

std::string Recording::ToBytes() const {
  std::string out(kMark);
  Write(out, seed);
  // Copied into a vector because the overload that puts the length in front takes only vectors.
  Write(out, std::vector<uint8_t>(script.begin(), script.end()));
  Write(out, commands);
  Write(out, ticks);
  return out;
}

Recording Recording::FromBytes(std::string_view bytes) {
  if (!bytes.starts_with(kMark)) throw GameError("this is no recording of a battle");
  bytes.remove_prefix(kMark.size());
  PbReadBuf in({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
  Recording recording;
  std::vector<uint8_t> script;
  Read(in, recording.seed);
  Read(in, script);
  Read(in, recording.commands);
  Read(in, recording.ticks);
  recording.script.assign(script.begin(), script.end());
  return recording;
}

}  // namespace BattleRunner
