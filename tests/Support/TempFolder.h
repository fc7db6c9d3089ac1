// A folder that one test has to itself and that goes with it.
#pragma once

#include <string>
#include <string_view>

class TempFolder {
 public:
  TempFolder();
  ~TempFolder();
  TempFolder(const TempFolder&) = delete;
  TempFolder& operator=(const TempFolder&) = delete;

  const std::string& Path() const { return m_path; }
  std::string Path(std::string_view relative) const;
  // Creates the file with its folders and gives its whole path.
  std::string Write(std::string_view relative, std::string_view bytes) const;
  // Empty when there is no such file.
  std::string Read(std::string_view relative) const;

 private:
  std::string m_path;
};
