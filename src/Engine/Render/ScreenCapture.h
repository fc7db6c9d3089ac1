// The picture of a whole frame, for whoever asks for it: ScreenCapture::Ask({this, [this](const auto& shot) { ... }});
#pragma once

#include "Engine/Io/Pictures.h"
#include "QorProtoBase/Delegate.h"

namespace Engine::ScreenCapture {

using Taker = Delegate<void(const Pictures::Pixels&)>;

// The next frame that is drawn answers. Where nothing is drawn, nobody does.
void Ask(const Taker& taker);

// These two are for whatever draws the frames.
bool IsAsked();
void Deliver(const Pictures::Pixels& frame);

}  // namespace Engine::ScreenCapture
