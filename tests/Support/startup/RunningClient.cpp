/*
 * Launches the client and steps one frame, then runs on until the script app has its instance;
 * Boot does both and returns whether that happened.
 */
#include "Support/startup/RunningClient.h"

#include "Engine/Frame/Frame.h"
#include "startup/GameMain.h"
#include "startup/Launch.h"

void RunningClient::Launch() {
  TzGame::LaunchClient();
  Engine::Frame::Step();
}

bool RunningClient::RunIntoGame() { return RunUntil(TzGame::ScriptApp::HasInstance); }

bool RunningClient::Boot() {
  Launch();
  return RunIntoGame();
}
