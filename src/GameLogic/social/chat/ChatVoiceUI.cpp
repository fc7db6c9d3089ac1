/*
 * Switches between three panels as the voice message moves on, and sets two limits: CountSecond
 * releases the recording at thirty seconds, and a second timer closes a wait of fifteen. The state
 * itself stays with ChatVoiceMgr, whose events drive the panels.
 */
#include "GameLogic/social/chat/ChatVoiceUI.h"

#include "GameLogic/events/IChatUI.h"
#include "GameLogic/social/chat/ChatVoiceMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

constexpr int kLongestSeconds = 30;
constexpr float kLongestWaitSeconds = 15;

}  // namespace

void ChatVoiceUI::OnCreate() {
  ShowOnly(m_goVoice);
  m_textVoiceTime.text("0 ''");
  m_secondTimer = Scope().Every(1, [this] { CountSecond(); }, TimeBase::Game);
  AddUIEvent(IChatUI::CancelVoice, [this] { ShowOnly(m_goCancel); });
  AddUIEvent(IChatUI::TransformVoice, [this] {
    // After 20 seconds of speech, a count left running would reach 30 during the wait and show the
    // wrong tip.
    GameTimerMgr::Instance().DestroyTimer(m_secondTimer);
    ShowOnly(m_goSend);
    Scope().After(
        kLongestWaitSeconds,
        [] {
          Tip(TextDefine::ID_LABEL_CHAT_TRANSFORM_TIMEOUT);
          ChatVoiceMgr::Instance().SetCloseState();
        },
        TimeBase::Game);
  });
}

void ChatVoiceUI::ShowOnly(const Engine::ObjectHandle& panel) {
  // Panels are told apart by address, so the argument has to be the member itself; a copy would
  // hide all three.
  for (const Engine::ObjectHandle* each : {&m_goVoice, &m_goSend, &m_goCancel}) each->show(each == &panel);
}

void ChatVoiceUI::CountSecond() {
  m_textVoiceTime.text(Format("{0} ''", ++m_voiceSeconds));
  if (m_voiceSeconds < kLongestSeconds) return;
  Tip(TextDefine::ID_LABEL_CHAT_SPEECH_TIMEOUT);
  ChatVoiceMgr::Instance().ReleaseVoice();
}

}  // namespace TzGame
