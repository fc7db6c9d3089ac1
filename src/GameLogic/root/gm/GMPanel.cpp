/*
 * Connects the console window to ClientGm, to the server's replies and to the quick buttons.
 * Entered text goes into the history and then line by line to ClientGm; client commands answer
 * through Print, the server through HandleGmRes, and both end in ShowText, which appends to the
 * result label.
 */
#include "GameLogic/root/gm/GMPanel.h"

#include "Engine/Frame/Input.h"
#include "Engine/Render/Quality.h"
#include "GameBase/CSMsgResult.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/root/gm/ClientGm.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSGMRes.h"
#include "GameProto/net/CSPkg.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

void GMPanel::Print(const std::string& line) {
  if (GMPanel* console = UISys::Mgr().GetWindow<GMPanel>()) console->ShowText(line);
}

void GMPanel::CloseGM() { UISys::Mgr().CloseWindow<GMPanel>(); }

void GMPanel::OnCreate() {
  m_input.ended(Bind<&GMPanel::OnEndEditor>(this));
  m_closeBtn.click(Bind<&GMPanel::Close>(this));
  m_btnAddQuality.click([this] { ChangeQuality(+1); });
  m_btnDecQuality.click([this] { ChangeQuality(-1); });
  GameClient::Instance().RegCmdHandle(net::CSGMRes::kCmd, Bind<&GMPanel::HandleGmRes>(this));

  DLogger::UpdateLogLevel();
  CreateQuickButtons(m_leftList, LeftQuickGmButtons());
  CreateQuickButtons(m_rightList, RightQuickGmButtons());
}

void GMPanel::OnDestroy() {
  // Names the same method and object as the registration in OnCreate, so that no reply reaches a
  // console that is gone.
  GameClient::Instance().RmvCmdHandle(net::CSGMRes::kCmd, Bind<&GMPanel::HandleGmRes>(this));
}

void GMPanel::OnUpdate() {
  if (Input::WentDown(Key::Up)) RecallEarlierCommand();
}

void GMPanel::CreateQuickButtons(const ObjectHandle& list, std::span<const QuickGmButton> buttons) {
  for (const QuickGmButton& entry : buttons) {
    const ButtonHandle button(&list.find("ButtonTemp")->Copy(list));
    button.show(true);
    button.text(entry.Label());
    // The click handler keeps a reference to the entry, so the array behind the span must outlive
    // the button. The label is read again after the action because it may depend on what the
    // action changed.
    button.click([&entry, button] {
      entry.Action();
      button.text(entry.Label());
    });
  }
}

void GMPanel::ChangeQuality(int steps) {
  Engine::Quality& quality = Engine::Quality::Current();
  quality.StepLevel(steps);
  ShowText(Format("shadowCascades:{0}\r\nshadowDistance:{1}\r\nshadowProjection:{2}", quality.shadowCascades,
                  quality.shadowDistance, quality.shadowProjection));
}

void GMPanel::OnEndEditor(const std::string& text) {
  if (text.empty()) return;
  const std::vector<std::string> lines = Split(text, '\n');
  // The history keeps a text of several lines as one entry, though its lines run one by one. The
  // result label is cleared before they run, so that their output stays visible.
  ClientGm::Instance().AddCommend(text);
  m_historyIndex = 0;
  m_input.text("");
  m_labelResult.text("");
  for (const std::string& line : lines) ClientGm::Instance().ExcuteGM(line);
}

// Walks from the newest entry to the oldest, and then starts over.
void GMPanel::RecallEarlierCommand() {
  std::string text;
  if (ClientGm::Instance().GetCommendByIndex(m_historyIndex, text)) {
    ++m_historyIndex;
  } else {
    // Text with a false result means that the newest entry was just given, so the next one is 1.
    // With two entries the index goes 0, 1, 2, and the third call shows entry 0 again and sets it
    // to 1.
    m_historyIndex = text.empty() ? 0 : 1;
  }
  if (!text.empty()) m_input.text(text);
}

void GMPanel::HandleGmRes(CSMsgResult result, const net::CSPkg* package) {
  ShowText(result == CSMsgResult::NoError ? package->Body.Get<net::CSGMRes>().msg : Format("发送GM失败:{0}", result));
}

}  // namespace TzGame
