/*
 * Lists the states in which the cellar's windows are to be shown and the way to reach each of
 * them. A sample is either a line of play commands or a function that drives the Playthrough, for
 * states to which taps alone do not lead: the results are raised by the client's event, and the
 * finished floor is pushed as the server would send it. A suffix after the dot marks another state
 * of the same window.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/net/CSNotifyWXDungeonFloorData.h"
#include "GameProto/net/CSNotifyWXDungeonFloorShowData.h"
#include "GameProto/net/WXDungeonEventTypeGroup.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

// The outcome is a template parameter because the table takes functions of a Playthrough alone and
// leaves no place for a second argument.
template <int kWon>
void ShowCellarResult(Playthrough& game) {
  game.Play("chapter 1");
  const char* awards = kWon ? "庚金石×2, 庚金碎片×12, 铜钱×20000, 元宝×40" : "";
  IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_WUXING,
                              {.BootyAwardList = StandIn::Rewards::Parse(awards),
                               .PlayerStatDataList = {{.TotalDamage = 1}},
                               .IsFinChapter = kWon});
  game.Wait(1.5F);  // until the stage has faded in
}

// The last floor with its award taken, as the server tells it in the end.
void ShowFinishedCellar(Playthrough& game) {
  game.Act([](StandIn::Player& player) {
    using enum net::WXDungeonEventTypeGroup;
    const auto card = [](net::WXDungeonEventTypeGroup type, const char* icon, const char* rewards = "") {
      return net::CSWuXingDungeonEventData{.EventType = static_cast<uint8_t>(type),
                                           .BootyAwardList = StandIn::Rewards::Parse(rewards),
                                           .Icon = icon,
                                           .Desc = "攻击+20%"};
    };
    // Both messages name floor 5 and go out before the window is opened, so that it is filled from
    // them.
    player.Push(net::CSNotifyWXDungeonFloorShowData{
        .CurrFloorID = 5,
        .BossID = 39205,
        .BossBootyList = StandIn::Rewards::Parse("丙火石×3, 丙火碎片×16, 铜钱×32000, 元宝×60"),
        .BossDesc = "焚天灯君"});
    // BossState 2 stands for a defeated boss and IsAwardFinalBoss 1 for the award already taken.
    // The order of EventList is the order of the cards' places.
    player.Push(net::CSNotifyWXDungeonFloorData{
        .CurrFloorID = 5,
        .HeZuiChu = 3,
        .IsExplore = 1,
        .BossState = 2,
        .IsAwardFinalBoss = 1,
        .EventList = {card(WX_DUNGEON_EVENT_TYPE_BUFF, "sk_burst"), card(WX_DUNGEON_EVENT_TYPE_BOSS, "wk_boss_fire"),
                      card(WX_DUNGEON_EVENT_TYPE_NONE, ""), card(WX_DUNGEON_EVENT_TYPE_FINALAWARD, "chest_gold"),
                      card(WX_DUNGEON_EVENT_TYPE_NONE, ""), card(WX_DUNGEON_EVENT_TYPE_BOOTY, "", "丙火碎片×8"),
                      card(WX_DUNGEON_EVENT_TYPE_NONE, ""), card(WX_DUNGEON_EVENT_TYPE_NONE, "")}});
  });
  game.Tap("m_btnCellar");
}

const WindowSamples kCellarSamples = {
    {"FiveElementCellarUI", "m_btnCellar"},
    {"FiveElementCellarUI.preview", "gm openfunc 343; m_btnCellar", Begin::Newcomer},
    {"FiveElementCellarUI.finished", ShowFinishedCellar},
    {"FiveElementBuyGiftUI", "m_btnCellar m_itemGift"},
    {"FiveElementCellarBossResultUI", ShowCellarResult<1>},
    {"FiveElementCellarBossResultUI.lost", ShowCellarResult<0>},
};

}  // namespace
}  // namespace TzGame
