#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"

#include <algorithm>

#include "GameProto/net/CSNotifyWuXueData.h"

namespace TzGame {
namespace {

bool IsArtOfKind(const WuXueInfo& art, ResDef::WuXueConfigType type) {
  const ResDef::WuXueBaseConfig* row = art.WuXueBaseConfigData();
  return row != nullptr && static_cast<ResDef::WuXueConfigType>(row->WuXueType) == type;
}

}  // namespace

void PlayerWuXueData::UpdateWuXueData(const net::CSNotifyWuXueData& data) {
  for (const net::CSWuXueEntry& art : data.WuXueList) m_arts[art.WuXueID].UpdateInfo(art.WuXueID, art.WuXueLevel);
  if (!data.HaveInstallData) return;
  for (auto& [id, art] : m_arts) art.UpdatePos(net::WuXueInstallPos::WUXUE_INSTALL_POS_NONE);
  for (const net::CSWuXuePosEntry& place : data.WuXuePosData.WuXuePosList) {
    if (WuXueInfo* art = m_arts.Find(place.WuXueID)) art->UpdatePos(static_cast<net::WuXueInstallPos>(place.Pos));
  }
}

std::vector<const WuXueInfo*> PlayerWuXueData::GetWuXueInfosByWuXueType(ResDef::WuXueConfigType type) const {
  std::vector<const WuXueInfo*> arts;
  for (const auto& [id, art] : m_arts) {
    if (IsArtOfKind(art, type)) arts.push_back(&art);
  }
  return arts;
}

void PlayerWuXueData::SortZhaoShiUseList(std::vector<const WuXueInfo*>& arts) {
  std::ranges::sort(arts, {}, [](const WuXueInfo* art) {
    return std::tuple(!art->IsInstalled(), !IsArtOfKind(*art, ResDef::WuXueConfigType::DianCang), art->WuXueID());
  });
}

}  // namespace TzGame
