// The entry of the game logic: the start-up scene sets it up, and the engine's frame calls arrive here.
#pragma once

namespace TzGame {

namespace GameLogicMain {

// Sets the logic up, once a process, and shows the login window. The services must be registered before.
bool Init();
// The same set-up for the skill editor, without a login.
bool InitInSkillEditorMode();

void Start();
void Update();
void LateFrameUpdate();
// The program pauses or ends.
void Leave();
// It goes on after a pause.
void Return();
void Destroy();

}  // namespace GameLogicMain

}  // namespace TzGame
