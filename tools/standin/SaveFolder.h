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
  // `files` is an object: each file's content under its name.
  void Write(const JsonValue& files) const;

 private:
  void WriteOne(const std::string& name, const JsonValue& json) const;

  std::string m_path;
};

}  // namespace StandIn
