/*
 * Fills the base data, gear and realm pages of another player's card. The gear page and the realm
 * page both collect DetailLines through AddDetailLine, which decides whether an attribute is
 * listed and how its number reads, and then turn them into rows with FillDetailLine. The gear page
 * also shows a model and the worn pieces. The realm page first decides whether it shows at all,
 * and fills nothing when it does not.
 */
#include "GameLogic/mainui/detail/PlayerInfoPages.h"

#include <cmath>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/items/EquipPropertyTipsUI.h"
#include "GameLogic/common/names/PassHolderName.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/AttrDataConfigMgr.h"
#include "GameLogic/cultivation/herostate/HeroStateConfigDataMgr.h"
#include "GameLogic/mainui/detail/RoleFacts.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

struct DetailLine {
  std::string icon, name, value;
};
using DetailLines = std::vector<DetailLine>;

constexpr Color kOtherNameColor = Color::FromRgb(0x4e5366);
constexpr float kDetailModelScale = 150;

// Only what lies above everybody's base value is listed. Rates are rounded, all else is rounded up.
void AddDetailLine(DetailLines& lines, const OtherPlayerData& player, int attrId, float value) {
  const ResDef::AttrDataConfig* attribute = Table<ResDef::AttrDataConfig>().Get(attrId);
  if (attribute == nullptr || !attribute->IsShow) return;
  player.EquipData().SetAttackStepVal(attrId, value);
  const double aboveBase = double{value} - attribute->FightValCalcBase;
  // The negated comparison also turns away NaN, which fails every comparison; the second test
  // turns away infinity.
  if (!(aboveBase > 0) || !std::isfinite(aboveBase)) return;
  // Rounding to four decimals first keeps float noise from lifting the result when it is rounded
  // up below: 5.00001 becomes 5 and stays 5, where rounding up directly would give 6.
  const double shown = static_cast<float>(std::round(aboveBase * 10000) / 10000);
  // A rate of 0.1234 above base reads "12%"; a plain 12.3 above base reads "13".
  lines.push_back({AttrHelper::IconOf(attrId), attribute->AttrName,
                   attribute->IsShowPercent == 1 ? Format("{0}%", std::llround(shown * 100))
                                                 : ToText(std::llround(std::ceil(shown)))});
}

void FillDetailLine(PlayerDetailAttrItem& row, const DetailLine& line) {
  row.m_imgIcon.sprite(line.icon);
  row.m_textAttrName.text(line.name);
  row.m_textAttrVal.text(line.value);
}

}  // namespace

void PlayerBaseInfoPage::Init(const OtherPlayerData& player) {
  m_textName.text(player.roleName);
  PaintPassHolderName(m_textName, player.HaveXiaKeLing, kOtherNameColor);
  m_textSign.text(player.Sign.empty() ? Tr(TextDefine::ID_LABLE_PLAYERDETAIL_SIGN_EMPTY) : player.Sign);
  m_itemHead->SetValue(player.HeadInfo(), player.BodyType, player.Level);
  m_imgSex.sprite(UICommonCfg::GetSexIcon(player.BodyType));
  m_textID.text(Tr(TextDefine::ID_LABLE_PLAYERDETAIL_ID, player.roleNO));
  m_textmenpai.text(Tr(TextDefine::ID_LABLE_PLAYERDETAIL_MENPAI, RoleFacts::SectName(player.MenPaiID)));
  m_textbiwu.text(RoleFacts::DivisionName(player.PvpDivisionID));
  // Without progress, for a chapter that the table lacks, the text is left as it was.
  if (const std::optional<RoleFacts::Progress> progress = RoleFacts::ProgressOf(player)) {
    m_textjindu.text(Tr(TextDefine::ID_LABLE_PLAYERDETAIL_JINDU, progress->chapter, progress->stages));
  }
}

void PlayerEquipInfoPage::Init(const OtherPlayerData& player) {
  m_textFightVal.number(player.FightVal);
  // The model widget is made once and kept, so a second Init only gives it the new player.
  // Creation may yield nothing, and the page then goes on without a model.
  if (!m_mainActorModel) m_mainActorModel = CreateWidgetByType<UIActorWidget>(m_rectMainActorModel);
  if (m_mainActorModel) {
    m_mainActorModel->UpdateMainPlayerModel(&player);
    m_mainActorModel->ChangeScale(kDetailModelScale);
  }
  ShowEquippedEquip(player);
  ShowAttr(player);
}

void PlayerEquipInfoPage::ShowEquippedEquip(const OtherPlayerData& player) {
  using enum ResDef::EquipPosDefine;
  // The order here is the order of the slots in the grid.
  const std::array positions = {EquipWeapon, EquipCloth, EquipTrousers, EquipShoe, EquipNecklace, EquipRing};
  // The card can also be opened for the own role, so the tips are told whose gear it is.
  const bool isOther = !ActorHelper::IsSelfRoleId(player.roleid);
  m_slots.fill(*this, m_gridEquip, positions, [&](EquipPageEquipItem& slot, ResDef::EquipPosDefine position) {
    const GoodsInfoPtr piece = player.EquipData().GetEquippedEquipDataByPos(position);
    slot.InitShow(*piece, position, {&player.EquipData(), &player.FashionData()});
    const ItemTipsMode tips = {.isOtherPlayer = isOther,
                               .othersSuitPieces = player.EquipData().GetEquippedSuitNum(piece.get())};
    slot.click([piece, tips] {
      // A slot whose piece is not equipment ignores the click.
      if (GoodsInfo::IsEquip(piece.get())) EquipPropertyTipsUI::Open(*piece, tips);
    });
  });
}

void PlayerEquipInfoPage::ShowAttr(const OtherPlayerData& player) {
  DetailLines lines;
  for (const ResDef::AttrDataConfig* attribute : AttrDataConfigMgr::Instance().GetShowAttrCfg()) {
    const int id = attribute->AttrID;
    // Id 0 names no attribute and is skipped.
    if (id != 0) AddDetailLine(lines, player, id, static_cast<float>(player.GetAttrVal(id)));
  }
  // Pet power is no attribute row, so it bypasses AddDetailLine: no base is taken off and nothing
  // is rounded. It comes last, and a power of 0 gets no line.
  if (const uint32_t petPower = player.PetData().GetFightingPetPower(); petPower != 0) {
    lines.push_back({"pet_fox", Tr(TextDefine::ID_LABEL_PET_FIGHT_VAL), ToText(petPower)});
  }
  m_attrlist.fill(*this, m_tfattrcontent, lines, FillDetailLine);
}

void PlayeJingJieInfoPage::Init(const OtherPlayerData& player) {
  const auto* function = Table<ResDef::FuncOpenConfig>().Find(ResDef::FuncType::FUNC_TYPE_JINGJIE);
  // All three must hold: the function has a row, the realm level is not 0, and the player has
  // reached the opening level. With an OpenLevel of 30, a player of level 29 has no realm page,
  // whatever his realm level. The rows are looked up only after that, and missing rows hide the
  // page too.
  const bool hasRealm = function && player.JingjieLevel != 0 && player.Level >= function->OpenLevel;
  const auto realm = hasRealm ? HeroStateConfigDataMgr::RowsOf(player.JingjieLevel) : std::nullopt;
  Show(realm.has_value());
  if (!realm) return;

  m_textJingjieName.text(realm->major->Name);
  m_textJingjieName_1.text(realm->level->Name);
  DetailLines lines;
  for (const ResDef::ResAttrImpactData& bonus : realm->level->Attr) {
    // An entry of type 0 is an unused place. The others pass the same filter as the gear page's
    // attributes, so a bonus at or below the attribute's base gets no line.
    if (bonus.DataType != 0) AddDetailLine(lines, player, bonus.DataType, bonus.Value);
  }
  m_attrlist.fill(*this, m_tfcontent, lines, FillDetailLine);
}

}  // namespace TzGame
