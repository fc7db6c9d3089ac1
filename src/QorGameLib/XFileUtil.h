// File operations on the writable folders that log their failures and answer with a flag.
#pragma once

#include <functional>

#include "Engine/Io/Bytes.h"

namespace TzGame {

using SetFolderNoSave = std::function<void(const std::string& folder)>;

class XFileUtil {
 public:
  // When set, it is told every folder that CreateDir makes, parents first.
  static inline SetFolderNoSave m_setImpFunc;

  // Creates missing folders. The file holds either its old or its new content at every moment.
  static bool WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data);
  static bool IsFileExist(const std::string& path);
  static bool CreateDir(const std::string& dir);
  static void DeleteFile(const std::string& path);
  // With all that it holds; true also when it did not exist.
  static bool DeleteDir(const std::string& dir);
};

}  // namespace TzGame
