/*
 * Fetches a page, reduces its HTML to plain words and lays them out in scene objects made from a
 * template. OpenWebView with margins creates the view and then calls the overload that takes only
 * an address, which starts the request. The reply goes to ShowPage, which has PartsOfPage cut it
 * into stretches, each reduced by TextOfPage. m_view tells whether a view is open, and a second
 * one is refused while it is. m_onGameLeft is set just for a game page, and GoBack acts on nothing
 * else.
 */
#include "startup/host/TextWebView.h"

#include <algorithm>
#include <utility>

#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Canvas.h"
#include "GameLogic/ui/UISys.h"
#include "GameNative/http/WWWEx.h"
#include "QorProtoBase/BLogger.h"
#include "startup/host/HostWebView.h"

namespace TzGame {
namespace {

constexpr size_t kLargestPageBytes = 256 * 1024;

constexpr std::string_view kUnseenElements[] = {"head", "script", "style"};
constexpr std::string_view kLineElements[] = {"br", "details", "div", "h1",      "h2", "h3",
                                              "h4", "li",      "p",   "summary", "tr"};
// The ampersand comes last, so that what it forms is not replaced again.
constexpr std::pair<std::string_view, std::string_view> kEntities[] = {
    {"&nbsp;", " "}, {"&lt;", "<"}, {"&gt;", ">"}, {"&quot;", "\""}, {"&amp;", "&"}};

// Shrinks a run of white space to one space, and drops it at the start of the text or of a line.
// The text itself is the only state, so a run that a tag interrupts still gives one space.
void AppendWords(std::string& text, std::string_view words) {
  for (const char character : words) {
    if (!Trim({&character, 1}).empty()) {
      text += character;
    } else if (!text.empty() && !text.ends_with(' ') && !text.ends_with('\n')) {
      text += ' ';
    }
  }
}

// Takes what follows the opening bracket of a tag.
std::string_view ElementOf(std::string_view tag) {
  // Opening and closing tags come out alike: "/p>" gives "p" and "br/>" gives "br".
  if (tag.starts_with('/')) tag.remove_prefix(1);
  return tag.substr(0, tag.find_first_of(" \t\r\n/>"));
}

// Just in front of the windows of the moment up to that type, so that a dialog which opens later covers the page.
int SortingOrderBefore(UIWindowType foremost) {
  int highest = 0;
  for (const Ref<UIWindow>& window : UISys::Mgr().GetAllWindowList()) {
    const bool counts = foremost == UIWindowType::WindowTop || window->GetWindowType() == foremost;
    if (counts) highest = std::max(highest, window->SortingOrder());
  }
  // The last order before the next window's range: if a window took 100 orders and the highest
  // stood at 200, the page would get 299. With no window that counts, the highest is 0.
  return highest + kSortingOrdersPerWindow - 1;
}

}  // namespace

std::string TextOfPage(std::string_view html) {
  // Tags are looked up in this copy and words are taken from the original, so the two must agree
  // position by position.
  const std::string lowerCase = ToLower(html);
  std::string text;
  for (size_t position = 0; position < html.size();) {
    size_t tag = std::min(html.find('<', position), html.size());
    AppendWords(text, html.substr(position, tag - position));
    if (tag == html.size()) break;

    const std::string_view element = ElementOf(std::string_view(lowerCase).substr(tag + 1));
    // Other line elements break only a line that has words, so a closing p followed by an opening
    // p gives one break. A br breaks every time, and two in a row leave an empty line.
    const bool endsLine = element == "br" || (!text.empty() && !text.ends_with('\n'));
    if (endsLine && std::ranges::count(kLineElements, element) > 0) text += '\n';
    // Jumps to the closing tag, so nothing between is read as words or tags. If it is missing, the
    // position becomes npos, the next line goes past the end, and the rest of the page is dropped.
    if (std::ranges::count(kUnseenElements, element) > 0) tag = lowerCase.find("</" + std::string(element), tag);
    position = std::min(html.find('>', tag), html.size()) + 1;
  }
  // Entities wait until the tags are gone, so that an escaped bracket is shown and not taken for
  // the start of a tag.
  for (const auto& [entity, sign] : kEntities) text = ReplaceAll(text, entity, sign);
  return std::string(Trim(text));
}

std::vector<PagePart> PartsOfPage(std::string_view html) {
  const std::string lowerCase = ToLower(html);
  // Answers the end of the page when nothing is found, so the results can be compared and used as
  // bounds without a check for npos.
  const auto find = [&lowerCase](std::string_view text, size_t from) {
    return std::min(lowerCase.find(text, from), lowerCase.size());
  };
  const auto textBetween = [html](size_t start, size_t end) { return TextOfPage(html.substr(start, end - start)); };
  std::vector<PagePart> parts;
  for (size_t position = 0; position < html.size();) {
    const size_t details = find("<details", position);
    if (std::string words = textBetween(position, details); !words.empty()) parts.push_back({std::move(words)});
    // Stops in front of the closing tag, not behind it; the next round reads that tag as markup
    // and drops it.
    position = find("</details", details);
    if (details == html.size()) break;

    // Without a summary of its own, the element's end is taken: all its words become the summary
    // and the text stays empty.
    const size_t summaryEnd = std::min(find("</summary", details), position);
    const size_t tagEnd = find(">", details);
    const size_t name = find("name=\"", details);
    const size_t nameStart = name + std::string_view("name=\"").size();
    // The name counts only if it stands before the end of the opening tag; otherwise it belongs to
    // something further on. It is cut from the original page and keeps its case.
    parts.push_back(
        {.text = textBetween(summaryEnd, position),
         .summary = textBetween(details, summaryEnd),
         .group = name < tagEnd ? std::string(html.substr(nameStart, find("\"", nameStart) - nameStart)) : ""});
  }
  return parts;
}

void TextWebView::OpenWebView(int left, int top, int right, int bottom, const std::string& url) {
  if (m_view || !MayLoadInWebView(url)) return;
  m_view = ObjectHandle(TemplateLibrary::Instance().Instantiate("UI/TextWebView"));
  if (!m_view) return;
  m_view->Get<Canvas>()->SetSortingOrder(SortingOrderBefore(UIWindowType::WindowNormal));

  const auto shareOfScreen = [](int x, int y) {
    return Vector2{static_cast<float>(x) / Screen::Size().x, static_cast<float>(y) / Screen::Size().y};
  };
  // The margins count inwards from each edge. On a screen 1000 wide, 100 left and 100 right give
  // the anchors 0.1 and 0.9.
  m_view.find("Page").rect()->SetAnchors(shareOfScreen(left, bottom), Vector2{1, 1} - shareOfScreen(right, top));
  OpenWebView(url);
}

void TextWebView::OpenWebView(const std::string& url) {
  if (!m_view || !MayLoadInWebView(url)) return;
  const auto show = [this, url](const WebReply& reply) {
    if (reply.error.empty()) return ShowPage(AsText(reply.body));
    BLogger::Warning("{0}: {1}", WithoutQuery(url), reply.error);
    m_view.find<TextHandle>("Page/Viewport/Content/Text").text(ReasonOf(reply));
  };
  m_request = std::make_unique<WebRequest>(WebQuery{.url = url, .maxBytes = kLargestPageBytes}, show);
}

void TextWebView::ShowPage(std::string_view html) {
  // The list is emptied before the new parts are made, since an empty list below means that no
  // card has been placed yet. Words before the first card use the fixed text; later ones get a
  // copy of it, which keeps the page's order.
  for (const ShownPart& part : std::exchange(m_laterParts, {})) SceneObject::Destroy(part.node);
  const ObjectHandle content = m_view.find("Page/Viewport/Content");
  const auto words = content.find<TextHandle>("Text");
  const ObjectHandle card = content.find("Card");
  words.text("");
  for (const PagePart& part : PartsOfPage(html)) {
    if (!part.summary.empty()) {
      const ObjectHandle node(&card->Copy(content));
      node.show(true);
      node.find<TextHandle>("summary").text(part.summary);
      node.find<TextHandle>("details").text(part.text);
      m_laterParts.push_back({part.group, node});
      // Captures a copy of the entry, because a reference into the vector would dangle once it
      // grows.
      node.click([this, shown = m_laterParts.back()] { UnfoldOrClose(shown); });
    } else if (m_laterParts.empty()) {
      words.text(part.text);
    } else {
      const TextHandle node(&words->Object().Copy(content));
      node.text(part.text);
      m_laterParts.push_back({.node = node});
    }
  }
}

void TextWebView::UnfoldOrClose(const ShownPart& tapped) const {
  // Read once before the loop, which changes what is shown. Tapping a closed card opens it and
  // closes the others of its named group; tapping it again closes it. Cards without a group leave
  // each other alone.
  const bool unfolds = !tapped.node.find("details").shown();
  for (const auto& [group, node] : m_laterParts) {
    const bool isTapped = node.object() == tapped.node.object();
    if (!isTapped && (group.empty() || group != tapped.group)) continue;
    const bool isOpen = isTapped && unfolds;
    node.find("details").show(isOpen);
    node.find("mark").sprite(isOpen ? "check_on" : "check_off");
    node.sprite(isOpen ? "card_on" : "card");
  }
}

void TextWebView::CloseWebView() {
  // The request goes before the view, because its handler writes into the view. A waiting game
  // callback is dropped without being called.
  m_request.reset();
  m_onGameLeft = nullptr;
  if (m_view) SceneObject::Destroy(m_view);
}

void TextWebView::OpenH5GameWebView(const std::string& url, WebPageCallback callback) {
  if (m_view) return callback("");  // whoever waits for the page goes on
  const auto share = [](float length, float part) { return static_cast<int>(length * part); };
  // On a screen of 1080 by 1920 this gives 108 at the sides, 230 at the bottom and 496 at the top,
  // which is a share of the width.
  const int side = share(Screen::Size().x, 0.1f);
  const int bottom = share(Screen::Size().y, 0.12f);
  const int top = share(Screen::Size().x, 0.46f);  // below the picture
  OpenWebView(side, top, side, bottom, url);
  // OpenWebView reports no failure, so a missing view is the sign that the address was refused or
  // the template could not be made.
  if (!m_view) return callback("");
  // Replaces the order that OpenWebView chose, which considered normal windows only; here windows
  // of every type count.
  m_view->Get<Canvas>()->SetSortingOrder(SortingOrderBefore(UIWindowType::WindowTop));
  m_view.find("Game").show(true);
  m_onGameLeft = std::move(callback);
  m_view.find<ButtonHandle>("Game/Close").click([this] { GoBack(); });
}

bool TextWebView::GoBack() {
  if (!m_view || !m_onGameLeft) return false;
  // The member is cleared before the call, so a second GoBack answers false and the callback may
  // set up another page. The view is not closed here.
  std::exchange(m_onGameLeft, nullptr)("");
  return true;
}

}  // namespace TzGame
