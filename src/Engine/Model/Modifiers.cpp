#include "Engine/Model/Modifiers.h"

#include "Engine/Render/Palette.h"
#include "Engine/Scene/Fields.h"

namespace Engine {

void Repeat::ListFields(Fields& fields) {
  fields("count", count);
  fields("rows", rows);
  fields("step", step);
  fields("rowStep", rowStep);
  fields("turn", turn);
  fields("jitter", jitter);
  fields("wobble", wobble);
  fields("vary", vary);
  fields("mottle", mottle);
  fields("seed", seed);
}

bool ParseField(std::string_view text, std::optional<Shade>& value) {
  value = Palette::Find(text);
  return value.has_value();
}

void Dye::ListFields(Fields& fields) {
  for (size_t i = 0; i < kNames.size(); ++i) fields(kNames[i], colors[i]);
}

}  // namespace Engine
