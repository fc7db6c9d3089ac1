/*
 * Builds the talents window with its two tabs and keeps their red points current. A change of
 * either ZhenQi currency both renews the red points and sends a spark to that currency's place in
 * the money display. The spark has a single slot, so a new flight replaces the one under way.
 */
#include "GameLogic/treasure/tianfu/TianFuUI.h"

#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/treasure/tianfu/QiYuanPageUI.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameLogic/treasure/tianfu/TianFuPageUI.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {

void TianFuUI::OnCreate() {
  using enum TopDisplayItemType;
  enum class Tab { QiYuan = 1, TianFu };

  HideModelsBeneath(*this);
  ShowHelp(TextDefine::ID_LABEL_TIANFU_QIYUAN_RULE);
  ShowCurrencies({TOP_DIS_ITEM_TYPE_DIAMOND, TOP_DIS_ITEM_TYPE_QIYUAN_ZHENQI, TOP_DIS_ITEM_TYPE_QIHUN_ZHENQI});
  Pages().BindChildPage<QiYuanPageUI>(Tab::QiYuan, TextDefine::ID_LABEL_TIANFU_QIYUAN_NAME, "it_qi_charm");
  Pages().BindChildPage<TianFuPageUI>(Tab::TianFu, TextDefine::ID_LABEL_TIANFU_NAME, "ic_zhenqi");
  ShowTabs(Tab::QiYuan);

  // Both tabs are checked again on each of the four events, whichever tab the change concerns.
  const auto showReds = [this] {
    Pages().SetTabRedNode(Tab::QiYuan, TianFuDataMgr::Instance().CheckQiYuanPageRed());
    Pages().SetTabRedNode(Tab::TianFu, TianFuDataMgr::Instance().CheckQiHunPageRed());
  };
  live(showReds, ITianFuUI::UpdateTianFuData, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerQiYuanZhenQiChange, IActorLogicEvent::OnMainPlayerQiHunZhenQiChange);
  AddUIEvent(IActorLogicEvent::OnMainPlayerQiYuanZhenQiChange,
             [this] { ShowFlyEffect(TOP_DIS_ITEM_TYPE_QIYUAN_ZHENQI); });
  AddUIEvent(IActorLogicEvent::OnMainPlayerQiHunZhenQiChange,
             [this] { ShowFlyEffect(TOP_DIS_ITEM_TYPE_QIHUN_ZHENQI); });
}

void TianFuUI::OnDestroy() {
  // This state lives in the singleton and would outlast the window, so the next opening would
  // start with the old records and refine quality.
  TianFuDataMgr::Instance().ClearRecordTianFuInfo();
  TianFuDataMgr::Instance().SetAutoRefineQuality(ResDef::ColorQuality::COLOR_NONE);
}

void TianFuUI::ShowFlyEffect(TopDisplayItemType currency) {
  constexpr float kHoverSeconds = 0.5f;
  constexpr float kFlySeconds = 1;
  // Ends a flight still under way, so that two quick changes don't leave two sparks.
  m_spark.Clear();
  m_spark.Show(*this, m_tfEffect, CommonEffectID::EffectDecomposeFly);
  SceneObject* spark = m_spark.Object();
  if (spark == nullptr) return;
  const Vector3 from = m_tfEffect.rect()->Position();
  const Vector3 to = m_itemMoney->GetItemPosByType(currency);
  // The share grows from 0 to 1 and gives the part of the way covered; at 0.5 the spark is
  // halfway. It waits 0.5 seconds and flies for 1, so the slot is cleared about 1.5 seconds after
  // the start.
  Tweens::Value(*spark, 0, 1,
                {.seconds = kFlySeconds,
                 .delaySeconds = kHoverSeconds,
                 .ease = Ease::Out,
                 .onEnd = {this, [this] { m_spark.Clear(); }}},
                [=](float share) { spark->GetTransform().SetPosition(from + (to - from) * share); });
}

}  // namespace TzGame
