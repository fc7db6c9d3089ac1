// Small records of local state, each kept as JSON text in one preference of the device.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class DJsonData;

enum class SaveScope { Device, Role };

// A record declares `static constexpr std::string_view kTypeName`, which is part of its key and must never change.
class BaseClientData {
 public:
  static constexpr SaveScope kScope = SaveScope::Device;

  virtual ~BaseClientData() = default;

  // Takes the key and loads; what is absent or unreadable leaves the defaults.
  void Init(std::string configName);
  // Writes to storage at once. A record that serialises to nothing leaves the stored text alone.
  void Save() const;

 protected:
  virtual void Serialize(DJsonData& json) const = 0;
  virtual void Deserialize(const DJsonData& json) = 0;

 private:
  void Load();

  std::string m_configName;
};

class ClientSaveData : public Singleton<ClientSaveData> {
 public:
  // Loaded at its first use and kept for the run. A record of a role throws while no role is logged in.
  template <class T>
  T& GetSaveData() {
    const std::string key = GetDataKey<T>();
    std::unique_ptr<BaseClientData>& record = m_dictSaveData[key];
    if (!record) {
      CopyLastSaved(key);
      record = std::make_unique<T>();
      record->Init(key);
    }
    return static_cast<T&>(*record);
  }

  template <class T>
  static std::string GetDataKey() {
    return MakeKey(T::kTypeName, T::kScope);
  }

 private:
  static std::string MakeKey(std::string_view typeName, SaveScope scope);
  // The key begins with the program's place and the device's id. A program that is moved changes the first, as does
  // each new version on Android, and a damaged file the second. A second installation shares the file as well, so the
  // record stays where it was, too.
  static void CopyLastSaved(const std::string& key);

  std::unordered_map<std::string, std::unique_ptr<BaseClientData>> m_dictSaveData;
};

}  // namespace TzGame
