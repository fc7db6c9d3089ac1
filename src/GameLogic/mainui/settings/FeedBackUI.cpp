/*
 * Passes the typed text to SettingNetMgr as it stands and stays open; m_textStart is hidden in the
 * TW area.
 */
#include "GameLogic/mainui/settings/FeedBackUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/mainui/settings/SettingNetMgr.h"

namespace TzGame {

void FeedBackUI::OnCreate() {
  m_textStart.show(BaseConfigInfo::LocalAreaType != LocalAreaType::TW);
  m_btnClose.click([this] { Close(); });
  m_btnSend.click([this] { SettingNetMgr::Instance().SendReflectionReq(m_inputField.text()); });
}

}  // namespace TzGame
