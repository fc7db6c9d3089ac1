// The state of the spring festival: wishes, paid packs, a week card and a word exchange, which the server opens one by
// one, and the skin that all of them wear.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/festival/spring/SpringWishData.h"
#include "GameLogic/shop/goods/PaidGoodsData.h"
#include "GameLogic/welfare/login/LoginDaysData.h"
#include "GameLogic/welfare/words/WordExchangeData.h"
#include "GameProto/net/SpringFestivalMessages.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

enum class SpringActivityType : uint32_t {
  SpringActivity = 1,  // warm colours
  CoolActivity = 2,
  FallActivity = 3,  // has no window
  SpringFestivalActivity = 4,
};

// Every change raises ISpringActivityUI::SpringActivityDataChange.
class SpringActivityDataMgr : public Singleton<SpringActivityDataMgr> {
 public:
  void Update(const net::CSXinChunWishAwardCfg& config) { m_state.wishes.Update(config); }
  void Update(const net::CSXinChunWishAwardData& data) { m_state.wishes.Update(data); }
  void Update(const net::CSXinChunWishCumuGiftCfgRes& gifts) { m_state.wishes.Update(gifts); }
  void Update(const net::CSNotifyXinChunLimitGiftCfg& config);
  void Update(const net::CSNotifyXinChunWeekCardCfg& config);
  void Update(const net::CSNotifyXinChunWeekCardData& data);
  void Update(const net::CSNotifyXinChunJiziCfg& config);
  void Update(const net::CSNotifyXinChunJiziData& data) { m_state.words.Update(data); }
  void OnRoleLogout() { m_state = {}; }

  // The shop hands over its goods of these two types, which may come before the lists that name them.
  void UpdateSuperGiftShopData(const net::CSGoodsInfoEntry& goods);
  void UpdateSignActShopData(const net::CSGoodsInfoEntry& goods);

  // The skin: a SpringActivityType, but a server may name others. The first configuration that has come decides, in the
  // order wishes, packs, card, words.
  uint32_t GetActivityType() const;

  const SpringWishData& Wishes() const { return m_state.wishes; }
  const WordExchangeData& Words() const { return m_state.words; }
  // Those that the shop sells, in its order.
  std::vector<GiftBagData> GetChaozhiGiftData() const;

  const LoginDaysData& CardDays() const { return m_state.cardDays; }
  const net::CSNotifyXinChunWeekCardData& GetGetXinChunWeekCardData() const { return m_state.card; }
  bool CheckHasBuySignCard() const { return m_state.card.IsBuyWeekCard != 0; }
  uint32_t GetSignActGoodId() const { return m_state.cardGoodsId; }
  // Null until the shop has told of it.
  const GiftBagData* GeCurtSignActShopData() const;

  // For the red points.
  bool CheckNeedReceive() const { return m_state.wishes.CheckNeedReceive(); }
  bool IsNeedFestivalSignRed() const { return m_state.cardDays.IsNeedFestivalSignRed(); }
  bool CheckCanGetFestivalExchange() const { return m_state.words.CheckCanGetFestivalExchange(); }

 private:
  struct State {
    SpringWishData wishes;
    List<net::CSXinChunLimitGiftCfgEntry> packs;
    std::map<uint32_t, GiftBagData> packGoods;
    uint32_t packSkin = 0;
    LoginDaysData cardDays{ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_WEEK_CARD};
    net::CSNotifyXinChunWeekCardData card;
    uint32_t cardGoodsId = 0;
    std::map<uint32_t, GiftBagData> cardGoods;
    uint32_t cardSkin = 0;
    WordExchangeData words{ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_JIZI};
    uint32_t wordSkin = 0;
  };

  State m_state;
};

inline SpringActivityDataMgr& Spring() { return SpringActivityDataMgr::Instance(); }

}  // namespace TzGame
