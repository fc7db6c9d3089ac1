/*
 * Checks the small widgets that many windows share: attribute rows, star rows, the currency bar,
 * player heads and the rules window. Most tests make a widget on the ground window, give it values
 * or change the role's data, let frames pass and read back texts and sprites. The bar gets its
 * numbers from the role, so updates of the role drive it, while listeners note the events that
 * taps raise. The fixture's few table rows are picked so that a lookup can also fail.
 */
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rules/XiangYangRuleUI.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IXiangYangUI.h"
#include "GameLogic/mainui/settings/PersonSettingUI.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/ui/WindowFixture.h"
#include "GameLogic/ui/effects/TopEffectUI.h"
#include "GameProto/ResDef/HeadConfig.h"
#include "GameProto/ResDef/HeadFrameConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/CSRoleBaseShowData.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class SharedWidgets : public WindowFixture {
 protected:
  using Type = TopDisplayItemType;
  using Currency = ResDef::CurrencyType;

  SharedWidgets() {
    // Level 7 alone has a row. When the role reaches level 8 the bar finds no new maximum, and it
    // goes on showing 30.
    tables.Put<ResDef::PlayerExpConfig>({{.Level = 7, .Exp = 200, .MaxStma = 30}});
    // Head 1001 is what a player of body type 2 falls back to, and head 5 is one that has to be
    // asked for by its id. The frames below work alike, with 2001 as the default.
    tables.Put<ResDef::HeadConfig>(
        {{.HeadID = 1001, .Sex = 2, .Icon = "head_fairy"}, {.HeadID = 5, .Sex = 1, .Icon = "head_elder"}});
    tables.Put<ResDef::HeadFrameConfig>({{.HeadFrameID = 2001, .Icon = "head_ring", .EffectID = 94},
                                         {.HeadFrameID = 9, .Icon = "skill_ring", .EffectID = 95}});
  }
  // Stamina starts at its maximum of 30, so at first the bar has no countdown to show.
  net::CSRoleBaseData RoleData() const override { return {.Level = 7, .Exp = 50, .Gold = 100000, .Stma = 30}; }

  // Creates the widget below the ground's root and runs one frame, so that it has been updated
  // once before a test looks at it.
  template <class Widget>
  Widget& Make() {
    Widget& widget = *Ground().CreateWidgetByType<Widget>(Ground().rootObject());
    RunFrame();
    return widget;
  }
};

TEST_F(SharedWidgets, AnAttributeIsAPercentageWhenItIsARateOrARelativeChange) {
  // Plain values are rounded down, not towards zero: 99.9 gives 99 and -0.5 gives -1. Damage
  // becomes a percentage with add type 2, while the crit rate is one with add type 1 as well.
  constexpr int kDamage = 2;
  constexpr int kCritRate = 3;
  for (const auto& [attribute, addType, value, text] : {std::tuple(kDamage, 1, 99.9f, "99"),
                                                        {kDamage, 1, -0.5f, "-1"},
                                                        {kDamage, 2, 0.15f, "15%"},
                                                        {kCritRate, 1, 0.075f, "7.5%"}}) {
    EXPECT_EQ(AttrHelper::GetAttrDisplayInfo(attribute, static_cast<uint8_t>(addType), value)->strVal, text);
  }
  // An unknown attribute gives an empty result, which callers have to check before they
  // dereference it.
  EXPECT_FALSE(AttrHelper::GetAttrDisplayInfo(9999, 1, 1));
}

TEST_F(SharedWidgets, AnAttributeRowWritesItsChangeButNoChangeOfZero) {
  // Here whole numbers are cut towards zero, so -3.5 becomes -3, and a change of -0.5 becomes 0
  // and is left out. Percentages keep their small digits: 0.000005 is written as +0.0005%. Without
  // m_isShowAdd the plus sign is missing.
  const std::pair<EquipProTipItemParam, std::vector<std::string>> cases[] = {
      {{.m_val = 0.12345f, .m_changeVal = 0.000005f, .m_isPercent = true}, {"12.345%", "+0.0005%"}},
      {{.m_val = 2.99f, .m_changeVal = -3.5f, .m_isShowBracket = true}, {"2", "(-3)"}},
      {{.m_val = 12.5f, .m_changeVal = 13.25f, .m_isShowAdd = false, .m_isIntType = false}, {"12.5", "13.25"}},
      {{.m_val = 3, .m_changeVal = 0}, {"3"}},
      {{.m_val = 3, .m_changeVal = -0.5f}, {"3"}},
  };
  EquipProTipItem& row = Make<EquipProTipItem>();
  // The same row serves all cases, so the change text of an earlier one must disappear in the last
  // two.
  for (const auto& [param, texts] : cases) {
    row.Init(param);
    EXPECT_EQ(TextsBelow(row.rootObject()), texts);
  }

  EquipProStoneItem& stone = Make<EquipProStoneItem>();
  // The stone gets no flag for percentages. It writes 1 as a number and 0.05 as 5%.
  for (const auto& [value, text] : {std::pair(1.0f, "1"), {0.05f, "5%"}}) {
    stone.Init("攻击", value, "it_crystal", {});
    EXPECT_EQ(stone.m_textValue.text(), text);
  }
}

TEST_F(SharedWidgets, TheSecondTierOfStarsLiesOverTheFirstAndAnEffectGoesWithItsStar) {
  FashionStarNode& row = Make<FashionStarNode>();
  const auto spritesOf = [](const LayoutHandle& line) {
    std::vector<std::string> names;
    for (SceneObject* star : line.object()->Children()) {
      // Stars that are switched off stay among the children, so they are skipped here and just the
      // visible ones count.
      if (star->IsActive()) names.push_back(SpriteOf(ImageHandle(star)));
    }
    return names;
  };
  UICommonCfg::SetFashionStar(5, row, 5);
  row.CreateCurStarEffect(CommonEffectID::EffectDecomposeIcon);
  // Kept as a reference that turns false when the object is destroyed, which is how the end of the
  // effect is noticed below.
  const Ref<SceneObject> effect = row.rootObject()->FindBelow("spark");
  EXPECT_TRUE(effect);
  // With five places to a tier, the sixth star is the first of the second tier. The upper line
  // shows that one, and the line beneath it shows five of the other sprite.
  UICommonCfg::SetFashionStar(6, row, 5);
  RunFrame();
  EXPECT_THAT(spritesOf(row.m_rectHlayCurStar), ElementsAre("mounts_star00"));
  EXPECT_EQ(spritesOf(row.m_rectHlayDefaultStar), std::vector<std::string>(5, "mounts_star01"));
  EXPECT_FALSE(effect);
}

TEST_F(SharedWidgets, TheBarFollowsTheRoleAndCountsDownWhileStaminaIsNotFull) {
  CurrencyDisplayBlock& bar = Make<CurrencyDisplayBlock>();
  EXPECT_THAT(TextsBelow(bar.rootObject()), ElementsAre("7", "30/30", "100000", "0"));

  // The clock is set to the very second of the last stamina gain, so the countdown starts with its
  // whole interval ahead.
  TimeUtil::SetServerTime(1000, 0);
  // One more coin than before shortens the number: 100000 was written in full, 100001 becomes 10万.
  Role().UpdateRoleBaseData({.Level = 8, .Gold = 100001, .Stma = 5, .LastAddStmaTime = 1000}, RoleDataSource::Login);
  RunFor(0.6);
  const std::vector<std::string> texts = TextsBelow(bar.rootObject());
  EXPECT_THAT(texts, ElementsAre("8", "5/30", testing::HasSubstr(" : "), "10万", "0")) << "level 8 has no row";
  // More than two seconds pass, so the countdown must have changed its text.
  RunFor(2.1);
  EXPECT_NE(TextsBelow(bar.rootObject()), texts);

  // The bar keeps its own order, whatever the order of this list: 34, the second type asked for,
  // is shown first.
  bar.SetShowType({Type::TOP_DIS_ITEM_TYPE_FABAO_HUNLING_JIEJING, Type::TOP_DIS_ITEM_TYPE_QIHUN});
  Role().UpdateCurrency(Currency::CURRENCY_SPIRIT_CRYSTAL, 12);
  Role().UpdateCurrency(Currency::CURRENCY_EQUIP_QIHUN, 34);
  RunFrame();
  EXPECT_THAT(TextsBelow(bar.rootObject()), ElementsAre("34", "12"));
  bar.SetShowType(0);
  EXPECT_THAT(TextsBelow(bar.rootObject()), IsEmpty());
}

TEST_F(SharedWidgets, TheBarOffersToBuyUnlessBlockedAndAGainPlaysOnceWhileABarLives) {
  GameEvent::AddListener(IShopUI::ShowQuickBuyUIGold, Noting("gold"));
  GameEvent::AddListener(IShopUI::ShowQuickBuyUI, Noting("diamonds"));
  // This bar is hidden but still lives on the ground, next to the one that is tapped.
  Make<CurrencyDisplayBlock>().Show(false);
  CurrencyDisplayBlock& bar = Make<CurrencyDisplayBlock>();
  // Blocking takes away what the tap does, not the sign that more can be bought. So the diamonds
  // raise no event, while the gold does.
  bar.BlockClickCB(Type::TOP_DIS_ITEM_TYPE_DIAMOND, true);
  EXPECT_TRUE(bar.m_itemDiamond.m_imgCanBuy.shown());
  TapOn(bar.m_itemDiamond);
  TapOn(bar.m_itemGold);
  UISys::Mgr().CloseWindow("QuickBuyUIGold");
  EXPECT_THAT(calls, ElementsAre("gold"));

  // Counts the pictures in the effect window and gives 0 while that window isn't open.
  const auto showers = [] {
    return Open<TopEffectUI>() ? Open<TopEffectUI>()->rootObject()->GetAllBelow<Image>().size() : 0;
  };
  // The role starts with 100000 gold, so this is a loss and plays nothing. The step from 1 to 2 is
  // a gain and does.
  Role().UpdateCurrency(Currency::CURRENCY_GOLD, 1);
  EXPECT_EQ(showers(), 0u);
  Role().UpdateCurrency(Currency::CURRENCY_GOLD, 2);
  const size_t ofOneGain = showers();
  EXPECT_GT(ofOneGain, 0u);
  // Both bars go with the ground window. The next gain then finds no bar alive, and the number of
  // pictures stays the same.
  Ground().Close();
  Role().UpdateCurrency(Currency::CURRENCY_GOLD, 3);
  EXPECT_EQ(showers(), ofOneGain);
}

TEST_F(SharedWidgets, SpentStaminaDropsFromTheBarAndASecondAnimationReplacesTheFirst) {
  CurrencyDisplayBlock& bar = Make<CurrencyDisplayBlock>();
  // Stamina rises from 30 to 40, which plays nothing; the fall from 40 to 32 then shows -8.
  Role().UpdateCurrency(Currency::CURRENCY_STMA, 40);
  EXPECT_FALSE(bar.m_goAnimeNode.shown());
  Role().UpdateCurrency(Currency::CURRENCY_STMA, 32);
  EXPECT_EQ(bar.m_textNumAnime.text(), "-8");
  bar.PlayUseStmaAnime(false, 5, Noting("first"));
  RunFor(0.3);
  // The first animation is still running after 0.3 seconds. The new one takes its place, and the
  // first one's callback is dropped, not called early.
  ICommUI::PlayUseStmaAnime(true, 6, Noting("second"));
  EXPECT_EQ(bar.m_textNumAnime.text(), "-6");
  RunFor(1);
  EXPECT_THAT(calls, ElementsAre("second"));
  EXPECT_FALSE(bar.m_goAnimeNode.shown());
}

TEST_F(SharedWidgets, AHeadFallsBackToTheDefaultsAndOnlyTheRolesOwnOpensTheSettings) {
  PlayerHeadItem& head = Make<PlayerHeadItem>();
  const auto lookOf = [&](const net::CSRoleBaseShowData& player) {
    head.SetValue(player);
    RunFrame();
    // Puts the head, the frame, the number of effects and whether a level is shown into one line,
    // so that a single comparison covers the whole look.
    return Format("{0} {1} {2} {3}", SpriteOf(head.m_imgHead), SpriteOf(head.m_imgFrame),
                  head.m_tfEffect->Children().size(), head.m_goLevel.shown());
  };
  EXPECT_EQ(lookOf({.Level = 3, .BodyType = 2, .Head = 5, .HeadSex = 1, .HeadFrame = 9}),
            "head_elder skill_ring 1 True");
  // Neither 77 nor 78 has a row. The default head follows the body type 2 and not the head sex 1,
  // and the level is hidden because none is given.
  EXPECT_EQ(lookOf({.BodyType = 2, .Head = 77, .HeadSex = 1, .HeadFrame = 78}), "head_fairy head_ring 0 False");
  // Another head is shown in between, so the default below can't be a leftover of the check
  // before.
  lookOf({.Head = 5, .HeadSex = 1});
  EXPECT_EQ(lookOf({.BodyType = 2, .Head = 0}), "head_fairy head_ring 0 False") << "a photo without an address";

  GameEvent::AddListener(IHeadSettingUI::ShowPersonSettingUI, Noting("settings"));
  EXPECT_FALSE(head.m_btnClickIcon.shown());
  head.SetSelfValue();
  TapOn(head.m_btnClickIcon);
  // The settings window would cover the head and catch the next tap.
  UISys::Mgr().CloseWindow<PersonSettingUI>();
  RunFrame();
  // The bound action takes the place of opening the settings, so the second tap raises no settings
  // event.
  head.BinkAction(Noting("action"));
  TapOn(head.m_btnClickIcon);
  EXPECT_THAT(calls, ElementsAre("settings", "action"));
}

TEST_F(SharedWidgets, LongRulesScrollAndTheWindowTellsWhenItCoversOthers) {
  GameEvent::AddListener(IXiangYangUI::OnXiangYangRuleUIShow, Noting("show"));
  GameEvent::AddListener(IXiangYangUI::OnXiangYangRuleUIClose, Noting("close"));
  IBattleUI::ShowRuleUI("一行");
  RunFrame();
  const Ref<XiangYangRuleUI> window = Open<XiangYangRuleUI>();
  EXPECT_EQ(window->m_scrollRules->ScrollRange(Axis::Vertical), 0);
  std::string manyRules;
  for (int i = 1; i <= 60; ++i) manyRules += Format("{0}. 一行\n", i);
  // The open window is filled again rather than opened anew, so "show" is noted once for both
  // calls.
  IBattleUI::ShowRuleUI(manyRules);
  RunFrame();
  EXPECT_GT(window->m_scrollRules->ScrollRange(Axis::Vertical), 0);
  TapOn(window->m_btnClose);
  EXPECT_THAT(calls, ElementsAre("show", "close"));
}

}  // namespace
}  // namespace TzGame
