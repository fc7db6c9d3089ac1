// Files by name out of several sources: the first driver that has a file answers for it, even when it can't read it,
// until PassOver is called.
#pragma once

#include <functional>
#include <memory>
#include <set>

#include "QorProtoBase/Text.h"

namespace TzGame {

class IVfsFileReader {
 public:
  virtual ~IVfsFileReader() = default;
  // The whole file.
  virtual std::optional<Bytes> Read(std::string& errInfo) = 0;
};

class IVfsDriver {
 public:
  virtual ~IVfsDriver() = default;

  virtual std::string_view TypeName() const = 0;
  virtual std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo) = 0;
  virtual void ClearFileExistCache() = 0;
  virtual bool IsFileExist(const std::string& fileName) = 0;
  // An address that bundles and web requests can be opened from.
  virtual OptionalText GetWWWPath(const std::string& fileName) = 0;
};

class VfsSystem {
 public:
  void AddVfsDriver(std::unique_ptr<IVfsDriver> driver);

  bool IsFileExist(const std::string& fileName);
  // `errInfo` tells something only when the result is null or the reader fails.
  std::unique_ptr<IVfsFileReader> OpenReader(const std::string& fileName, std::string& errInfo);
  OptionalText GetWWWPath(const std::string& fileName);
  void ClearFileExistCache();
  // From now on the next driver that has the file answers for it. False, without a change, when there is none.
  bool PassOver(const std::string& fileName);
  // Lets go of all drivers.
  void Destroy();

 private:
  IVfsDriver* FindDriver(const std::string& fileName);

  std::vector<std::unique_ptr<IVfsDriver>> m_vfsDriver;
  std::set<std::pair<const IVfsDriver*, std::string>> m_passedOver;
};

using VfsCreateSystem = std::function<std::unique_ptr<VfsSystem>()>;

}  // namespace TzGame
