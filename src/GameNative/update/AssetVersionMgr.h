// Knows which resources are installed, finds out which of them a newer version changes, and installs those.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Frame/Routine.h"
#include "GameBase/EngineNames.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorProtoBase/OrderedMap.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class StartupUI;

// The steps, in their order: Init, ReadBaseInfo, LoadLocalAllAssetMd5, DownloadLatestIndex, BeginUpdateIndex,
// BeginUpdateAsset. Each reports its failure as an error text for the player: test haveErr after it.
class AssetVersionMgr : public Singleton<AssetVersionMgr> {
 public:
  // Reads the build configuration, once a process.
  bool Init();
  // Reads the local "root.bytes", which names the version and the index files.
  bool ReadBaseInfo();
  // Reads those index files, once after each ReadBaseInfo.
  bool LoadLocalAllAssetMd5();
  // What the indexes read so far list.
  const OrderedMap<std::string, AssetMd5FileInfo>& Installed() const { return m_localAssetMd5Dict; }

  // Fetches the server's "root.bytes" and the index files that differ from the local ones.
  Routine DownloadLatestIndex(std::string urlPath);
  // Chooses the files to download.
  void BeginUpdateIndex();
  bool IsNeedUpdate(const AssetMd5FileInfo& newInfo) const;
  int GetUpdateFileCount() const { return static_cast<int>(m_downAssetMd5Dict.size()); }
  int64_t GetToUpdateSize() const;
  // Without the files of which only the compressed flag has changed.
  int64_t GetUpdateSize() const;

  // Downloads, checks and installs the chosen files.
  Routine BeginUpdateAsset(std::string urlPath, StartupUI& ui);
  // Whether an installed file carries code, which takes a restart.
  bool scriptUpdated() const { return m_scriptUpdate; }

  std::string assetVersion() const;
  bool isAssetLua() const { return m_localRootMeta.m_isLua; }

  bool haveErr() const { return !m_error.empty(); }
  const std::string& error() const { return m_error; }
  void ClearError() { m_error.clear(); }
  template <class... Args>
  void Fail(StartupTextDefine textId, const Args&... args) {
    m_error = StartupText(textId, args...);
    // A missing text must not turn the failure into a success.
    if (m_error.empty()) m_error = Format("error {0}", textId);
  }

 private:
  using FileList = std::vector<AssetMd5FileInfo>;
  using FileMap = OrderedMap<std::string, AssetMd5FileInfo>;

  std::optional<FileList> ParseAssetMd5List(const std::string& url, std::string_view content);
  OptionalText ReadLocalIndexText(const std::string& path);
  // Gives those that were not there yet.
  static FileList AddEntries(FileMap& entries, const FileList& added);
  // False, with the error set, when the file is missing.
  bool AddLocalIndex(FileMap& entries, const std::string& name);
  Routine DownloadIndexFile(std::string urlPath, AssetMd5FileInfo indexFile);
  bool WriteDownload(const std::string& name, ByteView content);
  void DeleteOldDownloads() const;

  FileMap m_localAssetMd5Dict;  // the index files and, once loaded, all their entries
  std::vector<std::string> m_localIndexList;
  AssetRootMetaInfo m_localRootMeta;
  bool m_loadedAllAssetMd5 = false;

  std::vector<std::string> m_downIndexList;  // the index files fetched in this update
  FileMap m_latestAssetMd5Dict;              // all index files of the newer version, and their entries
  FileMap m_downAssetMd5Dict;                // the chosen ones among them

  std::string m_error;
  bool m_inited = false;
  bool m_scriptUpdate = false;
};

}  // namespace TzGame
