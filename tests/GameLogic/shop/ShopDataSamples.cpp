/*
 * Lists two samples of windows opened by code, one after asking for goods and checking a charge,
 * the other directly by its type.
 */
#include "GameLogic/shop/ads/WatchADGetXiuweiUI.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kShopDataSamples = {
    {"TestPaymentUI",
     [](Playthrough&) {
       ShopNetMsgMgr::Instance().QueryGoodsInfoReq();
       ShopNetMsgMgr::Instance().ChargeCheckReq(12005);
     }},
    {"WatchADGetXiuweiUI", [](Playthrough&) { UISys::Mgr().ShowWindow<WatchADGetXiuweiUI>(); }},
};

}  // namespace
}  // namespace TzGame
