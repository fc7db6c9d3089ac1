// The file service of the running client.
#pragma once

#include "GameBase/services/DFileUtil.h"
#include "QorGameLib/XFileUtil.h"

namespace TzGame {

// Forwards the calls of IFileUtil to the XFileUtil functions and holds no state of its own. The
// bool results reach the caller unchanged, while the two deletions return nothing, so a caller has
// to ask Exists afterwards.
class FileUtilImp : public IFileUtil {
 public:
  bool WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data) override {
    return XFileUtil::WriteToFile(dirOut, fileName, data);
  }
  bool CreateDir(const std::string& dir) override { return XFileUtil::CreateDir(dir); }
  void DeleteFile(const std::string& path) override { XFileUtil::DeleteFile(path); }
  void DeleteDir(const std::string& dir) override { XFileUtil::DeleteDir(dir); }
  bool Exists(const std::string& path) override { return XFileUtil::IsFileExist(path); }
};

}  // namespace TzGame
