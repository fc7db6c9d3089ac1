// The button of one entry on the challenge page. It shows and hides itself.
#pragma once

#include <span>

#include "UI/mainui/MainLevelPageBtn.ui.h"

namespace TzGame {

struct ActivityTab;
struct EntryFace;
struct LevelPageEntry;

class MainLevelPageBtn : public MainLevelPageBtn_tpl {
 public:
  // Once; the entry must last.
  void Init(const LevelPageEntry& entry);
  void CheckFuncOpen();

 private:
  bool IsOffered() const;
  std::span<const ActivityTab> Tabs() const;
  void ShowFace(const EntryFace& face);
  void PaintNameGolden();
  void OnHostNotice(bool isShown);
  void Onclick();

  const LevelPageEntry* m_entry = nullptr;
  bool m_isAskedForByHost = false;
  bool m_wasTapped = false;
};

}  // namespace TzGame
