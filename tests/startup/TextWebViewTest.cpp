#include "startup/host/TextWebView.h"

#include <gtest/gtest.h>

namespace TzGame {
namespace {

TEST(TextWebView, ShowsAPagesWordsWithoutItsMarkup) {
  const std::pair<const char*, const char*> cases[] = {
      {"<!DOCTYPE html><HEAD><title>t</title></HEAD>\n<h1>One</h1>\n<p>two\n  <b>three</b></p>", "One\ntwo three"},
      {"a<br/><br>b", "a\n\nb"},
      {"<script>if (a < b) x()</script>1 &lt; 2 &amp;lt;", "1 < 2 &lt;"},
      {"<header>seen</header><style>never closed", "seen"},
      {"cut off <", "cut off"},
  };
  for (const auto& [html, text] : cases) EXPECT_EQ(TextOfPage(html), text);

  const char* riddle = "<p>Who?</p><details><summary>Answer</summary><p>I</p></details>.";
  EXPECT_EQ(TextOfPage(riddle), "Who?\nAnswer\n.");
  EXPECT_EQ(TextOfPage(riddle, /*showsDetails=*/true), "Who?\nAnswer\nI\n.");
}

}  // namespace
}  // namespace TzGame
