/*
 * Checks the typed sign and sends it through SettingNetMgr. A refused sign leaves the window open
 * for correction.
 */
#include "GameLogic/mainui/settings/JiangHuSignUI.h"

#include "GameLogic/mainui/settings/SettingNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/MainUiTexts.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

void JiangHuSignUI::OnCreate() {
  m_btnClose.click(Bind<&UIWindow::Close>(this));
  m_btnOK.click(Bind<&JiangHuSignUI::Commit>(this));
}

void JiangHuSignUI::Commit() {
  constexpr size_t kLongestSign = 25;
  const std::string sign = m_inputField.text();
  if (sign.empty()) return Tip(TextDefine::ID_LABEL_SETTING_SIGN_EMPTY);
  // Counts UTF-16 units, not bytes: 25 common Chinese characters take 75 bytes in UTF-8 but count
  // as 25 and pass.
  if (Utf16Length(sign) > kLongestSign) return Tip(TextDefine::ID_LABEL_SETTING_SIGN_TOO_LONG);
  SettingNetMgr::Instance().SetPersonalSignReq(sign);
  // Closes without waiting for the server's answer.
  Close();
}

}  // namespace TzGame
