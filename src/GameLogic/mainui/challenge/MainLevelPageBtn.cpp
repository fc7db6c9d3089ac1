/*
 * Lets one widget class serve all entries of the page by taking everything that differs from the
 * LevelPageEntry. Init paints the fixed parts and subscribes; from then on CheckFuncOpen decides
 * visibility, red dot and face, whether an event, the timer, a host notice or a tap led to it. The
 * button itself remembers only the host's last notice and whether it was tapped, and saves
 * neither.
 */
#include "GameLogic/mainui/challenge/MainLevelPageBtn.h"

#include "GameBase/services/DUIUitl.h"
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityTab.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/mainui/challenge/LevelPageEntry.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void MainLevelPageBtn::Init(const LevelPageEntry& entry) {
  // Set first, because Tabs() and CheckFuncOpen read it.
  m_entry = &entry;
  rootObject()->SetName(entry.node);
  if (const auto* function = Table<ResDef::FuncOpenConfig>().Get(entry.function)) {
    m_imgIcon.sprite(function->FuncIcon);
    m_textName.text(function->FuncName);
  }
  click(Bind<&MainLevelPageBtn::Onclick>(this));
  if (entry.Has(LevelPageEntry::kGoldenName)) PaintNameGolden();
  if (entry.Has(LevelPageEntry::kHighlighted)) PlayEffect(*this, m_tfEffect, CommonEffectID::EffectFirstCharge);
  if (entry.Has(LevelPageEntry::kNeedsHostNotice)) {
    SDKCallback::IsShowActEntranceAction += Bind<&MainLevelPageBtn::OnHostNotice>(this);
  }
  // A countdown has to be repainted even when no event comes.
  if (entry.Has(LevelPageEntry::kTimed)) Scope().Every(1, Bind<&MainLevelPageBtn::CheckFuncOpen>(this));
  // A copy, so that the events of the tabs can be added without touching the shared entry.
  std::vector<EventId> events = entry.events;
  for (const ActivityTab& tab : Tabs()) events.insert(events.end(), tab.events);
  Scope().Live(Bind<&MainLevelPageBtn::CheckFuncOpen>(this), events);
}

void MainLevelPageBtn::CheckFuncOpen() {
  Show(IsOffered());
  // A hidden button needs neither dot nor face; both are worked out when a later check shows it
  // again.
  if (!Visible()) return;
  const bool isNew = m_entry->Has(LevelPageEntry::kRedUntilTapped) && !m_wasTapped;
  m_goRedPoint.show(isNew || (m_entry->isRed && m_entry->isRed()) || std::ranges::any_of(Tabs(), &ActivityTab::IsRed));
  if (m_entry->face) ShowFace(m_entry->face());
}

// Each condition can only veto, so all that apply to the entry must hold.
bool MainLevelPageBtn::IsOffered() const {
  if (m_entry->Has(LevelPageEntry::kNeedsHostNotice) && !m_isAskedForByHost) return false;
  if (!m_entry->Has(LevelPageEntry::kNeedsNoUnlock) && !FuncOpenMgr::Instance().CheckFuncOpen(m_entry->function)) {
    return false;
  }
  // An entry without a tabs function passes. One whose function returns an empty span is hidden,
  // since none_of is true for an empty range.
  if (m_entry->tabs && std::ranges::none_of(Tabs(), &ActivityTab::IsOpen)) return false;
  return m_entry->isShown == nullptr || m_entry->isShown();
}

std::span<const ActivityTab> MainLevelPageBtn::Tabs() const {
  return m_entry->tabs ? m_entry->tabs() : std::span<const ActivityTab>();
}

void MainLevelPageBtn::ShowFace(const EntryFace& face) {
  // An empty name or icon leaves the present one in place, such as the one that Init took from the
  // table.
  if (!face.name.empty()) m_textName.text(face.name);
  if (!face.icon.empty()) m_imgIcon.sprite(face.icon);
  m_goPlate.grey(face.isGrey);
  // A missing countdown and one that has run out look alike: both hide the time.
  const int64_t secondsLeft = face.secondsLeft.value_or(0);
  m_goTime.show(secondsLeft > 0);
  if (secondsLeft > 0) {
    m_textTime.text(TimeUtil::GetFormatTime(static_cast<double>(secondsLeft), FormatTimeType::HourMinSecType));
  }
}

void MainLevelPageBtn::PaintNameGolden() {
  DUIUitl::SetGradientColor(m_textName.rect(), {.colorTop = UICommonCfg::ParseColor("FFC63C"),
                                                .colorBottom = UICommonCfg::ParseColor("FFE08C"),
                                                .colorLeft = Color::White(),
                                                .colorRight = Color::White()});
}

void MainLevelPageBtn::OnHostNotice(bool isShown) {
  m_isAskedForByHost = isShown;
  CheckFuncOpen();
}

void MainLevelPageBtn::Onclick() {
  // Set before the check below, so that a dot due only to kRedUntilTapped goes out with this tap.
  m_wasTapped = true;
  m_entry->open();
  // open() runs the entry's own code, so the button is refreshed only if it still exists as a
  // created widget.
  if (IsCreated()) CheckFuncOpen();
}

}  // namespace TzGame
