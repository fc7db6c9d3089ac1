// Holds the host's way of turning a server's address into its IPv6 form, which iOS insists on.
#pragma once

#include <memory>
#include <string>
#include <utility>

namespace TzGame {

class INetClientNativeCallback {
 public:
  virtual ~INetClientNativeCallback() = default;

  virtual std::string GetIpV6Host(const std::string& host, int port) = 0;
};

class NetClientUtil {
 public:
  static void SetNativeCallBack(std::shared_ptr<INetClientNativeCallback> callBack) {
    m_callBack = std::move(callBack);
  }
  static INetClientNativeCallback* GetNativeCallBack() { return m_callBack.get(); }

 private:
  static inline std::shared_ptr<INetClientNativeCallback> m_callBack;
};

}  // namespace TzGame
