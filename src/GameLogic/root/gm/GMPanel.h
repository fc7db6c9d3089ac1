// The GM console: a line to type into, the output of the commands, and two lists of quick buttons.
#pragma once

#include <span>
#include <string>

#include "GameLogic/net/CSMsgDelegate.h"
#include "GameLogic/root/gm/GmQuickButtons.h"
#include "UI/gm/GMPanel.ui.h"

namespace TzGame {

class GMPanel : public GMPanel_tpl {
 public:
  // These two do nothing while the console is closed.
  static void Print(const std::string& line);
  static void CloseGM();

  void ShowText(const std::string& line) { m_labelResult.text(m_labelResult.text() + "\r\n" + line); }

 private:
  void OnCreate() override;
  void OnDestroy() override;
  void OnVisible() override { m_input.focus(); }
  void OnUpdate() override;

  static void CreateQuickButtons(const ObjectHandle& list, std::span<const QuickGmButton> buttons);
  void ChangeQuality(int steps);
  void OnEndEditor(const std::string& text);
  void RecallEarlierCommand();
  void HandleGmRes(CSMsgResult result, const net::CSPkg* package);

  int m_historyIndex = 0;
};

}  // namespace TzGame
