#include "standin/services/VersionService.h"

#include <algorithm>

#include "Engine/Io/SevenZip.h"
#include "Engine/Io/ZipArchive.h"
#include "GameBase/AssetVerInfo.h"
#include "GameNative/update/CodeFiles.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/vfs/XMiniZipFile.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Json.h"
#include "standin/Server.h"

namespace StandIn {
namespace {

using namespace TzGame;

constexpr std::string_view kAssetFolder = "/assets";
constexpr int kNoSuchFile = 404;

const Bytes* FindFile(const Release& release, const std::string& name) { return FindIn(release.files, name); }

JsonValue RootIndex(const Release& release) {
  const Bytes* root = FindFile(release, IndexFiles::kRoot);
  return root ? JsonValue::Parse(AsText(*root)).value_or(JsonValue()) : JsonValue();
}

bool IsIndexFile(const Release& release, const std::string& name) {
  const JsonValue root = RootIndex(release);
  const std::span<const JsonValue> listed = root["list"].Items();
  const auto hasName = [&](const JsonValue& entry) { return entry["path"].AsString() == name; };
  return name == IndexFiles::kRoot || std::any_of(listed.begin(), listed.end(), hasName);
}

HttpResponse AnswerVersionCheck(Server& server, const HttpRequest& request) {
  const std::string version = RootIndex(server.State<Release>())["ver"].AsString();
  const bool upToDate = version.empty() || request.Query("ver").ends_with("." + version);
  JsonValue reply;
  reply.Set("update", static_cast<int>(upToDate ? AssetUpdateType::UPDATE_NONE : AssetUpdateType::UPDATE_ASSET));
  reply.Set("name", "stand-in");
  reply.Set("version", version);
  reply.Set("asseturl", server.Http().Address().append(kAssetFolder));
  return HttpResponse::Json(reply);
}

HttpResponse ServeSignature(const Release& release, const std::string& name) {
  const Bytes* code = FindFile(release, name.substr(0, name.size() - CodeFiles::kSignatureSuffix.size()));
  if (code == nullptr || release.signingKey.empty()) return HttpResponse::Status(kNoSuchFile);
  return {Engine::CopyText(Engine::Signature::Sign(*code, release.signingKey))};
}

HttpResponse ServeFile(const Release& release, const std::string& name) {
  if (name.ends_with(CodeFiles::kSignatureSuffix)) return ServeSignature(release, name);
  const Bytes* content = FindFile(release, name);
  if (content == nullptr) return HttpResponse::Status(kNoSuchFile);
  return {Engine::CopyText(IsIndexFile(release, name) ? *content : Engine::SevenZip::Pack({{name, *content}}))};
}

}  // namespace

Release Release::FromPackage(const std::string& packagePath) {
  const Engine::ZipArchive package(packagePath);
  Release release;
  for (int index = 0; index < package.EntryCount(); ++index) {
    const std::string name = package.EntryName(index);
    if (!name.starts_with(XMiniZipFile::kBundleFolder)) continue;
    release.files[XMiniZipFile::NormalizeFilePath(name)] = package.Read(index);
  }
  return release;
}

void RegisterVersionService(Server& server) {
  server.Http().Route("/version", [&](const HttpRequest& request) { return AnswerVersionCheck(server, request); });
  server.Http().Route(std::string(kAssetFolder) + "/", [&](const HttpRequest& request) {
    return ServeFile(server.State<Release>(), request.path.substr(kAssetFolder.size() + 1));
  });
}

}  // namespace StandIn
