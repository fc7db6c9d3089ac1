/*
 * Filters the code while it is typed, checks its length and passes it to SettingNetMgr; the window
 * stays open after that. A hidden count of taps on another button opens the frame rate panel.
 */
#include "GameLogic/mainui/settings/ExChangeGiftUI.h"

#include <cctype>

#include "GameLogic/events/ISettingUI.h"
#include "GameLogic/mainui/settings/SettingNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

constexpr int kLongestGiftCode = 29;
// Testers' way to the frame rate in any build.
constexpr int kTapsForFrameRate = 3;

}  // namespace

void ExChangeGiftUI::OnCreate() {
  if (m_inputField) m_inputField->SetCharacterLimit(kLongestGiftCode);
  m_inputField.changed([this](const std::string& code) { KeepLettersAndDigits(code); });
  m_btnClose.click([this] { Close(); });
  m_btnExChange.click([this] { OnClickExChangeBtn(); });
  m_btnFrame.click([this] { OnClickFrameBtn(); });
}

void ExChangeGiftUI::KeepLettersAndDigits(std::string code) {
  // The bytes of a non-ASCII UTF-8 character are all above 0x7f, so such a character goes as a
  // whole. Taking the byte as unsigned keeps std::isalnum within its allowed range.
  const auto isForeign = [](unsigned char byte) { return byte > 0x7f || !std::isalnum(byte); };
  // Writes back only when something was removed; if that sets off the change handler again, the
  // second pass finds nothing and ends.
  if (std::erase_if(code, isForeign) > 0) m_inputField.text(code);
}

void ExChangeGiftUI::OnClickExChangeBtn() {
  const std::string code = m_inputField.text();
  if (code.empty()) return Tip(TextDefine::ID_LABEL_SETTING_EXCODE_EMPTY);
  if (std::ssize(code) > kLongestGiftCode) return Tip(TextDefine::ID_LABEL_SETTING_EXCHANGE_GIFT_TOO_LONG);
  SettingNetMgr::Instance().ExchangeGiftReq(code);
}

void ExChangeGiftUI::OnClickFrameBtn() {
  // The count is not reset while the window lives, so the third tap opens the panel, and so does
  // each one after it.
  if (++m_frameTapCount >= kTapsForFrameRate) ISettingUI::OpenFpsPannel();
}

}  // namespace TzGame
