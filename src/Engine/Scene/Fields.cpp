/*
 * Turns the text of a template into field values, and paths into scene objects. Each ParseField
 * answers whether the text fits; vectors go through ParseNumbers, and a rotation is read as a
 * vector first.
 */
#include "Engine/Scene/Fields.h"

#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

bool ParseNumbers(std::string_view text, std::initializer_list<float*> numbers) {
  const std::vector<std::string> pieces = Split(text, ',');
  // Checked first, so that `piece` can't run past the end: "1,2" is refused for a Vector3.
  if (pieces.size() != numbers.size()) return false;
  auto piece = pieces.begin();
  return std::ranges::all_of(numbers, [&piece](float* number) { return ParseField(*piece++, *number); });
}

}  // namespace

bool ParseField(std::string_view text, bool& value) {
  value = text == "true" || text == "1";
  return value || text == "false" || text == "0";
}

bool ParseField(std::string_view text, std::string& value) {
  value = text;
  return true;
}

bool ParseField(std::string_view text, Vector2& value) { return ParseNumbers(text, {&value.x, &value.y}); }
bool ParseField(std::string_view text, Vector3& value) { return ParseNumbers(text, {&value.x, &value.y, &value.z}); }

bool ParseField(std::string_view text, Vector4& value) {
  return ParseNumbers(text, {&value.x, &value.y, &value.z, &value.w});
}

bool ParseField(std::string_view text, Quaternion& value) {
  // Read aside, so that an unfit text leaves the rotation as it was.
  Vector3 degrees;
  if (!ParseField(text, degrees)) return false;
  value = Quaternion::Euler(degrees);
  return true;
}

bool ParseField(std::string_view text, Color& value) {
  const std::optional<Color> color = Color::Parse(text);
  if (color) value = *color;
  return color.has_value();
}

SceneObject* ResolveFieldPath(const Component& owner, std::string_view path) {
  SceneObject* object = &owner.Object();
  for (const std::string& step : Split(path, '/')) {
    // Once a step leads nowhere, the others are passed over and the answer is null. "../Icon" is
    // the child Icon of the parent.
    if (object != nullptr && step != ".") object = step == ".." ? object->Parent() : object->Find(step);
  }
  return object;
}

}  // namespace Engine
