// A class or an object of the host application, whose methods and fields are reached by name.
#pragma once

#include <memory>
#include <type_traits>
#include <variant>

#include "Engine/Io/Bytes.h"
#include "QorProtoBase/GameError.h"

namespace Engine {

class HostObject;
using HostHandle = std::shared_ptr<HostObject>;

// The first alternative stands for null and for no result.
using HostValue = std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, std::string, Bytes,
                               std::vector<std::string>, HostHandle>;
using HostArguments = std::vector<HostValue>;

// An unknown method or field, a result of another type, or an error inside the host.
class HostError : public GameError {
 public:
  using GameError::GameError;
};

class HostObject {
 public:
  enum class Scope { Instance, Static };

  virtual ~HostObject() = default;

  virtual HostValue Invoke(Scope scope, std::string_view method, const HostArguments& arguments) = 0;
  virtual bool HasMethod(Scope scope, std::string_view method) const = 0;
  virtual HostValue ReadField(Scope scope, std::string_view field) = 0;
  virtual void WriteField(Scope scope, std::string_view field, HostValue value) = 0;

  // T is void, HostValue or one of its alternatives; null reads as an empty T.
  template <typename T = void>
  T Call(std::string_view method, const HostArguments& arguments = {}) {
    return As<T>(Invoke(Scope::Instance, method, arguments), method);
  }
  template <typename T = void>
  T CallStatic(std::string_view method, const HostArguments& arguments = {}) {
    return As<T>(Invoke(Scope::Static, method, arguments), method);
  }
  template <typename T>
  T Get(std::string_view field) {
    return As<T>(ReadField(Scope::Instance, field), field);
  }
  void SetStatic(std::string_view field, HostValue value) { WriteField(Scope::Static, field, std::move(value)); }

 private:
  template <typename T>
  static T As([[maybe_unused]] HostValue value, [[maybe_unused]] std::string_view member) {
    if constexpr (std::is_same_v<T, HostValue>) {
      return value;
    } else if constexpr (!std::is_void_v<T>) {
      if (T* typed = std::get_if<T>(&value)) return std::move(*typed);
      if (std::holds_alternative<std::monostate>(value)) return T{};
      throw HostError("the host's " + std::string(member) + " has another type");
    }
  }
};

}  // namespace Engine
