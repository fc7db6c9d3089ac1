// The role's heads, photos, head frames and chat frames: the tables' rows, with the state that the server lists.
#pragma once

#include <array>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/mainui/head/PlayerHeadItemParam.h"
#include "GameProto/net/CSGetHeadInfoRes.h"

namespace TzGame {

// What it hands out lasts until the next head info.
class HeadDataMgr : public BaseLogicSys<HeadDataMgr> {
 public:
  using Entries = std::vector<PlayerHeadItemParam>;

  void OnLoginData() override;
  void OnRoleLogout() override { m_state = {}; }
  void UpdataPlayerHeadInfo(const net::CSGetHeadInfoRes& info);

  // The system heads that can show, then the photos. Empty until a head info has come.
  const Entries& GetPlayerIconList() const { return m_state.headIconList; }
  const Entries& ListHeadFrame() const { return EntriesOf(HeadUIType::head_BorderPage); }
  const Entries& ListChatFrame() const { return EntriesOf(HeadUIType::Chat_IconPage); }

  const PlayerHeadItemParam* GetCurUseHeadParamByType(HeadUIType type) const;
  bool IsCurUseHeadIcon(const PlayerHeadItemParam& entry) const;

  bool HaveCanActive(HeadUIType type) const;
  bool HaveCanActiveIcon() const { return HaveCanActive(HeadUIType::Head_IconPage); }
  bool HaveCanActiveFrame() const { return HaveCanActive(HeadUIType::head_BorderPage); }
  bool HaveCanActiveChatIcon() const { return HaveCanActive(HeadUIType::Chat_IconPage); }

 private:
  struct State {
    std::array<Entries, std::size(kHeadUITypes)> entries;  // without the photos
    Entries headIconList;
    std::optional<net::CSGetHeadInfoRes> info;
  };

  Entries& EntriesOf(HeadUIType type) { return m_state.entries[static_cast<size_t>(type)]; }
  const Entries& EntriesOf(HeadUIType type) const { return m_state.entries[static_cast<size_t>(type)]; }
  void LoadHeadCfg();
  void LoadFrameCfgs();
  void AddIfItShows(PlayerHeadItemParam entry);
  template <class Row, class Listed>
  void TakeListedState(HeadUIType type, uint64_t id, const Row* row, const Listed& listed);
  uint64_t IdInUse(HeadUIType type) const;

  State m_state;
};

}  // namespace TzGame
