#include "GameLogic/common/rewards/GetRewardUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/pets/PetInfo.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/GoodsInfo.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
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

// The one that has just come. Null when the stable was full.
PetInfo* NewPetOf(const net::CSBootyAwardItem& award) {
  if (!CurrentRole() || ResDef::BootyItemType::BOOTY_ITEM_TYPE_PET != award.AwardItemType) return nullptr;
  PetInfo* newest = nullptr;
  for (PetInfo* pet : CurrentRole()->PetData().GetAllPetInfos(PlayerPetData::Fighting::LeftOut)) {
    const bool isAlike = std::cmp_equal(pet->PetID(), award.AwardItemID) &&
                         pet->PetQuality() == award.AwardItemParam[0] &&
                         pet->IsVaried() == (award.AwardItemParam[1] != 0);
    if (isAlike && (newest == nullptr || pet->PetGID() > newest->PetGID())) newest = pet;
  }
  return newest;
}

void OpenTipsOfAward(const net::CSBootyAwardItem& award) {
  if (PetInfo* pet = NewPetOf(award)) return IPetUI::ShowOtherPetTipUI(pet);
  EquipItem::ClickItemFunc(nullptr, &award);
}

// What no table knows has no quality, and comes last.
void PutBestFirst(auto& rewards) {
  StableSort(rewards, [](const auto& a, const auto& b) { return a.shown.Quality > b.shown.Quality; });
}

}  // namespace

GetRewardUI::Rewards GetRewardUI::RewardsOf(const net::CSBootyAwardList& awards) {
  Rewards rewards;
  for (const net::CSBootyAwardItem& award : awards.AwardItem) {
    const bool isVariedPet =
        ResDef::BootyItemType::BOOTY_ITEM_TYPE_PET == award.AwardItemType && award.AwardItemParam[1] != 0;
    rewards.push_back({BootyHelper::GetBaseShowData(award), [award] { OpenTipsOfAward(award); }, isVariedPet});
  }
  return rewards;
}

void GetRewardUI::Init(const net::CSBootyAwardList& awards) {
  Rewards rewards = RewardsOf(awards);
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
  const bool scrolls = rewards.size() > kMostInARow;
  m_rectRoot1.show(!scrolls);
  m_rectRoot2.show(scrolls);
  const auto fillCell = [](RewardItemEx& cell, const Reward& reward) {
    cell.InitItem(reward.shown);
    cell.ShowVariation(reward.isVariedPet);
    cell.SetCallBack([openTips = reward.openTips](RewardItemEx&) { openTips(); });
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
