// Calls into the host application for callers that have an answer of their own when there is no host.
#pragma once

#include <string_view>

#include "Engine/Host/HostObject.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

// Without the object these two call nothing and answer false, 0 or an empty text.
template <class Result = void>
Result CallHost(const HostHandle& object, std::string_view method, const HostArguments& arguments = {}) {
  return object ? object->Call<Result>(method, arguments) : Result();
}

template <class Result = void>
Result CallHostStatic(const HostHandle& object, std::string_view method, const HostArguments& arguments = {}) {
  return object ? object->CallStatic<Result>(method, arguments) : Result();
}

// For calls that hosts of some channels do not have: a host error gives the same empty answer.
template <class Call>
auto IgnoreHostErrors(Call call) -> decltype(call()) {
  try {
    return call();
  } catch (const HostError&) {
    return decltype(call())();
  }
}

// A host object that is looked up until it is found, and then kept.
class KeptHostObject {
 public:
  template <class Find>
  const HostHandle& Get(Find find) {
    if (!m_object) m_object = find();
    return m_object;
  }

 private:
  HostHandle m_object;
};

}  // namespace TzGame
