/*
 * Keeps a FreeType library and a stroker for each thread, made at its first call and freed when it
 * ends. RoundPen sets up that same stroker anew each time.
 */
#include "Engine/Render/FreeType.h"

#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

struct Session {
  Session() {
    if (FT_Init_FreeType(&library) != 0 || FT_Stroker_New(library, &pen) != 0) {
      throw GameError("FreeType cannot start");
    }
  }
  ~Session() {
    // The pen was made from the library, so it has to go first.
    FT_Stroker_Done(pen);
    FT_Done_FreeType(library);
  }

  FT_Library library = nullptr;
  FT_Stroker pen = nullptr;
};

Session& TheSession() {
  static thread_local Session session;
  return session;
}

}  // namespace

FT_Library FreeTypeLibrary() { return TheSession().library; }

FT_Stroker RoundPen(float radius) {
  FT_Stroker pen = TheSession().pen;
  FT_Stroker_Set(pen, static_cast<FT_Fixed>(radius * kFreeTypeUnitsPerPixel), FT_STROKER_LINECAP_ROUND,
                 FT_STROKER_LINEJOIN_ROUND, 0);
  return pen;
}

}  // namespace Engine
