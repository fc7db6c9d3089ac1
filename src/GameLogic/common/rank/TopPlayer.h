// The leader of a ranking as a model that the player turns. Windows that open over his own hide him meanwhile.
//
//   m_itemTopPlayer->Fill(&leader.BaseData, leader.BaseData.RoleName, Tr(ID_LABEL_SCORE, score));
#pragma once

#include "GameProto/net/CSRoleBaseShowData.h"
#include "UI/common/RankPieces.ui.h"

namespace TzGame {

class TopPlayer : public TopPlayer_tpl {
 public:
  // Null while nobody leads; `name` then says so.
  void Fill(const net::CSRoleBaseShowData* player, const std::string& name, const std::string& note = "");

  // Otherwise he appears facing the player.
  void TurnAside();

 private:
  void OnCreate() override;
};

}  // namespace TzGame
