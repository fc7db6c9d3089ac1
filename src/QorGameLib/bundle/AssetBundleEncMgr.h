// Which bundle files are enciphered and which are of the compressed kind. Both lists are read once, on first use.
#pragma once

#include <string>
#include <unordered_set>

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class AssetBundleEncMgr : public Singleton<AssetBundleEncMgr> {
 public:
  AssetBundleEncMgr();

  // Both take the file's name: the key and ".ab".
  bool IsAbFileEncrypt(const std::string& abFilePath) const { return m_encAbMap.contains(abFilePath); }
  bool IsAbCompressType(const std::string& abFilePath) const { return m_cabAbMap.contains(abFilePath); }

 private:
  std::unordered_set<std::string> m_cabAbMap;
  std::unordered_set<std::string> m_encAbMap;
};

}  // namespace TzGame
