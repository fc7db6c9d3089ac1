// The sprites, names and colours of the qualities.
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame::UICommonCfg {
namespace {

using ResDef::ColorQuality;
using namespace TextDefine;

// One row of sprites per quality, read through SpritesOf. The effect has a default, so rows
// without one end after the card frame. The card frame is also the stem of a second sprite name,
// as GetCardQualityImgBgName appends to it.
struct QualitySprites {
  const char* squareFrame;
  const char* roundFrame;
  const char* tipHeader;
  const char* talentGround;
  const char* cardFrame;
  CommonEffectID effect = CommonEffectID::None;
};

// Holds text ids, so the words themselves are looked up at each call. TextOf picks the column by
// member pointer, which lets all the getters share its range check.
struct QualityTexts {
  TextId colorCode;
  TextId colorName;
  TextId pet;
  TextId qiYuan;
  TextId faBaoHunLing;
  TextId equipment;
};

// For values past the end of kSprites. It matches the row of COLOR_NONE except for the card frame,
// which is the orange one here and the green one there.
constexpr QualitySprites kUnknownSprites = {"quality_gray", "ty_frame_icon_white", "ty_TPS_hui", "tf_bk",
                                            "QY_beibao_cheng"};

// The first row is that of COLOR_NONE.
constexpr QualitySprites kSprites[] = {
    {"quality_gray", "ty_frame_icon_white", "ty_TPS_hui", "tf_bk", "QY_beibao_lv"},
    {"quality_gray", "ty_frame_icon_white", "ty_TPS_hui", "tf_bk_pinzhi_white", "QY_beibao_lv"},
    {"quality_green", "ty_frame_icon_green", "ty_TPS_lv", "tf_bk_pinzhi_green", "QY_beibao_lv"},
    {"quality_blue", "ty_frame_icon_blue", "ty_TPS_lan", "tf_bk_pinzhi_blue", "QY_beibao_lan"},
    {"quality_purple", "ty_frame_icon_purple", "ty_TPS_zi", "tf_bk_pinzhi_purple", "QY_beibao_zi",
     CommonEffectID::EffectPinZhiZi},
    {"quality_orange", "ty_frame_icon_orange", "ty_TPS_cheng", "tf_bk_pinzhi_gold", "QY_beibao_cheng",
     CommonEffectID::EffectPinZhiCheng},
    {"quality_red", "ty_frame_icon_red", "ty_TPS_hong", "tf_bk_pinzhi_red", "QY_beibao_hong",
     CommonEffectID::EffectPinZhiHong},
    {"quality_gold", "ty_frame_icon_gold", "ty_TPS_cai", "tf_bk_pinzhi_gold", "QY_beibao_hong",
     CommonEffectID::EffectPinZhiCai},
};

// From COLOR_BAI on. Gold has no names of its own but that of its colour.
constexpr QualityTexts kTexts[] = {
    {ID_LABEL_COLOR_DESC_BAI, ID_LABEL_COMM_COLOR_CN_NAME_BAI, ID_LABEL_PET_QUALITY_BAI, ID_LABEL_TIANFU_QUALITY_BAI,
     ID_LABEL_FABAO_QUALITY_BAI, ID_LABEL_QUALITY_NAME_WHITE},
    {ID_LABEL_COLOR_DESC_LV, ID_LABEL_COMM_COLOR_CN_NAME_LV, ID_LABEL_PET_QUALITY_LV, ID_LABEL_TIANFU_QUALITY_LV,
     ID_LABEL_FABAO_QUALITY_LV, ID_LABEL_QUALITY_NAME_GREEN},
    {ID_LABEL_COLOR_DESC_LAN, ID_LABEL_COMM_COLOR_CN_NAME_LAN, ID_LABEL_PET_QUALITY_LAN, ID_LABEL_TIANFU_QUALITY_LAN,
     ID_LABEL_FABAO_QUALITY_LAN, ID_LABEL_QUALITY_NAME_BLUE},
    {ID_LABEL_COLOR_DESC_ZI, ID_LABEL_COMM_COLOR_CN_NAME_ZI, ID_LABEL_PET_QUALITY_ZI, ID_LABEL_TIANFU_QUALITY_ZI,
     ID_LABEL_FABAO_QUALITY_ZI, ID_LABEL_QUALITY_NAME_PURPLE},
    {ID_LABEL_COLOR_DESC_CHENG, ID_LABEL_COMM_COLOR_CN_NAME_CHENG, ID_LABEL_PET_QUALITY_CHENG,
     ID_LABEL_TIANFU_QUALITY_CHENG, ID_LABEL_FABAO_QUALITY_CHENG, ID_LABEL_QUALITY_NAME_ORANGE},
    {ID_LABEL_COLOR_DESC_HONG, ID_LABEL_COMM_COLOR_CN_NAME_HONG, ID_LABEL_PET_QUALITY_HONG,
     ID_LABEL_TIANFU_QUALITY_HONG, ID_LABEL_FABAO_QUALITY_HONG, ID_LABEL_QUALITY_NAME_RED},
    {ID_LABEL_COLOR_DESC_GOLDEN, ID_LABEL_COMM_COLOR_CN_NAME_GOLDEN, ID_LABEL_PET_QUALITY_BAI,
     ID_LABEL_TIANFU_QUALITY_BAI, ID_LABEL_FABAO_QUALITY_BAI, ID_LABEL_QUALITY_NAME_RED},
};

// The quality's own number is the row, so the rows must keep the order of the enum without gaps. A
// negative value turns into a huge size_t in the cast and lands on kUnknownSprites as well.
const QualitySprites& SpritesOf(ColorQuality quality) {
  const auto index = static_cast<size_t>(quality);
  return index < std::size(kSprites) ? kSprites[index] : kUnknownSprites;
}

std::string TextOf(ColorQuality quality, TextId QualityTexts::* column) {
  // The rows start at COLOR_BAI, so the green quality after it has index 1. COLOR_NONE would go
  // below zero, but size_t wraps round to a huge number, which the range check on the next line
  // sends to row 0. It therefore reads as white, as does a value past the end.
  const size_t index = static_cast<size_t>(quality) - static_cast<size_t>(ColorQuality::COLOR_BAI);
  return Tr(kTexts[index < std::size(kTexts) ? index : 0].*column);
}

}  // namespace

std::string GetItemQualityImgName(ColorQuality quality) { return SpritesOf(quality).squareFrame; }
std::string GetSkillQualityImgName(ColorQuality quality) { return SpritesOf(quality).roundFrame; }
std::string GetEquipTipQualityImgName(ColorQuality quality) { return SpritesOf(quality).tipHeader; }
std::string GetTianFuQualityBgIcon(ColorQuality quality) { return SpritesOf(quality).talentGround; }
std::string GetCardQualityBKName(ColorQuality quality) { return SpritesOf(quality).cardFrame; }
// Blue gives "QY_beibao_lan_di"; a new card frame needs a sprite of that second name too.
std::string GetCardQualityImgBgName(ColorQuality quality) { return GetCardQualityBKName(quality) + "_di"; }
CommonEffectID GetRewardItemQualityEffectID(ColorQuality quality) { return SpritesOf(quality).effect; }

std::string GetColorName(ColorQuality quality) { return TextOf(quality, &QualityTexts::colorName); }
std::string GetColorPetName(ColorQuality quality) { return TextOf(quality, &QualityTexts::pet); }
std::string GetColorQiYuanName(ColorQuality quality) { return TextOf(quality, &QualityTexts::qiYuan); }
std::string GetColorFaBaoHunLingName(ColorQuality quality) { return TextOf(quality, &QualityTexts::faBaoHunLing); }
std::string GetEquipQualityName(ColorQuality quality) { return TextOf(quality, &QualityTexts::equipment); }

std::string GetColorText(ColorQuality quality, ColorEnd end) {
  // For the other qualities the end is ignored and both ends are equal, so a gradient between them
  // shows as one plain colour.
  if (quality == ColorQuality::COLOR_GOLD && end == ColorEnd::Bottom) {
    return Tr(ID_LABEL_COLOR_DESC_GOLDEN_BOTTOM);
  }
  return TextOf(quality, &QualityTexts::colorCode);
}

// The table's code must begin with its first digit: ParseColor reads "#" as F, so "#ffec19" would
// come out as fffec1.
Color GetQualityColor(ColorQuality quality, ColorEnd end) { return ParseColor(GetColorText(quality, end)); }

// A tag carries one colour, so gold text gets only the top end of its gradient. The text is not
// escaped; tags inside it stay tags.
std::string GetColorDesc(std::string_view text, ColorQuality quality) {
  return Format("<color=#{0}>{1}</color>", GetColorText(quality), text);
}

}  // namespace TzGame::UICommonCfg
