/*
 * Hands each request to the driver that FindDriver picks: the first, in the order of adding, that
 * has the file and isn't passed over for that name. Passing over is kept per driver and name, so
 * other files of the driver aren't affected.
 */
#include "QorGameLib/vfs/VfsSystem.h"

#include "Engine/Io/Files.h"

namespace TzGame {

void VfsSystem::AddVfsDriver(std::unique_ptr<IVfsDriver> driver) { m_vfsDriver.push_back(std::move(driver)); }

bool VfsSystem::IsFileExist(const std::string& fileName) { return FindDriver(fileName) != nullptr; }

std::unique_ptr<IVfsFileReader> VfsSystem::OpenReader(const std::string& fileName, std::string& errInfo) {
  IVfsDriver* driver = FindDriver(fileName);
  if (!driver) {
    errInfo = "file not exist: " + errInfo;
    return nullptr;
  }
  errInfo = "io-" + std::string(driver->TypeName());
  return driver->OpenReader(fileName, errInfo);
}

OptionalText VfsSystem::GetWWWPath(const std::string& fileName) {
  IVfsDriver* driver = FindDriver(fileName);
  return driver ? driver->GetWWWPath(fileName) : std::nullopt;
}

void VfsSystem::ClearFileExistCache() {
  for (const auto& driver : m_vfsDriver) driver->ClearFileExistCache();
}

bool VfsSystem::PassOver(const std::string& fileName) {
  // Marks the current driver, then looks for a successor. If A and B have the file, the first call
  // moves it to B; a second finds nobody after B, removes the mark and leaves B in charge.
  const auto passedOver = m_passedOver.emplace(FindDriver(fileName), fileName).first;
  if (FindDriver(fileName) != nullptr) return true;
  m_passedOver.erase(passedOver);
  return false;
}

void VfsSystem::Destroy() { m_vfsDriver.clear(); }

IVfsDriver* VfsSystem::FindDriver(const std::string& fileName) {
  // Names come out of downloaded index files, and must not lead out of the mounted folders.
  if (!Engine::Files::IsSafeRelativeName(fileName)) return nullptr;
  for (const auto& driver : m_vfsDriver) {
    if (driver->IsFileExist(fileName) && !m_passedOver.contains({driver.get(), fileName})) return driver.get();
  }
  return nullptr;
}

}  // namespace TzGame
