/*
 * Turns game values such as currencies, ranks, chat channels and equipment positions into the
 * sprite names, texts and colours that windows show. Currency names and icons are taken from the
 * item that belongs to the currency, and colour codes pass through one parser. Init sets the
 * sprite tool and the icon prefix in RichTextCfgHelper; GetRichIconName reads that prefix, so Init
 * has to run before icon tags are built.
 */
#include "GameLogic/common/names/UICommonCfg.h"

#include "GameBase/ui/RichTextCfgHelper.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Text.h"

namespace TzGame::UICommonCfg {
namespace {

using namespace ResDef;

constexpr size_t kRgbDigits = 6;
constexpr size_t kRgbaDigits = 8;
constexpr std::string_view kColorTagStart = "<color=#";

struct SpriteTool : ISpriteTool {
  void SetSprite(Image* image, const std::string& spriteName, bool setNativeSize) override {
    UISpriteHelper::SetSprite(image, spriteName, setNativeSize ? NativeSize::Yes : NativeSize::No);
  }
};

std::string TableText(TextId id) { return Tr(id); }

// Callers must expect null; GetCurrencyIconName and GetCurrencyName turn it into an empty string.
const ItemConfigData* ItemOf(CurrencyType currency) {
  return ItemConfigDataMgr::Instance().GetItemConfig(ItemConfigMgr::Instance().GetItemIdByCurrencyType(currency));
}

// Counts an opening colour tag with six digits at the start of the text; 0 when there is none.
size_t OpeningTagLength(std::string_view text) {
  // The start is 8 characters long, so end is 14, and the first character that is no digit must
  // stand exactly there. A text that stops right after the digits gives npos instead, which keeps
  // text[end] in range. A tag of eight digits fails because its first other character is at 16.
  const size_t end = kColorTagStart.size() + kRgbDigits;
  const bool isTag = text.starts_with(kColorTagStart) &&
                     text.find_first_not_of("0123456789abcdefABCDEF", kColorTagStart.size()) == end && text[end] == '>';
  return isTag ? end + 1 : 0;
}

}  // namespace

void Init() {
  // Static, because only its address is handed over and a plain local would be gone when Init
  // returns.
  static SpriteTool spriteTool;
  RichTextCfgHelper::SetSpriteTool(&spriteTool);
  RichTextCfgHelper::m_iconPrefix = "[icon_";
}

int HexToDecimal(char digit) { return ParseNumber<int>({&digit, 1}, 16).value_or(0xF); }

Color ParseColor(std::string_view text, size_t offset) {
  // The offset is capped because substr throws when it lies past the end; the empty rest then
  // becomes opaque white.
  std::string digits(text.substr(std::min(offset, text.size())));
  // Anything under eight characters is cut or filled to six, and the next line adds an alpha of
  // FF. So "ffec19" becomes ffec19FF, a seventh digit is dropped, and "ab" becomes abFFFFFF.
  if (digits.size() < kRgbaDigits) digits.resize(kRgbDigits, 'F');
  digits.resize(kRgbaDigits, 'F');
  uint32_t rgba = 0;
  for (const char digit : digits) rgba = rgba * 16 + static_cast<uint32_t>(HexToDecimal(digit));
  return Color::FromRgba(rgba);
}

Color GetPrefixTypeColor(net::PrefixType prefix) {
  switch (prefix) {
    case net::PrefixType::PREFIX_CHUSE: return ParseColor("60eeff");
    case net::PrefixType::PREFIX_YOUXIU: return ParseColor("f260ff");
    case net::PrefixType::PREFIX_ZHUOYUE: return ParseColor("fff286");
    default: return ParseColor("abff60");
  }
}

std::string RemoveColorFormat(std::string_view text) {
  const std::string unclosed = ReplaceAll(text, "</color>", "");
  std::string plain;
  // Goes on byte by byte and skips a whole tag where one starts; the bytes of a longer character
  // are copied in turn and so stay together. A six-digit tag around "Hi" has lost its closing half
  // above and loses the 15 characters of its opening here.
  for (std::string_view rest = unclosed; !rest.empty();) {
    const size_t tagLength = OpeningTagLength(rest);
    if (tagLength == 0) plain += rest.front();
    // At least one, or the loop would never end on plain text.
    rest.remove_prefix(std::max<size_t>(tagLength, 1));
  }
  return plain;
}

std::string GetCurrencyColor(CurrencyType currency, const std::string& amount, RealMoney realMoney) {
  // Real money is checked first, so it keeps its own colour whatever currency is passed along.
  // Currencies other than gold and diamonds come back uncoloured.
  if (realMoney == RealMoney::Yes) return Tr(TextDefine::ID_COLOR_COMM_MONEY, amount);
  if (currency == CurrencyType::CURRENCY_GOLD) return Tr(TextDefine::ID_COLOR_COMM_GOLD, amount);
  if (currency == CurrencyType::CURRENCY_DIAMOND) return Tr(TextDefine::ID_COLOR_COMM_DIAMOND, amount);
  return amount;
}

std::string GetRichIconName(std::string_view spriteName) {
  return Format("{0}{1}]", RichTextCfgHelper::m_iconPrefix, spriteName);
}

std::string GetCurrencyIconName(CurrencyType currency, IconForm form) {
  const ItemConfigData* item = ItemOf(currency);
  // Leaves before the tag is built, so a missing item gives no empty icon tag.
  if (item == nullptr) return "";
  return form == IconForm::RichTextTag ? GetRichIconName(item->IconName()) : item->IconName();
}

std::string ItemCfgIconNameBySex(const GoodsConfig* goods) { return goods ? ItemConfigData(*goods).IconName() : ""; }

std::string GetSexIcon(RoleBodyType bodyType) {
  if (bodyType == RoleBodyType::ROLE_BODY_MALE) return "ty_icon_boy";
  return bodyType == RoleBodyType::ROLE_BODY_FEMALE ? "ty_icon_girl" : "";
}

std::string GetLockImgName(bool isLocked) { return isLocked ? "zb_img_lockpic" : "zb_img_unlock"; }

// Only the first three ranks have a picture: 2 gives "rl_bk_paiming02", while 0 or 4 gives an
// empty name.
std::string GetRankImg(int rank) { return rank >= 1 && rank <= 3 ? Format("rl_bk_paiming{0:D2}", rank) : ""; }

std::string GetChatChannelIconByType(net::CS_CHAT_TYPE chatType) {
  switch (chatType) {
    case net::CS_CHAT_TYPE::CS_CHAT_PRIATE:
    case net::CS_CHAT_TYPE::CS_CHAT_GLOBAL: return "ch_icon_kuafu";
    case net::CS_CHAT_TYPE::CS_CHAT_GLOBAL_PRIVATE: return "";
    default: return "ch_icon_shijie";
  }
}

std::string GetBosssHpImgSpriteName(int layer) {
  constexpr const char* kColorSuffixes[] = {"", "hs", "zs", "ls", "lans", "cs"};
  // A negative layer counts as 0, since its remainder could index before the array. Layer 6 is
  // back at the plain sprite, and layer 8 takes "zs".
  return std::string("zd_progressbar_bossblood") + kColorSuffixes[std::max(layer, 0) % std::ssize(kColorSuffixes)];
}

std::string GetCurrencyName(CurrencyType currency) {
  const ItemConfigData* item = ItemOf(currency);
  return item ? item->ItemName() : "";
}

std::string GetEquipPinJieName(uint32_t pinJie) {
  return Tr(TextDefine::ID_LABEL_EQUIP_JIE, TextConfigMgr::Instance().NumberToChinese(static_cast<int>(pinJie)));
}

std::string GetEquipPosName(EquipPosDefine position) {
  switch (position) {
    case EquipPosDefine::EquipCloth: return TableText(TextDefine::ID_LABEL_EQUIP_CLOTH);
    case EquipPosDefine::EquipTrousers: return TableText(TextDefine::ID_LABEL_EQUIP_TROUSERS);
    case EquipPosDefine::EquipShoe: return TableText(TextDefine::ID_LABEL_EQUIP_SHOE);
    case EquipPosDefine::EquipNecklace: return TableText(TextDefine::ID_LABEL_EQUIP_NECKLACE);
    case EquipPosDefine::EquipRing: return TableText(TextDefine::ID_LABEL_EQUIP_RING);
    default: return TableText(TextDefine::ID_LABEL_EQUIP_WEAPON);
  }
}

std::string GetGoodTypeName(GoodsTypeDefine goodsType) {
  switch (goodsType) {
    case GoodsTypeDefine::GOODS_TYPE_FOR_SHOW: return TableText(TextDefine::ID_LABEL_EQUIP_GOODS_TYPE_FOR_SHOW);
    case GoodsTypeDefine::GOODS_TYPE_CONSUMABLE: return TableText(TextDefine::ID_LABEL_EQUIP_GOODS_TYPE_CONSUMABLE);
    default: return TableText(TextDefine::ID_LABEL_EQUIP_GOODS_TYPE_RES);
  }
}

std::string GetLongHunEquipPosName(LongHunEquipPosDefine position) {
  switch (position) {
    case LongHunEquipPosDefine::LongJia: return TableText(TextDefine::ID_LABEL_LONG_HUN_LONG_AN);
    case LongHunEquipPosDefine::LongLing: return TableText(TextDefine::ID_LABEL_LONG_HUN_LONG_LING);
    case LongHunEquipPosDefine::LongZhuaLeft: return TableText(TextDefine::ID_LABEL_LONG_HUN_LONG_ZHUA_TAO_1);
    case LongHunEquipPosDefine::LongZhuaRight: return TableText(TextDefine::ID_LABEL_LONG_HUN_LONG_ZHUA_TAO_2);
    default: return TableText(TextDefine::ID_LABEL_LONG_HUN_LONG_JIAO_CI);
  }
}

}  // namespace TzGame::UICommonCfg
