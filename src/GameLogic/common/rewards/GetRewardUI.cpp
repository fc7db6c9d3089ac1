/*
 * Turns awards or plain items into pairs of show data and tap action, sorts them best first and
 * lays them out in one of two places: a plain row, or a scroll view when there are too many for
 * it. Both overloads of Init build the list, sort it and end in ShowInOrder, which fills the
 * cells. The effect and the sounds belong to OnCreate, so another Init swaps the cells without
 * replaying them.
 */
#include "GameLogic/common/rewards/GetRewardUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/role/GoodsInfo.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "QorProtoBase/StableSort.h"

namespace TzGame {
namespace {

constexpr size_t kMostInARow = 4;
constexpr int kEffectSortOrder = 2;

void OpenTipsOfItem(const BootyBaseShowData& reward) {
  GoodsInfo goods;
  goods.UpdateData(reward.type, reward.ItemId, reward.Num, reward.param);
  EquipItem::CommonClickFunc(goods);
}

// What no item stands for comes last.
void PutBestFirst(auto& rewards) {
  // Pairs compare by their first part, so an item of the lowest quality still ranks above a reward
  // without an item row. Those without one all get the same default quality, and the stable sort
  // leaves them in the order they came.
  const auto rank = [](const BootyBaseShowData& shown) {
    const bool isItem = ItemConfigDataMgr::Instance().GetItemConfig(shown.ItemId) != nullptr;
    return std::pair(isItem, isItem ? shown.Quality : ResDef::ColorQuality());
  };
  StableSort(rewards, [rank](const auto& a, const auto& b) { return rank(a.shown) > rank(b.shown); });
}

}  // namespace

void GetRewardUI::Init(const net::CSBootyAwardList& awards) {
  Rewards rewards;
  for (const net::CSBootyAwardItem& award : awards.AwardItem) {
    // The tap keeps its own copy of the award, as it may come long after the caller's list is
    // gone. The pointer it passes on points into that copy.
    rewards.push_back({BootyHelper::GetBaseShowData(award), [award] { EquipItem::ClickItemFunc(nullptr, &award); }});
  }
  PutBestFirst(rewards);
  ShowInOrder(rewards);
}

void GetRewardUI::Init(const BootyBaseShowDataList& items) {
  Rewards rewards;
  for (const BootyBaseShowData& item : items) rewards.push_back({item, [item] { OpenTipsOfItem(item); }});
  PutBestFirst(rewards);
  ShowInOrder(rewards);
}

void GetRewardUI::ShowInOrder(const Rewards& rewards) {
  if (IsDestroyed()) return;
  // Four rewards stay in the plain row; a fifth moves them all to the scroll view.
  const bool scrolls = rewards.size() > kMostInARow;
  m_rectRoot1.show(!scrolls);
  m_rectRoot2.show(scrolls);
  const auto fillCell = [](RewardItemEx& cell, const Reward& reward) {
    cell.InitItem(reward.shown);
    if (reward.openTips) {
      cell.SetCallBack([openTips = reward.openTips](RewardItemEx&) { openTips(); });
    } else {
      cell.IgnoreTaps();
    }
  };
  scrolls ? m_scrollCells.fill(*this, m_rectRoot2Content, rewards, fillCell, m_itemReward)
          : m_rowCells.fill(*this, m_rectRoot1, rewards, fillCell, m_itemReward);
  // Read once, with 0 for not yet read, and before the first FitToContent, so that later fills are
  // limited by the original height and not by a fitted one.
  if (m_tallestScrollView == 0) m_tallestScrollView = m_rectRoot2.rect()->Height();
  if (scrolls) FitToContent(m_rectRoot2, m_tallestScrollView);
}

void GetRewardUI::OnCreate() {
  PlayEffect(*this, m_tfEffect, CommonEffectID::EffectGetRewardUI, kEffectSortOrder);
  if (!NeedAudio()) return;
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundGetRewardUI);
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundPopWindow);
  PlaySound(*this, SysEffectSoundID::SysSoundPopWindowLoop);
}

}  // namespace TzGame
