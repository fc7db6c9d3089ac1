/*
 * Puts the relay's frames in running order and maps player numbers to roles. ProcessFrameData
 * queues the next frame in sequence and parks later ones; GetFrameData lends out the head, and
 * EndFrame recycles it and moves parked frames up. A reference from GetFrameData must not be used
 * after EndFrame.
 */
#include "BattleCore/levels/relay/RelayFrameDataSet.h"

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/GameError.h"

namespace BattleCore {

uint64_t RelayFrameDataSet::GetRoleId(uint8_t playerId) const {
  if (const auto* player = FindIn(m_listPlayer, &CSRelayRoomPlayerInfo::PlayId, playerId)) return player->RoleID;
  BLogger::Warning("GetRoleId failed, PlayerId: {0}", playerId);
  return 0;
}

void RelayFrameDataSet::AppendCopy(Frames& frames, const CSRelaySyncOneFrameData& frameData) {
  if (m_spare.empty()) m_spare.emplace_back();
  frames.splice(frames.end(), m_spare, m_spare.begin());
  frames.back() = frameData;
}

void RelayFrameDataSet::ProcessFrameData(const CSRelaySyncOneFrameData& frameData) {
  // Frames already queued or run are repeats. After frame 5, a 6 is queued at once, while an 8
  // waits for 7.
  if (frameData.FrameID <= m_currFrameId) return;
  if (frameData.FrameID == m_currFrameId + 1) {
    AppendCopy(m_listToRunFrame, frameData);
    ++m_currFrameId;
  } else if (!FindIn(m_waitToSort, &CSRelaySyncOneFrameData::FrameID, frameData.FrameID)) {
    AppendCopy(m_waitToSort, frameData);
  }
}

const CSRelaySyncOneFrameData& RelayFrameDataSet::GetFrameData(uint32_t frameId) {
  if (m_listToRunFrame.empty() || m_listToRunFrame.front().FrameID != frameId) {
    throw GameError(Format("relay frame {0} is not the next to run", frameId));
  }
  m_currClientRunFrameId = frameId;
  return m_listToRunFrame.front();
}

void RelayFrameDataSet::EndFrame(uint32_t frameId) {
  m_currClientRunFrameId = frameId;
  if (!m_listToRunFrame.empty()) m_spare.splice(m_spare.end(), m_listToRunFrame, m_listToRunFrame.begin());

  for (auto next = m_waitToSort.begin(); next != m_waitToSort.end();) {
    // Steps on before the splice, since afterwards the node's successor belongs to another list.
    const auto frame = next++;
    // One pass in order of arrival: with 6 reached and 8, 7 waiting, 7 moves up now and 8 at the
    // next EndFrame.
    if (frame->FrameID == m_currFrameId + 1) {
      m_listToRunFrame.splice(m_listToRunFrame.end(), m_waitToSort, frame);
      ++m_currFrameId;
    } else if (frame->FrameID <= m_currFrameId) {
      // This number came again and was queued directly, so the parked copy is surplus.
      m_spare.splice(m_spare.end(), m_waitToSort, frame);
    }
  }
}

}  // namespace BattleCore
