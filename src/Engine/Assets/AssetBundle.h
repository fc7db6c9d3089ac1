// An open bundle. Destroying it frees its files; assets that were loaded from it stay valid.
#pragma once

#include <functional>
#include <unordered_map>

#include "Engine/Assets/Asset.h"
#include "Engine/Assets/BundleFormat.h"

namespace Engine {

class AssetBundle;

struct AssetBundleRequest {
  bool isDone = false;
  // Null when the bundle could not be opened.
  std::shared_ptr<AssetBundle> bundle;
};

class AssetBundle {
 public:
  // Turns a file's bytes into a bundle's, in place. It may be called on the worker thread.
  using Decipher = std::function<void(Bytes&)>;

  // What can't be opened is logged with its address or label, and gives null.
  static std::shared_ptr<AssetBundle> Open(const std::string& address);
  static std::shared_ptr<AssetBundle> FromMemory(ByteView bytes, const std::string& label);
  // Reads on the worker thread; the request is done in a later frame.
  static std::shared_ptr<AssetBundleRequest> OpenAsync(const std::string& address, Decipher decipher = {});

  explicit AssetBundle(std::vector<BundledFile> files);
  ~AssetBundle();
  AssetBundle(const AssetBundle&) = delete;
  AssetBundle& operator=(const AssetBundle&) = delete;

  // Names ignore case. Empty for an unknown name, another type, or a faulty file, which is logged.
  // While an asset is held, loading it again gives the same one.
  Asset Load(std::string_view name, AssetType type);
  // The assets of all files with this extension; other files are not touched.
  std::vector<Asset> LoadAllOfKind(std::string_view extension);

 private:
  struct Entry {
    const BundledFile* file;
    const std::string* name;
    WeakAsset loaded;
  };

  std::vector<BundledFile> m_files;
  std::unordered_map<std::string, Entry> m_entries;
};

}  // namespace Engine
