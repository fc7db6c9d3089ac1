/*
 * Passes writes, deletions and existence checks to the registered implementation, while reads go
 * straight to Engine::Files. The text versions of WriteToFile end in the byte version, the only
 * one that reaches the implementation.
 */
#include "GameBase/services/DFileUtil.h"

#include "Engine/Io/Files.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {

bool DFileUtil::WriteToFile(const std::string& path, std::string_view content) {
  return WriteToFile(Engine::Files::FolderPart(path), Engine::Files::NamePart(path), content);
}

bool DFileUtil::WriteToFile(const std::string& dirOut, const std::string& fileName, std::string_view content) {
  return WriteToFile(dirOut, fileName, AsBytes(content));
}

// False stands for an empty slot as well as for a failed write.
bool DFileUtil::WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data) {
  return m_imp && m_imp->WriteToFile(dirOut, fileName, data);
}

bool DFileUtil::CreateDir(const std::string& dir) { return m_imp && m_imp->CreateDir(dir); }

void DFileUtil::DeleteFile(const std::string& path) {
  if (m_imp) m_imp->DeleteFile(path);
}

void DFileUtil::DeleteDir(const std::string& dir) {
  if (m_imp) m_imp->DeleteDir(dir);
}

bool DFileUtil::Exists(const std::string& filePath) { return m_imp && m_imp->Exists(filePath); }

// errInfo is written on failure only; after a success it still holds what the caller had in it.
std::optional<Bytes> DFileUtil::ReadFile(const std::string& path, std::string& errInfo) {
  try {
    Bytes content = Engine::Files::Read(path);
    // Empty content falls through to the error text, so a returned value holds at least one byte.
    if (!content.empty()) return content;
    errInfo = "read file failed, empty: " + path + ", expect size: 0";
  } catch (const GameError& error) {
    errInfo = "read file[" + path + "] failed:" + error.what();
  }
  return std::nullopt;
}

std::optional<Bytes> DFileUtil::ReadFile(const std::string& path) {
  std::string errInfo;
  std::optional<Bytes> content = ReadFile(path, errInfo);
  if (!content) BLogger::Error("ReadFile failed: {0}", errInfo);
  return content;
}

}  // namespace TzGame
