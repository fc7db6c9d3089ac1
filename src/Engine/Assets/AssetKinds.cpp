#include "Engine/Assets/AssetKinds.h"

#include <map>

#include "Engine/Animation/AnimationFile.h"
#include "Engine/Assets/Shader.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "Engine/Math/AnimationCurve.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Sound/SoundClip.h"
#include "Engine/Template/TemplateLibrary.h"
#include "QorProtoBase/GameError.h"

namespace Engine::AssetKinds {
namespace {

// The libraries keep what they were given, so a file that comes again unchanged need not be read again.
using ChecksumByPath = std::map<std::string, uint32_t>;

Asset LoadText(const BundledFile& file, std::string_view) {
  return std::make_shared<TextAsset>(TextAsset{file.content});
}

Asset LoadPicture(const BundledFile& file, std::string_view name) {
  SpritePtr sprite = Sprite::FromPictureFile(std::string(name), file.content);
  if (!sprite) throw GameError("no PNG or JPEG picture of an allowed size");
  return sprite;
}

Asset LoadSound(const BundledFile& file, std::string_view name) {
  std::shared_ptr<SoundClip> clip = SoundClip::FromVorbis(file.content);
  if (!clip) throw GameError("no Ogg Vorbis sound");
  clip->name = name;
  return clip;
}

// One group path a line.
Asset LoadMixer(const BundledFile& file, std::string_view) {
  std::vector<std::string> groupPaths;
  for (const std::string& line : Split(WithoutByteOrderMark(AsText(file.content)), '\n')) {
    if (!Trim(line).empty()) groupPaths.emplace_back(Trim(line));
  }
  return std::make_shared<Mixer>(groupPaths);
}

Asset LoadCurve(const BundledFile& file, std::string_view) {
  return std::make_shared<AnimationCurve>(AnimationCurve::Parse(AsText(file.content)));
}

Asset LoadShader(const BundledFile& file, std::string_view) { return Shader::Load(AsText(file.content)); }

void AddSprites(const BundledFile& file) {
  static ChecksumByPath added;
  const uint32_t checksum = Digest::Crc32(file.content);
  const auto [earlier, isNew] = added.try_emplace(file.path, checksum);
  if (!isNew && earlier->second == checksum) return;
  // The files after a changed one build on its colours and sprites.
  if (!isNew) added = {{file.path, checksum}};
  SpriteLibrary::Instance().AddFile(file.path, AsText(file.content));
}

bool HasChanged(const BundledFile& file, ChecksumByPath& added) {
  const uint32_t checksum = Digest::Crc32(file.content);
  const auto [earlier, isNew] = added.try_emplace(file.path, checksum);
  return isNew || std::exchange(earlier->second, checksum) != checksum;
}

void AddTemplates(const BundledFile& file) {
  static ChecksumByPath added;
  if (HasChanged(file, added)) TemplateLibrary::Instance().AddFile(file.path, AsText(file.content));
}

void AddControllers(const BundledFile& file) {
  static ChecksumByPath added;
  if (HasChanged(file, added)) AnimatorLibrary::AddFile(file.path, AsText(file.content));
}

Asset LoadController(const BundledFile& file, std::string_view name) {
  return AnimatorLibrary::Find(TemplateLibrary::PathOf(file.path, name));
}

const SceneObject& FindTemplate(const std::string& path) {
  const SceneObject* root = TemplateLibrary::Instance().Find(path);
  if (!root) throw GameError("there is no template " + path);
  return *root;
}

// The library owns its templates for the whole run.
Asset LoadTemplate(const BundledFile& file, std::string_view name) {
  const SceneObject& root = FindTemplate(TemplateLibrary::PathOf(file.path, name));
  return std::shared_ptr<const SceneObject>(&root, [](const SceneObject*) {});
}

std::string SceneName(const BundledFile& file) { return Files::NamePart(Files::WithoutExtension(file.path)); }

int& OpenBundlesWithScene(const std::string& name) {
  static auto& counts = *new std::map<std::string, int>;
  return counts[name];
}

void ProvideScene(const BundledFile& file) {
  const std::string name = SceneName(file);
  ++OpenBundlesWithScene(name);
  Scenes::Provide(name, [path = CopyText(file.content)] { Scenes::PopulateFrom(FindTemplate(path)); });
}

void WithdrawScene(const BundledFile& file) {
  const std::string name = SceneName(file);
  if (--OpenBundlesWithScene(name) == 0) Scenes::Withdraw(name);
}

std::map<std::string, AssetKind, std::less<>>& Kinds() {
  static auto& kinds = *new std::map<std::string, AssetKind, std::less<>>{
      {AnimationFile::kExtension, {.load = LoadController, .opened = AddControllers}},
      {".art", {.opened = AddSprites}},
      {".curve", {.load = LoadCurve}},
      {".jpg", {.load = LoadPicture}},
      {".mixer", {.load = LoadMixer}},
      {".png", {.load = LoadPicture}},
      {".scene", {.opened = ProvideScene, .closed = WithdrawScene}},
      {Shader::kExtension, {.load = LoadShader}},
      {".txt", {.load = LoadText}},
      {".ui", {.load = LoadTemplate, .opened = AddTemplates}},
      {".ogg", {.load = LoadSound}},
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
