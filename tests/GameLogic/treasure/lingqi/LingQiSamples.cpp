/*
 * Names the states in which the windows of the artefacts and their beads are sampled, each with
 * the script of taps that leads there.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Adjacent string literals are joined, so the closing space must stay: it parts these taps from
// the ones that follow. The macro is undefined again after the table.
#define LINGQI "m_btnEquip 灵器 "

const WindowSamples kLingQiSamples = {
    {"LingQiUI", LINGQI},
    {"LingQiUI.mirror", LINGQI "m_btnRight"},
    {"LingQiUI.inactive", LINGQI "m_btnLeft"},
    {"LingQiJueXinPageUI", LINGQI "觉醒"},
    {"LingQiJueXinPageUI.inactive", LINGQI "m_btnLeft 觉醒"},
    {"LingQiLianXiePageUI", LINGQI "连携"},
    {"LingQiLianXiePageUI.unlinked", LINGQI "m_btnRight 连携"},
    {"LingQiLingZhuBagPageUI", LINGQI "灵珠"},
    {"LingQiLingZhuBagPageUI.empty", "gm setlevel 20; gm openfunc 2 242; restart; " LINGQI "灵珠", Begin::Newcomer},
    {"LingQiLingZhuChooseUI", LINGQI "hole6"},
    {"LingZhuAttrTipsUI", LINGQI "hole1"},
    {"LingZhuAttrTipsUI.chosen", LINGQI "hole6 LingQiLingZhuChooseItem"},
    {"LingZhuAttrTipsUI.bag", LINGQI "灵珠 BagEquipItem[3]"},
    {"LingZhuBagDecomposeUI", LINGQI "m_btnGongFeng m_ddQuality Item[3]"},
};

#undef LINGQI

}  // namespace
}  // namespace TzGame
