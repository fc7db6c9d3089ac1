/*
 * Plays the host application from tables in memory: scripts, field values and recorded arguments,
 * each kept under a name. Answer, Fail and AnswerObject all end in On, so the latest of them
 * decides what a method does, and Invoke looks that up at call time. FindClass hands out the same
 * objects that Class returns for scripting, so scripts can still be set or changed after Install.
 */
#include "Engine/Host/ScriptedHost.h"

namespace Engine {

void ScriptedObject::On(const std::string& method, Script script) { m_scripts[method] = std::move(script); }

void ScriptedObject::Answer(const std::string& method, HostValue result) {
  // The lambda keeps the value and returns a copy, so each call gets the same answer.
  On(method, [result = std::move(result)](const HostArguments&) { return result; });
}

void ScriptedObject::Fail(const std::string& method, const std::string& reason) {
  On(method, [reason](const HostArguments&) -> HostValue { throw HostError(reason); });
}

std::shared_ptr<ScriptedObject> ScriptedObject::AnswerObject(const std::string& method) {
  auto object = std::make_shared<ScriptedObject>();
  Answer(method, HostHandle(object));
  return object;
}

std::vector<HostArguments> ScriptedObject::CallsOf(const std::string& method) const {
  const auto calls = m_calls.find(method);
  return calls == m_calls.end() ? std::vector<HostArguments>() : calls->second;
}

HostValue ScriptedObject::Invoke(Scope, std::string_view method, const HostArguments& arguments) {
  // Noted before the lookup, so CallsOf also shows calls that fail or have no script.
  m_calls[std::string(method)].push_back(arguments);
  const auto found = m_scripts.find(method);
  if (found == m_scripts.end()) throw HostError("the host has no method " + std::string(method));
  // A copy, because the script may call On for its own method and so replace the function that is
  // running.
  const Script script = found->second;
  return script(arguments);
}

bool ScriptedObject::HasMethod(Scope, std::string_view method) const { return m_scripts.contains(method); }

HostValue ScriptedObject::ReadField(Scope, std::string_view field) {
  const auto found = m_fields.find(field);
  if (found == m_fields.end()) throw HostError("the host has no field " + std::string(field));
  return found->second;
}

void ScriptedObject::WriteField(Scope, std::string_view field, HostValue value) {
  m_fields[std::string(field)] = std::move(value);
}

std::shared_ptr<ScriptedHost> ScriptedHost::Install() {
  auto host = std::make_shared<ScriptedHost>();
  HostBridge::Install(host);
  return host;
}

std::shared_ptr<ScriptedObject> ScriptedHost::Class(const std::string& name) {
  std::shared_ptr<ScriptedObject>& hostClass = m_classes[name];
  if (!hostClass) hostClass = std::make_shared<ScriptedObject>();
  return hostClass;
}

HostHandle ScriptedHost::FindClass(std::string_view name) {
  const auto found = m_classes.find(name);
  // A name that was never passed to Class gives a null handle; the lookup adds no class.
  return found == m_classes.end() ? nullptr : found->second;
}

}  // namespace Engine
