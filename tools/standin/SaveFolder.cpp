#include "standin/SaveFolder.h"

#include "Engine/Io/Files.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "standin/Log.h"

namespace StandIn {
namespace {

namespace Files = Engine::Files;

// Holds a change of several files until all of them are written.
constexpr const char* kJournal = "journal.json";

}  // namespace

SaveFolder::SaveFolder(std::string path) : m_path(std::move(path) + "/") {
  const JsonValue unfinished = Read(kJournal);
  for (const auto& [name, json] : unfinished.Members()) {
    if (Files::IsSafeRelativeName(name)) WriteOne(name, json);
  }
  Files::Delete(m_path + kJournal);
}

JsonValue SaveFolder::Read(const std::string& name) const {
  if (!Files::Exists(m_path + name)) return {};
  JsonError error;
  std::optional<JsonValue> json = JsonValue::Parse(AsText(Files::Read(m_path + name)), &error);
  if (!json) throw GameError(Format("{0}{1}: {2}", m_path, name, error.message));
  return std::move(*json);
}

std::vector<std::string> SaveFolder::NamesIn(const std::string& subfolder) const {
  std::vector<std::string> names;
  if (!Files::FolderExists(m_path + subfolder)) return names;
  for (const std::string& name : Files::List(m_path + subfolder)) {
    if (name.ends_with(".json")) names.push_back(subfolder + "/" + name);
  }
  return names;
}

// Once the journal is written, the change is kept, even if its files find no room until a later change or start.
void SaveFolder::Write(const JsonValue& files) {
  JsonValue all = m_unfinished;
  for (const auto& [name, json] : files.Members()) all.Set(name, json);
  if (all.Size() == 1) return WriteOne(all.Members().front().key, all.Members().front().value);

  WriteOne(kJournal, all);
  m_unfinished = std::move(all);
  try {
    for (const auto& [name, json] : m_unfinished.Members()) WriteOne(name, json);
    Files::Delete(m_path + kJournal);
    m_unfinished = {};
  } catch (const GameError& error) {
    Log("a change stays in the journal: {0}", error.what());
  }
}

void SaveFolder::WriteOne(const std::string& name, const JsonValue& json) const {
  Files::Write(m_path + name, AsBytes(json.Dump(JsonValue::Layout::Indented)), Files::Access::OwnerOnly);
}

}  // namespace StandIn
