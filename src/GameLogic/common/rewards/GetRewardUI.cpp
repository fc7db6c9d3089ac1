#include "GameLogic/common/rewards/GetRewardUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/role/GoodsInfo.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "QorProtoBase/StableSort.h"

namespace TzGame {
namespace {

constexpr size_t kMostInARow = 4;
constexpr int kEffectSortOrder = 2;

// What is no item comes last.
int Rank(const BootyBaseShowData& reward) {
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(reward.ItemId);
  return item ? item->Quality() : -1;
}

void ShowItemTip(const BootyBaseShowData& reward) {
  GoodsInfo goods;
  goods.UpdateData(reward.type, reward.ItemId, reward.Num, reward.param);
  EquipItem::CommonClickFunc(goods, {.activeCloseBtn = true});
}

}  // namespace

void GetRewardUI::Init(const net::CSBootyAwardList& awards) {
  BootyBaseShowDataList rewards;
  for (const net::CSBootyAwardItem& award : awards.AwardItem) rewards.push_back(BootyHelper::GetBaseShowData(award));
  Init(std::move(rewards));
}

void GetRewardUI::Init(BootyBaseShowDataList rewards) {
  StableSort(rewards, [](const auto& a, const auto& b) { return Rank(a) > Rank(b); });
  ShowInOrder(rewards);
}

void GetRewardUI::ShowInOrder(const BootyBaseShowDataList& rewards) {
  if (IsDestroyed()) return;
  const bool scrolls = rewards.size() > kMostInARow;
  m_rectRoot1.show(!scrolls);
  m_rectRoot2.show(scrolls);
  const auto fillCell = [](RewardItemEx& cell, const BootyBaseShowData& reward) {
    cell.InitItem(reward);
    cell.SetCallBack([reward](RewardItemEx&) { ShowItemTip(reward); });
  };
  scrolls ? m_scrollCells.fill(*this, m_rectRoot2Content, rewards, fillCell, m_itemReward)
          : m_rowCells.fill(*this, m_rectRoot1, rewards, fillCell, m_itemReward);
  if (scrolls) FitToContent(m_rectRoot2, m_tallestScrollView);
}

void GetRewardUI::OnCreate() {
  m_tallestScrollView = m_rectRoot2.rect()->Height();
  PlayEffect(*this, m_tfEffect, CommonEffectID::EffectGetRewardUI, kEffectSortOrder);
  if (!NeedAudio()) return;
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundGetRewardUI);
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundPopWindow);
  PlaySound(*this, SysEffectSoundID::SysSoundPopWindowLoop);
}

}  // namespace TzGame
