/*
 * Shows one rank list at a time, with a strip of tabs to change it. Init and the tabs both go
 * through Choose, which asks for a list that is not held yet and draws what there is at once. The
 * answer is stored by PlayerRankDataMgr, whose event brings Fill round again. The stored lists are
 * emptied when the window is created and when it is destroyed.
 */
#include "GameLogic/social/rank/PlayerRankUI.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/rank/RankBoard.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IXiangYangUI.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/social/rank/RankConfigMgr.h"
#include "GameLogic/social/rank/RankTexts.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

using enum net::CSRankIDCommonList;

void PlayerRankUI::OnCreate() {
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  // Must come before Init, since AskIfUnknown asks for nothing while an older answer is still
  // held.
  PlayerRankDataMgr::Instance().ClearALLRank();
  m_btnChangeRank.click([this] { ShowTabStrip(!m_goTabNode.object()->IsActive()); });
  m_btnTabMask.click([this] { ShowTabStrip(false); });
  live([this] { Fill(); }, IPlayerRankUI::OnPlayerRankChanged);
  AddUIEvent(ILoginUI::OnReconnected, [this] { AskIfUnknown(); });  // the answer may be lost
  IChatUI::OnClosePlayerDetail();
}

void PlayerRankUI::OnDestroy() {
  if (m_wasOpenedOnXiangYang) IXiangYangUI::OnXiangYangRankUIClose();
  PlayerRankDataMgr::Instance().ClearALLRank();
  IChatUI::OnShowPlayerDetail();
}

void PlayerRankUI::Init(net::CSRankIDCommonList kind, bool canChangeType) {
  Choose(kind);
  m_goCurRankName.show(canChangeType);
  m_btnChangeRank.show(canChangeType);
  // Only an opening on this kind raises the pair of events; a later switch to it by tab raises
  // neither, and OnDestroy goes by the flag.
  if (kind != RANKID_PLAYER_XY) return;
  m_wasOpenedOnXiangYang = true;
  IXiangYangUI::OnXiangYangRankUIShow();
}

void PlayerRankUI::Choose(net::CSRankIDCommonList kind) {
  // Set first, because the calls below all read it, directly or through the tabs.
  m_kind = kind;
  AskIfUnknown();
  ShowTabStrip(false);
  Fill();
  m_itemBoard->ToStart();
}

void PlayerRankUI::AskIfUnknown() {
  const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(m_kind);
  // The role's own entry is stored with each answer, even one with an empty list, so its presence
  // shows that the list has arrived. A kind without a config is never asked for.
  if (config == nullptr || PlayerRankDataMgr::Instance().GetCurTypeSelfInfo(m_kind) != nullptr) return;
  PlayerRankNetMgr::Instance().PlayerRankReq(m_kind, config->MaxShow);
}

void PlayerRankUI::ShowTabStrip(bool shown) {
  m_goTabNode.show(shown);
  m_imgCheckmark.sprite(shown ? "ty_xiala_zhankai" : "ty_xiala_shouqi");
  // Built at each unfolding, so that the marked tab fits the current kind.
  if (shown) FillTabs();
}

void PlayerRankUI::FillTabs() {
  std::vector<const ResDef::RankConfig*> kinds = RankConfigMgr::Instance().RankCfgList();
  std::erase(kinds, RankConfigMgr::Instance().GetRankCfgById(RANKID_PLAYER_THEME_ACT));
  // Stable, so kinds with an equal RankSort keep their table order.
  std::ranges::stable_sort(kinds, {}, &ResDef::RankConfig::RankSort);
  m_tabs.fill(*this, m_gridTabs, kinds, [this](RankTabItem& tab, const ResDef::RankConfig* config) {
    const auto kind = static_cast<net::CSRankIDCommonList>(config->RankID);
    tab.UpdateTabName(config->RankName, CaptionWidth::AsAuthored);
    tab.SetState(kind == m_kind);
    tab.click([this, kind] { Choose(kind); });
  });
}

void PlayerRankUI::Fill() {
  const PlayerRankDataMgr& ranks = PlayerRankDataMgr::Instance();
  const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(m_kind);
  const RankTexts::Headings headings = RankTexts::HeadingsOf(m_kind);
  const auto zone = PvpDataMgr::Instance().GetCurPvpAreaID();
  SetTitle(m_kind == RANKID_PVP_SCORE && zone != 0 ? Tr(TextDefine::ID_LABEL_PVP_TITLE_ZONE, zone)
                                                   : Tr(TextDefine::ID_LABEL_PVP_RANK_TITLE));
  m_textCurRankName.text(headings.list);
  if (config != nullptr) m_textChangeName.text(config->RankName);

  std::vector<RankEntry> entries;
  // Places are counted from the rows so far and not read from the data: the first row gets 1. With
  // 30 players and a MaxShow of 50 the vacant row is place 31; with 50 players it would be 51, and
  // is left out.
  const auto nextPlace = [&entries] { return static_cast<int>(entries.size()) + 1; };
  for (const net::CSPlayerRankData& player : ranks.GetCurTypeRankList(m_kind)) {
    entries.push_back(RankTexts::EntryOf(m_kind, player, nextPlace()));
  }
  // A list with room left ends in a vacant place.
  if (config != nullptr && nextPlace() <= config->MaxShow) entries.push_back({.place = nextPlace()});
  m_itemBoard->SetColumn(headings.column, m_kind == RANKID_PLAYER_FIGHT ? "fn_arena" : "");
  m_itemBoard->Fill(entries, RankTexts::OwnEntry(m_kind, ranks.GetCurTypeSelfInfo(m_kind)));
}

}  // namespace TzGame
