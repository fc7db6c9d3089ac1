/*
 * Wraps the engine's file calls so that a GameError in a write, creation or deletion becomes a log
 * line and, where there is a result, false. Other exceptions pass through, and the existence
 * checks stand outside the try blocks.
 */
#include "QorGameLib/XFileUtil.h"

#include "Engine/Io/Files.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {

namespace Files = Engine::Files;

bool XFileUtil::WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data) {
  try {
    // A bare file name is meant for the working directory, not for the root of the file system.
    Files::Write(dirOut.empty() ? fileName : dirOut + "/" + fileName, data);
    return true;
  } catch (const GameError& error) {
    BLogger::Error("write asset[{0}] failed, error[{1}]", fileName, error.what());
    return false;
  }
}

bool XFileUtil::IsFileExist(const std::string& path) { return Files::Exists(path); }

// Works from the top down: for a/b/c with only a present, it makes a/b first and then a/b/c.
bool XFileUtil::CreateDir(const std::string& dir) {
  const std::string folder = Files::Clean(dir);
  if (Files::FolderExists(folder)) return true;
  // Comparing the parent with the folder ends the recursion at a root that is its own parent. The
  // parent's result is not read; the attempt on this folder decides the answer.
  if (const std::string parent = Files::FolderPart(folder); !parent.empty() && parent != folder) CreateDir(parent);
  try {
    Files::CreateFolder(folder);
  } catch (const GameError& error) {
    BLogger::Error("create dir[{0}] failed, error[{1}]", dir, error.what());
    return false;
  }
  // Folders that already existed returned earlier and are not reported.
  if (m_setImpFunc) m_setImpFunc(folder);
  return true;
}

// A failure shows only in the log; callers get no flag.
void XFileUtil::DeleteFile(const std::string& path) {
  try {
    Files::Delete(path);
  } catch (const GameError& error) {
    BLogger::Error("DeleteFile [{0}] failed, error[{1}]", path, error.what());
  }
}

bool XFileUtil::DeleteDir(const std::string& dir) {
  try {
    Files::DeleteFolder(dir);
    return true;
  } catch (const GameError& error) {
    BLogger::Error("DeleteDir dir[{0}] failed, error[{1}]", dir, error.what());
    return false;
  }
}

}  // namespace TzGame
