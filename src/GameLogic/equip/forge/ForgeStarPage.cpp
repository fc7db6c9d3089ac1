/*
 * Raises a piece's star and plays the outcome. A tap goes through Raise, which sends the request
 * with the chosen material and remembers which button was used; the result comes back later as an
 * event. ShowResult then redraws the page and either lights the new star or sends a spark from
 * that button to the end of the wish bar.
 */
#include "GameLogic/equip/forge/ForgeStarPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

constexpr float kWishFlySeconds = 0.66f;

// Gives the filled part of the wish bar, from 0 to 1: a wish of 30 out of 120 gives 0.25, and 150
// out of 120 stops at 1. A full wish of 0 counts as 1 to avoid dividing by zero, and a piece with
// no next star shows a full bar.
float WishShareOf(const ForgePiece& piece) {
  if (!piece.nextStar) return 1;
  return std::min(static_cast<float>(piece.wish) / static_cast<float>(std::max(piece.nextStar->fullWish, 1u)), 1.0f);
}

}  // namespace

void ForgeStarPage::OnCreate() {
  m_btnUpStar.click([this] { Raise(StarTries::Once); });
  m_btnUpStarAll.click([this] { Raise(StarTries::UntilItRises); });
  AddUIEvent(Kind().traits.starResult, [this](bool hasRisen) { ShowResult(hasRisen); });
}

void ForgeStarPage::OnHidden() {
  ForgePage::OnHidden();
  m_spark.Clear();
  m_wishGlow.Clear();
  m_itemStars->HideCurStarEffect();
}

void ForgeStarPage::Fill(const ForgePiece& piece) {
  const std::optional<ForgePiece::NextStar>& next = piece.nextStar;
  Kind().DrawStars(piece.gid, m_itemStars.as<FashionStarNode>());
  m_itemAttrs->Fill(BaseSteps(piece, next ? &next->factors : nullptr));
  m_itemWish.m_imgFill.fill(WishShareOf(piece));
  m_itemWish.m_textProgress.text(next ? Format("{0}/{1}", piece.wish, next->fullWish)
                                      : Tr(TextDefine::ID_LABEL_EQUIP_MAX_UPSTAR));
  FillMaterials(piece);
  for (const ButtonHandle& button : {ButtonHandle(m_btnUpStar), ButtonHandle(m_btnUpStarAll)}) {
    button.grey(!Kind().CanRaiseStar(piece, ChosenMaterial(piece)));
  }
  const Cost cost = next ? next->cost : Cost::Money(ResDef::CurrencyType::CURRENCY_GOLD, 0);
  ShowCost(m_btnUpStar.m_textCost, m_btnUpStar.m_imgCost, cost.currency, cost.amount);
}

void ForgeStarPage::FillMaterials(const ForgePiece& piece) {
  const StarMaterial* chosen = ChosenMaterial(piece);
  m_goRate.show(chosen != nullptr);
  m_goAtTop.show(!piece.nextStar);
  // A null choice covers both the top star and a star without materials; the row of cells is
  // emptied and nextStar is not touched.
  if (chosen == nullptr) return m_materials.resize(*this, m_hlayMaterial, 0);
  // The rate is in hundredths of a percent, so 2550 stands for 25.5.
  m_textSucRate.text(GeneralText(static_cast<float>(chosen->successRate) / 100) + "%");
  m_materials.fill(*this, m_hlayMaterial, piece.nextStar->materials,
                   [this, chosen](WakeUpMaterialItem& cell, const StarMaterial& material) {
                     // The chosen pointer leads into this same list, so comparing addresses marks
                     // exactly one cell, even if two entries share an item.
                     cell.Init(material.itemId, &material == chosen, material.count);
                     cell.click([this, itemId = material.itemId] {
                       m_pickedMaterialId = itemId;
                       RefreshCurrentChildPage();
                     });
                   });
}

// The pointer leads into the piece passed in and must not outlive it. An id of 0, as before the
// first pick, matches no listed material, so the first one is taken.
const StarMaterial* ForgeStarPage::ChosenMaterial(const ForgePiece& piece) const {
  if (!piece.nextStar || piece.nextStar->materials.empty()) return nullptr;
  const std::vector<StarMaterial>& materials = piece.nextStar->materials;
  auto* picked = FindIn(materials, &StarMaterial::itemId, m_pickedMaterialId);
  return picked != nullptr ? picked : &materials.front();
}

void ForgeStarPage::Raise(StarTries tries) {
  using enum CommonEffectID;
  // The piece is asked for at the tap, since these buttons are bound only once, in OnCreate.
  const std::optional<ForgePiece> piece = ChosenPiece();
  if (!piece || !Kind().TryRaiseStar(*piece, ChosenMaterial(*piece), tries)) return;
  m_lastTries = tries;
  tries == StarTries::Once ? Flash(m_btnUpStar, EffectEquipUpStarBtn) : Flash(m_btnUpStarAll, EffectEquipAllUpStarBtn);
}

void ForgeStarPage::ShowResult(bool hasRisen) {
  if (!Visible()) return;
  RefreshCurrentChildPage();  // the effects need the new star and the new end of the bar now
  hasRisen ? m_itemStars->CreateCurStarEffect(CommonEffectID::EffectEquipStarLight) : FlyToWishBar();
}

void ForgeStarPage::FlyToWishBar() {
  const std::optional<ForgePiece> piece = ChosenPiece();
  m_spark.Clear();
  m_wishGlow.Clear();
  m_spark.Show(*this, m_tfEffectFly, CommonEffectID::EffectEquipUpStarFly);
  SceneObject* spark = m_spark.Object();
  if (!piece || spark == nullptr) return;

  // The share is measured from the middle of the bar: at 0.75 on a bar 400 wide the target lies
  // 100 to the right, and at 0.25 as far to the left.
  m_tfEffectRoot.rect()->SetAnchoredPosition({(WishShareOf(*piece) - 0.5f) * m_itemWish.rect()->Width(), 0});
  const UiRect* button = m_lastTries == StarTries::Once ? m_btnUpStar.rect() : m_btnUpStarAll.rect();
  const Vector3 from = button->Position();
  // The target is read only after its anchor has been moved, or the spark would fly to the old end
  // of the bar.
  const Vector3 to = m_tfEffectRoot.rect()->Position();
  const auto arrive = [this] {
    m_spark.Clear();
    m_wishGlow.Show(*this, m_tfEffectRoot, CommonEffectID::EffectEquipUpStarWishVal);
  };
  spark->GetTransform().SetPosition(from);
  Tweens::Value(*spark, 0, 1, {.seconds = kWishFlySeconds, .onEnd = {this, arrive}},
                [=](float share) { spark->GetTransform().SetPosition(from + (to - from) * share); });
}

}  // namespace TzGame
