/*
 * Shows the new level and the summed rewards of the levels gained, then shrinks the reward row to
 * fit. InitUI does this work after OnCreate has started the effects; OnUpdate keeps them moving
 * while the game is paused, and the window's end leads on to the review invitation.
 */
#include "GameLogic/mainui/levelup/LevelUpUI.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Ui/Layout.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/mainui/levelup/ReviewInvitation.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

struct LevelReward {
  uint32_t itemId;
  int count;
};

// A level's row holds what leaving that level gives.
std::vector<LevelReward> SumRewards(uint32_t oldLv, uint32_t newLv) {
  std::vector<LevelReward> rewards;
  for (const ResDef::PlayerExpConfig& level : Table<ResDef::PlayerExpConfig>()) {
    // The range takes the old level and leaves out the new one: going from 3 to 5 adds the rows of
    // 3 and 4.
    if (level.Level < oldLv || level.Level >= newLv || level.BootyAward == 0) continue;
    for (const auto* booty : BootyConfigMgr::Instance().GetBootyConfigByBootyID(static_cast<int>(level.BootyAward))) {
      const auto type = static_cast<ResDef::BootyItemType>(booty->ItemType);
      // An entry without an item id is known by its type alone; turning that into an id lets both
      // kinds be merged by id.
      const uint32_t itemId =
          booty->ItemID != 0 ? booty->ItemID : ItemConfigMgr::Instance().GetItemIdByBootyItemType(type);
      auto reward = std::ranges::find(rewards, itemId, &LevelReward::itemId);
      // A new item goes to the end with count 0, so rewards keep the order in which they were
      // first met, and the next line can add to old and new ones alike.
      if (reward == rewards.end()) reward = rewards.insert(reward, {itemId, 0});
      reward->count += booty->ItemCnt;
    }
  }
  return rewards;
}

// The rewards of two levels stand side by side, too; those of more are dragged into sight.
void ShrinkAround(UiRect& scroll, const UiRect& row) {
  constexpr float kLeastScale = .7f;
  // The cells have just been filled in, so the row's width is stale until the layout has run.
  Layout::Update();
  // A view of 800 and a row of 1000 give .8: the view is widened to 1000 and drawn at .8, so it
  // still covers 800. A row of 2000 stops at .7 and has to be scrolled. The lower bound of 1 keeps
  // an empty row from dividing by zero.
  const float scale = std::clamp(scroll.Width() / std::max(row.Width(), 1.f), kLeastScale, 1.f);
  scroll.SetExtent(Axis::Horizontal, scroll.Width() / scale);
  scroll.SetLocalScale(Vector3::One() * scale);
}

}  // namespace

void LevelUpUI::OnCreate() {
  m_btnClose.click(Bind<&UIWindow::Close>(this));
  PlayEffect(*this, m_tfEffectNode1, CommonEffectID::EffectLevelUp1, 0);
  PlayEffect(*this, m_tfEffectNode2, CommonEffectID::EffectLevelUp2);
}

void LevelUpUI::InitUI(uint32_t oldLv, uint32_t newLv) {
  m_textLevel.number(newLv);
  const std::vector<LevelReward> rewards = SumRewards(oldLv, newLv);
  const auto showReward = [](RewardItem& cell, const LevelReward& reward) {
    cell.InitItem(reward.itemId, reward.count, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  };
  m_rewardItemList.fill(*this, m_rectItemRoot, rewards, showReward, m_itemReward);
  ShrinkAround(*m_scroll.rect(), *m_rectItemRoot.rect());
  m_goRewards.show(!rewards.empty());
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundLevelUp1);
  PlaySound(*this, SysEffectSoundID::SysSoundLevelUp2);
}

// The battle's result has paused the game: its motions get the time that the game's clock withholds.
void LevelUpUI::OnUpdate() {
  const float withheld = Clock::UnscaledDelta() - Clock::Delta();
  // In a full pause a frame of .02 s has a delta of 0, so .02 is made up here; at normal speed the
  // difference is 0 and nothing is advanced twice.
  if (withheld > 0) DEngineUtil::UnscaleUpdate(*rootObject(), withheld);
}

void LevelUpUI::OnDestroy() { InviteToReviewIfDue(); }

}  // namespace TzGame
