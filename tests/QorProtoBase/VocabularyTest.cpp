/*
 * Pins down the edge cases of small helpers: references and listeners whose target dies, a map
 * that is changed during its walk, text formatting and conversion, number clamping and sorting.
 * Each test stands alone; Counter is shared by those on references and listeners, and Side serves
 * the formatting.
 */
#include <gtest/gtest.h>

#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/NamedEnum.h"
#include "QorProtoBase/Numbers.h"
#include "QorProtoBase/OrderedMap.h"
#include "QorProtoBase/StableSort.h"
#include "QorProtoBase/Text.h"

namespace VocabularyTest {

// Behind follows Right and is 5; 9 has no name, so Format prints the number.
NAMED_ENUM(Side, int, Left, Right = 4, Behind);

struct Counter : RefTarget {
  void Add(int amount) { total += amount; }
  void AlsoAdd(int amount) { total += amount; }
  int total = 0;
};

TEST(Ref, StaysNullWhenAnotherObjectTakesTheSlot) {
  auto first = std::make_unique<Counter>();
  const Ref<Counter> ref = first.get();
  first.reset();
  const Counter second;
  EXPECT_FALSE(ref);
  EXPECT_THROW(ref->Add(1), GameError);
}

TEST(Delegate, IsEqualByObjectAndMethod) {
  Counter one, two;
  const Delegate<void(int)> add = Bind<&Counter::Add>(&one);
  EXPECT_TRUE(add == Bind<&Counter::Add>(&one));
  EXPECT_FALSE(add == Bind<&Counter::Add>(&two));
  EXPECT_FALSE(add == Bind<&Counter::AlsoAdd>(&one));
}

TEST(Multicast, CallsRemovedListenersOnceMoreAndSkipsDeadOnes) {
  Counter removed;
  auto doomed = std::make_unique<Counter>();
  bool doomedWasCalled = false;
  Multicast<void(int)> event;
  // While event(1) runs, this first listener takes out the second and destroys the third's target.
  // The second still gets that call, but not event(10), so its total is 1 and not 11.
  event += [&](int) {
    event -= Bind<&Counter::Add>(&removed);
    doomed.reset();
  };
  event += Bind<&Counter::Add>(&removed);
  event += {doomed.get(), [&](int) { doomedWasCalled = true; }};
  event(1);
  event(10);
  EXPECT_EQ(removed.total, 1);
  EXPECT_FALSE(doomedWasCalled);
}

TEST(OrderedMap, WalksInInsertionOrderAndReusesFreedPlaces) {
  OrderedMap<int, char> map = {{30, 'a'}, {10, 'b'}, {20, 'c'}};
  map.Set(30, 'A');
  for (const auto& [key, value] : map) {
    if (key == 10) map.Remove(key);
  }
  // 40 takes the place that 10 left between 30 and 20, hence "Adc"; Set on the present key 30 kept
  // its place as well.
  map[40] = 'd';
  std::string walked;
  for (const auto& [key, value] : map) walked += value;
  EXPECT_EQ(walked, "Adc");
  EXPECT_THROW(map.At(10), GameError);
}

TEST(Format, FillsWhatItCanAndLeavesTheRest) {
  // Halves go up here, 2.5 to 3 and 0.125 to 0.13, a negative value that rounds to zero loses its
  // sign, and a place without an argument stays as it was written.
  const std::pair<std::string, const char*> cases[] = {
      {Format("{1}{0}{1}", "a", 2), "2a2"},
      {Format("{0:D2}:{1:00} {2:D3}", 3, 7, -5), "03:07 -005"},
      {Format("{0} {1} {2}", 2.5f, 3.0, 1e10f), "2.5 3 10000000000"},
      {Format("{0:f1} {1:F0} {2:F2} {3:f1}", 9.96, 2.5, 0.125, -0.01), "10.0 3 0.13 0.0"},
      {Format("{0:0.##} {1:N0} {2:P1} {3:X4}", 1.5, 1234567, 0.075, 255), "1.5 1,234,567 7.5% 00FF"},
      {Format("{0:G} {1:G} {2:G} {3:G} {4:G}", 0.075f * 100, 3.0f, 123456789, 9.99999999, 0.00012345678),
       "7.5 3 123456800 10 0.0001234568"},
      {PercentText(0.075f) + PercentText(0.123456f) + PercentText(0.000012345f) + PercentText(-0.5f),
       "7.5%12.3456%0.0012%-50%"},
      {Format("[{0,3}][{0,-3}]", "剑"), "[  剑][剑  ]"},
      {Format("{0} {1} {2}", true, Side::Behind, static_cast<Side>(9)), "True Behind 9"},
      {Format("{{0}} {1} {x} {0 {", 1), "{0} {1} {x} {0 {"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(Text, ConvertsBetweenEncodingsAndReplacesBrokenSequences) {
  EXPECT_EQ(ToUtf16("aé剑😀"), u"aé剑😀");
  EXPECT_EQ(ToUtf8(u"aé剑😀"), "aé剑😀");
  // The cut-off sequence E5 89 and the overlong C0 80 each become a single replacement character,
  // and the z between them survives.
  EXPECT_EQ(ToUtf16("\xE5\x89z\xC0\x80"), u"\uFFFDz\uFFFD");
  EXPECT_EQ(ToUtf8(std::u16string{0xD83D, u'z'}), "\uFFFDz");
}

TEST(Text, ParsesWholeNumbersOnly) {
  EXPECT_EQ(ParseNumber<int>(" +12 "), 12);
  for (const char* text : {"", "12x", "+-1", "1.0", "2147483648"}) EXPECT_FALSE(ParseNumber<int>(text)) << text;
}

TEST(Numbers, SaturateHasAnAnswerForEveryValue) {
  EXPECT_EQ(Saturate<int>(-1.9), -1);
  EXPECT_EQ(Saturate<int64_t>(1e30), INT64_MAX);
  EXPECT_EQ(Saturate<uint32_t>(-5), 0u);
  EXPECT_EQ(Saturate<int>(NAN), 0);
}

TEST(StableSort, KeepsEqualItemsInOrderAndSurvivesAnImpossibleOrder) {
  std::vector<int> numbers = {31, 12, 35, 11, 20};
  StableSort(numbers, [](int a, int b) { return a / 10 < b / 10; });
  const std::vector<int> sorted = {12, 11, 20, 31, 35};
  EXPECT_EQ(numbers, sorted);
  // An order that calls each item less than each other breaks the rules of std::sort, whose
  // behaviour would be undefined; here only the items must survive, in whatever order.
  StableSort(numbers, [](int, int) { return true; });
  EXPECT_TRUE(std::is_permutation(numbers.begin(), numbers.end(), sorted.begin()));
}

}  // namespace VocabularyTest
