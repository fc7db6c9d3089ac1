/*
 * Turns a bundle key into a file name and that into an address, then opens the bundle, either at
 * once or as a request. Both entry points share the address lookup and give null when it finds
 * nothing. For an enciphered file the blocking load reads the content and deciphers it in memory
 * first, while the asynchronous one passes the decoder along with the request.
 */
#include "QorGameLib/bundle/AssetBundleWWWLoader.h"

#include "Engine/Assets/AssetBundle.h"
#include "QorGameLib/bundle/AssetBundleEncMgr.h"
#include "QorGameLib/bundle/AssetBundleFileMgr.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame::AssetBundleWWWLoader {
namespace {

using Engine::AssetBundle;

OptionalText AddressOf(const std::string& fileName) {
  VfsSystem* files = AssetBundleFileMgr::Instance().GetVfsSystem();
  OptionalText address = files ? files->GetWWWPath(fileName) : std::nullopt;
  if (!address && AssetBundleUtil::traceAssetBundleDebug) BLogger::Info("invalid ab www path: {0}", fileName);
  return address;
}

std::shared_ptr<AssetBundle> LoadEncAssetBudnle(const std::string& fileName) {
  std::string errInfo;
  std::optional<Bytes> content = AssetBundleFileMgr::Instance().ReadNormalFile(fileName, errInfo);
  if (!content) {
    BLogger::Error("read assetbundle file content failed: {0}", fileName);
    return nullptr;
  }
  // The buffer is changed in place, so this has to come before the bundle is made from it.
  AssetBundleUtil::DecodeAb(*content);
  return AssetBundle::FromMemory(*content, fileName);
}

}  // namespace

std::shared_ptr<AssetBundle> StartSyncLoad(const std::string& key) {
  const std::string fileName = AssetBundleUtil::GetAssetBundleFileName(key);
  const OptionalText address = AddressOf(fileName);
  if (!address) return nullptr;
  if (AssetBundleUtil::traceAssetBundleDebug) BLogger::Info("StartSyncLoad ab www path: {0},{1}", fileName, *address);
  if (AssetBundleEncMgr::Instance().IsAbFileEncrypt(fileName)) return LoadEncAssetBudnle(fileName);
  return AssetBundle::Open(*address);
}

std::shared_ptr<Engine::AssetBundleRequest> StartAsyncLoad(const std::string& key, std::string& wwwUrl) {
  const std::string fileName = AssetBundleUtil::GetAssetBundleFileName(key);
  const OptionalText address = AddressOf(fileName);
  if (!address) return nullptr;
  // Set once the address is known; when the lookup fails, the caller's text keeps its old value.
  wwwUrl = *address;
  const bool isEnciphered = AssetBundleEncMgr::Instance().IsAbFileEncrypt(fileName);
  return AssetBundle::OpenAsync(wwwUrl, isEnciphered ? &AssetBundleUtil::DecodeAb : nullptr);
}

}  // namespace TzGame::AssetBundleWWWLoader
