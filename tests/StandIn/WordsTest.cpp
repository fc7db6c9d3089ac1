/*
 * A finished text is matched against the pattern it was made from, and whatever filled the
 * numbered places is put into the translation. The cases stand in one table and run through one
 * loop, with nullopt where the text does not fit.
 */
#include "standin/Words.h"

#include <gtest/gtest.h>

using StandIn::TranslatedFrom;

TEST(Words, AreTranslatedWithWhateverFillsTheirPlaces) {
  struct Case {
    std::string word, translation, text;
    std::optional<std::string> expected;
  };
  // Numbers link the places, not their order: {0} = Duels and {1} = 3 give "No. 3 of Duels". The
  // pattern must cover the whole text, so a trailing 了 spoils the match, and a place with a name
  // such as {gear} is not filled.
  const Case cases[] = {
      {"角色达到{0}级方可升级", "Reach Lv. {0} to raise it", "角色达到12级方可升级", "Reach Lv. 12 to raise it"},
      {"【{0}】讨伐{1}，造成{2}点伤害。", "{0} hits {1} for {2}.", "【Yun】讨伐Kui，造成5点伤害。",
       "Yun hits Kui for 5."},
      {"在{0}名列第{1}", "No. {1} of {0}", "在Duels名列第3", "No. 3 of Duels"},
      {"{0}不足", "Not enough {0}", "Jade不足", "Not enough Jade"},
      {"{0}不足", "Not enough {0}", "Jade不足了", std::nullopt},
      {"角色达到{0}级方可升级", "Reach Lv. {0} to raise it", "角色达到12级方可佩戴", std::nullopt},
      {"卖给{gear}", "Sell to {gear}", "卖给他", std::nullopt},
  };
  for (const Case& example : cases) {
    EXPECT_EQ(TranslatedFrom(example.word, example.translation, example.text), example.expected) << example.text;
  }
}
