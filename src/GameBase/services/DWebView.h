// The in-game web view. There is one at a time: opening another while it exists does nothing.
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

// Takes the text that an HTML5 page sends when it is done. It is empty for a page that can't be opened.
using WebPageCallback = std::function<void(const std::string& message)>;

class IWebView {
 public:
  virtual ~IWebView() = default;

  // The four numbers are margins in pixels from the edges of the screen.
  virtual void OpenWebView(int left, int top, int right, int bottom, const std::string& url) = 0;
  // Loads another page into the view that is open.
  virtual void OpenWebView(const std::string& url) = 0;
  virtual void CloseWebView() = 0;
  virtual void HideWebView() = 0;
  virtual void ShowWebView() = 0;
  virtual void UpdateWebViewCanVisible(bool canVisible) = 0;
  // Opens the view over the whole screen.
  virtual void OpenH5GameWebView(const std::string& url, WebPageCallback callback) = 0;
  // The back key. False when no page takes it; a host's view hears the key by itself.
  virtual bool GoBack() { return false; }
};

class DWebView : public BaseClsTemplate<IWebView> {
 public:
  static void OpenWebView(int left, int top, int right, int bottom, const std::string& url) {
    if (m_imp) m_imp->OpenWebView(left, top, right, bottom, url);
  }
  static void OpenWebView(const std::string& url) {
    if (m_imp) m_imp->OpenWebView(url);
  }
  static void CloseWebView() {
    if (m_imp) m_imp->CloseWebView();
  }
  static void HideWebView() {
    if (m_imp) m_imp->HideWebView();
  }
  static void ShowWebView() {
    if (m_imp) m_imp->ShowWebView();
  }
  static void UpdateWebViewCanVisible(bool canVisible) {
    if (m_imp) m_imp->UpdateWebViewCanVisible(canVisible);
  }
  static void OpenH5GameWebView(const std::string& url, WebPageCallback callback) {
    if (m_imp) m_imp->OpenH5GameWebView(url, std::move(callback));
  }
  static bool GoBack() { return m_imp && m_imp->GoBack(); }
};

}  // namespace TzGame
