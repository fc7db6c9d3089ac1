// The idle rewards that wait for the role. The server counts them up; ICommUI::UpdataGuaJiData follows each change.
#pragma once

#include <optional>

#include "GameProto/net/CSGuaJiData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class GuaJiDataMgr : public Singleton<GuaJiDataMgr> {
 public:
  void UpdateGuaJiData(const net::CSGuaJiData& guajiData);
  void OnRoleLogout() { m_guajiData.reset(); }

  // Null until the server has told.
  const net::CSGuaJiData* GetCSGuaJiData() const { return m_guajiData ? &*m_guajiData : nullptr; }
  bool GetGuaJiBtnIsOpen() const { return m_guajiData && m_guajiData->IsOpen != 0; }
  // They may be fetched now.
  bool CheckGuaJiRedPoint() const { return m_guajiData && SecondsUntilFetch() <= 0; }
  // Since the last fetch.
  int64_t IdleSeconds() const;
  float SecondsUntilFetch() const;

  void ReqFetchGuaJiAward();
  void ExchangeExtraStmaReq();

 private:
  std::optional<net::CSGuaJiData> m_guajiData;
};

}  // namespace TzGame
