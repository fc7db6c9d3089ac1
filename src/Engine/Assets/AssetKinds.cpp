#include "Engine/Assets/AssetKinds.h"

#include <map>

#include "Engine/Assets/Shader.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Io/Files.h"
#include "Engine/Math/AnimationCurve.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Sound/SoundClip.h"
#include "QorProtoBase/GameError.h"

namespace Engine::AssetKinds {
namespace {

Asset LoadText(const BundledFile& file, std::string_view) {
  return std::make_shared<TextAsset>(TextAsset{file.content});
}

Asset LoadSound(const BundledFile& file, std::string_view) {
  std::shared_ptr<SoundClip> clip = SoundClip::FromWav(file.content);
  if (!clip) throw GameError("no WAV sound");
  return clip;
}

// One group path a line.
Asset LoadMixer(const BundledFile& file, std::string_view) {
  std::vector<std::string> groupPaths;
  for (const std::string& line : Split(AsText(file.content), '\n')) {
    if (!Trim(line).empty()) groupPaths.emplace_back(Trim(line));
  }
  return std::make_shared<Mixer>(groupPaths);
}

Asset LoadCurve(const BundledFile& file, std::string_view) {
  return std::make_shared<AnimationCurve>(AnimationCurve::Parse(AsText(file.content)));
}

Asset LoadShader(const BundledFile& file, std::string_view) {
  return std::make_shared<Shader>(Shader::Parse(AsText(file.content)));
}

std::map<std::string, AssetKind, std::less<>>& Kinds() {
  static auto& kinds = *new std::map<std::string, AssetKind, std::less<>>{
      {".curve", {.load = LoadCurve}}, {".mixer", {.load = LoadMixer}}, {Shader::kExtension, {.load = LoadShader}},
      {".txt", {.load = LoadText}},    {".wav", {.load = LoadSound}},
  };
  return kinds;
}

}  // namespace

void Register(const std::string& extension, AssetKind kind) { Kinds()[extension] = std::move(kind); }

const AssetKind& OfFile(std::string_view path) {
  const auto found = Kinds().find(Files::ExtensionOf(path));
  return found == Kinds().end() ? Kinds().at(".txt") : found->second;
}

}  // namespace Engine::AssetKinds
