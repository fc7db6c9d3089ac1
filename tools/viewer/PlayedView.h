// The played game on a display: it prints tips and problems as they come, and draws pictures of it.
#pragma once

#include <iosfwd>

#include "Engine/Render/WindowLoop.h"
#include "Engine/Sound/SoundClip.h"
#include "Support/startup/WindowSamples.h"
#include "viewer/RoleChanges.h"

class PlayedView {
 public:
  explicit PlayedView(const Engine::WindowOptions& options);

  TzGame::Playthrough& Game() { return m_game; }
  // Plays each line of steps as it comes, until the stream ends; time stands still between them.
  void PlayLinesOf(std::istream& input);
  // The same while time goes on.
  void PlayLiveLinesOf(std::istream& input);
  // What stops the play is printed, and the game stays as it is then, to be looked at.
  void Attempt(const std::function<void()>& play);
  bool IsSound() const { return m_isSound; }

  // A PNG file, or by its name a JPEG file.
  void SaveShot(const std::string& path);
  // Each sample at half size. Further sheets are numbered: "out.png", "out-2.png".
  void SaveSheets(const std::string& folder, const std::string& pngPath);
  // Hands the game to whoever sits before the window.
  void RunLive();

 private:
  void PlayLine(const std::string& line);
  bool TakeOwnStep(const std::string& word, const std::string& rest);
  Engine::Pictures::Pixels TakeShot();
  void PrintCost(double seconds);
  // Saves what was heard since the last call, if it is given a path, and listens on.
  void Record(const std::string& path);
  // In what the role owns and is worth, since the last call.
  void PrintChanges();
  void PrintNews();

  Engine::WindowLoop m_loop;
  TzGame::Playthrough m_game;
  Engine::SoundClip m_heard;
  RoleFigures m_figures;
  bool m_isSound = true;
};
