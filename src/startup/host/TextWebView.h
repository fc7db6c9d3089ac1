// The web view of a machine without a host application: it fetches the page and shows its text.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Net/WebRequest.h"
#include "Engine/Ui/Handles.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/DWebView.h"

namespace TzGame {

// Without markup, head, scripts and styles; each paragraph, heading and list item is a line.
std::string TextOfPage(std::string_view html);

// A stretch of a page; with a summary, one that the player unfolds. Of a named group only one is open at a time.
struct PagePart {
  bool operator==(const PagePart&) const = default;

  std::string text;
  std::string summary;
  std::string group;
};

std::vector<PagePart> PartsOfPage(std::string_view html);

class TextWebView : public IWebView {
 public:
  void OpenWebView(int left, int top, int right, int bottom, const std::string& url) override;
  void OpenWebView(const std::string& url) override;
  void CloseWebView() override;
  void HideWebView() override { m_view.show(false); }
  void ShowWebView() override { m_view.show(true); }
  void UpdateWebViewCanVisible(bool /*canVisible*/) override {}
  // Such a page is read here rather than played, and over when the player closes it.
  void OpenH5GameWebView(const std::string& url, WebPageCallback callback) override;
  bool GoBack() override;

 private:
  struct ShownPart {
    std::string group;
    ObjectHandle node;
  };

  void ShowPage(std::string_view html);
  void UnfoldOrClose(const ShownPart& tapped) const;

  ObjectHandle m_view;
  std::vector<ShownPart> m_laterParts;  // all but the first words
  WebPageCallback m_onGameLeft;
  std::unique_ptr<WebRequest> m_request;
};

}  // namespace TzGame
