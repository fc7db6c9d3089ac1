// A started game with a role logged in and no window open, for tests of the game's own windows.
#pragma once

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/TapGuard.h"
#include "Engine/Ui/UiRect.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "UI/common/Pieces.ui.h"

namespace TzGame {

class WindowFixture : public HeadlessGame {
 protected:
  void SetUp() override {
    StartGame();
    LogIn(RoleData());
    UISys::Mgr().CloseAllWindow(CloseReason::Logout);
    RunFrame();
  }

  virtual net::CSRoleBaseData RoleData() const { return {}; }

  // Reads as null while it is closed, and throws when it is used then.
  template <class Window>
  static Ref<Window> Open() {
    return UISys::Mgr().GetWindow<Window>();
  }

  // An empty window to put widgets in.
  static UIWindow& Ground() { return *UISys::Mgr().ShowWindow<EmptyWindow_tpl>(); }

  // As a player does, who sees what he taps.
  static void TapOn(SceneObject* object) {
    Engine::Layout::Update();
    while (Engine::TapGuard::ComesUnseen(object, Ref(Engine::UiRect::Of(object))->CenterOnScreen())) {
      Engine::Frame::Step(0.1);
    }
    EXPECT_EQ(Tap(*Ref(object)), "");
  }

  // An action that notes its name in `calls`.
  Delegate<void()> Noting(std::string name) {
    return [this, name] { calls.push_back(name); };
  }

  // All that can be read below the object, in the order of the tree.
  static std::vector<std::string> TextsBelow(const SceneObject* object) {
    std::vector<std::string> texts;
    for (const Engine::Text* text : object->GetAllBelow<Engine::Text>()) {
      if (text->IsEnabled() && !text->GetText().empty()) texts.push_back(text->GetText());
    }
    return texts;
  }

  static std::string SpriteOf(const ImageHandle& image) { return image->GetSprite() ? image->GetSprite()->name : ""; }

  std::vector<std::string> calls;
};

}  // namespace TzGame
