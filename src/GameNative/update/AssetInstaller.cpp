#include "GameNative/update/AssetInstaller.h"

#include <algorithm>

#include "Engine/Io/Files.h"
#include "GameNative/http/WWWEx.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "GameNative/update/Breather.h"
#include "GameNative/update/CodeFiles.h"
#include "GameNative/update/QorLibUtil.h"
#include "GameNative/update/ReleaseUtil.h"
#include "GameNative/update/StartupUI.h"
#include "QorGameLib/bundle/IndexFiles.h"
#include "QorGameLib/cipher/Crc32.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

template <class... Args>
std::string ErrorText(StartupTextDefine textId, std::string_view withoutTable, const Args&... args) {
  const std::string text = StartupText(textId, args...);
  return text.empty() ? Format(withoutTable, args...) : text;
}

// An index may state a wrong size, which must not keep the file out; a false archive must not fill the memory either.
int64_t MostBytes(const AssetMd5FileInfo& file) {
  constexpr int64_t kAnyFileBytes = 64 << 20;
  return std::max(kAnyFileBytes, int64_t{2} * static_cast<uint32_t>(file.m_contentSize));
}

}  // namespace

AssetInstaller::AssetInstaller(std::string urlPath, StartupUI& ui)
    : m_urlPath(std::move(urlPath)), m_ui(ui), m_downloadDir(ReleaseUtil::GetDownTempDir()) {}

bool AssetInstaller::CheckFileCrc(const std::string& path, uint32_t expectCrc) {
  const std::optional<Bytes> content = Files::TryRead(path);
  return content && Crc32::ComputeChecksum(*content) == expectCrc;
}

Routine AssetInstaller::Download(std::vector<AssetMd5FileInfo> files, int64_t totalBytes) {
  m_totalBytes = std::max<int64_t>(totalBytes, 1);
  m_ui.ShowProgressBar(true);
  m_ui.InitDownInfo(m_totalBytes);
  Breather breather;
  for (const AssetMd5FileInfo& file : files) {
    m_ui.ShowDownInfo(m_doneBytes, 0);
    if (IsAlreadyThere(file)) {
      Accept({file.m_md5FilePath}, file.m_contentSize, 0);
      if (breather.IsDue()) co_await NextFrame();
    } else {
      co_await DownloadFile(file);
    }
    if (!m_error.empty()) break;
  }
  m_ui.ClearDownInfo();
}

bool AssetInstaller::IsAlreadyThere(const AssetMd5FileInfo& file) const {
  return file.m_crc != 0 && !CodeFiles::IsCodeFile(file.m_md5FilePath) &&
         CheckFileCrc(m_downloadDir + file.m_md5FilePath, file.m_crc);
}

Routine AssetInstaller::DownloadFile(AssetMd5FileInfo file) {
  const std::string& name = file.m_md5FilePath;
  m_ui.BeginDownload();
  WebReply archive;
  WebQuery query = {.url = ReleaseUtil::AssetUrl(m_urlPath, name), .maxBytes = static_cast<size_t>(MostBytes(file))};
  co_await AwaitWebReply(std::move(query), archive);
  if (!archive.error.empty()) {
    BLogger::Warning("download file:{0} failed:{1}", name, archive.error);
    m_error = ErrorText(ID_STARTUP_UPDATE_ASSET_DOWNLOAD_FAILED, "{1}: {0}", ReasonOf(archive), name);
    co_return;
  }
  const int64_t receivedBytes = std::ssize(archive.body);
  if (!ExtractAndWriteDownFile(file, std::move(archive.body))) {
    if (m_error.empty()) m_error = ErrorText(ID_STARTUP_DECOMPRESS_FAILED, "解压文件{0}失败，请点击重试!", name);
    co_return;
  }
  if (file.m_crc != 0 && !CheckFileCrc(m_downloadDir + name, file.m_crc)) {
    FailCheck(name);
    co_return;
  }
  FetchedFile fetched = {name};
  if (CodeFiles::IsCodeFile(name)) co_await CheckSignature(fetched);
  if (m_error.empty()) Accept(std::move(fetched), receivedBytes, receivedBytes);
}

bool AssetInstaller::ExtractAndWriteDownFile(const AssetMd5FileInfo& file, Bytes archive) {
  const std::string& fileName = file.m_md5FilePath;
  const std::string compressDir = ReleaseUtil::GetDownloadCompressDir();
  if (!Write(compressDir, fileName, archive)) return false;
  archive = Bytes();  // a large one must not take memory thrice while it is unpacked
  const std::string archivePath = compressDir + fileName;
  ReleaseUtil::MakeWayFor(m_downloadDir + fileName);
  const int result = QorLibUtil::GetQorLib().Decompress7zip(archivePath, m_downloadDir, fileName, MostBytes(file));
  AssetBundleUtil::DeleteFile(archivePath);
  if (result == IQorLibNative::kExtracted) return true;
  BLogger::Error("doDecompress7zip failed: {0}, Ret:{1}", archivePath, result);
  if (result == IQorLibNative::kNoRoom) m_error = ReleaseUtil::NoRoomText(NeededBytes());
  return false;
}

bool AssetInstaller::Write(const std::string& folder, const std::string& fileName, ByteView content) {
  return ReleaseUtil::WriteFile(folder, fileName, content, NeededBytes(), m_error);
}

// What is still to come is downloaded first, and then copied.
int64_t AssetInstaller::NeededBytes() const { return m_totalBytes - m_doneBytes + m_totalBytes - m_installedBytes; }

Routine AssetInstaller::CheckSignature(FetchedFile& file) {
  WebReply signature;
  const std::string signatureName = file.name + std::string(CodeFiles::kSignatureSuffix);
  co_await AwaitWebReply(ReleaseUtil::AssetUrl(m_urlPath, signatureName), signature);
  file.signedCode = Files::TryRead(m_downloadDir + file.name);
  if (!file.signedCode || !CodeFiles::IsSigned(*file.signedCode, signature.body)) FailCheck(file.name);
}

void AssetInstaller::FailCheck(const std::string& name) {
  BLogger::Error("check file crc error: {0}", name);
  m_error = ErrorText(ID_STARTUP_CHECKCRC_FAILED, "文件({0})校验错误，请点击重试!", name);
}

void AssetInstaller::Accept(FetchedFile file, int64_t doneBytes, int64_t receivedBytes) {
  m_fetched.push_back(std::move(file));
  m_doneBytes += doneBytes;
  m_ui.SetProgress(m_doneBytes, m_totalBytes);
  m_ui.ShowDownInfo(m_doneBytes, receivedBytes);
}

Routine AssetInstaller::Install(std::vector<std::string> indexFiles) {
  std::vector<FetchedFile> files = std::move(m_fetched);
  for (const std::string& name : indexFiles) files.push_back({name});
  files.push_back({IndexFiles::kRoot});

  const std::string& bundleDir = AssetBundleUtil::GetExternAssetBundleDir();
  int64_t copied = 0;
  Breather breather;
  for (FetchedFile& file : files) {
    const std::optional<Bytes> content =
        file.signedCode ? std::move(file.signedCode) : Files::TryRead(m_downloadDir + file.name);
    if (!content || !Write(bundleDir, file.name, *content)) {
      if (m_error.empty()) m_error = ErrorText(ID_STARTUP_UPDATE_WRITE_FAILED, "无法写入 {0}", file.name);
      co_return;
    }
    m_installedBytes += std::ssize(*content);
    m_ui.ShowText(StartupText(ID_STARTUP_UPDATE_ASSET_INSTALL_PROGRESS, copied * 100 / std::ssize(files)));
    m_ui.SetProgress(++copied, std::ssize(files));
    if (CodeFiles::IsCodeFile(file.name)) {
      BLogger::Info("download script file: {0}", file.name);
      m_installedCode = true;
    }
    if (breather.IsDue()) co_await NextFrame();
  }
  m_ui.ShowProgressBar(false);
  m_ui.ShowText(StartupText(ID_STARTUP_UPDATE_ASSET_SUCCESS));
}

}  // namespace TzGame
