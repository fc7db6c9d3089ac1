#include "standin/play/DataFile.h"

#include "Engine/Io/Files.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "standin/BuildSettings.h"

namespace StandIn {
namespace {

std::vector<const DataFileBase*>& DeclaredFiles() {
  static std::vector<const DataFileBase*> files;
  return files;
}

std::string DataFileFolder() { return Format("{0}/standin", kContentFolder); }

}  // namespace

DataFileBase::DataFileBase(const char* name) : m_name(name) { DeclaredFiles().push_back(this); }

void DataFileBase::Load() const {
  if (m_isLoaded) return;
  try {
    Read(ParseRecordText(AsText(Engine::Files::Read(Format("{0}/{1}.json", DataFileFolder(), m_name)))));
  } catch (const GameError& error) {
    Stored::FailWithin(Format("content/standin/{0}.json", m_name), error);
  }
  m_isLoaded = true;
}

std::vector<std::string> DataFileBase::CheckAll() {
  std::vector<std::string> mistakes;
  std::vector<std::string> unread = Engine::Files::List(DataFileFolder(), Engine::Files::Depth::Recursive);
  for (const DataFileBase* file : DeclaredFiles()) {
    std::erase(unread, Format("{0}.json", file->m_name));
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
