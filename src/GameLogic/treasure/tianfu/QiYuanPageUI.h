// The page on which QiYuan are collected along the stars of the Dipper.
#pragma once

#include "GameLogic/treasure/tianfu/TianFuBagItem.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/effects/CommonEffectID.h"

namespace TzGame {

class QiYuanCollectItem : public QiYuanCollectItem_tpl {
 public:
  void RefreshState(bool isReached) { m_imgSelect.show(isReached); }
  // Lights the star that stands for the next collecting.
  void PlayEffect(bool isPlaying, CommonEffectID effectId);

 private:
  std::vector<Ref<SceneObject>> m_effects;
};

class QiYuanPageUI : public QiYuanPageUI_tpl {
 private:
  void OnCreate() override;
  void OnPageShowed(int oldChildId, int newChildId) override;
  void Fill();
  void FillCosts();
  void FillStars();
  void FillLines();
  void ShowElemInfo(size_t index);

  // False when nothing was sent.
  bool ReqCollect() const;
  void ReqHighCollect();

  std::vector<QiYuanCollectItem*> m_stars;
  std::vector<Ref<SceneObject>> m_lines;
  RecycledCells<TianFuBagItem> m_gains;
};

}  // namespace TzGame
