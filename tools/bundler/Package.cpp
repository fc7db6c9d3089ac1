/*
 * Turns a bundle plan into package entries, in an order that a chain of digests dictates. The
 * bundle indexes and the bundles come first, then a list of their digests, then a root index with
 * the digest of that list, and last a stamp made from the root. Names are checked and digests
 * taken before the folder is put in front, so the indexes hold names without it. The built-in
 * assets follow outside this chain.
 */
#include "bundler/Package.h"

#include <algorithm>

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Assets/Shader.h"
#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "GameNative/update/CodeFiles.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/cipher/FastXXTEA.h"
#include "QorGameLib/vfs/XMiniZipFile.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"

namespace Bundler {
namespace {

using Engine::BundledFile;
using Engine::ZipEntry;
using TzGame::AssetBundleUtil;
namespace IndexFiles = TzGame::IndexFiles;

// The one index that "root.bytes" names; it lists every other file that an update may replace.
constexpr const char* kFileIndex = "files.bytes";

// Takes both the vectors and the sets of the plan and keeps their order.
template <class Texts>
JsonValue ArrayOf(const Texts& texts) {
  JsonValue array = JsonValue::Array();
  for (const std::string& text : texts) array.Append(text);
  return array;
}

// Built as text, because setting a member of a JsonValue searches all the others.
class ObjectText {
 public:
  // Dumping the key as a JsonValue quotes and escapes it. Repeated keys are not noticed here:
  // bundle keys come from a map, and the planner has refused equal names within the shader bundle.
  void Add(const std::string& key, const JsonValue& value) {
    m_members.push_back(JsonValue(key).Dump() + ":" + value.Dump());
  }
  std::string Text() const { return "{" + Join(m_members, ",\n") + "}"; }

 private:
  std::vector<std::string> m_members;
};

ZipEntry TextFile(std::string name, std::string_view text) { return {std::move(name), Engine::ToBytes(text)}; }

ZipEntry BundleFile(const std::string& key, const PlannedBundle& bundle) {
  Bytes content = Engine::BundleFormat::Pack(bundle.files);
  // Works on the packed bytes, so the digests taken later are those of the enciphered content.
  // Enciphered bytes would not shrink either, which is why the last field below is false for them.
  if (bundle.isEnciphered) TzGame::FastXXTEA::DoxxV2(content, AssetBundleUtil::GetEncodeKey());
  // Sounds hardly shrink, and trying would take most of the time of packing and of loading them.
  const bool isSound = !bundle.files.empty() && bundle.files.front().path.ends_with(".ogg");
  return {AssetBundleUtil::GetAssetBundleFileName(key), std::move(content), !bundle.isEnciphered && !isSound};
}

// The names are already cut to their last steps by the planner.
std::vector<std::string> AssetNamesOf(const PlannedBundle& bundle) {
  std::vector<std::string> names;
  for (const BundledFile& file : bundle.files)
    names.insert(names.end(), file.assetNames.begin(), file.assetNames.end());
  return names;
}

// Maps each shader's asset name to the name that its source declares; other files in the bundle
// are skipped.
std::string ShaderNames(const PlannedBundle& shaders) {
  ObjectText names;
  for (const BundledFile& file : shaders.files) {
    if (!file.path.ends_with(Engine::Shader::kExtension)) continue;
    names.Add(file.assetNames.front(), Engine::Shader::Parse(AsText(file.content)).name);
  }
  return names.Text();
}

std::string ReadableNames(const BundlePlan& plan) {
  JsonValue list = JsonValue::Array();
  for (const auto& [key, bundle] : plan.bundlesByKey) {
    JsonValue& entry = list.Append(JsonValue::Object());
    // Holds the bundle's key, which is in the path form here because BundlePlan::Make turned
    // hashing off.
    entry.Set("md5", key);
    entry.Set("path", bundle.path);
  }
  JsonValue document;
  document.Set("list", std::move(list));
  return document.Dump();
}

std::vector<ZipEntry> BundleIndex(const BundlePlan& plan) {
  ObjectText resources;
  ObjectText dependencies;
  ObjectText folders;
  std::vector<std::string> neverExpire;
  std::vector<std::string> enciphered;
  std::vector<std::string> compressed;
  // The map is sorted by key, which keeps the index files the same from run to run.
  for (const auto& [key, bundle] : plan.bundlesByKey) {
    // A bundle that holds nothing but the asset it is named after needs no entry.
    if (!bundle.assetKeys.empty() && bundle.assetKeys != std::vector{key})
      resources.Add(key, ArrayOf(bundle.assetKeys));
    if (!bundle.dependencies.empty()) dependencies.Add(key, ArrayOf(bundle.dependencies));
    if (bundle.isResourceFolder) folders.Add(key, ArrayOf(AssetNamesOf(bundle)));
    if (bundle.neverExpires) neverExpire.push_back(key);
    (bundle.isEnciphered ? enciphered : compressed).push_back(AssetBundleUtil::GetAssetBundleFileName(key));
  }
  // The lookup of the shader bundle below cannot fail, since the planner creates it even without
  // any shader.
  return {TextFile(IndexFiles::kResources, resources.Text()),
          TextFile(IndexFiles::kDependencies, dependencies.Text()),
          TextFile(IndexFiles::kFolders, folders.Text()),
          TextFile(IndexFiles::kNeverExpire, Join(neverExpire, "\n")),
          TextFile(IndexFiles::kShaders, ShaderNames(plan.bundlesByKey.at(AssetBundleUtil::GetShaderBundlePath()))),
          TextFile(IndexFiles::kEnciphered, ArrayOf(enciphered).Dump()),
          TextFile(IndexFiles::kCompressed, ArrayOf(compressed).Dump()),
          TextFile(IndexFiles::kReadableNames, ReadableNames(plan))};
}

// A phone keeps updates where the file system may be that of a memory card.
bool IsRefusedByStorageCards(char sign) {
  // Without the cast, the bytes of UTF-8 signs beyond ASCII would be negative where char is
  // signed, and would pass for control signs.
  return static_cast<unsigned char>(sign) < ' ' || std::string_view("\"*<>?|").find(sign) != std::string_view::npos;
}

// Such a file could be installed with the package but never come with an update, which would then keep out every
// client.
void RequireUpdatable(const std::string& name) {
  // Always throws, so each check below can rely on the ones before it.
  const auto refuse = [&name](std::string_view reason) {
    throw GameError(Format("no update could bring the file {0}: {1}", name, reason));
  };
  // Broken UTF-8 does not come back unchanged from the way through UTF-16.
  if (ToUtf8(ToUtf16(name)) != name) refuse("its name is not UTF-8");
  if (!Engine::Files::IsSafeRelativeName(name) || std::ranges::any_of(name, &IsRefusedByStorageCards)) {
    refuse("its name holds a sign that devices refuse");
  }
  if (name.size() > Engine::Files::kLongestName) {
    refuse(Format("its name has {0} bytes, {1} at most are allowed", name.size(), Engine::Files::kLongestName));
  }
  if (TzGame::CodeFiles::IsCodeFile(name)) refuse("by its name it holds code, which must be signed");
}

// Describes the content as it is held in the entry, before the archive may compress it.
JsonValue FileIndexOf(std::span<const ZipEntry> files) {
  JsonValue list = JsonValue::Array();
  for (const ZipEntry& file : files) {
    JsonValue& entry = list.Append(JsonValue::Object());
    entry.Set("path", file.name);
    entry.Set("md5", Engine::Digest::Md5Hex(file.content));
    entry.Set("size", file.content.size());
    entry.Set("crc", Engine::Digest::Crc32(file.content));
  }
  JsonValue document;
  document.Set("list", std::move(list));
  return document;
}

ZipEntry RootIndex(const ZipEntry& fileIndex, const Release& release) {
  // The root has the same form as the file index, with a list of one.
  JsonValue root = FileIndexOf({&fileIndex, 1});
  root.Set("ver", release.version);
  root.Set("plat", release.platform);
  root.Set("lua", 0);
  return TextFile(IndexFiles::kRoot, root.Dump());
}

}  // namespace

std::vector<ZipEntry> MakePackage(const BundlePlan& plan, const Release& release) {
  std::vector<ZipEntry> entries = BundleIndex(plan);
  for (const auto& [key, bundle] : plan.bundlesByKey) entries.push_back(BundleFile(key, bundle));
  // Runs before the folder is added, so the length limit applies to the name alone. The entries
  // added later have fixed names.
  for (const ZipEntry& entry : entries) RequireUpdatable(entry.name);
  // The list is complete before its own entry is added, so it does not contain itself.
  entries.push_back(TextFile(kFileIndex, FileIndexOf(entries).Dump()));
  // The index just added must still be the last entry here. The root is built as a value before
  // the vector grows, so the reference to it is not used afterwards.
  entries.push_back(RootIndex(entries.back(), release));
  // The root's digest covers every file, so the stamp changes exactly when the resources do.
  entries.push_back(TextFile(IndexFiles::kBuildStamp, Engine::Digest::Md5Hex(entries.back().content)));

  // Must follow the digests and lists above, which use the bare names.
  for (ZipEntry& entry : entries) entry.name.insert(0, TzGame::XMiniZipFile::kBundleFolder);
  // Gets no folder and is in no index.
  entries.push_back({std::string(Engine::BuiltinAssets::kPackageEntry), Engine::BundleFormat::Pack(plan.builtin)});
  return entries;
}

}  // namespace Bundler
