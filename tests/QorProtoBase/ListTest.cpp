/*
 * Checks that a list hides leftovers beyond its count, grows from its own elements and copies
 * deeply.
 */
#include "QorProtoBase/List.h"

#include <gmock/gmock.h>

#include "QorProtoBase/GameError.h"

namespace {

using testing::ElementsAre;

TEST(List, NeverShowsWhatLiesPastItsCount) {
  List<std::string> list = {"a", "b", "c"};
  list.resize(1);
  EXPECT_EQ(std::as_const(list)[1], "");
  EXPECT_THROW(list[1] = "x", GameError);
  EXPECT_EQ(list.add(), "");
  // The old b and c must not reappear when the list grows again.
  list.resize(3);
  EXPECT_THAT(list, ElementsAre("a", "", ""));
}

TEST(List, GrowsFromItsOwnElementsAndCopiesDeeply) {
  List<std::string> list = {"a text too long to be stored in place"};
  // The argument lies in the list's own storage, which growth may replace before the element is
  // copied.
  for (int i = 0; i < 4; ++i) list.push_back(list[0]);
  const List<std::string> copy = list;
  list[4] = "changed";
  EXPECT_EQ(copy.size(), 5u);
  EXPECT_EQ(copy[4], "a text too long to be stored in place");
}

}  // namespace
