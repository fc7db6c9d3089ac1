/*
 * Draws the holes of a spirit artefact and lets newly opened ones appear one after another.
 * LingQiPatternWidget::Fill compares the number of holes shown so far with the number open in the
 * data, and while more are waiting it starts the line at the last shown hole. When the line's
 * animation event comes, the node raises OnDelayUnlockLingQiNode; OpenHole then counts one hole
 * more and calls Fill again, until both numbers agree.
 */
#include "GameLogic/treasure/lingqi/LingQiPatternWidget.h"

#include "Engine/Animation/Animator.h"
#include "GameBase/agents/AnimEventBehaviour.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiLingZhuChooseUI.h"
#include "GameLogic/treasure/lingqi/LingZhuAttrTipsUI.h"
#include "GameLogic/treasure/lingqi/LingZhuCells.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"
#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/Table.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

using ResDef::LingZhuInlayTypeConfig;

constexpr int kLineDrawnEvent = 1;

// A hole that takes only one type of bead looks like one that holds it.
const LingZhuInlayTypeConfig* InlayOf(const net::CSLingZhuEntry* bead, const ResDef::LingQiAwakenConfig& hole) {
  const Table<LingZhuInlayTypeConfig> inlays;
  if (bead) return inlays.Get(bead->LingZhuType, bead->Quality);
  // Null for a hole without bead or limit; Fill then falls back to the pictures of the artefact's
  // type.
  return hole.LimitLingZhuType != 0 ? inlays.Get(hole.LimitLingZhuType, hole.Quality) : nullptr;
}

}  // namespace

// Hides the node if the tables have no row for its artefact or order. CurrentRole() isn't tested
// here, so the caller must have done it, as LingQiPatternWidget::Fill does.
void LingQiNodeItem::Fill(const LingQiHole& hole, bool isOpen) {
  const auto* type = Table<ResDef::LingQiTypeConfig>().Get(hole.lingQiId);
  const auto* row = Table<ResDef::LingQiAwakenConfig>().Get(hole.lingQiId, hole.order);
  m_hole = hole;
  Show(type && row);
  if (!Visible()) return;
  const LingQiData& data = CurrentRole()->LingQiData();
  // A hole still shown as shut counts as empty, whatever the data says, so no bead is seen before
  // the line arrives.
  const net::CSLingZhuEntry* bead = isOpen ? data.LingZhuIn(hole) : nullptr;
  const LingZhuInlayTypeConfig* inlay = InlayOf(bead, *row);
  m_imgBg.sprite(inlay ? inlay->InLayHoleUrl : isOpen ? type->DefaultInlayHoleName : type->UnlockTipIconName);
  m_imgAddIcon.show(isOpen && !bead);
  m_imgAddIcon.sprite(type->AddIconName);
  m_imgLock.show(!isOpen);
  m_imgLock.sprite(type->LockIconName);
  // One label serves two cases: the level of the bead, or for a shut hole the artefact level that
  // opens it. An open, empty hole has neither.
  m_goLevel.show(bead || !isOpen);
  m_textLv.text(bead ? LevelTextOf(*bead) : Tr(TextDefine::ID_LABEL_LINGQI_KONGUNLOCK_COND, row->LingQiLevel));
  m_goCanUp.show(bead && LingQiData::CanLingZhuEntryLvUp(*bead, data.UnitOf(hole.lingQiId).level));
  FillBead(bead, inlay);
  // The click keeps the GID rather than the pointer, because the bead belongs to role data that
  // later pushes update. A GID of 0 stands for no bead.
  click([hole, gid = bead ? bead->GID : 0] {
    gid != 0 ? LingZhuAttrTipsUI::Open(gid, {.hole = hole, .showStrengthen = true}) : LingQiLingZhuChooseUI::Open(hole);
  });
  ButtonHandle(rootObject()).interactable(isOpen);
}

void LingQiNodeItem::FillBead(const net::CSLingZhuEntry* bead, const LingZhuInlayTypeConfig* inlay) {
  // A limited hole without a bead has an inlay too, so both are tested; otherwise it would glow as
  // if filled.
  const uint32_t effect = bead && inlay ? inlay->TypeEffectID : 0;
  m_beadEffect.Show(*this, m_tfEffectHole, static_cast<CommonEffectID>(effect));
  m_imgEquipFrame.show(bead != nullptr);
  if (bead) m_imgIcon.sprite(LookOfLingZhu(*bead).Icon);
  if (inlay) m_imgEquipFrame.sprite(inlay->InLayLingZhuUrl);
}

void LingQiNodeItem::ShowLine(const LingQiHole& hole, bool isShown) {
  // The line is made when first needed and then only switched on and off, so its scale and
  // rotation are set once, from the row of that first hole.
  if (isShown && !m_line) {
    const auto* type = Table<ResDef::LingQiTypeConfig>().Get(hole.lingQiId);
    const auto* row = Table<ResDef::LingQiAwakenConfig>().Get(hole.lingQiId, hole.order);
    if (type == nullptr || row == nullptr) return;
    m_line = UIEffectHelper::Instance().CreateUIEffectGoById(static_cast<CommonEffectID>(type->LineEffectID),
                                                             m_tfEffectLine);
    if (!m_line) return;
    m_line->GetTransform().SetLocalScale({row->NextLvLineScale, 1, 1});
    m_line->GetTransform().SetLocalRotation(Quaternion::Euler({0, 0, static_cast<float>(row->NextLvLineRotation)}));
    // Stopped until DrawLine starts it; DrawLine takes an enabled animator to mean that the line
    // is already being drawn.
    if (auto* animator = m_line->Get<Animator>()) animator->SetEnabled(false);
    m_line->GetOrAdd<AnimEventBehaviour>().AddEventHandle(Bind<&LingQiNodeItem::OnLineEvent>(this));
  }
  if (m_line) m_line->SetActive(isShown);
}

void LingQiNodeItem::DrawLine() {
  Animator* animator = m_line ? m_line->Get<Animator>() : nullptr;
  // With no line or animator no animation event can come, so the arrival is told at once and the
  // next hole still opens.
  if (animator == nullptr) return TellThatLineIsDrawn();
  // Fill may run again while the line is being drawn, and must not start it over.
  if (animator->IsEnabled()) return;
  animator->SetEnabled(true);
  // Goes back to the start and applies that pose at once, with a step of no time.
  animator->Rebind();
  animator->Advance(0);
}

void LingQiNodeItem::OnLineEvent(int eventId) {
  if (eventId != kLineDrawnEvent) return;
  m_line->Get<Animator>()->SetEnabled(false);
  TellThatLineIsDrawn();
}

void LingQiNodeItem::TellThatLineIsDrawn() const {
  // The line of hole 2, say, opens hole 3.
  ILingQiUI::OnDelayUnlockLingQiNode(m_hole.lingQiId, m_hole.order + 1);
}

void LingQiPatternWidget::OnCreate() {
  for (SceneObject* node : m_tfNodeParent->Children()) m_nodes.push_back(CreateWidget<LingQiNodeItem>(node));
  // Every pattern hears this event, so OpenHole has to sort out those meant for another artefact.
  AddUIEvent(ILingQiUI::OnDelayUnlockLingQiNode, Bind<&LingQiPatternWidget::OpenHole>(this));
}

void LingQiPatternWidget::Fill(uint32_t lingQiId) {
  m_lingQiId = lingQiId;
  const auto* type = Table<ResDef::LingQiTypeConfig>().Get(lingQiId);
  if (type == nullptr || !CurrentRole()) return;
  m_imgLingQi.sprite(type->IconUrl);
  m_effect.Show(*this, m_tfEffectPattern, static_cast<CommonEffectID>(type->HoleEffectID));

  const net::CSLingQiEntry* lingQi = CurrentRole()->LingQiData().GetLingQiInfo(lingQiId);
  m_imgLingQi.grey(lingQi == nullptr);
  const size_t openCount = lingQi ? lingQi->LingZhuList.size() : 0;
  // No line leads to the first hole.
  const size_t shownBefore = std::max<size_t>(m_shownOpenCount.value_or(openCount), 1);
  // The first Fill after being hidden has no earlier count and shows all open holes at once. With
  // 3 shown before and 5 open now, this gives 3: holes 1 to 3 are open, each with its line, and
  // the line of hole 3 is drawn towards hole 4.
  const size_t shownCount = std::min(shownBefore, openCount);
  m_shownOpenCount = shownCount;
  for (size_t i = 0; i < m_nodes.size(); ++i) {
    const LingQiHole hole = {lingQiId, static_cast<uint32_t>(i + 1)};
    m_nodes[i]->Fill(hole, i < shownCount);
    m_nodes[i]->ShowLine(hole, i < shownCount && i + 1 < openCount);
  }
  // Past this point shownCount is at least 1, since shownBefore is, so the index below can't wrap;
  // the second test keeps it within the nodes.
  if (shownCount == openCount || shownCount > m_nodes.size()) return;
  m_nodes[shownCount - 1]->DrawLine();
}

// Not if it was hidden meanwhile, and came back whole.
void LingQiPatternWidget::OpenHole(uint32_t lingQiId, uint32_t order) {
  // An empty count equals no number, so an event after OnHidden is passed over. With 3 holes shown
  // only order 4 gets through, and a repeated event opens nothing more.
  if (lingQiId != m_lingQiId || m_shownOpenCount != order - 1) return;
  m_shownOpenCount = order;
  Fill(lingQiId);
}

}  // namespace TzGame
