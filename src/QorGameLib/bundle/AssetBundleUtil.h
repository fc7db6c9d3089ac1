// How bundles are named, and the file and JSON helpers that the loader, the start-up and the update share.
#pragma once

#include <functional>

#include "Engine/Io/Bytes.h"

class JsonValue;

namespace TzGame {

// The head of "root.bytes".
struct AssetRootMetaInfo {
  std::string m_version;
  std::string m_platform;
  bool m_isLua = false;
};

// One file of a file-index document.
struct AssetMd5FileInfo {
  std::string m_md5FilePath;  // Relative to the bundle folder; outside input when the index was downloaded.
  std::string m_md5Content;
  std::string m_md5ExContent;
  int32_t m_contentSize = 0;
  uint32_t m_crc = 0;  // 0: none.
  bool m_compress = false;
  bool m_downLoad = false;
};

class AssetBundleUtil {
 public:
  // Keys are MD5 digests until the start-up chooses the path form, which the bundler writes.
  static inline bool m_abHashMd5 = true;
  // Adds timing and detail lines to the log.
  static inline bool traceAssetBundleDebug = false;
  // When set, it is told every resource and scene path that is asked for.
  static inline std::function<void(const std::string& path)> RecordLoadFileFunc;

  // The key of a path. In the path form "UI/Main\Btn" gives "ui_main_btn"; a path without separators is its own key.
  static std::string GetPathHash(std::string_view path);
  static std::string GetAssetBundleFileName(std::string_view key) { return std::string(key) + ".ab"; }
  static std::string GetShaderBundlePath() { return "zeph_shader"; }
  static bool IsShaderFile(std::string_view path);
  static std::string NormalScenePath(std::string_view sceneName);

  // Where updates put their files; ends with a slash.
  static const std::string& GetExternAssetBundleDir() { return m_externAssetBundleDir; }
  static void SetExternAssetBundleDir(std::string dir) { m_externAssetBundleDir = std::move(dir); }

  // Accepted, but without effect.
  static void SetFileProtocol(std::string_view /*protocol*/) {}

  static std::string Md5Sum(Engine::ByteView bytes);
  static std::string Md5Sum(std::string_view text) { return Md5Sum(AsBytes(text)); }

  // An empty file is a failure to all three. The second logs the error text, the third nothing.
  static std::optional<Bytes> ReadFile(const std::string& path, std::string& errInfo);
  static std::optional<Bytes> ReadFile(const std::string& path);
  static OptionalText ReadTextFile(const std::string& path);
  // 0 for a missing file.
  static int64_t ReadFileLen(const std::string& path);
  static bool IsFileExist(const std::string& path);
  static bool WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data);
  static bool CreateDir(const std::string& dir);
  static void DeleteFile(const std::string& path);

  // The lines before the first empty one.
  static std::vector<std::string> ReadTextStringList(Engine::ByteView bytes);

  // T is int64_t or std::string. A missing name gives T(); so does a value of another kind, which is logged.
  template <typename T>
  static T ReadJsonKey(const JsonValue& json, std::string_view key);

  // `url` names the source in the error text.
  static std::optional<JsonValue> ReadJsonList(std::string_view url, std::string_view content, std::string& error);
  static AssetRootMetaInfo ParseRootMeta(std::string_view content);
  static std::optional<std::vector<AssetMd5FileInfo>> ParseAssetMd5List(std::string_view url, std::string_view content,
                                                                        std::string& error);

  static const std::vector<uint32_t>& GetEncodeKey();
  // Deciphers a bundle file in place.
  static void DecodeAb(Bytes& data);

 private:
  static inline std::string m_externAssetBundleDir;
};

template <>
int64_t AssetBundleUtil::ReadJsonKey<int64_t>(const JsonValue& json, std::string_view key);
template <>
std::string AssetBundleUtil::ReadJsonKey<std::string>(const JsonValue& json, std::string_view key);

}  // namespace TzGame
