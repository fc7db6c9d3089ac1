#include "GameLogic/social/npc/XiaLvMainUI.h"

#include "GameLogic/cultivation/shuangxiu/ShuangXiuPage.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/npc/XiaLvPage.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

using enum XiaLvMainTabType;

namespace {

bool HasPartner() { return !MenPaiDataMgr::Instance().GetXiaLvList().empty(); }

bool RefuseWithoutPartner(PageId tab) {
  const bool isRefused = tab == PageId(shuangxiuType) && !HasPartner();
  if (isRefused) Tip(TextDefine::ID_LABEL_SHUANGXIU_NOTHAVE);
  return isRefused;
}

}  // namespace

void XiaLvMainUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_HELP_ZHIJIAO_CONTENT);
  Pages().BindChildPage<XiaLvPage>(xialvType, TextDefine::ID_LABEL_XIALV_TAB, "fn_friends");
  Pages().BindChildPage<ShuangXiuPage>(shuangxiuType, TextDefine::ID_LABEL_XIALV_SHUANGXIU, "fn_bond");
}

void XiaLvMainUI::Init(XiaLvMainTabType tab) {
  ShowTabs(HasPartner() ? tab : xialvType, RefuseWithoutPartner);
  live([this] { Refresh(); }, IMenPaiLogic::OnMenPaiNpcDataChange, IMenPaiUI::UpdateYuanJin);
}

// Whoever has parted with his last partner finds himself among his friends.
void XiaLvMainUI::Refresh() {
  if (Pages().CurrentChildId<XiaLvMainTabType>() == shuangxiuType && !HasPartner()) Pages().SwichPage(xialvType);
  Pages().SetTabRedNode(shuangxiuType, MenPaiDataMgr::Instance().CheckShuangXiuRedPoint());
}

}  // namespace TzGame
