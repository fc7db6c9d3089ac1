/*
 * Shows a notice in one of two ways: text is shortened to a limit and put in the scroll view,
 * while a page is opened in a web view fitted to the page area.
 */
#include "GameLogic/login/NoticeBody.h"

#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Screen.h"
#include "GameBase/services/DWebView.h"
#include "QorProtoBase/Abridged.h"

namespace TzGame {
namespace {

constexpr size_t kLongestNoticeCharacters = 10'000;

void OpenPageOver(const UiRect& area, const std::string& url) {
  // The area may have been switched on just before, so its corners are up to date only after this.
  Layout::Update();
  const std::array<Vector3, 4> corners = area.WorldCorners();
  const Vector2 lowerLeft = Screen::FromWorld(corners[0]);
  const Vector2 beyondUpperRight = Screen::Size() - Screen::FromWorld(corners[2]);
  // The web view takes margins in the order left, top, right, bottom. On a 1000 by 2000 screen, an
  // area from (100, 300) to (950, 1800) gives 100, 200, 50, 300.
  DWebView::OpenWebView(static_cast<int>(lowerLeft.x), static_cast<int>(beyondUpperRight.y),
                        static_cast<int>(beyondUpperRight.x), static_cast<int>(lowerLeft.y), url);
}

}  // namespace

void NoticeBody::Show(const std::string& content, bool isTextTip) const {
  scrollView.show(isTextTip);
  pageArea.show(!isTextTip);
  if (isTextTip) {
    text.text(Abridged(content, kLongestNoticeCharacters));
  } else if (const UiRect* area = pageArea.rect()) {
    OpenPageOver(*area, content);
  }
}

}  // namespace TzGame
