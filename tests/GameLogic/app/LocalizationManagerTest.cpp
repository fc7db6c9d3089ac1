/*
 * Checks how the language and the area of a build decide which sprites, discount figures and
 * prices a player sees. The area is a global setting that the tests change before they create a
 * manager or call its static price function.
 */
#include "GameLogic/app/LocalizationManager.h"

#include "Engine/Io/Preferences.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameProto/ResDef/UIAtlasConvConfig.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using Localization = HeadlessGame;

// The first manager has a matching row but no translated language, so it offers no replacement.
// With INDO the language is English: title is replaced, frame has no row and yields nothing, and
// the choice is stored in the preferences.
TEST_F(Localization, OnlyATranslatedLanguageReplacesSprites) {
  tables.Put<ResDef::UIAtlasConvConfig>({{.SpriteName = "title", .LocaleSprite = "title_en"}});
  EXPECT_EQ(LocalizationManager().TryGetTranslateAtlas("title"), std::nullopt);

  BaseConfigInfo::LocalAreaType = LocalAreaType::INDO;
  const LocalizationManager english;
  EXPECT_EQ(english.CurrentLanguageName(), "en");
  EXPECT_EQ(english.TryGetTranslateAtlas("title"), "title_en");
  EXPECT_EQ(english.TryGetTranslateAtlas("frame"), std::nullopt);
  EXPECT_EQ(Engine::Preferences::GetInt("select_language_type"), 2);
}

// The default form states what remains to be paid out of ten, the English one the percentage taken
// off: (10 - 8.5) x 10 = 15.
TEST_F(Localization, EnglishCountsWhatADiscountTakesOff) {
  EXPECT_EQ(LocalizationManager().DiscountFigure(8.5f), "8.5");
  BaseConfigInfo::LocalAreaType = LocalAreaType::US;
  EXPECT_EQ(LocalizationManager().DiscountFigure(8.5f), "15");
}

// The host reports country and language joined by a bar. A text without the bar, or an empty one,
// is not taken as proof of the area and gives the dollar price. A CN build shows the default
// price.
TEST_F(Localization, OnlyPlayersInTheBuildsOwnAreaSeeTheLocalPrice) {
  struct Case {
    LocalAreaType area;
    const char* country;
    const char* price;
  };
  const Case cases[] = {{LocalAreaType::TW, "TW|zh", "local"},
                        {LocalAreaType::TW, "US|en", "dollar"},
                        {LocalAreaType::TW, "TW", "dollar"},
                        {LocalAreaType::TW, "", "dollar"},
                        {LocalAreaType::CN, "CN|zh", "default"}};
  for (const Case& c : cases) {
    BaseConfigInfo::LocalAreaType = c.area;
    host->country = c.country;
    EXPECT_EQ(LocalizationManager::GetMoneyShowText("default", "dollar", "local"), c.price) << c.country;
  }
}

}  // namespace
}  // namespace TzGame
