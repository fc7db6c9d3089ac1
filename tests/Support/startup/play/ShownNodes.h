// What a player sees: the open windows, and their nodes by name.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"

namespace TzGame::ShownNodes {

// The roots of the visible windows, the topmost first.
std::vector<Engine::SceneObject*> Windows();
// Only the window that the player works in, and what floats over it, such as tips.
std::vector<Engine::SceneObject*> FrontWindows();

// The shown nodes of that name in the topmost window that has one: those in sight first, in reading order.
//   "m_btnBuy"              by its name, at any depth
//   "m_itemGoods/m_btnBuy"  somewhere below another
//   "MailItem[2]/m_btnGet"  below the third of that name
//   "领取"                  by its text, where no node has that name
std::vector<Engine::SceneObject*> FindAll(std::string_view name);

// What takes taps in the front windows or on a web page over them, in no order; parts of it may be covered.
std::vector<Engine::SceneObject*> Controls();
// The lists and strips there that can be dragged.
std::vector<Engine::SceneObject*> ScrollViews();

// Its own text, or else all that is shown below it, as in a rich text or a button. Colour tags are left out.
std::string TextOn(const Engine::SceneObject& node);

// Scrolls the list that it lies in, but never turns a page.
void ScrollIntoSight(const Engine::SceneObject& node);

// One line for each control, red point and text in sight in the front windows, with its place on the screen.
std::string Describe();

}  // namespace TzGame::ShownNodes
