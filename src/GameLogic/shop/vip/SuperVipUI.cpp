/*
 * Fills the VIP page from the stored server config and opens its link on request. A config with a
 * contact shows that contact, and one without shows the link button instead. The link is the one
 * from the config, unless this build has a link service for the platform, which is then asked for
 * it.
 */
#include "GameLogic/shop/vip/SuperVipUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/vip/SuperVipDataMgr.h"
#include "GameLogic/shop/vip/VipLinkService.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {

void SuperVipUI::Init() {
  const net::CSNotifyVipServiceCfg* config = SuperVipDataMgr::Instance().CurVipCfg();
  if (config == nullptr) return Close();

  const bool hasContact = !config->Contact.empty();
  m_goQQ.show(hasContact);
  m_textQQ.text(config->TextDesc + config->Contact);
  m_notices.fill(*this, m_tfContent, config->NoticeList,
                 [](SuperVipUIItem& row, const net::CSVipServiceNoticeEntry& notice) {
                   row.m_texttitle.text(Tr(TextDefine::ID_LABEL_HOME_CHAT_LINE, notice.Title, notice.ShowText));
                 });
  m_btnOpenUrl.show(!hasContact);
  // The link is copied into the handler, since a later push or a logout replaces the config that
  // `config` points to.
  m_btnOpenUrl.click([this, link = config->Url] { OpenLink(link); });
  m_textCloseTip.text(
      Tr(hasContact ? TextDefine::ID_TIPS_SUPER_VIP_CLOSE_TIP_1 : TextDefine::ID_TIPS_SUPER_VIP_CLOSE_TIP_2));
  m_btnClose.click([this] { Close(); });
}

void SuperVipUI::OpenLink(const std::string& serversLink) {
  // It captures nothing, so it can still be called when the service answers after this method has
  // returned.
  const auto open = [](const std::string& link) {
    IWelfareUI::ShowQuestionUI(Tr(TextDefine::ID_TIPS_SUPER_VIP_URL_TITLE), link);
  };
  const VipLinkService service = VipLinkService::OfThisBuild();
  if (!service.Serves(BaseConfigInfo::PlatformName)) return open(serversLink);
  // The request needs a role id, so nothing is asked without a role. The server's link is not used
  // here, even if the service names none.
  if (CurrentRole()) service.AskForLink(BaseConfigInfo::PlatformName, CurrentRole()->roleid(), {this, open});
}

}  // namespace TzGame
