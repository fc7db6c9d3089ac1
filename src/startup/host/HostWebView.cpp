/*
 * Keeps at most one host view at a time and passes the service's calls on to it. The variants with
 * margins and for H5 games open a view through CreateView, which refuses bad addresses and a
 * second view; until CloseWebView drops the handle, a further page can only be loaded into the
 * open view.
 */
#include "startup/host/HostWebView.h"

#include <utility>

#include "Engine/Host/HostBridge.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Text.h"
#include "startup/host/HostCalls.h"

namespace TzGame {

bool MayLoadInWebView(const std::string& url) {
  const std::string lowerCase = ToLower(url);
  if (lowerCase.starts_with("http://") || lowerCase.starts_with("https://")) return true;
  BLogger::Warning("the web view refuses an address that is neither http nor https");
  return false;
}

bool HostWebView::CreateView(const std::string& url) {
  if (m_view || !MayLoadInWebView(url)) return false;
  // Each try takes a new number: the first view is WebViewObject0, the next WebViewObject1.
  m_viewName = Format("WebViewObject{0}", m_nextNameIndex++);
  m_view = CallHostStatic<HostHandle>(HostBridge::FindClass(kHostClass), "Create", {m_viewName});
  return m_view != nullptr;
}

void HostWebView::OpenWebView(int left, int top, int right, int bottom, const std::string& url) {
  if (!CreateView(url)) return;
  m_view->Call("SetMargins", {left, top, right, bottom});
  m_view->Call("LoadURL", {url});
}

void HostWebView::OpenWebView(const std::string& url) {
  if (m_view && MayLoadInWebView(url)) m_view->Call("LoadURL", {url});
}

void HostWebView::OpenH5GameWebView(const std::string& url, WebPageCallback callback) {
  if (!CreateView(url)) return callback("");  // whoever waits for the page goes on
  // Listening starts before the load, so an early message from the page isn't lost.
  HostBridge::Listen(m_viewName, [callback = std::move(callback)](const std::string& method, const std::string& text) {
    if (method == "OnPageMessage") callback(text);
  });
  m_view->Call("LoadH5URL", {url});
}

void HostWebView::CloseWebView() {
  if (!m_view) return;
  HostBridge::StopListening(m_viewName);
  // The handle is cleared before the call, so a new view can be opened even if Destroy throws.
  std::exchange(m_view, nullptr)->Call("Destroy");
}

void HostWebView::HideWebView() { CallHost(m_view, "SetVisibility", {false}); }

void HostWebView::ShowWebView() { CallHost(m_view, "SetVisibility", {true}); }

}  // namespace TzGame
