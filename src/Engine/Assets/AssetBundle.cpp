#include "Engine/Assets/AssetBundle.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Frame/Log.h"
#include "Engine/Io/Background.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/LocalAddress.h"
#include "QorProtoBase/Format.h"

namespace Engine {
namespace {

// The part of opening that touches no object, and may therefore run on any thread.
struct Unpacked {
  template <class Unpack>
  static Unpacked By(Unpack unpack) {
    try {
      return {.files = unpack()};
    } catch (const std::exception& error) {
      return {.error = error.what()};
    }
  }

  std::shared_ptr<AssetBundle> Open(const std::string& label) && {
    if (error.empty()) return std::make_shared<AssetBundle>(std::move(files));
    Log::Error(Format("can't open the bundle {0}: {1}", label, error));
    return nullptr;
  }

  std::vector<BundledFile> files = {};
  std::string error = {};
};

Unpacked ReadAndUnpack(const std::string& address, const AssetBundle::Decipher& decipher) {
  return Unpacked::By([&] {
    Bytes bytes = LocalAddress::Read(address);
    if (decipher) decipher(bytes);
    return BundleFormat::Unpack(bytes);
  });
}

// One faulty file must not take the rest of its bundle with it.
template <class Step>
void Attempt(const BundledFile& file, Step step) {
  try {
    step();
  } catch (const std::exception& error) {
    Log::Error(Format("{0}: {1}", file.path, error.what()));
  }
}

}  // namespace

std::shared_ptr<AssetBundle> AssetBundle::Open(const std::string& address) {
  return ReadAndUnpack(address, nullptr).Open(address);
}

std::shared_ptr<AssetBundle> AssetBundle::FromMemory(ByteView bytes, const std::string& label) {
  return Unpacked::By([bytes] { return BundleFormat::Unpack(bytes); }).Open(label);
}

std::shared_ptr<AssetBundleRequest> AssetBundle::OpenAsync(const std::string& address, Decipher decipher) {
  auto request = std::make_shared<AssetBundleRequest>();
  const auto unpacked = std::make_shared<Unpacked>();
  const auto read = [=] { *unpacked = ReadAndUnpack(address, decipher); };
  const auto open = [unpacked, address, wanted = std::weak_ptr(request)] {
    if (const auto waiting = wanted.lock()) *waiting = {.isDone = true, .bundle = std::move(*unpacked).Open(address)};
  };
  Background::Run(read, open);
  return request;
}

AssetBundle::AssetBundle(std::vector<BundledFile> files) : m_files(std::move(files)) {
  for (const BundledFile& file : m_files) {
    for (const std::string& name : file.assetNames) m_entries.try_emplace(ToLower(name), Entry{&file, &name, {}});
    if (const AssetKind& kind = AssetKinds::OfFile(file.path); kind.opened) Attempt(file, [&] { kind.opened(file); });
  }
}

AssetBundle::~AssetBundle() {
  for (const BundledFile& file : m_files) {
    if (const AssetKind& kind = AssetKinds::OfFile(file.path); kind.closed) Attempt(file, [&] { kind.closed(file); });
  }
}

Asset AssetBundle::Load(std::string_view name, AssetType type) {
  const auto found = m_entries.find(ToLower(name));
  if (found == m_entries.end()) return {};
  Entry& entry = found->second;
  Asset asset = entry.loaded.Lock();
  if (!asset) {
    const AssetKind& kind = AssetKinds::OfFile(entry.file->path);
    if (kind.load) Attempt(*entry.file, [&] { asset = kind.load(*entry.file, Files::NamePart(*entry.name)); });
    entry.loaded = WeakAsset(asset);
  }
  return asset.Is(type) ? asset : Asset();
}

std::vector<Asset> AssetBundle::LoadAllOfKind(std::string_view extension) {
  std::vector<Asset> assets;
  for (const BundledFile& file : m_files) {
    if (!file.path.ends_with(extension)) continue;
    for (const std::string& name : file.assetNames) {
      if (Asset asset = Load(name, AssetType::Any())) assets.push_back(std::move(asset));
    }
  }
  return assets;
}

}  // namespace Engine
