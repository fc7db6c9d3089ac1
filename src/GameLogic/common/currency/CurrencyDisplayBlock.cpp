/*
 * Shows a bar with the role's level, stamina and currencies, and refills it when the role, the ads
 * or the idle data change. A mask of types decides which items are visible; they are created when
 * first needed and kept while hidden. Visibility has to be settled first, because both filling and
 * arranging pass over hidden items. Owners can add items of their own, which share the width but
 * are not filled here. The manager listens to the role once for all bars, plays the effects of
 * gains and announces spent stamina, which the bars then animate.
 */
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"

#include "Engine/Ui/Layout.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/level/guaji/GuaJiDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerExpConfigMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/ui/effects/TopEffectUI.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/AdType.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {
namespace {

using enum TopDisplayItemType;

constexpr float kWidestBarItem = 196;
// A plus takes this room, and so does the second number that stamina shows.
constexpr float kExtraWidth = 28;
constexpr uint32_t kStaminaWithoutARow = 20;
constexpr float kStaminaDropSeconds = 0.5f;
constexpr float kStaminaDropDistance = 35;

// Experience and LINGZHU_CHIP have no case because both callers deal with them before they ask. A
// new type needs a case here, or its own branch in those callers.
ResDef::CurrencyType CurrencyShownBy(TopDisplayItemType type) {
  using enum ResDef::CurrencyType;
  switch (type) {
    case TOP_DIS_ITEM_TYPE_STMA: return CURRENCY_STMA;
    case TOP_DIS_ITEM_TYPE_GOLD: return CURRENCY_GOLD;
    case TOP_DIS_ITEM_TYPE_DIAMOND: return CURRENCY_DIAMOND;
    case TOP_DIS_ITEM_TYPE_QIHUN: return CURRENCY_EQUIP_QIHUN;
    case TOP_DIS_ITEM_TYPE_LINGSHI: return CURRENCY_SUIJIAOYIN;
    case TOP_DIS_ITEM_TYPE_QUNYINGBI: return CURRENCY_CARDCHIP;
    case TOP_DIS_ITEM_TYPE_QIYUAN_ZHENQI: return CURRENCY_QIYUANZHENQI;
    case TOP_DIS_ITEM_TYPE_QIHUN_ZHENQI: return CURRENCY_QIHUNZHENQI;
    case TOP_DIS_ITEM_TYPE_LONG_SHI: return CURRENCY_LONGSHI;
    case TOP_DIS_ITEM_TYPE_FABAO_HUNLING_JIEJING: return CURRENCY_SPIRIT_CRYSTAL;
    case TOP_DIS_ITEM_TYPE_LINGZHU_CRYSTAL: return CURRENCY_LINGZHU_CRYSTAL;
    default: return {};
  }
}

std::string BarIconOf(TopDisplayItemType type) {
  switch (type) {
    case TOP_DIS_ITEM_TYPE_EXP: return "entry";
    case TOP_DIS_ITEM_TYPE_QIYUAN_ZHENQI: return "icon_nddq";
    case TOP_DIS_ITEM_TYPE_QIHUN_ZHENQI: return "icon_dhdq";
    case TOP_DIS_ITEM_TYPE_LONG_SHI: return "icon_yuanshen_ys";
    case TOP_DIS_ITEM_TYPE_FABAO_HUNLING_JIEJING: return "icon_hl_lhjj";
    case TOP_DIS_ITEM_TYPE_LINGZHU_CHIP: return "ic_bead";
    default: return UICommonCfg::GetCurrencyIconName(CurrencyShownBy(type));
  }
}

// A level without a row passes 0 as the needed experience.
void FillLevel(CurrencyDisplayBlockItem& item, const PlayerData& role) {
  item.SetIconText(ToText(role.Level()));
  const ResDef::PlayerExpConfig* level = PlayerExpConfigMgr::Instance().GetPlayerExpConfig(role.Level());
  const uint32_t needed = level ? level->Exp : 0;
  item.SetProgress(role.Exp(), needed);
}

void FillStamina(CurrencyDisplayBlockItem& item, const PlayerData& role) {
  const PlayerExpConfigMgr& levels = PlayerExpConfigMgr::Instance();
  const ResDef::PlayerExpConfig* level = levels.GetPlayerExpConfig(role.Level());
  // If the role's level has no row, the one below stands in, and only then the constant.
  if (level == nullptr) level = levels.GetPlayerExpConfig(role.Level() - 1);
  const uint32_t most = level ? level->MaxStma : kStaminaWithoutARow;
  item.SetProgress(role.Stma(), most);
  item.SetVal(Format("{0}/{1}", role.Stma(), most));
  const int interval = IntParam(ResDef::FuncIdDef::StmaRecoveryInterval);
  // The next point is due one interval after the last: with 1000 and an interval of 300 it is
  // 1300.
  item.SetRecoverTime(role.LastAddStmaTime() + static_cast<uint32_t>(interval));
  item.ShowRedNode(AdDataMgr::Instance().CheckRedPoint(ResDef::AdType::AD_TYPE_STMA));
}

void FillBarItem(CurrencyDisplayBlockItem& item, TopDisplayItemType type, const PlayerData& role) {
  switch (type) {
    case TOP_DIS_ITEM_TYPE_EXP: return FillLevel(item, role);
    case TOP_DIS_ITEM_TYPE_STMA: return FillStamina(item, role);
    case TOP_DIS_ITEM_TYPE_FABAO_HUNLING_JIEJING: return item.SetVal(ShortCount(role.HunLingJieJing()));
    case TOP_DIS_ITEM_TYPE_LINGZHU_CHIP: return;  // the role has no such balance
    case TOP_DIS_ITEM_TYPE_GOLD:
      // The dot needs both an ad to watch and the open idle button. The case then falls through,
      // since the amount is still to be written.
      item.ShowRedNode(AdDataMgr::Instance().CheckRedPoint(ResDef::AdType::AD_TYPE_GOLD) &&
                       GuaJiDataMgr::Instance().GetGuaJiBtnIsOpen());
      [[fallthrough]];
    default: return item.SetVal(ShortCount(role.GetMoney(CurrencyShownBy(type))));
  }
}

void PlayGain(CommonEffectID effect, SysEffectSoundID sound) {
  TopEffectUIMgr::Instance().PlayUIEffect(effect);
  AudioSys::Instance().GameMgr().PlayUISoundEffect(sound);
}

}  // namespace

// One bit per type, at the place of its enum value: values 1 and 3 give 2 + 8 = 10. SetShowType
// reads the same bits back.
int CurrencyDisplayBlock::MaskOf(Types types) {
  int mask = 0;
  for (const TopDisplayItemType type : types) mask |= 1 << static_cast<int>(type);
  return mask;
}

void CurrencyDisplayBlock::OnCreate() {
  using Role = IActorLogicEvent;
  // Paired with the Destroy in OnDestroy; keep the two together.
  CurrencyDiplayBlockMgr::Instance().Add();
  AddUIEvent(ICommUI::PlayUseStmaAnime, Bind<&CurrencyDisplayBlock::PlayUseStmaAnime>(this));
  // Each of these events refills all visible items. The widths stay as they are, because Fill does
  // not arrange.
  live([this] { Fill(); }, Role::OnMainPlayerLevelChange, Role::OnMainPlayerExpChange,
       Role::OnMainPlayerLastAddStmaTimeChange, Role::OnMainPlayerCurrencyChange, Role::OnMainPlayerQiHunChange,
       Role::OnMainPlayerSuiJiaoYinChange, Role::OnMainPlayerQunYingBiChange, Role::OnMainPlayerQiYuanZhenQiChange,
       Role::OnMainPlayerQiHunZhenQiChange, Role::OnMainPlayerLongShiChange, IADLogic::OnADDataChange,
       IADLogic::AdCfgChg, ICommUI::UpdataGuaJiData);
  // The usual four, until the owner asks for others.
  SetShowType({TOP_DIS_ITEM_TYPE_EXP, TOP_DIS_ITEM_TYPE_STMA, TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND});
}

void CurrencyDisplayBlock::OnDestroy() { CurrencyDiplayBlockMgr::Instance().Destroy(); }

void CurrencyDisplayBlock::SetShowType(int mask) {
  // Starts at 1, so bit 0 of a mask has no effect. Fill skips the same place.
  for (size_t index = 1; index < kTypeCount; ++index) {
    const bool shown = (mask >> index & 1) != 0;
    if (shown && !m_items[index]) CreateItem(static_cast<TopDisplayItemType>(index));
    if (m_items[index]) m_items[index]->Show(shown);
  }
  // Items that were hidden until now missed earlier refills, so they need their amounts before
  // they are seen.
  Fill();
  Arrange();
}

void CurrencyDisplayBlock::SetMaxWidth(float width) {
  m_maxWidth = width;
  Arrange();
}

// Gives the zero vector when no such item is visible, which a caller can't tell from a real
// position at the origin.
Vector3 CurrencyDisplayBlock::GetItemPosByType(TopDisplayItemType type) const {
  const CurrencyDisplayBlockItem* item = ShownItem(type);
  return item ? item->transform()->Position() : Vector3();
}

// The caller has to set icon and amount itself and keep them current, as Fill goes through the
// typed items only. The result is null if the widget can't be created.
CurrencyDisplayBlockItem* CurrencyDisplayBlock::CreateCustomBlockItem() {
  CurrencyDisplayBlockItem* item = CreateWidgetByType<CurrencyDisplayBlockItem>(rootObject());
  if (item == nullptr) return nullptr;
  item->SetCanBuy(false);
  m_customItems.emplace_back(item);
  Arrange();
  return item;
}

void CurrencyDisplayBlock::PlayUseStmaAnime(bool useMask, int num, const Delegate<void()>& onEnd) {
  // Ends a drop that is still running, so that two tweens don't move the same icon.
  StopStmaAnime();
  const CurrencyDisplayBlockItem* stamina = ShownItem(TOP_DIS_ITEM_TYPE_STMA);
  // In this case nothing plays, and onEnd is not called.
  if (stamina == nullptr || !m_imgIconAnime) return;
  m_goAnimeNode.show(true);
  m_goMask.show(useMask);
  m_textNumAnime.text(Format("-{0}", num));

  UiRect& icon = *m_imgIconAnime.rect();
  // The icon is laid over that of the stamina item by world position, since the two have different
  // parents. The offsets below are in local units: an icon 40 high starts 40 below that place and
  // ends 75 below it.
  icon.SetPosition(stamina->m_imgIcon.rect()->Position());
  const Vector3 start = icon.LocalPosition() - Vector3{0, icon.Height(), 0};
  icon.SetLocalPosition(start);
  // onEnd is copied because the tween outlasts this call. Stopping comes first, so an onEnd that
  // starts the next animation does not have it cancelled and hidden again.
  const auto finish = [this, onEnd] {
    StopStmaAnime();
    onEnd();
  };
  m_useStmaMoveTween = Tweens::Move(icon, start - Vector3{0, kStaminaDropDistance, 0},
                                    {.seconds = kStaminaDropSeconds, .onEnd = {this, finish}});
}

void CurrencyDisplayBlock::StopStmaAnime() {
  // The member is already 0 when Cancel runs, so the finished or cancelled tween is not kept.
  // Calling this with nothing running passes 0.
  Tweens::Cancel(std::exchange(m_useStmaMoveTween, 0));
  m_goAnimeNode.show(false);
}

// The one test for an item that exists and is visible. Filling, positions, the stamina animation
// and the extra width all go through it.
CurrencyDisplayBlockItem* CurrencyDisplayBlock::ShownItem(TopDisplayItemType type) const {
  const auto index = static_cast<size_t>(type);
  return index < kTypeCount && m_items[index] && m_items[index]->Visible() ? m_items[index].Get() : nullptr;
}

// The template brings the two that nearly every bar shows.
void CurrencyDisplayBlock::CreateItem(TopDisplayItemType type) {
  CurrencyDisplayBlockItem* item = type == TOP_DIS_ITEM_TYPE_GOLD ? &m_itemGold.as<CurrencyDisplayBlockItem>()
                                   : type == TOP_DIS_ITEM_TYPE_DIAMOND
                                       ? &m_itemDiamond.as<CurrencyDisplayBlockItem>()
                                       : CreateWidgetByType<CurrencyDisplayBlockItem>(rootObject());
  // The place in m_items stays empty, so the next SetShowType that wants this type tries again.
  if (item == nullptr) return;
  item->InitUI(type);
  item->SetIcon(BarIconOf(type));
  item->SetCallBack(Bind<&CurrencyDisplayBlock::ClickCB>(this));
  m_items[static_cast<size_t>(type)] = item;
}

void CurrencyDisplayBlock::Arrange() {
  if (IsDestroyed()) return;
  // Typed items come first, in the order of their enum values, then the custom ones in the order
  // they were added.
  std::vector<Ref<CurrencyDisplayBlockItem>> shown(m_items.begin(), m_items.end());
  shown.insert(shown.end(), m_customItems.begin(), m_customItems.end());
  // Drops types that were never created, custom items that are gone, and whatever is hidden, so
  // none of them takes up width.
  std::erase_if(shown, [](const Ref<CurrencyDisplayBlockItem>& item) { return !item || !item->Visible(); });

  const float gap = LayoutHandle(rootObject())->Gap().x;
  const CurrencyDisplayBlockItem* stamina = ShownItem(TOP_DIS_ITEM_TYPE_STMA);
  // Stamina with a plus gets both extras, 56 in all.
  const auto extraOf = [stamina](const Ref<CurrencyDisplayBlockItem>& item) {
    return (item->m_imgCanBuy.shown() ? kExtraWidth : 0) + (item.Get() == stamina ? kExtraWidth : 0);
  };
  float extras = 0;
  for (const Ref<CurrencyDisplayBlockItem>& item : shown) extras += extraOf(item);
  int place = 1;  // behind the background
  for (const Ref<CurrencyDisplayBlockItem>& item : shown) {
    item->rootObject()->SetSiblingIndex(place++);
    const auto count = static_cast<float>(shown.size());
    // n items and the n - 1 gaps between them fill the greatest width exactly, unless the cap
    // makes them narrower. With 800, a gap of 10 and four items the share is 810 / 4 - 10 = 192.5.
    const float share = std::min((m_maxWidth + gap) / count - gap, kWidestBarItem);
    // The extras are paid for by all items equally, so the sum stays the same. In that example,
    // with a plus on stamina, gold and diamond, the extras are 112 and each item gives 28:
    // experience gets 164.5, stamina 220.5, the other two 192.5. That is 770, and 800 with the
    // gaps.
    item->transform()->SetExtent(Axis::Horizontal, share + extraOf(item) - extras / count);
  }
  Layout::Rebuild(*transform());
}

void CurrencyDisplayBlock::Fill() {
  // Before there is a role the items keep what they show.
  if (!CurrentRole()) return;
  for (size_t index = 1; index < kTypeCount; ++index) {
    const auto type = static_cast<TopDisplayItemType>(index);
    if (CurrencyDisplayBlockItem* item = ShownItem(type)) FillBarItem(*item, type, *CurrentRole());
  }
}

void CurrencyDisplayBlock::ClickCB(TopDisplayItemType type) const {
  // A blocked type ignores its tap. Of the others only stamina, gold and diamond open a window.
  if (m_blockClick.test(static_cast<size_t>(type))) return;
  if (type == TOP_DIS_ITEM_TYPE_STMA) IShopUI::ShowBuySTMAUI();
  if (type == TOP_DIS_ITEM_TYPE_GOLD) IShopUI::ShowQuickBuyUIGold();
  if (type == TOP_DIS_ITEM_TYPE_DIAMOND) IShopUI::ShowQuickBuyUI();
}

// The listeners belong to the shared manager and not to a bar, so a gain plays its effect and
// sound once, however many bars are open.
CurrencyDiplayBlockMgr::CurrencyDiplayBlockMgr() {
  GameEvent::AddListener(IActorLogicEvent::OnMainPlayerGoldChange, [this](uint32_t before, uint32_t after) {
    if (ShowsGain(before, after)) PlayGain(CommonEffectID::EffectGetGold, SysEffectSoundID::SysSoundGetGold);
  });
  GameEvent::AddListener(IActorLogicEvent::OnMainPlayerDiamondChange, [this](uint32_t before, uint32_t after) {
    if (ShowsGain(before, after)) PlayGain(CommonEffectID::EffectGetDiamond, SysEffectSoundID::SysSoundGetDiamond);
  });
  GameEvent::AddListener(IActorLogicEvent::OnMainPlayerCurrencyChange,
                         [](ResDef::CurrencyType type, uint32_t before, uint32_t after) {
                           // Only a drop passes, which also keeps the unsigned subtraction from
                           // wrapping: 60 to 55 announces 5, and the bars show "-5".
                           if (type != ResDef::CurrencyType::CURRENCY_STMA || after >= before) return;
                           ICommUI::PlayUseStmaAnime(/*useMask=*/false, static_cast<int>(before - after), {});
                         });
}

}  // namespace TzGame
