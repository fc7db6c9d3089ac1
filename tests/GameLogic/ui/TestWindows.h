// The game's logic with its real resources, plus templates that a test writes for itself.
#pragma once

#include "Engine/Frame/Frame.h"
#include "Engine/Template/TemplateLibrary.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/root/GameLogicMain.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/GameResources.h"
#include "startup/resources/ResourcesImp.h"

namespace TzGame {

class TestWindows : public RefTarget {
 public:
  // The names of the templates begin with "Test".
  explicit TestWindows(std::string_view templates) {
    DResources::RegistImp(std::make_shared<WithTestTemplates>());
    TemplateLibrary::Instance().AddFile("UI/Test.ui", templates);
    GameLogicMain::Init();
    GameLogicMain::Start();
    UISys::Mgr().CloseAllWindow(CloseReason::Logout);
    Frame::Add(Frame::Phase::Input, {this, GameLogicMain::Update});
    Frame::Add(Frame::Phase::Animation, {this, GameLogicMain::LateFrameUpdate});
  }

  static void Play(double seconds) {
    constexpr double kFrameSeconds = 0.05;
    for (double played = 0; played < seconds; played += kFrameSeconds) Frame::Step(kFrameSeconds);
  }

 private:
  struct WithTestTemplates : ResourcesImp {
    SceneObject* AllocObject(const std::string& path, const InstanceStart& start) override {
      return path.starts_with("UI/Test") ? TemplateLibrary::Instance().Instantiate(path, start.parent)
                                         : ResourcesImp::AllocObject(path, start);
    }
  };

  GameResources m_resources;
};

}  // namespace TzGame
