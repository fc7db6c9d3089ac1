/*
 * Shows the leader of a ranking as a model with a name, a sex icon and an optional note, or a
 * vacant mark when there is none. Fill sets the texts in both cases, then translates the player's
 * data into a model description through LookOf and hands it to the actor.
 */
#include "GameLogic/common/rank/TopPlayer.h"

#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {
namespace {

// On a mount, with wings and a great weapon, he still stays within the pedestal's picture.
constexpr float kScaleWithMount = 0.78f;

ActorDisplaySource LookOf(const net::CSRoleBaseShowData& player) {
  const auto treasure = [&](size_t place) {
    // The list may hold fewer than two treasures; a place beyond its end counts as 0 instead of
    // being read.
    return place < player.WearFaBaoList.size() ? player.WearFaBaoList[place] : 0;
  };
  return {.m_bodyType = static_cast<ResDef::RoleBodyType>(player.BodyType),
          .m_clothId = static_cast<uint32_t>(player.ClothID),
          .m_weaponID = static_cast<uint32_t>(player.WeaponID),
          .m_horseID = player.HorseID,
          .m_wingID = player.WingID,
          .m_equipSuitStarLv = player.EquipSuitStarLv,
          .m_faBaoIDLeft = treasure(0),
          .m_faBaoIDRight = treasure(1)};
}

}  // namespace

void TopPlayer::OnCreate() { m_itemStand.m_itemModel->HideUnderDialogs(); }

void TopPlayer::TurnAside() { m_itemStand.m_itemModel->SetTurn(Param(ResDef::FuncIdDef::HorseMainUIModelRatationY)); }

void TopPlayer::Fill(const net::CSRoleBaseShowData* player, const std::string& name, const std::string& note) {
  m_goVacant.show(player == nullptr);
  m_itemStand.m_itemModel->Show(player != nullptr);
  m_imgSex.show(player != nullptr);
  m_textName.text(name);
  m_goNote.show(!note.empty());
  m_textNote.text(note);
  // All that follows reads the player, so visibility and texts, which a vacant place needs too,
  // are set above.
  if (player == nullptr) return;
  m_imgSex.sprite(UICommonCfg::GetSexIcon(static_cast<ResDef::RoleBodyType>(player->BodyType)));
  m_itemStand.m_itemModel->Actor().UpdatePlayerModel(LookOf(*player));
  // The reduced scale applies to every leader, whether or not he rides.
  m_itemStand.m_itemModel->Actor().ChangeScale(kScaleWithMount * UIActorWidget::kDefaultScale);
}

}  // namespace TzGame
