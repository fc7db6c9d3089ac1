// One run of an asset update: downloads and checks the chosen files, then copies them into the bundle folder.
//
// Nothing in the bundle folder changes before all files have arrived, each file is replaced in one step, and
// "root.bytes" comes last. An update that is cut off anywhere is therefore found to be due again at the next start,
// which first deletes what it has left.
#pragma once

#include <string>
#include <vector>

#include "Engine/Frame/Routine.h"
#include "GameBase/EngineNames.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"

namespace TzGame {

class StartupUI;

class AssetInstaller {
 public:
  AssetInstaller(std::string urlPath, StartupUI& ui);

  // One file at a time; each arrives as a 7z archive.
  Routine Download(std::vector<AssetMd5FileInfo> files, int64_t totalBytes);
  // The downloaded files, then these index files and the root index from the download folder.
  Routine Install(std::vector<std::string> indexFiles);

  // For the player; empty while all goes well.
  const std::string& error() const { return m_error; }
  bool InstalledCode() const { return m_installedCode; }

  static bool CheckFileCrc(const std::string& path, uint32_t expectCrc);

 private:
  struct FetchedFile {
    std::string name;
    // Exactly these bytes of a code file are installed, whatever has become of the file.
    std::optional<Bytes> signedCode = {};
  };

  bool IsAlreadyThere(const AssetMd5FileInfo& file) const;
  Routine DownloadFile(AssetMd5FileInfo file);
  bool ExtractAndWriteDownFile(const AssetMd5FileInfo& file, Bytes archive);
  // On a full disk the error then says so, and how much is needed.
  bool Write(const std::string& folder, const std::string& fileName, ByteView content);
  int64_t NeededBytes() const;
  Routine CheckSignature(FetchedFile& file);
  void FailCheck(const std::string& name);
  void Accept(FetchedFile file, int64_t doneBytes, int64_t receivedBytes);

  std::string m_urlPath;
  StartupUI& m_ui;
  std::string m_downloadDir;
  std::vector<FetchedFile> m_fetched;
  int64_t m_doneBytes = 0;
  int64_t m_totalBytes = 1;
  int64_t m_installedBytes = 0;
  std::string m_error;
  bool m_installedCode = false;
};

}  // namespace TzGame
