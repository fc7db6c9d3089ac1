/*
 * Reads the JSON files under the content folder into the objects declared for them. Each
 * DataFileBase enters itself in one list when constructed. Load parses at the first use and hands
 * the JSON to the derived class's Read, while CheckAll loads the whole list and reports both what
 * failed and which files no object covers.
 */
#include "standin/play/DataFile.h"

#include "Engine/Io/Files.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "standin/BuildSettings.h"

namespace StandIn {
namespace {

// Built at its first call, so file objects in other sources can register during start-up in
// whatever order they are constructed.
std::vector<const DataFileBase*>& DeclaredFiles() {
  static std::vector<const DataFileBase*> files;
  return files;
}

std::string DataFileFolder() { return Format("{0}/standin", ContentFolder()); }

std::vector<std::string> AllDataFiles() {
  return Engine::Files::List(DataFileFolder(), Engine::Files::Depth::Recursive);
}

}  // namespace

// Both the name and this object are kept as bare pointers, so they must last as long as the list
// is used.
DataFileBase::DataFileBase(const char* name) : m_name(name) { DeclaredFiles().push_back(this); }

bool DataFileBase::Covers(std::string_view path) const {
  const std::string name = Format("{0}.json", m_name);
  return name.starts_with('*') ? path.ends_with(name.substr(1)) : path == name;
}

void DataFileBase::Load() const {
  if (m_isLoaded) return;
  const bool isJoined = m_name[0] == '*';
  JsonValue joined = JsonValue::Array();
  for (const std::string& path : isJoined ? AllDataFiles() : std::vector{Format("{0}.json", m_name)}) {
    if (!Covers(path)) continue;
    try {
      // Each is read alone first, so that a mistake names its file.
      const JsonValue json = ParseRecordText(AsText(Engine::Files::Read(DataFileFolder() + "/" + path)));
      Read(json);
      for (const JsonValue& item : json.Items()) joined.Append(item);
    } catch (const GameError& error) {
      Stored::FailWithin("content/standin/" + path, error);
    }
  }
  if (isJoined) Read(joined);
  // Set only after success: a file that threw is read again at the next use.
  m_isLoaded = true;
}

std::vector<std::string> DataFileBase::CheckAll() {
  std::vector<std::string> mistakes;
  std::vector<std::string> unread = AllDataFiles();
  for (const DataFileBase* file : DeclaredFiles()) {
    std::erase_if(unread, [&](const std::string& path) { return file->Covers(path); });
    try {
      file->Load();
    } catch (const GameError& error) {
      mistakes.push_back(error.what());
    }
  }
  for (const std::string& name : unread) {
    if (name.ends_with(".json")) mistakes.push_back(Format("content/standin/{0}: no service reads it", name));
  }
  return mistakes;
}

}  // namespace StandIn
