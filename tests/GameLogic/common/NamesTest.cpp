/*
 * Checks the helpers that turn codes, qualities, currencies and other enum values into colours,
 * sprite names and texts. Colour parsing and tag removal are tested on plain strings without a
 * fixture. The rest runs in a game window fixture, whose role data supplies the home world and the
 * renames already used. One test sweeps a range of values for names that do not exist, and another
 * pins single entries that do not follow from their neighbours.
 */
#include "Engine/Render/SpriteLibrary.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/names/UITextFormatHelper.h"
#include "GameLogic/ui/WindowFixture.h"

namespace TzGame {
namespace {

using namespace UICommonCfg;
using ResDef::ColorQuality;
using enum net::CS_CHAT_TYPE;

TEST(ColorCodes, AreReadWhateverTheyHold) {
  // Two digits make one channel, and a channel that is missing or unreadable becomes ff. So a lone
  // seventh digit is ignored, "gg" gives full red, and an empty code gives opaque white.
  const std::pair<const char*, uint32_t> cases[] = {
      {"ff8000", 0xff8000ff}, {"ff800080", 0xff800080}, {"ff80008", 0xff8000ff},
      {"gg0A00", 0xff0a00ff}, {"00", 0x00ffffff},       {"", 0xffffffff},
  };
  for (const auto& [code, rgba] : cases) EXPECT_EQ(ParseColor(code).ToRgba(), rgba) << code;
  // The second argument is where reading starts: 1 skips the hash sign, and a start past the end
  // reads nothing and gives white.
  EXPECT_EQ(ParseColor("#102030", 1).ToRgba(), 0x102030ffu);
  EXPECT_EQ(ParseColor("10", 9).ToRgba(), 0xffffffffu);
}

// Closing tags are removed regardless of their opening tag, so a tag with eight digits stays while
// its end disappears. A tag that is never closed by a bracket is left alone.
TEST(ColorCodes, OnlyOpeningTagsOfSixDigitsAreRemoved) {
  const std::pair<const char*, const char*> cases[] = {
      {"得<color=#aaBB00>剑</color>一把", "得剑一把"},
      {"<color=#aabb00ff>剑</color>", "<color=#aabb00ff>剑"},
      {"<color=red>剑", "<color=red>剑"},
      {"<color=#aabb00", "<color=#aabb00"},
  };
  for (const auto& [text, plain] : cases) EXPECT_EQ(RemoveColorFormat(text), plain);
}

struct Names : WindowFixture {
  net::CSRoleBaseData RoleData() const override {
    net::CSRoleBaseData role;
    // The home world for the chat names. The rename count below it equals the daily limit, so the
    // last test is refused.
    role.WorldID = 3;
    role.DailyRoleRenameCount = 1;
    return role;
  }
};

TEST_F(Names, EverySpriteAndTextThatIsNamedExists) {
  Ground();  // brings the sprites in
  // The same number is cast to each of the enums, so the helpers are also asked for values such as
  // -1 that lie outside a table.
  for (int value = -1; value <= 9; ++value) {
    const auto quality = static_cast<ColorQuality>(value);
    for (const std::string& sprite :
         {GetItemQualityImgName(quality), GetSkillQualityImgName(quality), GetEquipTipQualityImgName(quality),
          GetTianFuQualityBgIcon(quality), GetCardQualityImgBgName(quality), GetCardQualityBKName(quality),
          GetBosssHpImgSpriteName(value), GetEquipStarImageName(value), GetLongHunStarImageName(value),
          GetFashionStarImageName(value), GetFashionDefaultStarImageName(value), GetRankImg(value),
          GetSexIcon(static_cast<ResDef::RoleBodyType>(value)), GetLockImgName(value > 0),
          GetChatChannelIconByType(static_cast<net::CS_CHAT_TYPE>(value)),
          GetCurrencyIconName(static_cast<ResDef::CurrencyType>(value))}) {
      // An empty name stands for no sprite and is accepted; any other name must be found in the
      // library.
      EXPECT_TRUE(sprite.empty() || SpriteLibrary::Instance().Find(sprite)) << sprite;
    }
    for (const std::string& text :
         {GetColorText(quality, ColorEnd::Top), GetColorText(quality, ColorEnd::Bottom), GetColorName(quality),
          GetColorPetName(quality), GetColorQiYuanName(quality), GetColorFaBaoHunLingName(quality),
          GetEquipQualityName(quality), GetEquipPosName(static_cast<ResDef::EquipPosDefine>(value)),
          GetGoodTypeName(static_cast<ResDef::GoodsTypeDefine>(value)),
          GetLongHunEquipPosName(static_cast<ResDef::LongHunEquipPosDefine>(value))}) {
      // A text that begins with this prefix counts as one that is missing from the text tables.
      EXPECT_FALSE(text.starts_with("id:")) << text;
    }
  }
}

TEST_F(Names, TheOddEntriesOfTheTablesHold) {
  using enum ResDef::CurrencyType;
  // Holds fallbacks and irregular entries together. Quality 9 and boss bar -1 still get a sprite,
  // the gold pet is called white, and the fashion star changes its sprite between 5 and 6.
  const std::pair<std::string, const char*> cases[] = {
      {GetTianFuQualityBgIcon(ColorQuality::COLOR_CHEN), "tf_bk_pinzhi_gold"},
      {GetCardQualityImgBgName(ColorQuality::COLOR_GOLD), "QY_beibao_hong_di"},
      {GetCardQualityImgBgName(ColorQuality{9}), "QY_beibao_cheng_di"},
      {GetColorPetName(ColorQuality::COLOR_GOLD), "白色灵宠"},
      {GetColorName(ColorQuality::COLOR_NONE), "白色"},
      {GetEquipQualityName(ColorQuality::COLOR_GOLD), "神话"},
      {GetBosssHpImgSpriteName(13), "zd_progressbar_bossbloodhs"},
      {GetBosssHpImgSpriteName(-1), "zd_progressbar_bossblood"},
      {GetEquipStarImageName(6), "zb_sj_icon_mu"},
      {GetFashionStarImageName(5), "mounts_star01"},
      {GetFashionStarImageName(6), "mounts_star00"},
      {GetEquipPinJieName(12), "十二阶"},
      {GetCurrencyIconName(CURRENCY_DIAMOND, IconForm::RichTextTag), "[icon_ic_gem]"},
      {GetCurrencyColor(CURRENCY_STMA, "6", RealMoney::No), "6"},
      {GetCurrencyColor(CURRENCY_GOLD, "6", RealMoney::Yes), "<color=#c8392c>6</color>"},
  };
  for (const auto& [answer, expected] : cases) EXPECT_EQ(answer, expected);
}

TEST_F(Names, AChatNameCarriesItsWorldWhereThatTellsSomething) {
  // The role is from world 3. The world channel adds no world even to a stranger, the global one
  // adds it even to a neighbour, and the private one adds it just for another world that is not 0.
  const std::tuple<net::CS_CHAT_TYPE, uint32_t, const char*> cases[] = {
      {CS_CHAT_WORLD, 7, "鹤"},  {CS_CHAT_GLOBAL, 3, "鹤·3区"}, {CS_CHAT_PRIATE, 7, "鹤·7区"},
      {CS_CHAT_PRIATE, 3, "鹤"}, {CS_CHAT_PRIATE, 0, "鹤"},
  };
  for (const auto& [channel, world, name] : cases) {
    EXPECT_EQ(UITextFormatHelper::SetChatPlayerNameFormat("鹤", world, channel), name);
  }
}

TEST_F(Names, RenamingIsRefusedAtTheDailyLimit) {
  ICommUI::ShowChangeNameUI();
  EXPECT_THAT(TakeTips(), testing::ElementsAre("每日最多改名1次"));
}

}  // namespace
}  // namespace TzGame
