/*
 * Takes the surrounding light from JSON or from the engine's ambient light, and hands it to
 * materials as shader values. Parse and BakeShLight fill the same seven vectors, cube map and
 * scale. m_shDataValid is the switch over them: while it is false, ApplyRender and ApplyAllRender
 * write nothing. Both go through ApplyTo, one with each material of a renderer, the other with the
 * global material.
 */
#include "GameBase/light/EnvLightData.h"

#include "Engine/Render/Light.h"
#include "Engine/Render/Palette.h"
#include "Engine/Render/Texture.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

// Kept in the order of m_harmonics, because Parse and ApplyTo pair name and vector by index.
constexpr const char* kHarmonicNames[] = {"SHAr", "SHAg", "SHAb", "SHBr", "SHBg", "SHBb", "SHC"};
constexpr int kFacesOfCube = 6;

// One that is left out is zero.
Vector4 ReadHarmonic(const JsonValue& document, const char* name) {
  if (document[name].IsNull()) return {};
  const auto& numbers = document[name].Items();
  if (numbers.size() != 4) throw GameError(std::string(name) + " needs four numbers");
  return {numbers[0].AsFloat(), numbers[1].AsFloat(), numbers[2].AsFloat(), numbers[3].AsFloat()};
}

// Gives a texture one pixel wide and six high, a pixel for each face in the order listed. A null
// gives no texture, any other count than six throws.
TexturePtr ReadCube(const JsonValue& faces) {
  if (faces.IsNull()) return nullptr;
  if (faces.Items().size() != kFacesOfCube) throw GameError("m_envCube needs six colours");
  std::vector<uint8_t> rgba;
  for (const JsonValue& face : faces.Items()) {
    const Rgba color = Palette::Read(face.AsString()).top;
    rgba.insert(rgba.end(), {color.r, color.g, color.b, color.a});
  }
  return std::make_shared<Texture>(Bitmap::FromStraightRgba(1, kFacesOfCube, rgba));
}

}  // namespace

EnvLightData EnvLightData::Parse(std::string_view json) {
  const std::optional<JsonValue> document = JsonValue::Parse(json);
  if (!document || !document->IsObject()) throw GameError("no JSON object");
  EnvLightData data;
  data.m_shDataValid = (*document)["m_shDataValid"].AsBool();
  for (size_t i = 0; i < data.m_harmonics.size(); ++i) data.m_harmonics[i] = ReadHarmonic(*document, kHarmonicNames[i]);
  data.m_envCube = ReadCube((*document)["m_envCube"]);
  data.m_encCubeScale = (*document)["m_encCubeScale"].AsFloat(1);
  return data;
}

void EnvLightData::ApplyTo(Material& material) const {
  for (size_t i = 0; i < m_harmonics.size(); ++i) {
    material.vectors[std::string("show_engine_") + kHarmonicNames[i]] = m_harmonics[i];
  }
  material.textures["_EnvCube"] = m_envCube;
  material.SetFloat("_EnvCubeScale", m_encCubeScale);
}

void EnvLightData::ApplyRender(Renderer& renderer) const {
  for (size_t slot = 0; m_shDataValid && slot < renderer.MaterialCount(); ++slot) {
    if (Material* material = renderer.OwnMaterial(slot)) ApplyTo(*material);
  }
}

void EnvLightData::ApplyAllRender() const {
  if (m_shDataValid) ApplyTo(Material::Globals());
}

// The harmonics keep their old numbers, which the cleared flag keeps from being applied.
void EnvLightData::ClearShLight() {
  m_shDataValid = false;
  m_envCube = nullptr;
  m_encCubeScale = 1;
}

void EnvLightData::BakeShLight() {
  const AmbientLight& ambient = AmbientLight::Current();
  m_envCube = ambient.reflectionCube;
  m_encCubeScale = 2 * ambient.reflectionIntensity;
  // A copy, so that the scaling below leaves the engine's ambient light as it was.
  std::array<std::array<float, 9>, 3> probe = ambient.probe;
  for (size_t channel = 0; channel < probe.size(); ++channel) {
    std::array<float, 9>& sh = probe[channel];
    // The intensity counts squared: at 2 each coefficient grows fourfold.
    for (float& coefficient : sh) coefficient *= ambient.intensity * ambient.intensity;
    m_harmonics[channel] = {sh[3], sh[1], sh[2], sh[0] - sh[6]};
    // The second group follows the three vectors of the first, so green, channel 1, fills places 1
    // and 4.
    m_harmonics[probe.size() + channel] = {sh[4], sh[5], sh[6], sh[7]};
  }
  m_harmonics.back() = {probe[0][8], probe[1][8], probe[2][8], 1};
  m_shDataValid = true;
}

}  // namespace TzGame
