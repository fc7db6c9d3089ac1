// Pictures that a release may put into its streaming assets, as NAME.png, in place of the templates' own.
#pragma once

#include <string>

namespace Engine {
class Image;
}

namespace TzGame::UIReleaseTextureHelper {

inline constexpr const char* LOGO_TEXTURE_NAME = "logo";
inline constexpr const char* LOGIN_TEXTURE_NAME = "login";
inline constexpr const char* START_TEXTURE_NAME = "start";
inline constexpr const char* LOGO_ERWEIMA_TEXTURE_NAME = "logo_erweima";
inline constexpr const char* ERWEIMA_TEXTURE_NAME = "erweima";
inline constexpr const char* LOADING_TEXTURE_NAME = "loading";

enum class Size { Unchanged, Native };

// False, and the image stays as it is, when the release has no such picture. Each file is read once a run.
// The image may be null.
bool SetReleaseLogo(Engine::Image* img, const std::string& texName, Size size);

}  // namespace TzGame::UIReleaseTextureHelper
