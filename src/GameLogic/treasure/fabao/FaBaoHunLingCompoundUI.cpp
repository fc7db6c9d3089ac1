/*
 * Lets the player choose spirits of the bag as food for one spirit, previews the quality they
 * would bring and sends the choice. The eater and its food are remembered by GID and looked up
 * anew, since a push may replace the entries. Taps and the choice by quality change m_chosen and
 * end in ShowChoice, which works out points and preview. New data goes through Fill, which first
 * drops chosen spirits that have left the bag.
 */
#include "GameLogic/treasure/fabao/FaBaoHunLingCompoundUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/rules/FaBaoSpirits.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

using net::CSFaBaoSpiritEntry;
namespace Spirits = ResDef::FaBaoSpirits;

constexpr size_t kMostFood = 200;
// One that has been raised is not chosen by quality.
constexpr uint16_t kRaisedLevel = 2;

std::vector<CSFaBaoSpiritEntry> FoodFor(uint32_t gid) {
  std::vector<CSFaBaoSpiritEntry> food = CurrentRole()->FaBaoData().GetFaBaoHunLingBagData();
  // The eater may lie in the bag itself and must not be offered as its own food.
  std::erase_if(food, [gid](const CSFaBaoSpiritEntry& spirit) { return spirit.GID == gid; });
  return food;
}

// It is itself when its kind has no such form.
CSFaBaoSpiritEntry AtQuality(CSFaBaoSpiritEntry spirit, ResDef::ColorQuality quality) {
  const auto* now = Table<ResDef::FaBaoSpiritConfig>().Get(spirit.FaBaoSpiritID);
  // Only the ID of the copy changes, so the preview keeps level and aptitude and the role's own
  // entry is untouched.
  if (const auto* form = now ? Spirits::FormAt(*now, quality) : nullptr)
    spirit.FaBaoSpiritID = static_cast<uint32_t>(form->ID);
  return spirit;
}

void ShowQuality(const TextHandle& label, const CSFaBaoSpiritEntry& spirit) {
  label.text(UICommonCfg::GetColorName(FaBaoHunLing::QualityOf(spirit)));
}

}  // namespace

void FaBaoHunLingCompoundUI::Open(uint32_t gid) {
  auto* window = UISys::Mgr().ShowWindow<FaBaoHunLingCompoundUI>();
  if (window == nullptr) return;
  // Must be set before Fill, which does nothing for a GID it can't find.
  window->m_gid = gid;
  window->Fill();
}

void FaBaoHunLingCompoundUI::OnCreate() {
  m_textDes.text(Tr(TextDefine::ID_LABEL_FABAO_HUNLING_COMPOUND_DESC));
  m_btnOneKey.click([this] {
    AskForQualities(CommonChooseType::ChooseFaBaoHunLing, TextDefine::ID_LABEL_FABAO_CHOOSE_HUN_LIN,
                    TextDefine::ID_LABEL_FABAO_CHOOSE_HUN_LIN_TIPS,
                    {this, [this](const std::vector<int>& qualities) { ChooseQualities(qualities); }});
  });
  m_btnCompound.click([this] { Swallow(); });
  AddUIEvent(IFaBaoUI::HunLingCompoundResult, [this] {
    // Cleared before filling, or Fill would tick any chosen spirit that is still in the bag.
    m_chosen.clear();
    Fill();
    PlaySwallowing();
  });
  // Treasures matter too, because the eater may be attached to one and then changes with that
  // push.
  live([this] { Fill(); }, IFaBaoUI::UpdateFaBaoHunLingData, IFaBaoUI::UpdateFaBaoData);
}

void FaBaoHunLingCompoundUI::Fill() {
  if (FaBaoHunLing::Find(m_gid) == nullptr) return;
  const std::vector<CSFaBaoSpiritEntry> food = FoodFor(m_gid);
  // What has left the bag could no longer be given back.
  std::erase_if(m_chosen,
                [&food](uint32_t gid) { return std::ranges::count(food, gid, &CSFaBaoSpiritEntry::GID) == 0; });
  m_itemEmpty->ShowIf(food.empty());
  m_food.fill(*this, m_scrollPet, food, [this](FaBaoFuHunCondiItem& cell, const CSFaBaoSpiritEntry& spirit) {
    cell.Fill(&spirit);
    // Has to follow the cell's Fill, which hides the mark.
    cell.m_goGou.show(std::ranges::count(m_chosen, spirit.GID) > 0);
    cell.click([this, gid = spirit.GID] { Tap(gid); });
  });
  ShowChoice();
}

void FaBaoHunLingCompoundUI::ShowChoice() {
  const CSFaBaoSpiritEntry* spirit = FaBaoHunLing::Find(m_gid);
  if (spirit == nullptr) return;
  const ResDef::ColorQuality quality = FaBaoHunLing::QualityOf(*spirit);
  const uint32_t points = Points(*spirit);
  // The preview shows at least the next quality, even with nothing chosen. Say the spirit is at 2
  // and the next is 3: with too few points max(2, 3) shows 3, with enough for two steps max(4, 3)
  // shows 4. The min below keeps it within the best quality.
  const auto reached = std::max(Spirits::RiseWith(quality, points).quality, ResDef::NextQuality(quality));
  const CSFaBaoSpiritEntry preview = AtQuality(*spirit, std::min(reached, Spirits::kBestQuality));
  m_itemLeft->Fill(spirit);
  m_itemRight->Fill(&preview);
  ShowQuality(m_textLeftPre, *spirit);
  ShowQuality(m_textRightPre, preview);

  const auto* step = Table<ResDef::FaBaoSpiritUpQualityConfig>().Get(quality);
  // A missing row or a score that is not above 0 becomes 1, so the goal is never 0. At the best
  // quality no goal is passed at all.
  const uint32_t need = step && step->NeedScore > 0 ? static_cast<uint32_t>(step->NeedScore) : 1;
  ShowPoints(points, quality < Spirits::kBestQuality ? std::optional(need) : std::nullopt);
  // The ticks are set only while cells are filled, so they need this after a change of m_chosen.
  m_food.refresh();
}

uint32_t FaBaoHunLingCompoundUI::Points(const CSFaBaoSpiritEntry& spirit) const {
  // Starts from what the spirit has already gathered: a Score of 30 and two chosen ones worth 10
  // each give 50. Going through the bag means that a GID no longer there adds nothing.
  uint32_t points = spirit.Score;
  for (const CSFaBaoSpiritEntry& food : CurrentRole()->FaBaoData().GetFaBaoHunLingBagData()) {
    if (std::ranges::count(m_chosen, food.GID) > 0) points += Spirits::PointsOf(food);
  }
  return points;
}

bool FaBaoHunLingCompoundUI::ReachesGold(const CSFaBaoSpiritEntry& spirit) const {
  return Spirits::RiseWith(FaBaoHunLing::QualityOf(spirit), Points(spirit)).quality >= Spirits::kBestQuality;
}

void FaBaoHunLingCompoundUI::Tap(uint32_t gid) {
  const CSFaBaoSpiritEntry* spirit = FaBaoHunLing::Find(m_gid);
  if (spirit == nullptr) return;
  if (FaBaoHunLing::QualityOf(*spirit) >= Spirits::kBestQuality)
    return Tip(TextDefine::ID_LABEL_FABAO_HUNLING_ALREADY_MAX_QUA);
  if (m_chosen.size() >= kMostFood) return Tip(TextDefine::ID_LABEL_FABAO_HUNLING_MAX_CNT_NO_PASS, kMostFood);
  // Taking a spirit back is tried before the test for gold, which would otherwise refuse it.
  if (std::erase(m_chosen, gid) > 0) return ShowChoice();
  // Tested without the new spirit, so the one that brings the points to gold is still accepted and
  // the next is refused.
  if (ReachesGold(*spirit)) return Tip(TextDefine::ID_LABEL_PET_MAX_PREFIX_NOT_NEED_MORE_PET);
  m_chosen.push_back(gid);
  ShowChoice();
}

// In the order in which the qualities were ticked, as many as a request holds and as gold takes.
void FaBaoHunLingCompoundUI::ChooseQualities(const std::vector<int>& qualities) {
  const CSFaBaoSpiritEntry* spirit = FaBaoHunLing::Find(m_gid);
  // The ticked qualities replace an earlier choice, including one made by hand.
  m_chosen.clear();
  if (spirit == nullptr) return;
  const std::vector<CSFaBaoSpiritEntry> food = FoodFor(m_gid);
  for (const int quality : qualities) {
    for (const CSFaBaoSpiritEntry& other : food) {
      // Raised spirits are only passed over here; a tap can still choose them.
      if (FaBaoHunLing::QualityOf(other) != quality || other.Level >= kRaisedLevel) continue;
      // Points are counted again for each candidate, so adding stops right after the spirit that
      // reaches gold.
      if (m_chosen.size() < kMostFood && !ReachesGold(*spirit)) m_chosen.push_back(other.GID);
    }
  }
  ShowChoice();
}

void FaBaoHunLingCompoundUI::Swallow() {
  if (m_chosen.empty()) return Tip(TextDefine::ID_LABEL_FABAO_HUNLING_SET_FUHUNLING);
  // The choice is kept while the server decides. The result event clears it and comes only for an
  // accepted answer, so after a refusal it is still there.
  net::CSFaBaoSpiritQualityUpReq request{.MainGID = m_gid};
  request.SpiritGIDList.assign(m_chosen);
  Ask(request, {}, {.tip = ShowTip::No});  // the answer's own handler tells a refusal
}

}  // namespace TzGame
