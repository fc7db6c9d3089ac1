// Builds the address of a GET from a base and escaped parameters.
#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace TzGame {

class HttpRequestUrl {
 public:
  // The base must not have a query of its own.
  explicit HttpRequestUrl(std::string url) : m_urlBase(std::move(url)) {}

  // Parameters stay in the order in which they are added.
  void AddParam(std::string_view name, std::string_view val);
  std::string UrlFullPath() const { return m_params.empty() ? m_urlBase : m_urlBase + "?" + m_params; }

 private:
  std::string m_urlBase;
  std::string m_params;
};

}  // namespace TzGame
