/*
 * Tells a client whether it needs a new program or new resources, and hands out the files for it.
 * Both routes work on the Release in the server's state: the version check compares the client's
 * version with the release's program and root index, and the asset route looks names up among its
 * files. Release::FromPackage fills such a release from a zip package.
 */
#include "standin/services/VersionService.h"

#include <algorithm>

#include "Engine/Io/Files.h"
#include "Engine/Io/SevenZip.h"
#include "Engine/Io/ZipArchive.h"
#include "GameBase/AssetVerInfo.h"
#include "GameNative/update/CodeFiles.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/vfs/XMiniZipFile.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Json.h"
#include "standin/BuildSettings.h"
#include "standin/Server.h"

namespace StandIn {
namespace {

using namespace TzGame;

constexpr std::string_view kAssetFolder = "/assets";
constexpr int kNoSuchFile = 404;

const Bytes* FindFile(const Release& release, const std::string& name) { return FindIn(release.files, name); }

// A root index that is missing or can't be parsed gives an empty value. DueUpdate then finds no
// resource version and asks for no resource update.
JsonValue RootIndex(const Release& release) {
  const Bytes* root = FindFile(release, IndexFiles::kRoot);
  return root ? JsonValue::Parse(AsText(*root)).value_or(JsonValue()) : JsonValue();
}

bool IsIndexFile(const Release& release, const std::string& name) {
  const JsonValue root = RootIndex(release);
  // The span points into root, which therefore has to stay a named local until the search is over.
  const std::span<const JsonValue> listed = root["list"].Items();
  const auto hasName = [&](const JsonValue& entry) { return entry["path"].AsString() == name; };
  return name == IndexFiles::kRoot || std::any_of(listed.begin(), listed.end(), hasName);
}

std::string ProgramOf(const std::string& contentFolder) {
  const Bytes config = Engine::Files::Read(contentFolder + "/StreamingAssets/Config.bytes");
  return JsonValue::Parse(AsText(config)).value_or(JsonValue())["version"].AsString();
}

// Numbers compare as one expects of versions: "1.10" gives 1 and 10 and comes after "1.9", which
// as text it wouldn't. A piece that is no number counts as 0.
std::vector<int> NumbersOf(const std::string& version) {
  std::vector<int> numbers;
  for (const std::string& piece : Split(version, '.')) numbers.push_back(ParseNumber<int>(piece).value_or(0));
  return numbers;
}

// The client's version is that of its program, then that of its resources.
AssetUpdateType DueUpdate(const Release& release, const std::string& clientVersion) {
  const std::string program = release.program.empty() ? ProgramOf(ContentFolder()) : release.program;
  // Vectors compare number by number, and a longer one with the same start is the greater. A
  // client at "1.2.35" is thus not behind a program "1.2", and its resource number doesn't disturb
  // the test.
  if (NumbersOf(clientVersion) < NumbersOf(program)) return AssetUpdateType::UPDATE_PROGRAME;
  const std::string version = RootIndex(release)["ver"].AsString();
  // The dot keeps a resource version "5" from matching "1.2.15". Only equality counts: a client at
  // "1.2.7" is sent for resources too when the index says "5".
  const bool isUpToDate = version.empty() || clientVersion.ends_with("." + version);
  return isUpToDate ? AssetUpdateType::UPDATE_NONE : AssetUpdateType::UPDATE_ASSET;
}

HttpResponse AnswerVersionCheck(Server& server, const HttpRequest& request) {
  const Release& release = server.State<Release>();
  const AssetUpdateType due = DueUpdate(release, request.Query("ver"));
  JsonValue reply;
  reply.Set("update", static_cast<int>(due));
  // Clients before 1.1 have no words of their own for it.
  if (due == AssetUpdateType::UPDATE_PROGRAME) reply.Set("err", "请安装新版客户端，然后重新启动游戏。");
  reply.Set("name", "stand-in");
  reply.Set("version", RootIndex(release)["ver"].AsString());
  reply.Set("asseturl", server.Http().Address().append(kAssetFolder));
  return HttpResponse::Json(reply);
}

HttpResponse ServeSignature(const Release& release, const std::string& name) {
  // ServeFile calls this only for names that end with the suffix, so the subtraction can't go
  // below 0. What remains is the name of the file to sign.
  const Bytes* code = FindFile(release, name.substr(0, name.size() - CodeFiles::kSignatureSuffix.size()));
  // A release without a signing key answers as if the signature file didn't exist.
  if (code == nullptr || release.signingKey.empty()) return HttpResponse::Status(kNoSuchFile);
  return {Engine::CopyText(Engine::Signature::Sign(*code, release.signingKey))};
}

HttpResponse ServeFile(const Release& release, const std::string& name) {
  // Tested first, because signatures are made on demand from the file they belong to and aren't
  // looked up under their own names.
  if (name.ends_with(CodeFiles::kSignatureSuffix)) return ServeSignature(release, name);
  const Bytes* content = FindFile(release, name);
  if (content == nullptr) return HttpResponse::Status(kNoSuchFile);
  // Index files go out as they are, all others as a 7z archive with one entry under the requested
  // name.
  return {Engine::CopyText(IsIndexFile(release, name) ? *content : Engine::SevenZip::Pack({{name, *content}}))};
}

}  // namespace

Release Release::FromPackage(const std::string& packagePath) {
  const Engine::ZipArchive package(packagePath);
  Release release;
  // The program's version is read from the folder in which the package lies, not from the package
  // itself.
  release.program = ProgramOf(Engine::Files::FolderPart(packagePath));
  for (int index = 0; index < package.EntryCount(); ++index) {
    const std::string name = package.EntryName(index);
    if (!name.starts_with(XMiniZipFile::kBundleFolder)) continue;
    // The normalised name is the key by which ServeFile finds the content. If two entries come to
    // the same name, the later one stays.
    release.files[XMiniZipFile::NormalizeFilePath(name)] = package.Read(index);
  }
  return release;
}

void RegisterVersionService(Server& server) {
  server.Http().Route("/version", [&](const HttpRequest& request) { return AnswerVersionCheck(server, request); });
  server.Http().Route(std::string(kAssetFolder) + "/", [&](const HttpRequest& request) {
    // Cuts off the folder and its slash: "/assets/a/b.bin" becomes "a/b.bin".
    return ServeFile(server.State<Release>(), request.path.substr(kAssetFolder.size() + 1));
  });
}

}  // namespace StandIn
