// A client in front of its start-up screen, with ways to read that screen and to publish an update.
#pragma once

#include <map>

#include "Engine/Host/ScriptedHost.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"
#include "Support/Engine/LogCapture.h"
#include "Support/startup/RunningClient.h"

inline constexpr std::string_view kOk = "ConfirmUI/GoButton/ButtonConfirm";

class StartupFixture : public testing::Test {
 protected:
  using Contents = std::map<std::string, std::string>;

  // Publishes the package's own resources and these files, under the version "next".
  void Publish(const Contents& files);
  void AnswerVersionCheck(const std::string& reply);
  // Makes the client take itself for an Android build, and gives its host's library object.
  std::shared_ptr<Engine::ScriptedObject> PretendAndroid();

  static Engine::SceneObject& Screen();
  static std::string TextAt(std::string_view path);
  // What the dialog says once it has opened; empty when it never does.
  std::string AwaitDialog(std::string_view name = "ConfirmUI");
  static void Press(std::string_view path);

  std::string Installed(const std::string& name) const;
  int RequestsFor(const std::string& path);

  RunningClient m_client;
  LogCapture m_log;
  std::shared_ptr<Engine::ScriptedHost> m_host;
};
