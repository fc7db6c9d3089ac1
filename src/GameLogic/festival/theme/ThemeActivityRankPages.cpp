/*
 * Fills the rank board and the reward bands of the theme event. The players come from
 * PlayerRankDataMgr and the bands from the event's config, so the award page listens to both
 * sources while the board follows the rank alone. Neither page asks the server for the rank; they
 * draw what is stored and redraw when it changes.
 */
#include "GameLogic/festival/theme/ThemeActivityRankPages.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/rank/RankBoard.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/festival/theme/ThemeActivityDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/RankConfigMgr.h"
#include "GameLogic/social/rank/RankTexts.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

constexpr auto kThemeRank = net::CSRankIDCommonList::RANKID_PLAYER_THEME_ACT;

// As many as the rank shows; those that nobody holds are vacant.
std::vector<RankEntry> ThemePlaces() {
  std::vector<RankEntry> places;
  for (const net::CSPlayerRankData& player : PlayerRankDataMgr::Instance().GetCurTypeRankList(kThemeRank)) {
    // The place is the position in the list, counted from 1 before the entry is added, so the list
    // has to arrive in rank order.
    places.push_back(RankTexts::EntryOf(kThemeRank, player, static_cast<int>(places.size()) + 1));
    const bool isSelf = CurrentRole() && player.BaseData.RoleID == CurrentRole()->roleid();
    // The role's own row gets a tap that does nothing. Without a current role no row counts as its
    // own.
    if (isSelf) places.back().tap = [] {};
  }
  const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(kThemeRank);
  // With 7 players and a MaxShow of 10, places 8, 9 and 10 are added empty. A longer list is not
  // cut, and without a config nothing is added.
  while (config != nullptr && std::ssize(places) < config->MaxShow) {
    places.push_back({.place = static_cast<int>(places.size()) + 1});
  }
  return places;
}

// Built from the role's own rank info and not from the listed players, so it does not depend on
// the role being among them.
RankEntry OwnThemePlace() {
  return RankTexts::OwnEntry(kThemeRank, PlayerRankDataMgr::Instance().GetCurTypeSelfInfo(kThemeRank));
}

}  // namespace

void ThemeActivityRankPageUI::OnCreate() {
  ShowTimeLeft(*this, m_itemTime, ResDef::ActivityType::ACTIVITY_TYPE_THEME_ACT,
               {.running = TextDefine::ID_LABEL_COMM_ACT_LEFT_TIME});
  live([this] { m_itemBoard->Fill(ThemePlaces(), OwnThemePlace()); }, IPlayerRankUI::OnPlayerRankChanged);
}

void ThemeActivityRankAwardPageUI::OnCreate() {
  ShowTimeLeft(*this, m_itemTime, ResDef::ActivityType::ACTIVITY_TYPE_THEME_ACT,
               {.running = TextDefine::ID_LABEL_COMM_ACT_LEFT_TIME});
  const auto fill = [this] {
    const net::CSNotifyThemeActCfg* config = ThemeActivityDataMgr::Instance().ThemeActCfg();
    const auto fillTier = [](RankBandRow& row, const net::CSThemeActRankCfgEntry& tier) {
      row.Fill(static_cast<int>(tier.RankRangeLow), static_cast<int>(tier.RankRangeHigh), tier.BootyAwardList);
    };
    // Without a config the bands are left as they are, but the role's own place below is still
    // filled.
    if (config != nullptr) m_tiers.fill(*this, m_tfTiers, config->RankCfgList, fillTier);
    m_itemSelf->FillSelf(OwnThemePlace());
  };
  live(fill, IPlayerRankUI::OnPlayerRankChanged, IThemeActUI::ThemeActCfgChange);
}

}  // namespace TzGame
