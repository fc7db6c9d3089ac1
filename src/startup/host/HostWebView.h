// The web view service over the host's web-view plug-in. Without the plug-in the view stays closed.
#pragma once

#include "Engine/Host/HostObject.h"
#include "GameBase/EngineNames.h"
#include "GameBase/services/DWebView.h"

namespace TzGame {

// Addresses come from servers, so only http and https pages are loaded.
bool MayLoadInWebView(const std::string& url);

class HostWebView : public IWebView {
 public:
  static constexpr const char* kHostClass = "com.qorwin.plugin.WebView";

  void OpenWebView(int left, int top, int right, int bottom, const std::string& url) override;
  void OpenWebView(const std::string& url) override;
  void CloseWebView() override;
  void HideWebView() override;
  void ShowWebView() override;
  void UpdateWebViewCanVisible(bool /*canVisible*/) override {}
  void OpenH5GameWebView(const std::string& url, WebPageCallback callback) override;

 private:
  // False when a view is open already or none can be had for this address.
  bool CreateView(const std::string& url);

  HostHandle m_view;
  std::string m_viewName;  // the object to which the view sends its messages
  int m_nextNameIndex = 0;
};

}  // namespace TzGame
