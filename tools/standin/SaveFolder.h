// JSON files that change together: whenever the program is killed, the next start finds all of a change or none of it.
#pragma once

#include <string>
#include <vector>

#include "QorProtoBase/Json.h"

namespace StandIn {

class SaveFolder {
 public:
  // Finishes a change that was cut short.
  explicit SaveFolder(std::string path);

  // Null for a missing file. Throws GameError for a damaged one, and leaves that as it is.
  JsonValue Read(const std::string& name) const;
  // With the subfolder in their names, sorted.
  std::vector<std::string> NamesIn(const std::string& subfolder) const;
  // `files` is an object: each file's content under its name. Throws GameError when the change is not kept.
  void Write(const JsonValue& files);

 private:
  void WriteOne(const std::string& name, const JsonValue& json) const;

  std::string m_path;
  JsonValue m_unfinished;  // what the journal still holds for files that could not be written
};

}  // namespace StandIn
