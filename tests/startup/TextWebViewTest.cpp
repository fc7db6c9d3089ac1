/*
 * Checks that a page of HTML comes out as plain text, and that its details elements come out as
 * parts of their own.
 */
#include "startup/host/TextWebView.h"

#include <gtest/gtest.h>

namespace TzGame {
namespace {

TEST(TextWebView, ShowsAPagesWordsWithoutItsMarkup) {
  // Line breaks in the source count as spaces, and entities are decoded once only: an escaped
  // ampersand in front of lt; leaves the entity as text.
  const std::pair<const char*, const char*> cases[] = {
      {"<!DOCTYPE html><HEAD><title>t</title></HEAD>\n<h1>One</h1>\n<p>two\n  <b>three</b></p>", "One\ntwo three"},
      {"a<br/><br>b", "a\n\nb"},
      {"<script>if (a < b) x()</script>1 &lt; 2 &amp;lt;", "1 < 2 &lt;"},
      {"<header>seen</header><style>never closed", "seen"},
      {"cut off <", "cut off"},
  };
  for (const auto& [html, text] : cases) EXPECT_EQ(TextOfPage(html), text);
}

TEST(TextWebView, DetailsAreUnfoldedOneByOne) {
  const std::vector<PagePart> parts = {{"Who?"}, {"I", "Answer", "a"}, {"never closed", "More"}};
  EXPECT_EQ(PartsOfPage("<p>Who?</p><Details name=\"a\"><summary>Answer</summary><p>I</p></details>\n"
                        "<details><summary>More</summary>never closed"),
            parts);
}

}  // namespace
}  // namespace TzGame
