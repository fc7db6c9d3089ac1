// The rows of stars of equipment, dragon-soul gear and fashion.
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/equip/longhun/LongHunInfo.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"

namespace TzGame::UICommonCfg {
namespace {

constexpr int kFashionStars = 10;
constexpr int kFirstTierStars = PlayerFashionData::MaxShowFashionStarCount;

// Each wake-up level has its star; the first is the empty one.
constexpr const char* kEquipStars[] = {"zb_sj_icon_bk", "zb_sj_icon_mu",  "zb_sj_icon_shui",
                                       "zb_sj_icon_tu", "zb_sj_icon_jin", "zb_sj_icon_huo"};
constexpr const char* kLongHunStars[] = {"ys_icon_cuiliandi",   "ys_icon_cuilianbai", "ys_icon_cuilianlv",
                                         "ys_icon_cuilianlan",  "ys_icon_cuilianzi",  "ys_icon_cuilianhuang",
                                         "ys_icon_cuilianhong", "ys_icon_cuiliancai"};

// What both kinds of row are reduced to before Draw hands them to the node. A row that sets no
// spacing gets 0.
struct StarRow {
  int lit;
  int slots;
  std::string emptySprite;
  std::string litSprite;
  int spacing = 0;
};

void Draw(const StarRow& stars, FashionStarNode& row) {
  row.SetStar(stars.lit, stars.slots);
  row.SetDefaultImage(stars.emptySprite);
  row.SetCurImage(stars.litSprite);
  row.SetSpacing(static_cast<float>(stars.spacing));
}

// Works for any piece with the three star getters used below. The sprite of level 0 serves as the
// empty slot, so it must stay first in each star table.
template <class Piece>
void DrawWakeUpStage(const Piece& piece, uint32_t slots, std::string (*spriteOf)(uint32_t), FashionStarNode& row) {
  row.SetScale(1);
  // The star level counts on through the stages, so the start of the current stage is taken off:
  // level 13 in a stage from 10 lights 3 stars.
  Draw({.lit = static_cast<int>(piece.EquipStarLv() - piece.EquipWakeUpMinStarLv()),
        .slots = static_cast<int>(slots),
        .emptySprite = spriteOf(0),
        .litSprite = spriteOf(static_cast<uint32_t>(piece.EquipWakeUpLv()))},
       row);
}

}  // namespace

void SetEquipStar(const GoodsInfo& piece, FashionStarNode& row) {
  DrawWakeUpStage(piece, PlayerEquipData::EquipMaxUpStarNum(&piece), GetEquipStarImageName, row);
}

void SetEquipStar(const LongHunInfo& piece, FashionStarNode& row) {
  // Without a role the row gets no slots.
  const PlayerData* role = CurrentRole();
  DrawWakeUpStage(piece, role ? role->LongHunData().EquipMaxUpStarNum(&piece) : 0, GetLongHunStarImageName, row);
}

void SetFashionStar(int stars, FashionStarNode& row, int spacing) {
  // Above the first tier the count starts again from 1, and the empty sprite becomes the lit one
  // of the first tier. If the first tier had 5 stars, 7 would light 2 of 5 slots, while 5 would
  // still show as a full first tier.
  Draw({.lit = stars > kFirstTierStars ? stars - kFirstTierStars : stars,
        .slots = kFashionStars - kFirstTierStars,
        .emptySprite = GetFashionDefaultStarImageName(stars),
        .litSprite = GetFashionStarImageName(stars),
        .spacing = spacing},
       row);
}

std::string GetEquipStarImageName(uint32_t wakeUpLv) {
  // A level past the table shows the first lit star, not the empty one.
  return kEquipStars[wakeUpLv < std::size(kEquipStars) ? wakeUpLv : 1];
}

std::string GetLongHunStarImageName(uint32_t wakeUpLv) {
  // Past the table the empty sprite is used here, so no star looks lit.
  return kLongHunStars[wakeUpLv < std::size(kLongHunStars) ? wakeUpLv : 0];
}

std::string GetFashionDefaultStarImageName(int stars) {
  return stars > kFirstTierStars ? "mounts_star01" : "mounts_star02";
}

std::string GetFashionStarImageName(int stars) { return stars > kFirstTierStars ? "mounts_star00" : "mounts_star01"; }

}  // namespace TzGame::UICommonCfg
