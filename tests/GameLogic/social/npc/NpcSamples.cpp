/*
 * Leads by taps to the windows of the sect's people: talk, gifts, teaching, encounters and
 * partners. Where a step brings up a reward, a wait and a tap at 375,100 clear it before the next
 * one.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kNpcSamples = {
    {"MenPaiNpcTalkUI", "m_btnMenpai; wait 1; m_itemNpc3"},
    {"MenPaiNpcTalkUI.talked", "m_btnMenpai; wait 1; m_itemNpc3 闲谈; wait 1; 375,100; 闲谈; 闲谈; wait 1"},
    {"MenPaiNpcGiftUI", "m_btnMenpai; wait 1; m_itemNpc3 赠礼"},
    {"MenPaiNpcTeachUI", "m_btnMenpai; wait 1; m_btnXiulian m_btnShiFu"},
    {"MenPaiEncouterUI", "m_btnMenpai; wait 1; m_btnQiYu"},
    {"MenPaiEncouterUI.nobody", "m_btnMenpai; wait 1; m_btnQiYu 笑而不语，转身便走; wait 1; 375,100; wait 0.5"},
    {"XiaLvMainUI", "m_btnJiangHu; wait 1; m_itemHY"},
    {"XiaLvPage", "m_btnJiangHu; wait 1; m_itemHY 相谈甚欢"},
};

}  // namespace
}  // namespace TzGame
