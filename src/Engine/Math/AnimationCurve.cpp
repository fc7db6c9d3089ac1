/*
 * Reads curves from text, a key a line, and evaluates them with a cubic between neighbouring keys.
 * Parse accepts only rising times, and Evaluate relies on this to find the right span and to
 * divide by its length.
 */
#include "Engine/Math/AnimationCurve.h"

#include <algorithm>

#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

AnimationCurve::Key ParseKey(std::string_view line) {
  std::vector<float> numbers;
  for (const std::string& word : Split(line, ' ')) {
    if (word.empty()) continue;
    const std::optional<float> number = ParseNumber<float>(word);
    if (!number) throw GameError("a curve's key holds numbers only: " + std::string(line));
    numbers.push_back(*number);
  }
  // With two numbers the rest of the key keeps its defaults.
  if (numbers.size() == 2) return {numbers[0], numbers[1]};
  if (numbers.size() == 4) return {numbers[0], numbers[1], numbers[2], numbers[3]};
  throw GameError("a curve's key has two or four numbers: " + std::string(line));
}

}  // namespace

AnimationCurve AnimationCurve::Parse(std::string_view text) {
  AnimationCurve curve;
  for (const std::string& line : Split(WithoutByteOrderMark(text), '\n')) {
    if (Trim(line).empty()) continue;
    const Key key = ParseKey(Trim(line));
    if (!curve.keys.empty() && key.time <= curve.keys.back().time)
      throw GameError("a curve's times must rise: " + line);
    curve.keys.push_back(key);
  }
  return curve;
}

bool ParseField(std::string_view text, AnimationCurve& curve) {
  try {
    // "0 0;1 2" is read as two lines. The curve is assigned only after parsing succeeded, so a
    // failure leaves it as it was.
    curve = AnimationCurve::Parse(ReplaceAll(std::string(text), ";", "\n"));
    return true;
  } catch (const GameError&) {
    return false;
  }
}

float AnimationCurve::Evaluate(float time) const {
  if (keys.empty()) return 0;
  // Finds the first key after the time, so a time exactly on a key starts from that key. Before
  // the first key its value holds, and after the last one the last value.
  const auto to = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
  if (to == keys.begin()) return to->value;
  const Key& from = *std::prev(to);
  if (to == keys.end()) return from.value;

  const float duration = to->time - from.time;
  const float done = (time - from.time) / duration;
  const float left = 1 - done;
  // Rises from 0 to 1, flat at both ends: a quarter of the way gives 0.15625.
  const float eased = done * done * (3 - 2 * done);
  // Zero at both keys, so the curve still passes through them; it only adds their slopes. The
  // duration converts these from value per time to the span's 0 to 1.
  const float bend = done * left * duration * (left * from.outSlope - done * to->inSlope);
  return from.value + (to->value - from.value) * eased + bend;
}

}  // namespace Engine
