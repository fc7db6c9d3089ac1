// What the update code needs of the host application, and the slot through which it reaches it.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

class IQorLibNative {
 public:
  static constexpr int kExtracted = 1;
  static constexpr int kExtractionFailed = -1;
  static constexpr int kNoRoom = -2;

  virtual ~IQorLibNative() = default;

  // Downloads a new program package and offers to install it.
  virtual bool ManualDownload(const std::string& url) = 0;
  virtual int64_t GetStorageFreeSpaceSize() = 0;
  virtual std::string GetDataDir() = 0;
  // Extracts the one file `entry` of a 7z archive into the folder, whatever else the archive holds, unless it has more
  // than `maxBytes`.
  virtual int Decompress7zip(const std::string& filePath, const std::string& extractionPath, const std::string& entry,
                             int64_t maxBytes) = 0;
  virtual std::optional<Bytes> LoadStreamAssetFile(const std::string& filePath) = 0;
  virtual std::string GetPlatformName() = 0;
};

class QorLibUtil {
 public:
  static void SetQorLib(std::shared_ptr<IQorLibNative> library) { m_library = std::move(library); }
  static IQorLibNative& GetQorLib() {
    if (!m_library) throw GameError("the native library has not been set");
    return *m_library;
  }

 private:
  static inline std::shared_ptr<IQorLibNative> m_library;
};

}  // namespace TzGame
