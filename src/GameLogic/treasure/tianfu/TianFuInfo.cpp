/*
 * Brings the server's entries for QiYuan and QiHun into one shape and answers questions about them
 * from the config tables. Only the kind, ids, level, position and bonuses are kept; look, type,
 * prices and top level are looked up at each call. The kind decides in which table the id is read,
 * so an id means nothing without it.
 */
#include "GameLogic/treasure/tianfu/TianFuInfo.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/LingChiMessages.h"
#include "GameProto/texts/TreasureTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using ResDef::ColorQuality;
using ResDef::CurrencyType;
using ResDef::QiHunConfig;
using ResDef::QiYuanConfig;

TianFuInfo::TianFuInfo(const net::CSQiYuanEntry& entry)
    : m_dataType(TianFuDataType::QiYuan),
      m_tianFuGID(entry.QiYuanGID),
      m_tianFuID(entry.QiYuanID),
      m_level(entry.Level),
      m_equipPos(entry.EquipPos) {}

TianFuInfo::TianFuInfo(const net::CSQiHunEntry& entry)
    : m_dataType(TianFuDataType::QiHun),
      m_tianFuGID(entry.QiHunGID),
      m_tianFuID(entry.QiHunID),
      m_level(static_cast<uint32_t>(entry.Level)),
      m_equipPos(static_cast<uint32_t>(entry.EquipPos)),
      m_bonuses(entry.AddQiYuanAttrList.begin(), entry.AddQiYuanAttrList.end()) {}

// 0 also comes back for a QiYuan whose id has no row.
uint32_t TianFuInfo::GetQiYuanType() const {
  const QiYuanConfig* row = IsQiHun() ? nullptr : Table<QiYuanConfig>().Get(m_tianFuID);
  return row ? row->QiYuanType : 0;
}

// The table of QiYuan names their quality by itself; a QiHun has that of its goods.
BootyBaseShowData TianFuInfo::Look() const {
  const QiYuanConfig* qiYuan = IsQiHun() ? nullptr : Table<QiYuanConfig>().Get(m_tianFuID);
  const QiHunConfig* qiHun = IsQiHun() ? Table<QiHunConfig>().Get(m_tianFuID) : nullptr;
  const uint32_t itemId = qiYuan ? qiYuan->QiYuanItemID : qiHun ? qiHun->QiHunItemID : 0;
  BootyBaseShowData look = BootyHelper::GetBaseShowData(itemId, 1, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  if (qiYuan) look.Quality = qiYuan->Quality;
  // Runs after the QiYuan's own quality is set, so it covers both kinds: what has no quality yet
  // counts as COLOR_BAI.
  if (look.Quality == ColorQuality::COLOR_NONE) look.Quality = ColorQuality::COLOR_BAI;
  return look;
}

CurrencyType TianFuInfo::GetCurrencyType() const {
  return IsQiHun() ? CurrencyType::CURRENCY_QIHUNZHENQI : CurrencyType::CURRENCY_QIYUANZHENQI;
}

ResDef::TianFuWorth TianFuInfo::Worth() const {
  return IsQiHun() ? ResDef::TianFuWorth::OfQiHun(m_tianFuID) : ResDef::TianFuWorth::OfQiYuan(m_tianFuID);
}

// With a top level of 50 and a role of level 30, an item at 30 counts as full. Without a role only
// the item's own top level matters.
bool TianFuInfo::IsMaxLv() const { return m_level >= MaxLv() || (CurrentRole() && m_level >= CurrentRole()->Level()); }

std::string TianFuInfo::GetTianFuTypeName(TianFuDataType dataType) {
  return Tr(dataType == TianFuDataType::QiHun ? TextDefine::ID_LABEL_TIANFU_QIHUN_NAME
                                              : TextDefine::ID_LABEL_TIANFU_QIYUAN_NAME);
}

// The first row of the type gives the name; a type without rows gives an empty one.
std::string TianFuInfo::GetQiYuanName(uint32_t qiYuanType) {
  const auto rows = Table<QiYuanConfig>().All();
  const auto* first = FindIn(rows, &QiYuanConfig::QiYuanType, qiYuanType);
  return first != nullptr ? first->QiYuanName : std::string();
}

}  // namespace TzGame
