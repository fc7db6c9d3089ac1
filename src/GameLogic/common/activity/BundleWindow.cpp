/*
 * Fills a window with a bundle's awards, each with its effect, and lets the bundle's state decide
 * between the buttons and the taken mark.
 */
#include "GameLogic/common/activity/BundleWindow.h"

namespace TzGame {

void BundleWindow::ScriptGenerator(SceneObject& root) {
  BundleWindow_tpl::ScriptGenerator(root);
  m_btnClose.click([this] { Close(); });
}

void BundleWindow::Fill(const Bundle& bundle) {
  const auto fillCell = [](RewardCell& cell, const net::CSBootyAwardItem& award) {
    cell.Fill(award);
    cell.ShowEffect(true);
  };
  m_cells.fill(*this, m_tfContent, bundle.awards.AwardItem, fillCell, m_itemReward);

  // The three tests exclude one another, so at most one of these shows.
  m_btnGo.show(bundle.state == ClaimState::Open);
  m_btnGo.click(bundle.go);
  m_btnGet.show(bundle.state == ClaimState::Ready);
  m_btnGet.click(bundle.take);
  m_goTaken.show(bundle.state == ClaimState::Taken);
}

}  // namespace TzGame
