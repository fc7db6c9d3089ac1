// The numbers of the engine's object layers that the game logic asks for.
#pragma once

#include "Engine/Scene/Layers.h"

namespace TzGame::GameLayer {

// Asks the engine for a layer's number by the layer's name, anew at every call, so no number is
// stored here that could go stale. The names must match those of the engine's layers, and a layer
// renamed there has to be renamed here too.
inline int WalkerLayer() { return Engine::Layers::IndexOf("Collider_Walk"); }
inline int BounderLayer() { return Engine::Layers::IndexOf("Collider_Boundary"); }
inline int ColliderSceneBoxLayer() { return Engine::Layers::IndexOf("Collider_Scene_Box"); }
inline int EffectLayer() { return Engine::Layers::IndexOf("Effect"); }
inline int UILayer() { return Engine::Layers::IndexOf("UI"); }
inline int ActorNoneLayer() { return Engine::Layers::IndexOf("Actor_None"); }
inline int ActorAtkLayer() { return Engine::Layers::IndexOf("Actor_Atk"); }
inline int ActorDefLayer() { return Engine::Layers::IndexOf("Actor_Def"); }
inline int UIActorLayer() { return Engine::Layers::IndexOf("UI_Actor"); }
inline int UIEffectLayer() { return Engine::Layers::IndexOf("UI_Effect"); }

}  // namespace TzGame::GameLayer
