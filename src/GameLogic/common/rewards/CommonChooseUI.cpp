/*
 * Runs the dialog in which qualities are ticked. Init copies the caller's parameters, restores the
 * saved ticks if they belong to the same kind, and fills one row per quality. A row flips its own
 * mark and reports to the dialog, whose m_chosen is the list that Confirm passes on and OnDestroy
 * saves.
 */
#include "GameLogic/common/rewards/CommonChooseUI.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/CommonChooseSaveData.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/rules/Qualities.h"

namespace TzGame {
namespace {

using ResDef::ColorQuality;
using QualityNamer = std::string (*)(ColorQuality);

// Null for a kind without names; FillRows then shows no rows and so never calls it.
QualityNamer NamerOf(CommonChooseType type) {
  switch (type) {
    case CommonChooseType::ChoosePet: return UICommonCfg::GetColorPetName;
    case CommonChooseType::ChooseQiYuan: return UICommonCfg::GetColorQiYuanName;
    case CommonChooseType::ChooseFaBaoHunLing: return UICommonCfg::GetColorFaBaoHunLingName;
    default: return nullptr;
  }
}

CommonChooseSaveData& SavedChoice() { return ClientSaveData::Instance().GetSaveData<CommonChooseSaveData>(); }

}  // namespace

class ChooseItem : public ChooseItem_tpl {
 public:
  void Init(const std::string& name, Color color, int index) {
    m_textName.text(name);
    m_textName.color(color);
    m_index = index;
  }

  // The dialog is not told.
  void RefreshChoose(bool chosen) { m_imgGou.show(chosen); }

 private:
  void OnCreate() override { m_btnGou.click(Bind<&ChooseItem::Toggle>(this)); }

  void Toggle() {
    const bool chosen = !m_imgGou.shown();
    RefreshChoose(chosen);
    CommonChooseUI* dialog = UISys::Mgr().GetWindow<CommonChooseUI>();
    // The row finds its dialog through the window manager, and skips the report if that window is
    // not there.
    if (dialog != nullptr) chosen ? dialog->AddChooseItem(m_index) : dialog->RmvChooseItem(m_index);
  }

  int m_index = 0;
};

void CommonChooseUI::Init(const CommonChooseParam* param) {
  if (param == nullptr) return Close();
  m_param = *param;
  m_textName.text(param->m_textName);
  m_textTip.text(param->m_textTip);
  // Ticks saved for another kind are dropped, since the same number would mean a quality of
  // something else.
  m_chosen = SavedChoice().ChooseType == param->m_ChooseType ? SavedChoice().LastChooseIndexs : std::vector<int>();
  FillRows();
}

void CommonChooseUI::AddChooseItem(int quality) {
  // A quality enters once at most, at the end, which keeps the order of ticking.
  if (!IsChosen(quality)) m_chosen.push_back(quality);
}

void CommonChooseUI::OnCreate() {
  m_btnClose.click(Bind<&UIWindow::Close>(this));
  m_btnOK.click(Bind<&CommonChooseUI::Confirm>(this));
}

void CommonChooseUI::OnDestroy() {
  // Without parameters there was no choice, so the ticks saved earlier are left alone.
  if (!m_param) return;
  SavedChoice().LastChooseIndexs = m_chosen;
  SavedChoice().ChooseType = m_param->m_ChooseType;
  SavedChoice().Save();
}

void CommonChooseUI::FillRows() {
  const QualityNamer nameOf = NamerOf(m_param->m_ChooseType);
  const auto fillRow = [this, nameOf](ChooseItem& row, ColorQuality quality) {
    const int index = static_cast<int>(quality);
    row.Init(nameOf(quality), UICommonCfg::GetQualityColor(quality), index);
    // Restores the mark without a report, since m_chosen already holds the tick.
    row.RefreshChoose(IsChosen(index));
  };
  const auto qualities = nameOf ? ResDef::QualitiesUpTo(ColorQuality::COLOR_HONG) : std::vector<ColorQuality>();
  m_rows.fill(*this, m_rectContent, qualities, fillRow, m_itemGou);
}

void CommonChooseUI::Confirm() {
  if (!m_param) return Close();
  // With nothing ticked the window stays open and only the caller's tip appears.
  if (m_chosen.empty()) return Tip(m_param->m_notChooseTips);
  // The callback gets a copy of the ticks and runs before the window closes.
  m_param->OkBtnCb(std::vector(m_chosen));
  Close();
}

}  // namespace TzGame
