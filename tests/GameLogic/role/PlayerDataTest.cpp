/*
 * Checks the role's own data: which events and host messages an update raises, how currencies are
 * compared and topped up, and what chapter and level lookups answer. Some tests work on a bare
 * PlayerData and feed it directly; others start the game and log in, because the static helpers go
 * through the current role. Events are recorded as text in the order of their arrival, so one
 * comparison covers their number, order and arguments.
 */
#include "GameLogic/role/PlayerData.h"

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IConfirmUI.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/PlayerExpConfigMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/ResDef/ShopGoldConfig.h"
#include "GameProto/net/CSLevelData.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using enum ResDef::CurrencyType;
using enum ResDef::LevelDifficultType;
using enum ResDef::ChapterType;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class Player : public HeadlessGame {
 protected:
  // Subscribes to an event with any argument list and records it as its name followed by each
  // argument after a space. An event without arguments leaves the bare name.
  template <class... Args>
  void Watch(Event<Args...> event, const std::string& name) {
    GameEvent::AddListener(event, typename Event<Args...>::Listener([this, name](Args... args) {
                             m_events.push_back((name + ... + (" " + ToText(args))));
                           }));
  }
  // Empties the record as well, so each call reports just what came since the last one.
  std::vector<std::string> TakeEvents() { return std::exchange(m_events, {}); }

 private:
  std::vector<std::string> m_events;
};

TEST_F(Player, BaseDataRaisesOneEventForEachChangeAndNoneOnARepeat) {
  Watch(IActorLogicEvent::OnMainPlayerNameChange, "name");
  Watch(IActorLogicEvent::OnMainPlayerLevelChange, "level");
  Watch(IActorLogicEvent::OnMainPlayerGoldChange, "gold");
  Watch(IActorLogicEvent::OnMainPlayerCurrencyChange, "currency");
  Watch(IActorLogicEvent::OnMainPlayerGongXunCntChange, "merit");
  Watch(IActorLogicEvent::OnMainPlayerSignDataChange, "sign");
  Watch(IHeadSettingUI::HeadInfoChange, "head");

  PlayerData role;
  const net::CSRoleBaseData base = {.RoleName = "云中鹤", .Head = 3, .Level = 2, .Gold = 40, .HeadSex = 1, .Merit = 9};
  role.UpdateRoleBaseData(base, RoleDataSource::Login);
  // Gold is announced twice, by its own event and by the general currency event, both with the old
  // and the new balance.
  EXPECT_THAT(TakeEvents(),
              ElementsAre("name", "level", "gold 0 40", "currency CURRENCY_GOLD 0 40", "merit", "sign", "head"));
  // The head fills the upper 32 bits and HeadSex the lower ones: 3 and 1 give 0x3'0000'0001.
  EXPECT_EQ(role.HeadInfo().HeadID, 0x3'0000'0001u);
  role.UpdateRoleBaseData(base, RoleDataSource::Notification);
  EXPECT_THAT(TakeEvents(), IsEmpty());
}

TEST_F(Player, OnlyARiseInANotificationIsShownAndMilestonesAreReported) {
  Watch(IBattleUI::OnShowFigthChange, "rise");
  PlayerData role;
  // A login sets the starting values without showing a rise. The drop from 100 to 90 stays silent
  // too, and so the rise is later counted from 90.
  role.UpdateRoleBaseData({.Level = 18, .FightVal = 100}, RoleDataSource::Login);
  role.UpdateRoleBaseData({.Level = 20, .FightVal = 90}, RoleDataSource::Notification);
  role.UpdateRoleBaseData({.Level = 19, .FightVal = 26000}, RoleDataSource::Notification);
  EXPECT_THAT(TakeEvents(), ElementsAre("rise 90 26000"));
  // The host hears of each new level and fight value, falls included. The extra 1000 message comes
  // for level 19 and for 26000, but not for 18, 20, 100 or 90.
  EXPECT_THAT(host->messages,
              ElementsAre("5:18", "10:100", "5:20", "10:90", "5:19", R"(1000:{"CustomDataType":"RoleLevel19"})",
                          "10:26000", R"(1000:{"CustomDataType":"FightVal26000"})"));
}

TEST_F(Player, SomeCurrenciesAnnounceAnUnchangedBalanceToo) {
  Watch(IActorLogicEvent::OnMainPlayerSuiJiaoYinChange, "silver");
  Watch(IActorLogicEvent::OnMainPlayerCurrencyChange, "currency");
  PlayerData role;
  for (const auto currency : {CURRENCY_SUIJIAOYIN, CURRENCY_SPIRIT_CRYSTAL, CURRENCY_LINGZHU_CRYSTAL}) {
    role.UpdateCurrency(currency, 3);
    role.UpdateCurrency(currency, 3);
  }
  // Silver has an event of its own and does not raise the general one. The last currency is the
  // ordinary case: its repeated balance is not announced.
  EXPECT_THAT(TakeEvents(),
              ElementsAre("silver 0 3", "silver 3 3", "currency CURRENCY_SPIRIT_CRYSTAL 0 3",
                          "currency CURRENCY_SPIRIT_CRYSTAL 3 3", "currency CURRENCY_LINGZHU_CRYSTAL 0 3"));
  EXPECT_EQ(role.GetMoney(CURRENCY_LINGZHU_CRYSTAL), 3u);
  // A currency that is not known reads as 0 and does not fail.
  EXPECT_EQ(role.GetMoney(static_cast<ResDef::CurrencyType>(99)), 0u);
}

TEST_F(Player, AShortfallOffersTheWayThatFitsTheCurrency) {
  StartGame();
  LogIn({.Diamond = 5});
  Watch(IShopUI::ShowBuySTMAUI, "stamina");
  Watch(IShopUI::ShowQuickBuyUI, "recharge");

  EXPECT_TRUE(ActorHelper::CheckCurrencyEnough(CURRENCY_DIAMOND, 5, ShowTip::Yes));
  // Without ShowTip::Yes a shortfall is just answered, with no window and no tip.
  EXPECT_FALSE(ActorHelper::CheckCurrencyEnough(CURRENCY_DIAMOND, 6));
  EXPECT_FALSE(ActorHelper::CheckCurrencyEnough(CURRENCY_STMA, 1, ShowTip::Yes));
  // Stamina opens its window without a tip, while the diamonds below bring both. Taking the tips
  // in between keeps the two apart.
  EXPECT_THAT(TakeTips(), IsEmpty());
  EXPECT_FALSE(ActorHelper::CheckCurrencyEnough(CURRENCY_DIAMOND, 6, ShowTip::Yes));
  EXPECT_THAT(TakeEvents(), ElementsAre("stamina", "recharge"));
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("不足")));
}

struct GoldOffer {
  int diamonds, gold;
  int diamondsFor1050Gold;
};

// GoogleTest finds this by its name and argument type, and prints the offer in readable form when
// a case fails. It has to stay in the namespace of GoldOffer.
void PrintTo(const GoldOffer& offer, std::ostream* out) { *out << offer.gold << " for " << offer.diamonds; }

class GoldShortfall : public Player, public testing::WithParamInterface<GoldOffer> {};

TEST_P(GoldShortfall, IsPricedByTheShopsFirstOffer) {
  tables.Put<ResDef::ShopGoldConfig>(
      {{.CurrencyNum = GetParam().diamonds, .ShopItemType = 1, .ItemCount = GetParam().gold}});
  NotEnoughConfirmParam offer;
  GameEvent::AddListener(IShopUI::ShowNotEnoughConfirmUI,
                         [&offer](const NotEnoughConfirmParam& shown) { offer = shown; });
  {
    PlayerData role;
    role.UpdateCurrency(CURRENCY_GOLD, 50);
    // The role has 50 of 1100 gold, so the price is for the missing 1050 and not for the whole
    // sum.
    EXPECT_FALSE(role.CheckCurrencyEnough(CURRENCY_GOLD, 1100, ShowTip::Yes));
    EXPECT_EQ(offer.m_cost, GetParam().diamondsFor1050Gold);
    EXPECT_TRUE(offer.m_confirmCallback);
  }
  // The copied offer outlives the role. Its callback must turn empty then, or a late tap would
  // reach a destroyed object.
  EXPECT_FALSE(offer.m_confirmCallback) << "the offer must end with the role";
}

// 10000 gold for 20 diamonds is 500 each, and 1050 / 500 is rounded up to 3. An offer for 0
// diamonds, or one that gives less than one gold per diamond, falls back to one for one, hence
// 1050.
INSTANTIATE_TEST_SUITE_P(Rates, GoldShortfall,
                         testing::Values(GoldOffer{20, 10000, 3}, GoldOffer{0, 10000, 1050}, GoldOffer{20, 10, 1050}));

TEST_F(Player, OnlyACostInDiamondsIsConfirmedFirst) {
  tables.Put<ResDef::FuncParamConfig>({{218, 1}});
  std::string steps;
  ButtonTipTitleConfirmUIParam question;
  GameEvent::AddListener(IConfirmUI::ShowTipTitleConfirmUI, [&](const ButtonTipTitleConfirmUIParam& shown) {
    steps += "ask ";
    question = shown;
  });
  const auto spend = [&steps](ResDef::CurrencyType type, uint32_t cost) {
    PlayerData::ShowConfirmUICostDiamond(type, cost, [&] { steps += "confirm "; }, [&] { steps += "close "; });
    return std::exchange(steps, {});
  };
  // The asking window is closed before anything else happens, so the callbacks must not depend on
  // it. A cost of 0 diamonds raises no question either.
  EXPECT_EQ(spend(CURRENCY_GOLD, 30), "close confirm ");
  EXPECT_EQ(spend(CURRENCY_DIAMOND, 0), "close confirm ");
  EXPECT_EQ(spend(CURRENCY_DIAMOND, 30), "close ask ");
  EXPECT_THAT(*question.m_content, HasSubstr("30"));
  // Pressing all the buttons in turn confirms once, so the others do not spend anything.
  for (const auto& button : question.m_arrBtnAction) button();
  EXPECT_EQ(steps, "confirm ");
}

TEST_F(Player, LevelDataReplacesCountersKeepsUnlocksAndSkipsWhatIsUnknown) {
  tables.Put<ResDef::ChapterConfig>({{1, 1, 1}, {5, 1, 1}, {60, 1, 6}});
  PlayerData role;
  role.UpdataLevelData({.UnlockList = {{1, 1, 5}, {1, 9, 7}},
                        .ChapterDataList = {{{1, 1}, 10}, {{60, 1}, 2}, {{1, 9}, 1}, {{99, 1}, 1}}});
  EXPECT_EQ(role.GetMaxPassStage(DifficultNormal, 60), 2);
  // This second list names chapter 5 alone. The counters of chapters 1 and 60 drop to 0, whereas
  // the unlocked chapter from the first update stays.
  role.UpdataLevelData({.ChapterDataList = {{{5, 1}, 3}}});

  EXPECT_EQ(role.GetMaxPassStage(DifficultNormal, 5), 3);
  for (const int chapter : {1, 60, 99}) EXPECT_EQ(role.GetMaxPassStage(DifficultNormal, chapter), 0) << chapter;
  EXPECT_EQ(role.GetCurUnlockChapterID(DifficultNormal, CHAPTER_TYPE_NORMAL), 5);
  // An unknown chapter type answers like the normal one, but a known type with nothing unlocked
  // answers 0.
  EXPECT_EQ(role.GetCurUnlockChapterID(DifficultNormal, static_cast<ResDef::ChapterType>(42)), 5);
  EXPECT_EQ(role.GetCurUnlockChapterID(DifficultNormal, CHAPTER_TYPE_XY), 0);
}

TEST_F(Player, TheForgivingLevelLookupFallsBackToTheNearestLowerRow) {
  // The rows are out of order on purpose: the lookup has to find the nearest lower level and not
  // the nearest row.
  tables.Put<ResDef::PlayerExpConfig>({{.Level = 10, .MaxStma = 30}, {.Level = 2, .MaxStma = 20}});
  const PlayerExpConfigMgr& levels = PlayerExpConfigMgr::Instance();
  EXPECT_EQ(levels.GetPlayerExpConfigSafely(150)->Level, 10u);
  EXPECT_EQ(levels.GetPlayerExpConfigSafely(1), nullptr);
  EXPECT_FALSE(levels.IsHeroStmaMax());

  StartGame();
  EXPECT_EQ(levels.GetPlayerExpConfig(150), nullptr);
  EXPECT_EQ(log->Count("get player exp config failed, lv 150"), 1);
  // Level 9 has no row and falls back to level 2, whose maximum of 20 is exactly reached.
  LogIn({.Level = 9, .Stma = 20});
  EXPECT_TRUE(levels.IsHeroStmaMax());
}

TEST_F(Player, TheHelpersAnswerDefaultsWithoutARoleAndCountRenames) {
  tables.Put<ResDef::FuncParamConfig>({{176, 2}});
  StartGame();
  EXPECT_EQ(ActorHelper::GetMaxPassStage(1, DifficultNormal), 1);
  EXPECT_FALSE(ActorHelper::IsSelfRoleId(0));
  // Even a cost of nothing is refused while there is no role to pay it.
  EXPECT_FALSE(ActorHelper::CheckCurrencyEnough(CURRENCY_GOLD, 0));
  EXPECT_FALSE(ActorHelper::CheckCanChangeName(ShowTip::No));

  LogIn({.DailyRoleRenameCount = 1});
  EXPECT_TRUE(ActorHelper::CheckCanChangeName(ShowTip::Yes));
  Role().UpdateRoleBaseData({.DailyRoleRenameCount = 2}, RoleDataSource::Notification);
  EXPECT_FALSE(ActorHelper::CheckCanChangeName(ShowTip::Yes));
  // The limit is 2 renames a day: one used leaves another, two leave none, and the tip names the
  // limit.
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("2")));
}

}  // namespace
}  // namespace TzGame
