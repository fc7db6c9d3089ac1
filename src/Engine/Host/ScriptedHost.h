// A stand-in for the host application that answers as it was told and remembers what it was asked.
//
//   auto host = ScriptedHost::Install();
//   host->Class("com.example.Sdk")->Answer("Login", 1);
//   ...
//   EXPECT_EQ(host->Class("com.example.Sdk")->CallsOf("Login").size(), 1u);
#pragma once

#include <map>

#include "Engine/Host/HostBridge.h"

namespace Engine {

// Static and instance members share one script. Calling a method that has none is a HostError.
class ScriptedObject : public HostObject {
 public:
  using Script = std::function<HostValue(const HostArguments&)>;

  void On(const std::string& method, Script script);
  void Answer(const std::string& method, HostValue result = {});
  void Fail(const std::string& method, const std::string& reason);
  // Makes the method answer a new scripted object, and returns that.
  std::shared_ptr<ScriptedObject> AnswerObject(const std::string& method);

  // The arguments of each call so far.
  std::vector<HostArguments> CallsOf(const std::string& method) const;

  HostValue Invoke(Scope scope, std::string_view method, const HostArguments& arguments) override;
  bool HasMethod(Scope scope, std::string_view method) const override;
  HostValue ReadField(Scope scope, std::string_view field) override;
  void WriteField(Scope scope, std::string_view field, HostValue value) override;

 private:
  std::map<std::string, Script, std::less<>> m_scripts;
  std::map<std::string, HostValue, std::less<>> m_fields;
  std::map<std::string, std::vector<HostArguments>, std::less<>> m_calls;
};

class ScriptedHost : public Host {
 public:
  static std::shared_ptr<ScriptedHost> Install();

  // The class exists from the first call on.
  std::shared_ptr<ScriptedObject> Class(const std::string& name);
  std::shared_ptr<ScriptedObject> Activity() const { return m_activity; }

  HostHandle FindClass(std::string_view name) override;
  HostHandle CurrentActivity() override { return m_activity; }

 private:
  std::map<std::string, std::shared_ptr<ScriptedObject>, std::less<>> m_classes;
  std::shared_ptr<ScriptedObject> m_activity = std::make_shared<ScriptedObject>();
};

}  // namespace Engine
