/*
 * Keeps a list of the lights that are switched on, in the order in which that happened, and
 * searches it whenever a light is asked for. The ambient light is a single shared object instead.
 */
#include "Engine/Render/Light.h"

#include <vector>

#include "Engine/Scene/Fields.h"

namespace Engine {
namespace {

std::vector<const Light*>& EnabledLights() {
  static auto& lights = *new std::vector<const Light*>;
  return lights;
}

}  // namespace

const Light& Light::Of(LitPlace place) {
  static const Light& daylight = *new Light;
  const Light* chosen = nullptr;
  for (const Light* light : EnabledLights()) {
    if (light->forWindows != (place == LitPlace::Windows)) continue;
    // The >= lets a later light win among equals: of priorities 1, 3, 3 the last is chosen.
    if (!chosen || light->priority >= chosen->priority) chosen = light;
  }
  return chosen ? *chosen : daylight;
}

void Light::ListFields(Fields& fields) {
  fields("sun", sun);
  fields("shade", shade);
  fields("rim", rim);
  fields("shadow", shadow);
  fields("directional", directional);
  fields("forWindows", forWindows);
  fields("priority", priority);
}

void Light::OnEnabled() { EnabledLights().push_back(this); }

void Light::OnDisabled() { std::erase(EnabledLights(), this); }

AmbientLight& AmbientLight::Current() {
  static AmbientLight& current = *new AmbientLight;
  return current;
}

}  // namespace Engine
