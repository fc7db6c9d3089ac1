/*
 * Turns asset paths into bundle keys, hands file work on to DFileUtil and XFileUtil, and reads the
 * JSON documents that describe the bundles. The form of a key depends on m_abHashMd5 at the time
 * of the call, so the setting must be made before keys are stored or compared. The JSON readers
 * are strict about a document's structure and refuse it as a whole, but ReadJsonKey only logs a
 * field of the wrong kind and goes on. Bundle files are deciphered in place with one key that is
 * built at first use.
 */
#include "QorGameLib/bundle/AssetBundleUtil.h"

#include <algorithm>

#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "GameBase/services/DFileUtil.h"
#include "QorGameLib/XFileUtil.h"
#include "QorGameLib/cipher/BundleKey.h"
#include "QorGameLib/cipher/FastXXTEA.h"
#include "QorProtoBase/Abridged.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

constexpr std::string_view kUnreadableDocument = "parse md5 file failed[{0}] Content[{1}]";

bool IsSeparator(char character) { return character == '/' || character == '\\'; }

std::string_view KindName(const JsonValue& value) {
  switch (value.GetKind()) {
    case JsonValue::Kind::Null: return "null";
    case JsonValue::Kind::Bool: return "Boolean";
    case JsonValue::Kind::Integer: return "Int64";
    case JsonValue::Kind::Fraction: return "Double";
    case JsonValue::Kind::String: return "String";
    case JsonValue::Kind::Array: return "List";
    case JsonValue::Kind::Object: return "Dictionary";
  }
  // Reached only by a value outside the enumeration. The switch has no default, so a compiler that
  // checks enumerations can point out a kind that was added and not handled.
  return {};
}

// Only logs; the caller carries on with what the value converts to.
void ReportWrongKind(std::string_view key, const JsonValue& value, std::string_view wanted) {
  BLogger::Error("key: {0} convert type {1} to {2} failed, exception:{3}", key, KindName(value), wanted,
                 "invalid cast");
}

// Fills in the caller's error text with the source and the shortened content, while the log gets
// just a short line.
void ReportUnreadable(std::string_view url, std::string_view content, std::string& error) {
  error = Format(kUnreadableDocument, url, Abridged(content));
  BLogger::Error("parse md5 file failed !!!");
}

// Empty when the element is a sound entry.
std::string_view FaultOfEntry(const JsonValue& entry) {
  if (!entry.IsObject()) return "the entry is no object";
  if (!entry["size"].IsInteger()) return "\"size\" is missing or no integer";
  // "down" may be left out but must be an integer if it is there. The other fields are not checked
  // here, and a wrong kind in them does not reject the entry.
  if (entry.Has("down") && !entry["down"].IsInteger()) return "\"down\" is no integer";
  return {};
}

// Expects an entry in which FaultOfEntry found nothing, since "size" and "down" are read here
// without another check.
AssetMd5FileInfo ReadEntry(const JsonValue& entry) {
  AssetMd5FileInfo info;
  info.m_md5Content = AssetBundleUtil::ReadJsonKey<std::string>(entry, "md5");
  info.m_md5FilePath = AssetBundleUtil::ReadJsonKey<std::string>(entry, "path");
  info.m_md5ExContent = AssetBundleUtil::ReadJsonKey<std::string>(entry, "md5_ex");
  info.m_contentSize = static_cast<int32_t>(entry["size"].AsInt64());
  // Read as 64 bits because a checksum may lie above the signed 32-bit range: 3000000000 comes
  // through unchanged.
  info.m_crc = static_cast<uint32_t>(AssetBundleUtil::ReadJsonKey<int64_t>(entry, "crc"));
  // Any number but 0 means compressed, while "down" counts only when it is exactly 1.
  info.m_compress = AssetBundleUtil::ReadJsonKey<int64_t>(entry, "com") != 0;
  info.m_downLoad = entry["down"].AsInt64() == 1;
  return info;
}

}  // namespace

// Neither form of key contains a separator, so passing a key in again returns it unchanged. The
// digest is taken of the path as written: "UI/Main" and "ui/main" differ there, but both become
// "ui_main" in the path form.
std::string AssetBundleUtil::GetPathHash(std::string_view path) {
  if (std::none_of(path.begin(), path.end(), IsSeparator)) return std::string(path);
  if (m_abHashMd5) return Md5Sum(path);
  std::string key = ToLower(path);
  std::replace_if(key.begin(), key.end(), IsSeparator, '_');
  return key;
}

// Looks at what follows the last dot, in any case: "Fx/Water.SHADER" is a shader file, and a path
// without a dot is not.
bool AssetBundleUtil::IsShaderFile(std::string_view path) {
  const size_t dot = path.rfind('.');
  if (dot == std::string_view::npos) return false;
  const std::string extension = ToLower(path.substr(dot));
  return extension == ".shader" || extension == ".cginc";
}

std::string AssetBundleUtil::NormalScenePath(std::string_view sceneName) {
  return "Assets/Scenes/" + std::string(sceneName) + ".scene";
}

std::string AssetBundleUtil::Md5Sum(Engine::ByteView bytes) { return Engine::Digest::Md5Hex(bytes); }

std::optional<Bytes> AssetBundleUtil::ReadFile(const std::string& path, std::string& errInfo) {
  return DFileUtil::ReadFile(path, errInfo);
}

std::optional<Bytes> AssetBundleUtil::ReadFile(const std::string& path) { return DFileUtil::ReadFile(path); }

OptionalText AssetBundleUtil::ReadTextFile(const std::string& path) {
  std::string ignored;
  // The overload with an error text is chosen so that a failure stays out of the log; the text
  // itself is thrown away.
  const std::optional<Bytes> content = ReadFile(path, ignored);
  if (!content) return std::nullopt;
  return Engine::CopyText(*content);
}

int64_t AssetBundleUtil::ReadFileLen(const std::string& path) {
  try {
    // Asking first keeps a missing file from being logged as an error. A result of 0 can thus mean
    // missing, empty or unreadable.
    return IsFileExist(path) ? static_cast<int64_t>(Engine::Files::Length(path)) : 0;
  } catch (const GameError& error) {
    BLogger::Error("ReadFileLen failed:{0}, error:{1}", path, error.what());
    return 0;
  }
}

bool AssetBundleUtil::IsFileExist(const std::string& path) { return XFileUtil::IsFileExist(path); }

bool AssetBundleUtil::WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data) {
  // The folder must exist before the write. Its own result is not looked at; the caller learns
  // only how the write went.
  CreateDir(dirOut);
  return XFileUtil::WriteToFile(dirOut, fileName, data);
}

bool AssetBundleUtil::CreateDir(const std::string& dir) { return XFileUtil::CreateDir(dir); }

void AssetBundleUtil::DeleteFile(const std::string& path) { XFileUtil::DeleteFile(path); }

std::vector<std::string> AssetBundleUtil::ReadTextStringList(Engine::ByteView bytes) {
  std::string_view rest = WithoutByteOrderMark(AsText(bytes));
  std::vector<std::string> lines;
  for (;;) {
    // Without a line break the rest of the text is the line. At the end the rest is empty, and so
    // is the line, which ends the loop.
    const std::string_view line = rest.substr(0, rest.find_first_of("\r\n"));
    if (line.empty()) return lines;
    lines.emplace_back(line);
    rest.remove_prefix(line.size());
    // Taking one "\r" and then one "\n" makes "\r\n" a single break. From "a\r\nb\n\nc" come a and
    // b; the next line is empty, so c is not read.
    if (rest.starts_with('\r')) rest.remove_prefix(1);
    if (rest.starts_with('\n')) rest.remove_prefix(1);
  }
}

// A missing key gives 0 without a log line, so optional numbers may be left out. A null that is
// present is logged as the wrong kind.
template <>
int64_t AssetBundleUtil::ReadJsonKey<int64_t>(const JsonValue& json, std::string_view key) {
  const JsonValue* value = json.Find(key);
  if (!value) return 0;
  if (!value->IsInteger()) ReportWrongKind(key, *value, "Int64");
  return value->AsInt64();
}

// Unlike the integer form, this one accepts a null without logging it.
template <>
std::string AssetBundleUtil::ReadJsonKey<std::string>(const JsonValue& json, std::string_view key) {
  const JsonValue& value = json[key];
  if (!value.IsString() && !value.IsNull()) ReportWrongKind(key, value, "String");
  return value.AsString();
}

std::optional<JsonValue> AssetBundleUtil::ReadJsonList(std::string_view url, std::string_view content,
                                                       std::string& error) {
  std::optional<JsonValue> list = JsonValue::Parse(content);
  if (list && list->IsArray()) return list;
  ReportUnreadable(url, content, error);
  return std::nullopt;
}

// An unreadable document gives the default values, so callers see an empty version instead of an
// error.
AssetRootMetaInfo AssetBundleUtil::ParseRootMeta(std::string_view content) {
  const std::optional<JsonValue> document = JsonValue::Parse(content);
  if (!document || !document->IsObject()) {
    BLogger::Error(kUnreadableDocument, "root.byte", Abridged(content));
    return {};
  }
  // It travels in addresses, where a longer one would keep the client from ever asking for the next.
  constexpr size_t kLongestVersion = 100;
  const std::string version = ReadJsonKey<std::string>(*document, "ver");
  // A version of 100 characters is kept, and one of 101 is replaced by an empty one, not cut
  // short.
  return {.m_version = version.size() <= kLongestVersion ? version : "",
          .m_platform = ReadJsonKey<std::string>(*document, "plat"),
          .m_isLua = ReadJsonKey<int64_t>(*document, "lua") == 1};
}

// One bad entry rejects the list, so callers never work with half an index. An empty "list" is a
// success with no files.
std::optional<std::vector<AssetMd5FileInfo>> AssetBundleUtil::ParseAssetMd5List(std::string_view url,
                                                                                std::string_view content,
                                                                                std::string& error) {
  const std::optional<JsonValue> document = JsonValue::Parse(content);
  if (!document || !(*document)["list"].IsArray()) {
    ReportUnreadable(url, content, error);
    return std::nullopt;
  }
  std::vector<AssetMd5FileInfo> files;
  for (const JsonValue& entry : (*document)["list"].Items()) {
    if (const std::string_view fault = FaultOfEntry(entry); !fault.empty()) {
      // Names the single entry at fault, not the whole document, and leaves logging to the caller.
      error = Format("parse list error, url[{0}] content[{1}] err[{2}]", url, Abridged(entry.Dump()), fault);
      return std::nullopt;
    }
    files.push_back(ReadEntry(entry));
  }
  return files;
}

// Built on the first call, which the language makes safe even when threads race for it; the
// reference stays valid until the program ends.
const std::vector<uint32_t>& AssetBundleUtil::GetEncodeKey() {
  // Never destroyed: the worker thread may be deciphering when the program ends.
  static const auto& key = *new std::vector<uint32_t>(FastXXTEA::ToUInt32Array(AsBytes(BundleKeyText())));
  return key;
}

// Overwrites the buffer and leaves no mark that it was done, so each buffer must pass through here
// only once.
void AssetBundleUtil::DecodeAb(Bytes& data) { FastXXTEA::DexxV2(data, GetEncodeKey()); }

}  // namespace TzGame
