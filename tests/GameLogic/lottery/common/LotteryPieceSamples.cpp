// The pieces that lotteries share, in a window of their own.
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/FullWindow.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameLogic/lottery/common/PrizeNews.h"
#include "GameLogic/lottery/common/WheelBoard.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/LotteryTexts.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Asks for index + 1 samples, so that the one at index exists, and keeps just that one: index 2
// takes the third of three.
net::CSBootyAwardList OnePrize(size_t index) {
  net::CSBootyAwardList awards;
  awards.AwardItem.push_back(SampleAwards(index + 1).AwardItem[index]);
  return awards;
}

// Creates the piece under the window's content and returns it by reference, so that the caller can
// fill it in the same expression.
template <class Piece>
Piece& PlacePiece(FullWindow& window, float x, float y) {
  Piece& piece = *window.CreateWidgetByType<Piece>(window.m_tfContent);
  piece.transform()->SetAnchoredPosition({x, y});
  return piece;
}

void ShowLotteryPieces(Playthrough& game) {
  FullWindow& window = *UISys::Mgr().ShowWindow<FullWindow>();
  window.m_imgGround.sprite("bg_festival");
  std::vector<WheelPrize> prizes;
  std::vector<PrizeNote> notes;
  // Wheel and news are built from the same samples, so that their prizes match; only field 0
  // carries the true flag.
  for (size_t i = 0; i < WheelBoard::kFieldCount; ++i) {
    prizes.push_back({OnePrize(i), i == 0});
    AddOwnPrize(notes, TextDefine::ID_LABEL_LUCKWHELL_AWARD_RESULT, OnePrize(i).AwardItem[0]);
  }
  PlacePiece<WheelBoard>(window, 0, 130).Fill(prizes);
  PlacePiece<PrizeNews>(window, 0, -260).Fill(notes);

  // 29565 seconds are 8 hours, 12 minutes and 45 seconds, so this draw is not free yet.
  const DrawOffer single = {.name = Tr(TextDefine::ID_LABEL_LUCKWHELL_TURN_TIME, 1),
                            .money = Cost::Money(ResDef::CurrencyType::CURRENCY_DIAMOND, 50),
                            .freeFrom = TimeUtil::GetServerSeconds() + 29565};
  // The figures agree with the single draw: ten times 50 are 500, and 450 is nine tenths of that.
  const DrawOffer many = {
      .name = Tr(TextDefine::ID_LABEL_LUCKWHELL_TURN_TIME, 10),
      .money = Cost::Money(ResDef::CurrencyType::CURRENCY_DIAMOND, 450),
      .discount = Tr(TextDefine::ID_LABEL_YONGPAN_DISCOUNT_TIP, LocalizationManager::Instance().DiscountFigure(9)),
      .fullPrice = "500"};
  DrawButton& side = PlacePiece<DrawButton>(window, -140, -420);
  side.Fill(single);
  // Comes after Fill, so that nothing Fill does to the button can replace this picture.
  side.m_itemButton.sprite("btn_plain");
  PlacePiece<DrawButton>(window, 140, -420).Fill(many);
  game.Wait(1);
}

void ShowSampleLog(Playthrough& game) {
  ShowLotteryPieces(game);
  game.Tap("PrizeNews/m_btnLog");
}

const WindowSamples kLotteryPieceSamples = {
    {"FullWindow.lottery", ShowLotteryPieces},
    {"PrizeLogUI", ShowSampleLog},
};

}  // namespace
}  // namespace TzGame
