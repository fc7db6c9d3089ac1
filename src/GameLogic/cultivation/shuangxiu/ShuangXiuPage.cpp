/*
 * Lists the role's partners, shows the selected one, and plays the practice that the server has
 * granted. Fill is the common refresh: it settles which partner is selected and then updates the
 * count, the list, the details and the start button. The start button only sends a request. Its
 * answer either leads to ShowPractice, with verse, rewards and effect, or returns through
 * EndPractice to the list.
 */
#include "GameLogic/cultivation/shuangxiu/ShuangXiuPage.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/cultivation/shuangxiu/ShuangXiuRecordUI.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerExpConfigMgr.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSXiaLvShuangXiuRes.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

const MenPaiDataMgr& Sect() { return MenPaiDataMgr::Instance(); }

// Null when the partner has no row or his talent has none, so callers have to check.
const ResDef::MenPaiNpcTianFuConfig* TalentOf(uint32_t npcId) {
  const auto* npc = Table<ResDef::MenPaiNpcConfig>().Find(npcId);
  return npc ? Table<ResDef::MenPaiNpcTianFuConfig>().Get(npc->ShuangXiuTianFu) : nullptr;
}

}  // namespace

void ShuangXiuItem::Fill(const net::CSMenPaiNpcEntry& partner, bool isSelected) {
  if (const auto* npc = Table<ResDef::MenPaiNpcConfig>().Get(partner.MenPaiNpcID)) m_imgIcon.sprite(npc->IconName);
  m_goSelect.show(isSelected);
}

void ShuangXiuPage::OnCreate() {
  m_btnRecord.click([] { UISys::Mgr().ShowWindow<ShuangXiuRecordUI>(); });
  m_btnstart.click([this] { MenPaiNetMsgMgr::Instance().XiaLvShuangXiuReq(m_curNpcID); });
  m_btnYuanjin.click([this] { AskToPart(); });
  m_btnfin.click([this] { EndPractice(); });
  live([this] { Fill(); }, IMenPaiLogic::OnMenPaiNpcDataChange);
  AddUIEvent(IMenPaiUI::UpdateFinShuangXiu, [this](const net::CSXiaLvShuangXiuRes& answer) {
    // A result other than 0 brings the list back and refreshes it, with no rewards shown.
    if (answer.Result.Ret != 0) return EndPractice();
    ShowPractice(answer.BootyList);
  });
}

void ShuangXiuPage::Fill() {
  auto partners = Sect().GetXiaLvList();
  // Without partners or a role the page stays as it was. The check also guards front() and Level()
  // below.
  if (partners.empty() || !CurrentRole()) return;
  std::ranges::sort(partners, {}, &net::CSMenPaiNpcEntry::MenPaiNpcID);
  // The selection survives a refresh while that partner is still there. Once he is gone, for
  // example after parting, the one with the lowest id takes his place.
  if (FindIn(partners, &net::CSMenPaiNpcEntry::MenPaiNpcID, m_curNpcID) == nullptr) {
    m_curNpcID = partners.front().MenPaiNpcID;
  }
  // Both numbers are made signed before the subtraction: a limit of 3 with 4 used gives -1, where
  // unsigned numbers would wrap.
  const int left =
      static_cast<int>(MenPaiCfgMgr::MenPaiParamCfg().DailyShuangXiuCnt) - static_cast<int>(Sect().GetShuangXiuCnt());
  m_textCnt.number(left);
  if (const auto* level = PlayerExpConfigMgr::Instance().GetPlayerExpConfig(CurrentRole()->Level())) {
    m_textLimitCnt.text(Tr(TextDefine::ID_LABEL_SHUANGXIU_MAX_XIALV, partners.size(), level->ShuangXiuNpcMaxCnt));
  }
  m_partners.fill(*this, m_vlayPartners, partners, [this](ShuangXiuItem& cell, const net::CSMenPaiNpcEntry& partner) {
    cell.Fill(partner, partner.MenPaiNpcID == m_curNpcID);
    // The id is copied into the handler. Fill then runs again, as the selection mark, the details
    // and the start button all depend on it.
    cell.click([this, id = partner.MenPaiNpcID] {
      m_curNpcID = id;
      Fill();
    });
  });
  FillPartner();
  FillStart();
}

void ShuangXiuPage::FillPartner() {
  const auto* npc = Table<ResDef::MenPaiNpcConfig>().Get(m_curNpcID);
  if (npc == nullptr) return;
  m_imgSelectIcon.sprite(npc->IconName);
  m_textName.text(npc->Name);
  m_textdesc.text(npc->Desc);
  if (const auto* sect = Table<ResDef::MenPaiBaseConfig>().Get(npc->MenPaiID)) m_textFrom.text(sect->Name);
  if (const auto* talent = TalentOf(m_curNpcID)) {
    m_texttianfu.text(Tr(TextDefine::ID_LABEL_XIALV_ITEM_EOPEN, talent->Name, talent->Desc));
  }
}

void ShuangXiuPage::FillStart() {
  const net::CSMenPaiNpcEntry* partner = Sect().GetNcpData(m_curNpcID);
  std::optional<TextId> why;
  // The first reason that applies is the one shown. The daily limit covers all partners and comes
  // first, then the partner's rest, then whether he is willing today. Without data for the
  // partner, only the daily limit can block the start.
  if (Sect().GetShuangXiuCnt() >= MenPaiCfgMgr::MenPaiParamCfg().DailyShuangXiuCnt) {
    why = TextDefine::ID_LABEL_SHUANGXIU_MAXCNT;
  } else if (partner != nullptr && !MenPaiDataMgr::IsRest(partner->LastShuangXiuTime)) {
    why = TextDefine::ID_LABEL_SHUANGXIU_RESET;
  } else if (partner != nullptr && partner->TodayShuangXiu != 1) {
    why = TextDefine::ID_LABEL_SHUANGXIU_UNHAPY;
  }
  // Button and reason exclude each other: one is shown exactly when the other is hidden.
  m_btnstart.show(!why);
  m_textNotShuanXiu.show(why.has_value());
  if (why) m_textNotShuanXiu.text(Tr(*why));
}

void ShuangXiuPage::AskToPart() {
  const auto* favour = Table<ResDef::MenPaiNpcHaoGanConfig>().Get(MenPaiCfgMgr::MenPaiParamCfg().YuanJinHaoGanLevel);
  if (favour == nullptr) return;
  // The id is copied when the question is asked, so a later change of selection can't redirect the
  // answer to another partner.
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP), Tr(TextDefine::ID_LABEL_SHUANGXIU_DELETE, favour->HaoGanName),
               [npcId = m_curNpcID] { MenPaiNetMsgMgr::Instance().XiaLvRmvReq(npcId); });
}

void ShuangXiuPage::ShowPractice(const net::CSBootyAwardList& rewards) {
  // Fill touches neither of these two nodes, so a data change during the practice refreshes the
  // list without ending the show.
  m_goNoEnter.show(false);
  m_goEnter.show(true);
  PlaySound(*this, SysEffectSoundID::SysSoundShuangXiuUI);
  ShowVerse();
  RevealRewards(rewards);
  m_effect.Clear();
  m_effect.Show(*this, m_tfEffectNode, CommonEffectID::EffectHongYanEffect);
}

// A verse has four parts.
void ShuangXiuPage::ShowVerse() {
  const auto* talent = TalentOf(m_curNpcID);
  const auto parts = talent ? Split(talent->ShiCi, '|') : std::vector<std::string>{};
  const std::array lines = {&m_textYinshi1, &m_textYinshi2, &m_textYinshi3, &m_textYinshi4};
  // Every line is written each time, so nothing of an earlier verse remains. A text of "a|b" fills
  // two lines and blanks the other two, and a missing talent blanks all four.
  for (size_t i = 0; i < lines.size(); ++i) lines[i]->text(i < parts.size() ? parts[i] : "");
}

void ShuangXiuPage::RevealRewards(const net::CSBootyAwardList& rewards) {
  constexpr float kVerseSeconds = 3;
  constexpr float kSecondsApart = 0.2f;
  m_rewards.fill(
      *this, m_tfjiangli, rewards.AwardItem,
      [](RewardCell& cell, const net::CSBootyAwardItem& reward) {
        cell.Fill(reward);
        // Cells start hidden, and the tween below shows them one after another once the verse has
        // had its time.
        cell.Show(false);
      },
      m_itemReward);
  const auto count = static_cast<float>(m_rewards.size());
  // An earlier reveal has to stop first, or it would show cells of the new list too soon.
  Tweens::Cancel(m_reveal);
  // The value runs from 0 to the number of rewards, and a cell shows once the value passes its
  // index. Five rewards take 1 second after a delay of 3, and at 2.5 the first three are visible.
  m_reveal = Tweens::Value(Scope(), 0, count, {.seconds = kSecondsApart * count, .delaySeconds = kVerseSeconds},
                           [this](float shown) {
                             for (size_t i = 0; i < m_rewards.size(); ++i)
                               m_rewards[i].Show(static_cast<float>(i) < shown);
                           });
}

void ShuangXiuPage::EndPractice() {
  // The reveal and the effect are stopped before the nodes are swapped, since the page can be left
  // while they still run. Fill comes last and brings the count and the start button up to date.
  Tweens::Cancel(m_reveal);
  m_effect.Clear();
  m_goEnter.show(false);
  m_goNoEnter.show(true);
  Fill();
}

}  // namespace TzGame
