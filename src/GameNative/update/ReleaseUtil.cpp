/*
 * Finds the folders that the update writes to, stores and clears files there, and sends the player
 * to a new program package. On a PC or in the editor the paths and the free space need no host
 * library; elsewhere they come through QorLibUtil, which throws until SetQorLib has been called.
 * WriteFile relies on MakeWayFor to remove what blocks the path, then creates the folder and
 * writes. Write errors of the caught types end as a log line and a false result.
 */
#include "GameNative/update/ReleaseUtil.h"

#include <algorithm>

#include "Engine/Host/Application.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/NoRoomError.h"
#include "Engine/Net/WebRequest.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/DPlatform.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "GameNative/update/QorLibUtil.h"
#include "QorGameLib/XFileUtil.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame::ReleaseUtil {

std::string GetDataDir() {
  return DPlatform::IsPcOrEditorPlatform() ? Folders::Current().persistentData : QorLibUtil::GetQorLib().GetDataDir();
}

std::string GetDownTempDir() { return GetDataDir() + "/download/"; }

std::string GetDownloadCompressDir() { return GetDataDir() + "/cdowndir/"; }

int64_t GetStorageFreeSpace() {
  // 2147483648 bytes. The 64-bit cast comes before the shift because this value does not fit a
  // 32-bit int.
  constexpr int64_t kAssumedOnDesktop = int64_t{1} << 31;
  return DPlatform::IsPcOrEditorPlatform() ? kAssumedOnDesktop : QorLibUtil::GetQorLib().GetStorageFreeSpaceSize();
}

void DeleteFolder(const std::string& dir) {
  try {
    for (const std::string& name : Files::List(dir)) XFileUtil::DeleteFile(dir + "/" + name);
  } catch (const GameError& error) {
    BLogger::Error("Delete folder file err, File:{0}, Err:{1}", dir, error.what());
  }
}

void MakeWayFor(const std::string& path) {
  if (Files::FolderExists(path)) XFileUtil::DeleteDir(path);
  // Climbs to the nearest ancestor that exists. If "data/download" is a file, the path
  // "data/download/a/b.bin" leads from "data/download/a" up to "data/download", which is then
  // deleted. An ancestor that is a folder ends the climb and stays.
  std::string folder = Files::FolderPart(path);
  while (!folder.empty() && !Files::Exists(folder) && !Files::FolderExists(folder)) folder = Files::FolderPart(folder);
  if (Files::Exists(folder)) XFileUtil::DeleteFile(folder);
}

// The folder must end with a slash, as the name is appended directly. `neededBytes` serves only
// the message, and `error` keeps its old content on success and on failures other than a full
// disk.
bool WriteFile(const std::string& folder, const std::string& name, ByteView content, int64_t neededBytes,
               std::string& error) {
  MakeWayFor(folder + name);
  XFileUtil::CreateDir(folder);
  try {
    Files::Write(folder + name, content);
    return true;
  } catch (const NoRoomError& failure) {
    BLogger::Error("{0}", failure.what());
    error = NoRoomText(neededBytes);
  } catch (const GameError& failure) {
    BLogger::Error("{0}", failure.what());
  }
  return false;
}

std::string NoRoomText(int64_t neededBytes) {
  constexpr int64_t kMegabyte = 1 << 20;
  // Rounds up to more than is needed, and a negative size counts as 0: 0 bytes give 1, 5000000
  // give 4 + 1 = 5, and exactly 1048576 give 2.
  const int64_t megabytes = std::max<int64_t>(neededBytes, 0) / kMegabyte + 1;
  const std::string text = StartupText(ID_STARTUP_NO_ROOM, megabytes);
  // The built-in sentence steps in when the text lookup yields nothing, so the player still gets a
  // message.
  return text.empty() ? Format("存储空间不足，请至少腾出 {0}M", megabytes) : text;
}

std::string AssetUrl(const std::string& urlPath, const std::string& name) {
  // The whole name is escaped first and its slashes are then restored, so sub-folders survive.
  // Escaping "/" itself yields the exact form to look for.
  return urlPath + "/" + ReplaceAll(EscapeUrl(name), EscapeUrl("/"), "/");
}

bool StartManualDownLoadProg(const std::string& url) {
  if (DPlatform::IsPcOrEditorPlatform()) return true;
  // Tested before the Android branch, so a store link opens the store there too instead of going
  // to the host as a download.
  if (Contains(url, "market:") || DPlatform::IsIosPlatform()) {
    Application::OpenUrl(url);
    return true;
  }
  if (DPlatform::IsAndroidPlatform()) return QorLibUtil::GetQorLib().ManualDownload(url);
  BLogger::Fatal("not support platform");
  return false;
}

void OnGameEnter() {
  if (DPlatform::IsAndroidPlatform() && !DPlatform::IsPcOrEditorPlatform()) DeleteFolder(GetDataDir() + "/prog");
}

}  // namespace TzGame::ReleaseUtil
