// The vocabulary that all windows share: the sprites, colours and names of qualities, currencies, ranks and stars.
// A value that no table knows gets the plainest entry.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Engine/Math/Color.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/ui/effects/CommonEffectID.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/EquipPosDefine.h"
#include "GameProto/ResDef/GoodsTypeDefine.h"
#include "GameProto/ResDef/LongHunEquipPosDefine.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CS_CHAT_TYPE.h"
#include "GameProto/net/PrefixType.h"

namespace ResDef {
struct GoodsConfig;
}

namespace TzGame {

class FashionStarNode;
class GoodsInfo;
class LongHunInfo;

// The ends of a gradient; only gold has two colours.
enum class ColorEnd { Top, Bottom };
enum class IconForm { SpriteName, RichTextTag };
enum class RealMoney { No, Yes };

namespace UICommonCfg {

// Lets rich texts show icons.
void Init();

// Qualities (UIQualities.cpp).
std::string GetItemQualityImgName(ResDef::ColorQuality quality);   // the square frame
std::string GetSkillQualityImgName(ResDef::ColorQuality quality);  // the round frame
std::string GetEquipTipQualityImgName(ResDef::ColorQuality quality);
std::string GetTianFuQualityBgIcon(ResDef::ColorQuality quality);
std::string GetCardQualityImgBgName(ResDef::ColorQuality quality);
std::string GetCardQualityBKName(ResDef::ColorQuality quality);
// None below purple.
CommonEffectID GetRewardItemQualityEffectID(ResDef::ColorQuality quality);
std::string GetColorName(ResDef::ColorQuality quality);
std::string GetColorPetName(ResDef::ColorQuality quality);
std::string GetColorQiYuanName(ResDef::ColorQuality quality);
std::string GetColorFaBaoHunLingName(ResDef::ColorQuality quality);
std::string GetEquipQualityName(ResDef::ColorQuality quality);
// Hexadecimal digits without "#", from the text table.
std::string GetColorText(ResDef::ColorQuality quality, ColorEnd end = ColorEnd::Top);
Color GetQualityColor(ResDef::ColorQuality quality, ColorEnd end = ColorEnd::Top);
// The text between tags of the quality's colour.
std::string GetColorDesc(std::string_view text, ResDef::ColorQuality quality);

// Colours.
// Six digits from `offset` on, or eight with alpha. What is missing or is no digit reads as F.
Color ParseColor(std::string_view text, size_t offset = 0);
int HexToDecimal(char digit);
Color GetPrefixTypeColor(net::PrefixType prefix);
// Takes out all closing colour tags, and the opening ones of six digits.
std::string RemoveColorFormat(std::string_view text);
std::string GetCurrencyColor(ResDef::CurrencyType currency, const std::string& amount, RealMoney realMoney);

// Icons; empty where there is none.
std::string GetRichIconName(std::string_view spriteName);
std::string GetCurrencyIconName(ResDef::CurrencyType currency, IconForm form = IconForm::SpriteName);
std::string ItemCfgIconNameBySex(const ResDef::GoodsConfig* goods);
std::string GetSexIcon(ResDef::RoleBodyType bodyType);
std::string GetLockImgName(bool isLocked);
std::string GetRankImg(int rank);
std::string GetChatChannelIconByType(net::CS_CHAT_TYPE chatType);
// The layers of a boss's life bar take six colours in turn.
std::string GetBosssHpImgSpriteName(int layer);

// Names.
std::string GetCurrencyName(ResDef::CurrencyType currency);
std::string GetEquipPinJieName(uint32_t pinJie);
std::string GetEquipPosName(ResDef::EquipPosDefine position);
std::string GetGoodTypeName(ResDef::GoodsTypeDefine goodsType);
std::string GetLongHunEquipPosName(ResDef::LongHunEquipPosDefine position);

// Rows of stars (UIStarRows.cpp).
void SetEquipStar(const GoodsInfo& piece, FashionStarNode& row);
void SetEquipStar(const LongHunInfo& piece, FashionStarNode& row);
// A fashion has two tiers of stars; the second is drawn over a full row of the first.
void SetFashionStar(int stars, FashionStarNode& row, int spacing);
std::string GetEquipStarImageName(uint32_t wakeUpLv);
std::string GetLongHunStarImageName(uint32_t wakeUpLv);
std::string GetFashionDefaultStarImageName(int stars);
std::string GetFashionStarImageName(int stars);

}  // namespace UICommonCfg
}  // namespace TzGame
