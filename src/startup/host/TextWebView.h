// The web view of a machine without a host application: it fetches the page and shows its text.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "Engine/Net/WebRequest.h"
#include "Engine/Ui/Handles.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/DWebView.h"

namespace TzGame {

// Without markup, head, scripts and styles; each paragraph, heading and list item is a line. Of "details" only the
// summary is seen until the player taps the page.
std::string TextOfPage(std::string_view html, bool showsDetails = false);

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
  ObjectHandle m_view;
  WebPageCallback m_onGameLeft;
  std::unique_ptr<WebRequest> m_request;
};

}  // namespace TzGame
