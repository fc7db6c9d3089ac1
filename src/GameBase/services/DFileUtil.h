// Plain files in the device's writable folders. No operation throws: failures are logged and answered with false.
#pragma once

#include "Engine/Io/Bytes.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class IFileUtil {
 public:
  virtual ~IFileUtil() = default;

  virtual bool WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data) = 0;
  virtual bool CreateDir(const std::string& dir) = 0;
  virtual void DeleteFile(const std::string& path) = 0;
  virtual void DeleteDir(const std::string& dir) = 0;
  virtual bool Exists(const std::string& path) = 0;
};

class DFileUtil : public BaseClsTemplate<IFileUtil> {
 public:
  // Missing folders are created.
  static bool WriteToFile(const std::string& path, std::string_view content);
  static bool WriteToFile(const std::string& dirOut, const std::string& fileName, std::string_view content);
  static bool WriteToFile(const std::string& dirOut, const std::string& fileName, Engine::ByteView data);
  static bool CreateDir(const std::string& dir);
  static void DeleteFile(const std::string& path);
  static void DeleteDir(const std::string& dir);
  static bool Exists(const std::string& filePath);

  // Both work without an implementation, and to both an empty file is a failure. The second logs the error text.
  static std::optional<Bytes> ReadFile(const std::string& path, std::string& errInfo);
  static std::optional<Bytes> ReadFile(const std::string& path);
};

}  // namespace TzGame
