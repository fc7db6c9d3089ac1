// The XiaKe road: who leads others through chapters earns a currency of its own instead of the chapters' awards.
// IXiaKeRoadUI::OnXiaKeRoadDataChange tells of changes.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSNotifyXiaKeChapterConfig.h"
#include "GameProto/net/CSNotifyXiaKeChapterData.h"

namespace TzGame {

class XiaKeRoadDataMgr : public DataCenterModule<XiaKeRoadDataMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }

  const net::CSNotifyXiaKeChapterConfig& GetXiaKeChapterConfig() const { return m_state.config; }
  const net::CSNotifyXiaKeChapterData& GetXiaKeChapterData() const { return m_state.data; }
  // What an entry of the road has brought so far.
  uint32_t GainedOn(uint32_t entryId) const;
  // The role has declared himself a XiaKe.
  bool IsSetXiaKe() const { return m_state.data.IsXiaKe != 0; }

 private:
  struct State {
    net::CSNotifyXiaKeChapterConfig config;
    net::CSNotifyXiaKeChapterData data;
  };

  State m_state;
};

}  // namespace TzGame
