#include "GameNative/update/AssetVersionMgr.h"

#include <algorithm>

#include "Engine/Io/Files.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DResources.h"
#include "GameNative/http/WWWEx.h"
#include "GameNative/update/AssetInstaller.h"
#include "GameNative/update/CodeFiles.h"
#include "GameNative/update/InstalledUpdate.h"
#include "GameNative/update/QorLibUtil.h"
#include "GameNative/update/ReleaseUtil.h"
#include "QorGameLib/XFileUtil.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorProtoBase/Abridged.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

// The numbers by which the player's error text tells the steps apart.
constexpr int kRootTransferCode = 1;
constexpr int kRootUnreadableCode = 2;

}  // namespace

bool AssetVersionMgr::Init() {
  if (m_inited) return true;
  m_error.clear();
  const std::string platformName = QorLibUtil::GetQorLib().GetPlatformName();
  const std::optional<Bytes> config =
      DResources::LoadStreamAsset(platformName.empty() ? "Config.bytes" : Format("Config_{0}.bytes", platformName));
  if (!config) {
    BLogger::Error("read config.bytes failed");
    return false;
  }
  try {
    if (!BaseConfigInfo::Init(platformName, AsText(*config), m_error)) return false;
  } catch (const GameError& error) {
    m_error = error.what();
    BLogger::Error("the build configuration is faulty: {0}", m_error);
    return false;
  }
  if (!JsonValue::Parse(AsText(*config)).value_or(JsonValue()).IsObject()) {
    m_error = "load resource config failed";
    BLogger::Error("ParseLocalConfig failed");
    return false;
  }
  m_inited = true;
  return true;
}

std::string AssetVersionMgr::assetVersion() const { return BaseConfigInfo::AppVer + "." + m_localRootMeta.m_version; }

std::optional<AssetVersionMgr::FileList> AssetVersionMgr::ParseAssetMd5List(const std::string& url,
                                                                            std::string_view content) {
  std::string error;
  std::optional<FileList> entries = AssetBundleUtil::ParseAssetMd5List(url, content, error);
  if (!entries) {
    m_error = error;
    return std::nullopt;
  }
  for (const AssetMd5FileInfo& entry : *entries) {
    if (Files::IsSafeRelativeName(entry.m_md5FilePath)) continue;
    m_error = Format("unsafe file name[{0}] in [{1}]", entry.m_md5FilePath, url);
    BLogger::Error("{0}", m_error);
    return std::nullopt;
  }
  return entries;
}

OptionalText AssetVersionMgr::ReadLocalIndexText(const std::string& path) {
  OptionalText text = AssetBundleUtil::ReadTextFile(path);
  if (!text) m_error = "Read file failed: " + path;
  return text;
}

// When a path is listed twice, the first entry counts, here as in what is downloaded.
AssetVersionMgr::FileList AssetVersionMgr::AddEntries(FileMap& entries, const FileList& added) {
  FileList first;
  std::vector<std::string> repeated;
  for (const AssetMd5FileInfo& entry : added) {
    if (entries.Add(entry.m_md5FilePath, entry)) {
      first.push_back(entry);
    } else {
      repeated.push_back(entry.m_md5FilePath);
    }
  }
  if (!repeated.empty()) BLogger::Error("file entry repeated: {0}", Abridged(Join(repeated, ", ")));
  return first;
}

bool AssetVersionMgr::AddLocalIndex(FileMap& entries, const std::string& name) {
  const std::string path = AssetBundleUtil::GetExternAssetBundleDir() + name;
  const OptionalText text = ReadLocalIndexText(path);
  if (text) AddEntries(entries, ParseAssetMd5List(path, *text).value_or(FileList()));
  return text.has_value();
}

bool AssetVersionMgr::ReadBaseInfo() {
  m_error.clear();
  m_localAssetMd5Dict.Clear();
  m_localIndexList.clear();
  m_loadedAllAssetMd5 = false;

  const std::string path = AssetBundleUtil::GetExternAssetBundleDir() + IndexFiles::kRoot;
  const OptionalText text = ReadLocalIndexText(path);
  if (!text) return false;
  m_localRootMeta = AssetBundleUtil::ParseRootMeta(*text);
  if (m_localRootMeta.m_version.empty()) {
    m_error = "read local version failed";
    return false;
  }
  BaseConfigInfo::AbVersion = m_localRootMeta.m_version;
  BaseConfigInfo::IsAssetLua = m_localRootMeta.m_isLua;

  const std::optional<FileList> indexFiles = ParseAssetMd5List(path, *text);
  if (!indexFiles) return false;
  for (const AssetMd5FileInfo& indexFile : AddEntries(m_localAssetMd5Dict, *indexFiles)) {
    m_localIndexList.push_back(indexFile.m_md5FilePath);
  }
  return true;
}

bool AssetVersionMgr::LoadLocalAllAssetMd5() {
  if (m_loadedAllAssetMd5) {
    BLogger::Error("local asset md5 has loaded");
    return true;
  }
  m_loadedAllAssetMd5 = true;
  return std::ranges::all_of(m_localIndexList,
                             [this](const std::string& name) { return AddLocalIndex(m_localAssetMd5Dict, name); });
}

bool AssetVersionMgr::IsNeedUpdate(const AssetMd5FileInfo& newInfo) const {
  const AssetMd5FileInfo* local = m_localAssetMd5Dict.Find(newInfo.m_md5FilePath);
  return !local || newInfo.m_md5Content.empty() || local->m_md5Content != newInfo.m_md5Content ||
         local->m_compress != newInfo.m_compress;
}

Routine AssetVersionMgr::DownloadLatestIndex(std::string urlPath) {
  m_downIndexList.clear();
  m_downAssetMd5Dict.Clear();
  m_latestAssetMd5Dict.Clear();
  const std::string url = urlPath + "/" + IndexFiles::kRoot;
  WebReply root;
  co_await AwaitWebReply(url, root);
  if (!root.error.empty()) {
    BLogger::Warning("www request failed, Url:{0}, error:{1}", url, root.error);
    Fail(ID_STARTUP_UPDATE_READ_LOCAL_FAILED, kRootTransferCode, ReasonOf(root));
    co_return;
  }
  // Installed, a root without a version would end every later start.
  const std::optional<FileList> indexFiles = ParseAssetMd5List(url, AsText(root.body));
  if (!indexFiles || AssetBundleUtil::ParseRootMeta(AsText(root.body)).m_version.empty()) {
    BLogger::Warning("ParseAssetMd5List, Url:{0}", url);
    Fail(ID_STARTUP_UPDATE_READ_LOCAL_FAILED_NO_ERRORCODE, kRootUnreadableCode);
    co_return;
  }
  if (!WriteDownload(IndexFiles::kRoot, root.body)) co_return;

  // The unchanged ones count too: what an earlier one lists, a later one can't change.
  const FileList indexes = AddEntries(m_latestAssetMd5Dict, *indexFiles);
  for (const AssetMd5FileInfo& indexFile : indexes) {
    if (IsNeedUpdate(indexFile)) {
      co_await DownloadIndexFile(urlPath, indexFile);
    } else {
      AddLocalIndex(m_latestAssetMd5Dict, indexFile.m_md5FilePath);
    }
    if (haveErr()) co_return;
  }
  DeleteOldDownloads();
}

bool AssetVersionMgr::WriteDownload(const std::string& name, ByteView content) {
  if (ReleaseUtil::WriteFile(ReleaseUtil::GetDownTempDir(), name, content, std::ssize(content), m_error)) return true;
  if (!haveErr()) Fail(ID_STARTUP_UPDATE_WRITE_FAILED, name);
  return false;
}

// What an interrupted download has left of this version need not come again.
void AssetVersionMgr::DeleteOldDownloads() const {
  XFileUtil::DeleteDir(ReleaseUtil::GetDownloadCompressDir());
  const std::string downloads = ReleaseUtil::GetDownTempDir();
  for (const std::string& name : Files::List(downloads, Files::Depth::Recursive)) {
    const bool isOfThisVersion = name == IndexFiles::kRoot || m_latestAssetMd5Dict.Contains(name);
    if (!isOfThisVersion) AssetBundleUtil::DeleteFile(downloads + name);
  }
}

Routine AssetVersionMgr::DownloadIndexFile(std::string urlPath, AssetMd5FileInfo indexFile) {
  const std::string& name = indexFile.m_md5FilePath;
  const std::string url = ReleaseUtil::AssetUrl(urlPath, name);
  // Index files are installed without a signature, so none may take a code file's place.
  if (CodeFiles::IsCodeFile(name)) {
    Fail(ID_STARTUP_UPDATE_CRC_CHECK_FAILED, name);
    co_return;
  }
  m_downIndexList.push_back(name);

  WebReply reply;
  co_await AwaitWebReply(url, reply);
  if (!reply.error.empty()) {
    BLogger::Warning("update [{0}] failed[{1}]", url, reply.error);
    Fail(ID_STARTUP_LIST_FAILED, ReasonOf(reply));
    co_return;
  }
  if (!WriteDownload(name, reply.body)) co_return;
  if (indexFile.m_crc != 0) {
    if (!AssetInstaller::CheckFileCrc(ReleaseUtil::GetDownTempDir() + name, indexFile.m_crc)) {
      Fail(ID_STARTUP_UPDATE_CRC_CHECK_FAILED, name);
      co_return;
    }
    BLogger::Info("check index crc ok, index file: {0},expcect: {1}", name, indexFile.m_crc);
  }
  AddEntries(m_latestAssetMd5Dict, ParseAssetMd5List(url, AsText(reply.body)).value_or(FileList()));
}

void AssetVersionMgr::BeginUpdateIndex() {
  if (haveErr()) return;
  const std::string architecture = DQorLib::GetArchName();
  for (const auto& [path, entry] : m_latestAssetMd5Dict) {
    const bool isIndex = std::ranges::find(m_downIndexList, path) != m_downIndexList.end();
    if (isIndex || !IsNeedUpdate(entry)) continue;
    if (CodeFiles::IsNativeLibrary(path) && !Contains(path, architecture)) continue;
    if (!m_downAssetMd5Dict.Add(path, entry)) BLogger::Error("file[{0}] has exist in new asset", path);
  }
}

int64_t AssetVersionMgr::GetToUpdateSize() const {
  int64_t size = 0;
  for (const auto& [path, entry] : m_downAssetMd5Dict) size += entry.m_contentSize;
  return size;
}

int64_t AssetVersionMgr::GetUpdateSize() const {
  int64_t size = 0;
  for (const auto& [path, entry] : m_downAssetMd5Dict) {
    const AssetMd5FileInfo* local = m_localAssetMd5Dict.Find(path);
    if (!local || local->m_md5Content != entry.m_md5Content) size += entry.m_contentSize;
  }
  return size;
}

Routine AssetVersionMgr::BeginUpdateAsset(std::string urlPath, StartupUI& ui) {
  FileList chosen;
  for (const auto& [path, entry] : m_downAssetMd5Dict) chosen.push_back(entry);
  AssetInstaller installer(std::move(urlPath), ui);
  co_await NextFrame();
  co_await installer.Download(chosen, GetToUpdateSize());
  if (installer.error().empty()) co_await installer.Install(m_downIndexList);
  if (installer.error().empty()) {
    InstalledUpdate::DeleteItsDownloads();
  } else {
    m_error = installer.error();
  }
  m_scriptUpdate = m_scriptUpdate || installer.InstalledCode();
}

}  // namespace TzGame
