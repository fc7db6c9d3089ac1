/*
 * Implements one bench for each kind of compounding behind a common interface. Stones and skill
 * books share StackBench, which collects picks from the bag in m_gids and differs by family,
 * result and request; pills hold only a chosen id and derive their inputs from the recipe. The
 * window calls DropWhatIsGone, then Entries and CurrentPlan, on each fill, and Compound on the
 * button. Benches change nothing in the bag themselves; they only send requests.
 */
#include "GameLogic/equip/compound/CompoundBench.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/companion/horse/HorseCfgMgr.h"
#include "GameLogic/companion/horse/HorseNetMsgMgr.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/cultivation/danyao/DanYaoNetMgr.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/GoodsSorting.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/DanYaoConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/HorseSkillComposeConfig.h"
#include "GameProto/ResDef/ItemComposeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

const PlayerEquipData& CompoundBag() { return CurrentRole()->EquipData(); }

// Several things of one family go in, picked one by one from the bag's stacks.
class StackBench : public CompoundBench {
 public:
  std::vector<Entry> Entries() const override {
    std::vector<Entry> entries;
    for (const GoodsInfoPtr& stack : Stacks()) {
      // One gid may be picked several times, so the count left is the stack less its picks: 5
      // stones with 2 picked show 3. DropWhatIsGone has to run first after a change of the bag, or
      // a stack that has shrunk below its picks would make this unsigned difference wrap.
      const auto picked = static_cast<uint32_t>(std::ranges::count(m_gids, stack->ItemGID()));
      entries.push_back({.itemId = stack->ItemID(),
                         .gid = stack->ItemGID(),
                         .countLeft = stack->ItemNum() - picked,
                         .isPicked = picked > 0,
                         .isBarred = m_gids.empty() ? !stack->ConfigData()->CanCompose() : !Matches(stack->ItemID()),
                         .hasEnough = m_gids.empty() && HasEnough(*stack)});
    }
    return entries;
  }

  Plan CurrentPlan() const override {
    // Ready only with exactly m_needed picks, but the result is named from the first one on. With
    // 3 needed and 2 picked there are two inputs and a result, but isReady is false.
    Plan plan{.inputs = std::vector<Input>(m_gids.size()), .isReady = m_gids.size() == m_needed};
    for (size_t slot = 0; slot < m_gids.size(); ++slot) plan.inputs[slot].itemId = ItemIn(slot);
    if (!m_gids.empty()) NameResult(plan);
    return plan;
  }

  void Pick(const Entry& entry) override {
    // A pick beyond the stack, beyond the needed number or of another family is ignored silently.
    if (entry.countLeft > 0 && m_gids.size() < m_needed && Matches(entry.itemId)) m_gids.push_back(entry.gid);
  }

  // The slot must be one that is filled. Later picks move up by one, so slots and m_gids keep the
  // same order.
  void TakeBack(size_t slot) override { m_gids.erase(m_gids.begin() + static_cast<ptrdiff_t>(slot)); }

  void ClearPicks() override { m_gids.clear(); }

  void DropWhatIsGone() override {
    // A stack is short if it has left the bag or holds less than was picked from it: 2 things left
    // for 3 picks. One short stack clears all the picks, not just its own.
    const auto isShort = [this](uint32_t gid) {
      const GoodsInfoPtr stack = CompoundBag().GetBagItemByGID(gid);
      return stack == nullptr || stack->ItemNum() < std::ranges::count(m_gids, gid);
    };
    if (std::ranges::any_of(m_gids, isShort)) m_gids.clear();
  }

 protected:
  virtual GoodsList Stacks() const = 0;
  virtual uint32_t FamilyOf(uint32_t itemId) const = 0;
  virtual void NameResult(Plan& plan) const = 0;
  virtual bool HasEnough(const GoodsInfo&) const { return false; }

  uint32_t ItemIn(size_t slot) const {
    const GoodsInfoPtr stack = slot < m_gids.size() ? CompoundBag().GetBagItemByGID(m_gids[slot]) : nullptr;
    return stack ? stack->ItemID() : 0;
  }
  // The first pick sets the family for the rest. Without picks everything matches.
  bool Matches(uint32_t itemId) const { return m_gids.empty() || FamilyOf(itemId) == FamilyOf(ItemIn(0)); }

  // A stack stands here once for each thing that is taken from it.
  std::vector<uint32_t> m_gids;

 private:
  // Never more than the window has slots: a parameter of 5 would give 3. It holds for stones and
  // skill books alike.
  const size_t m_needed = std::min(static_cast<size_t>(IntParam(ResDef::FuncIdDef::StoneCompoundNeedNum)), kSlotCount);
};

class StoneBench final : public StackBench {
  GoodsList Stacks() const override {
    GoodsList stones = CompoundBag().GetAllStoneInfos();
    GoodsSorting::SortByCanCombound(stones, CompoundBag());
    return stones;
  }

  // Each stone is a family of its own, so only equal stones go together, though they may come from
  // different stacks.
  uint32_t FamilyOf(uint32_t itemId) const override { return itemId; }

  bool HasEnough(const GoodsInfo& stack) const override { return CompoundBag().CheckCanCompoundByData(&stack); }

  // Explains the two refusals that the base would pass over in silence. The test for a stone that
  // cannot be compounded comes first, since such a stone would otherwise get the tip about not
  // matching once others are picked.
  void Pick(const Entry& entry) override {
    const ItemConfigData* stone = ItemConfigDataMgr::Instance().GetItemConfig(entry.itemId);
    if (stone != nullptr && !stone->CanCompose()) return Tip(TextDefine::ID_LABEL_EQUIP_MAX_QUALITY);
    if (!Matches(entry.itemId)) return Tip(TextDefine::ID_LABEL_EQUIP_CAN_NOT_COMBOUND);
    StackBench::Pick(entry);
  }

  void NameResult(Plan& plan) const override {
    if (const auto* recipe = Table<ResDef::ItemComposeConfig>().Find(ItemIn(0))) plan.resultId = recipe->DstItemID;
  }

  // The server takes the stones from whichever stacks it likes.
  void Compound() const override {
    // Without a pick ItemIn gives 0 and nothing is sent.
    if (const uint32_t stoneId = ItemIn(0)) EquipNetMgr::Instance().ItemComboundReq(stoneId, 1);
  }
};

class SkillBookBench final : public StackBench {
  GoodsList Stacks() const override {
    GoodsList books = CompoundBag().GetAllHorseSkillItemInfos(PlayerEquipData::HorseSkillItems::Compoundable);
    GoodsSorting::SortByQuality(books);
    return books;
  }

  // Different books of one group may be mixed, unlike stones.
  uint32_t FamilyOf(uint32_t itemId) const override { return HorseCfgMgr::GetHorseGroupID(itemId); }

  const ResDef::HorseSkillComposeConfig* Recipe() const {
    return Table<ResDef::HorseSkillComposeConfig>().Find(FamilyOf(ItemIn(0)));
  }

  void NameResult(Plan& plan) const override {
    if (Recipe() == nullptr) return;
    plan.resultId = Recipe()->ShowComposeItem;
    // The division is done in float to keep the fraction: a SuccRate of 7550 is shown as 75.5.
    plan.description = Tr(TextDefine::ID_LABEL_HORSE_SKILL_COMPOSE_RATE, static_cast<float>(Recipe()->SuccRate) / 100);
  }

  void Compound() const override {
    // Sends the picked gids themselves, one for each book, so here the very stacks that were
    // picked count.
    if (Recipe() != nullptr && Recipe()->NeedSkillNum != 0) HorseNetMsgMgr::HorseSkillComposeReq(m_gids);
  }
};

// The player picks the pill, and its recipe fills the slots.
class PillBench final : public CompoundBench {
  std::vector<Entry> Entries() const override {
    std::vector<Entry> entries;
    for (const ResDef::DanYaoConfig& pill : Table<ResDef::DanYaoConfig>()) {
      const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(pill.DanYaoItemID);
      if (item == nullptr || !item->CanCompose()) continue;
      // The gid and the count stay 0, since this is a pill to be made and not a stack in the bag.
      entries.push_back({.itemId = pill.DanYaoItemID, .isPicked = pill.DanYaoItemID == m_pillId});
    }
    return entries;
  }

  Plan CurrentPlan() const override {
    // Ready as soon as a pill is chosen, even if herbs are lacking; that is only checked in
    // Compound. The texts show what the player has against what is needed, such as "2/5".
    Plan plan{.inputs = {}, .isFixed = true, .resultId = m_pillId, .isReady = m_pillId != 0};
    for (const Cost& herb : Ingredients()) {
      plan.inputs.push_back({herb.itemId, Format("{0}/{1}", ActorHelper::GetItemNum(herb.itemId), herb.itemCount)});
    }
    return plan;
  }

  void Pick(const Entry& entry) override { m_pillId = entry.itemId; }

  void Compound() const override {
    // Stops at the first herb whose check fails, so the later ones are not checked and no request
    // goes out.
    if (std::ranges::all_of(Ingredients(), [](const Cost& herb) { return herb.Check(); })) {
      DanYaoNetMgr::Instance().DanYaoStartComposeReq(m_pillId, 1);
    }
  }

  std::vector<Cost> Ingredients() const {
    const auto* pill = Table<ResDef::DanYaoConfig>().Find(m_pillId);
    if (pill == nullptr) return {};
    std::vector<Cost> herbs;
    for (const auto& herb : pill->DanYaoComposeItemList) {
      // An item id of 0 marks an unused place in the recipe.
      if (herb.ItemID != 0) herbs.push_back(Cost::Item(herb.ItemID, herb.ItemCnt));
    }
    return herbs;
  }

  uint32_t m_pillId = 0;
};

}  // namespace

// Any type without a bench of its own gets the one for stones.
std::unique_ptr<CompoundBench> CompoundBench::For(ComposeType type) {
  if (type == ComposeType::DanYaoCompose) return std::make_unique<PillBench>();
  if (type == ComposeType::HorseSkillCompose) return std::make_unique<SkillBookBench>();
  return std::make_unique<StoneBench>();
}

}  // namespace TzGame
