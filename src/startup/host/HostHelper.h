// What the advert and the share service have in common: a helper object of the host that answers with messages.
#pragma once

#include <string>

#include "Engine/Host/HostObject.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class HostHelper {
 public:
  // True once an Init has found the host's object.
  bool IsAvailable() const { return m_available; }

 protected:
  struct Names {
    const char* hostClass;
    const char* listener;      // the object to which the host sends "OnMessage"
    const char* failureTitle;  // of the crash report about a result that can't be read
  };

  struct Result {
    int ret = 0;
    std::string msg;
    std::string wholeText;
  };

  explicit HostHelper(Names names) : m_names(names) {}
  virtual ~HostHelper() = default;

  void InitAndroid();
  const HostHandle& Object() const { return m_object; }
  virtual void OnResult(const Result& result) = 0;

 private:
  void OnMessage(const std::string& text);

  Names m_names;
  HostHandle m_object;
  bool m_available = false;
};

}  // namespace TzGame
