// Sorts the relay's frames, which come in bursts, twice or out of order, into a queue without gaps.
#pragma once

#include <cstdint>
#include <list>

#include "GameProto/BattleCore/CSRelayRoomPlayerInfo.h"
#include "GameProto/BattleCore/CSRelaySyncOneFrameData.h"

namespace BattleCore {

class RelayFrameDataSet {
 public:
  void UpdateListPlayer(const List<CSRelayRoomPlayerInfo>& allPlayer) { m_listPlayer = allPlayer; }
  // 0 for a number that nobody in the room has.
  uint64_t GetRoleId(uint8_t playerId) const;

  void ProcessFrameData(const CSRelaySyncOneFrameData& frameData);

  bool CanRunNextFrame(uint32_t frameId) const { return m_currFrameId >= frameId; }
  // The head of the queue. Throws GameError unless that is the frame asked for.
  const CSRelaySyncOneFrameData& GetFrameData(uint32_t frameId);
  // Drops the head. Only now do the frames that waited behind a gap move up.
  void EndFrame(uint32_t frameId);

  // The highest frame that has come without gaps, and the one that the battle took last.
  uint32_t RecvedRunFrameId() const { return m_currFrameId; }
  uint32_t ClientRunFrameId() const { return m_currClientRunFrameId; }
  int32_t FrameCountInQueue() const { return static_cast<int32_t>(m_listToRunFrame.size()); }

  uint32_t SvrFrameId = 0;  // the relay's own, as of its last broadcast

 private:
  // Frames move between the three lists with their memory, so that steady play allocates nothing.
  using Frames = std::list<CSRelaySyncOneFrameData>;

  void AppendCopy(Frames& frames, const CSRelaySyncOneFrameData& frameData);

  uint32_t m_currFrameId = 0;
  uint32_t m_currClientRunFrameId = 0;
  List<CSRelayRoomPlayerInfo> m_listPlayer;
  Frames m_listToRunFrame;
  Frames m_waitToSort;  // in order of arrival
  Frames m_spare;
};

}  // namespace BattleCore
