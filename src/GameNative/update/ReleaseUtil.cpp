#include "GameNative/update/ReleaseUtil.h"

#include "Engine/Host/Application.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/DPlatform.h"
#include "GameNative/update/QorLibUtil.h"
#include "QorGameLib/XFileUtil.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame::ReleaseUtil {

std::string GetDataDir() {
  return DPlatform::IsPcOrEditorPlatform() ? Folders::Current().persistentData : QorLibUtil::GetQorLib().GetDataDir();
}

std::string GetDownTempDir() { return GetDataDir() + "/download/"; }

int64_t GetStorageFreeSpace() {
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

bool StartManualDownLoadProg(const std::string& url) {
  if (DPlatform::IsPcOrEditorPlatform()) return true;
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
