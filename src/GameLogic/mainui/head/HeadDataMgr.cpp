/*
 * Keeps one list of entries per page type and merges two sources into it: the config tables give
 * the default entries, and each head info from the server overlays its state. Login loads the
 * tables only if no head info has come yet. A head info rebuilds the heads from scratch, updates
 * the frames in place, then composes the icon list from showable heads and photos and announces
 * the change. The queries for what is in use compare entry ids with the stored head info.
 */
#include "GameLogic/mainui/head/HeadDataMgr.h"

#include <algorithm>

#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/head/HeadConfigMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/ResBinUtil.h"

namespace TzGame {
namespace {

bool FitsOwnBody(uint8_t sex) {
  // Sex 0 fits every body. Without a current role only such heads pass.
  return sex == 0 || (CurrentRole() && sex == static_cast<uint8_t>(CurrentRole()->BodyType()));
}

}  // namespace

void HeadDataMgr::OnLoginData() {
  // A head info that came first has built the lists already.
  if (m_state.info) return;
  LoadHeadCfg();
  LoadFrameCfgs();
}

void HeadDataMgr::AddIfItShows(PlayerHeadItemParam entry) {
  Entries& entries = EntriesOf(entry.m_headImgSelectPageType);
  // An id that is already listed is left alone, so loading the tables again does not overwrite
  // state that came from the server.
  if (entry.CanShow() && !FindIn(entries, &PlayerHeadItemParam::m_id, entry.m_id)) entries.push_back(std::move(entry));
}

void HeadDataMgr::LoadHeadCfg() {
  // Heads start over each time, so one that the next head info leaves out falls back to its table
  // state, or goes if that does not show.
  EntriesOf(HeadUIType::Head_IconPage).clear();
  for (const ResDef::HeadConfig& row : Table<ResDef::HeadConfig>()) {
    const uint64_t key = ResBinUtil::Make64Key(static_cast<uint32_t>(row.HeadID), row.Sex);
    if (FitsOwnBody(row.Sex)) AddIfItShows(PlayerHeadItemParam::OfRow(HeadUIType::Head_IconPage, key, row));
  }
}

// Frames are never taken out again: one that a head info leaves out keeps its state.
void HeadDataMgr::LoadFrameCfgs() {
  for (const ResDef::HeadFrameConfig& row : Table<ResDef::HeadFrameConfig>()) {
    AddIfItShows(PlayerHeadItemParam::OfRow(HeadUIType::head_BorderPage, static_cast<uint32_t>(row.HeadFrameID), row));
  }
  for (const ResDef::ChatFrameConfig& row : Table<ResDef::ChatFrameConfig>()) {
    AddIfItShows(PlayerHeadItemParam::OfRow(HeadUIType::Chat_IconPage, static_cast<uint32_t>(row.ChatFrameID), row));
  }
}

template <class Row, class Listed>
void HeadDataMgr::TakeListedState(HeadUIType type, uint64_t id, const Row* row, const Listed& listed) {
  if (row == nullptr) return;
  PlayerHeadItemParam entry = PlayerHeadItemParam::OfRow(type, id, *row);
  entry.IsActive = listed.IsActive == 1;
  entry.ActiveTime = listed.ActiveTime;
  // A known entry is replaced in place and keeps its position. A new head is added even if it
  // cannot show, since the icon list filters later; a new frame must be able to show, as the frame
  // lists are handed out unfiltered.
  if (PlayerHeadItemParam* known = FindIn(EntriesOf(type), &PlayerHeadItemParam::m_id, id)) {
    *known = std::move(entry);
  } else if (type == HeadUIType::Head_IconPage || entry.CanShow()) {
    EntriesOf(type).push_back(std::move(entry));
  }
}

void HeadDataMgr::UpdataPlayerHeadInfo(const net::CSGetHeadInfoRes& info) {
  using enum HeadUIType;
  m_state.info = info;
  LoadHeadCfg();
  for (const net::CSSysHeadEntry& head : info.HeadList) {
    if (!FitsOwnBody(head.Sex)) continue;
    const uint64_t key = ResBinUtil::Make64Key(head.HeadID, head.Sex);
    TakeListedState(Head_IconPage, key, Table<ResDef::HeadConfig>().Get(head.HeadID, head.Sex), head);
  }
  for (const net::CSHeadFrameEntry& frame : info.HeadFrameList) {
    TakeListedState(head_BorderPage, frame.HeadFrameID, Table<ResDef::HeadFrameConfig>().Get(frame.HeadFrameID), frame);
  }
  for (const net::CSChatFrameEntry& frame : info.ChatFrameList) {
    TakeListedState(Chat_IconPage, frame.ChatFrameID, Table<ResDef::ChatFrameConfig>().Get(frame.ChatFrameID), frame);
  }
  // This runs after the listed frames, so it only adds those that are still missing and can show.
  LoadFrameCfgs();

  Entries& icons = m_state.headIconList;
  icons.clear();
  // Only system heads are filtered; photos are appended as they come.
  std::ranges::copy_if(EntriesOf(Head_IconPage), std::back_inserter(icons), &PlayerHeadItemParam::CanShow);
  for (const net::CSPhotoEntry& photo : info.PhotoList) icons.push_back(PlayerHeadItemParam::OfPhoto(photo));
  // The event goes out last, so that its listeners find the finished lists.
  IHeadSettingUI::UpdateHeadInfo();
}

uint64_t HeadDataMgr::IdInUse(HeadUIType type) const {
  // The head info must be there; both callers test for it first.
  const net::CSGetHeadInfoRes& info = *m_state.info;
  if (type == HeadUIType::Head_IconPage) return ResBinUtil::Make64Key(info.HeadID, info.Sex);
  return type == HeadUIType::head_BorderPage ? info.HeadFrameID : info.ChatFrameID;
}

const PlayerHeadItemParam* HeadDataMgr::GetCurUseHeadParamByType(HeadUIType type) const {
  if (!m_state.info) return nullptr;
  // A HeadID of 0 on the icon page means that no system head is in use, so the search turns to the
  // photos, unless the photo id is 0 as well.
  if (type != HeadUIType::Head_IconPage || m_state.info->HeadID != 0) {
    return FindIn(EntriesOf(type), &PlayerHeadItemParam::m_id, IdInUse(type));
  }
  if (m_state.info->CurrPhotoGID == 0) return nullptr;
  for (const PlayerHeadItemParam& icon : m_state.headIconList) {
    if (icon.IsCustom() && IsCurUseHeadIcon(icon)) return &icon;
  }
  return nullptr;
}

bool HeadDataMgr::IsCurUseHeadIcon(const PlayerHeadItemParam& entry) const {
  if (!m_state.info) return false;
  // A photo is compared by its own id, a system head by id and sex packed into one key.
  return entry.m_id == (entry.IsCustom() ? m_state.info->CurrPhotoGID : IdInUse(entry.m_headImgSelectPageType));
}

bool HeadDataMgr::HaveCanActive(HeadUIType type) const {
  // This reads the full lists and not the icon list, so photos do not count, but a listed head
  // that cannot show does.
  return std::ranges::any_of(EntriesOf(type), &PlayerHeadItemParam::IsCanActive);
}

}  // namespace TzGame
