#include "Support/startup/SampleHost.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void ShowVoice(Playthrough& game) {
  SampleHost::Install();
  game.Play("m_btnhomeChatMsg; hold m_itemVoicePress; wait 3");
}

const WindowSamples kChatSamples = {
    {"ChatUI", "m_btnhomeChatMsg"},
    {"ChatUI.conversation",
     "m_btnhomeChatMsg m_btnList 温如玉; type m_inputChat 酒备好了，马上就到; m_btnSend; wait 5"},
    {"ChatUI.channels", "m_btnhomeChatMsg m_btnList"},
    {"ChatLinkEmojiPage", "m_btnhomeChatMsg m_btnLink"},
    {"ChatLinkGoodsPage", "m_btnhomeChatMsg m_btnLink SheetTab[1]"},
    {"ChatLinkUI", "m_btnhomeChatMsg m_btnLink"},
    {"ChatVoiceUI", &ShowVoice},
    // The last one: what is typed and not sent waits for the next visit.
    {"ChatUI.face", "m_btnhomeChatMsg; type m_inputChat 今日大胜[大笑]"},
};

}  // namespace
}  // namespace TzGame
