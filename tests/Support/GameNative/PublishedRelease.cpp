/*
 * Makes a release out of a package by swapping files in and rewriting its two indexes. The order
 * runs from the inside out: files.bytes describes the files, and root.bytes describes files.bytes.
 */
#include "Support/GameNative/PublishedRelease.h"

#include "Engine/Io/Digest.h"
#include "QorProtoBase/Json.h"

namespace {

JsonValue IndexEntry(const std::string& name, Engine::ByteView content) {
  JsonValue entry;
  entry.Set("path", name);
  entry.Set("md5", Engine::Digest::Md5Hex(content));
  entry.Set("size", content.size());
  entry.Set("crc", Engine::Digest::Crc32(content));
  return entry;
}

}  // namespace

StandIn::Release PublishedRelease(const std::string& packagePath, const std::map<std::string, std::string>& files) {
  StandIn::Release release = {.files = StandIn::Release::FromPackage(packagePath).files, .signingKey = {}};
  JsonValue index = *JsonValue::Parse(AsText(release.files["files.bytes"]));
  JsonValue entries = JsonValue::Array();
  for (const JsonValue& entry : index["list"].Items()) {
    // Entries of replaced files are left out here, as the loop below appends new ones; otherwise a
    // path would be listed twice.
    if (!files.contains(entry["path"].AsString())) entries.Append(entry);
  }
  for (const auto& [name, content] : files) {
    release.files[name] = Engine::ToBytes(content);
    entries.Append(IndexEntry(name, AsBytes(content)));
  }
  index.Set("list", entries);
  release.files["files.bytes"] = Engine::ToBytes(index.Dump());

  JsonValue root;
  root.Set("ver", "next");
  // The checksums are of the finished index, so files.bytes must not change after this.
  root.Set("list", JsonValue::Array()).Append(IndexEntry("files.bytes", release.files["files.bytes"]));
  release.files["root.bytes"] = Engine::ToBytes(root.Dump());
  return release;
}
