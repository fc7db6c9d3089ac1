// A bundle folder that a test fills by hand and then mounts. Lines of the base logger go to the engine's log.
#pragma once

#include "Engine/Assets/BundleFormat.h"
#include "QorProtoBase/Json.h"
#include "Support/TempFolder.h"

class BundleFolder : public TempFolder {
 public:
  BundleFolder();

  // A bundle with one text asset whose resource path and content are the key.
  void AddText(const std::string& key, const std::vector<std::string>& dependencies = {});
  void AddBundle(const std::string& key, const std::vector<Engine::BundledFile>& files) const;

  // Writes the dependencies and starts the loader on the folder. The other index files begin empty.
  bool Mount();

 private:
  JsonValue m_dependencies = JsonValue::Object();
};

// Steps frames of a sixtieth of a second.
void RunFrames(int count);
void RunSeconds(double seconds);
