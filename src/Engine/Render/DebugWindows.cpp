/*
 * Shows Dear ImGui windows through the engine's own DrawList. Draw opens the time in which Window
 * has an effect and calls Frame::DrawDebugWindows; the first window then begins the library's
 * frame, and Draw ends it and copies the triangles. The session holds the font texture, the flags
 * for these phases and the windows' areas, which CoversPoint reads until the next Draw.
 */
#include "Engine/Render/DebugWindows.h"

#include <imgui/imgui.h>

#include <algorithm>
#include <utility>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Render/DrawListShaders.h"
#include "Engine/Render/Texture.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine::DebugWindows {
namespace {

// The library insists on a frame time above zero, which a stopped clock would not give.
constexpr float kShortestFrameSeconds = 1e-4f;

// The library's y points down, the screen's up.
Vector2 Flipped(float x, float y) { return {x, Screen::Size().y - y}; }

struct Session {
  Session() {
    ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    // Keeps the library from saving window places to a file.
    io.IniFilename = nullptr;
    unsigned char* pixels = nullptr;
    int width = 0;
    int height = 0;
    // The font's picture must be built before the first NewFrame.
    io.Fonts->GetTexDataAsAlpha8(&pixels, &width, &height);
    Bitmap letters(width, height, Bitmap::Format::Coverage);
    std::copy_n(pixels, letters.bytes.size(), letters.bytes.data());
    font = std::make_shared<Texture>(std::move(letters));
  }
  ~Session() { ImGui::DestroyContext(); }

  TexturePtr font;
  std::vector<Rect> windowsOnScreen;
  bool isDrawing = false;
  // Whether NewFrame has been called without its Render yet.
  bool hasBegun = false;
};

Session& TheSession() {
  static Session session;
  return session;
}

// With the first window, as most frames show none.
void BeginFrame(Session& session) {
  if (std::exchange(session.hasBegun, true)) return;
  ImGui::GetIO().DisplaySize = {Screen::Size().x, Screen::Size().y};
  ImGui::GetIO().DeltaTime = std::max(Clock::UnscaledDelta(), kShortestFrameSeconds);
  ImGui::NewFrame();
}

DrawVertex ToDrawVertex(const ImDrawVert& vertex) {
  const auto byte = [&vertex](int shift) { return static_cast<uint8_t>(vertex.col >> shift); };
  return {.position = Flipped(vertex.pos.x, vertex.pos.y),
          .uv0 = {vertex.uv.x, vertex.uv.y},
          .color = {byte(IM_COL32_R_SHIFT), byte(IM_COL32_G_SHIFT), byte(IM_COL32_B_SHIFT), byte(IM_COL32_A_SHIFT)},
          .box = MarkOf(Paint::Glyph)};
}

void CopyTriangles(const ImDrawList& source, DrawList& list) {
  for (const ImDrawCmd& command : source.CmdBuffer) {
    // Holds left, top, right and bottom with y down. Lower left is therefore (x, w) and upper
    // right (z, y): on a screen 600 high, 100 to 300 becomes 300 to 500.
    const ImVec4& clip = command.ClipRect;
    // Plain areas can be painted as glyphs too, since the library points them at a white spot in
    // the font texture.
    const DrawSettings settings{Paint::Glyph, TheSession().font.get(),
                                Rect::Between(Flipped(clip.x, clip.w), Flipped(clip.z, clip.y))};
    for (unsigned first = 0; first < command.ElemCount; first += 3) {
      const ImDrawIdx* index = source.IdxBuffer.Data + command.IdxOffset + first;
      const auto corner = [&](int i) { return ToDrawVertex(source.VtxBuffer[index[i]]); };
      const DrawVertex corners[] = {corner(0), corner(1), corner(2)};
      list.AddTriangle(settings, corners);
    }
  }
}

}  // namespace

void Window(const WindowOptions& options, Rect& place, const Delegate<void()>& content) {
  // Outside Draw the content isn't called and the place stays as it was.
  if (!TheSession().isDrawing) return;
  BeginFrame(TheSession());
  ImGuiWindowFlags flags = ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoCollapse | ImGuiWindowFlags_NoScrollbar;
  if (options.title.empty()) flags |= ImGuiWindowFlags_NoTitleBar;
  if (!options.draggable) flags |= ImGuiWindowFlags_NoMove;
  const ImVec4 tint(options.tint.r, options.tint.g, options.tint.b, options.tint.a);
  ImGui::PushStyleColor(ImGuiCol_Text, tint);
  ImGui::PushStyleColor(ImGuiCol_Border, tint);
  // A draggable window is placed only when it appears, or each frame would undo the user's
  // dragging.
  ImGui::SetNextWindowPos({place.x, place.y}, options.draggable ? ImGuiCond_Appearing : ImGuiCond_Always);
  ImGui::SetNextWindowSize({place.width, place.height});
  // The library takes the identity from what follows the three signs, so a changing title still
  // means the same window.
  ImGui::Begin((options.title + "###" + std::to_string(options.id)).c_str(), nullptr, flags);
  // Begin needs its End even if the content throws, and the two pushed colours have to come off
  // again.
  const ScopeExit end([] {
    ImGui::End();
    ImGui::PopStyleColor(2);
  });
  // Hands a dragged position back to the caller, before the area is recorded from it.
  place.x = ImGui::GetWindowPos().x;
  place.y = ImGui::GetWindowPos().y;
  TheSession().windowsOnScreen.push_back(
      Rect::Between(Flipped(place.x, place.Max().y), Flipped(place.Max().x, place.y)));
  content();
}

// Passed as an argument and not as the format, so that percent signs in the text are shown as they
// are.
void Label(const std::string& text) { ImGui::TextWrapped("%s", text.c_str()); }

void CenteredLabel(const std::string& text) {
  const ImVec2 window = ImGui::GetWindowSize();
  // Measured with the wrapping width that Label will use, so text of several lines is centred as
  // well.
  const ImVec2 size = ImGui::CalcTextSize(text.c_str(), nullptr, false, ImGui::GetContentRegionAvail().x);
  ImGui::SetCursorPos({(window.x - size.x) / 2, (window.y - size.y) / 2});
  Label(text);
}

bool Button(const std::string& text, Vector2 size) { return ImGui::Button(text.c_str(), {size.x, size.y}); }

void Slider(const std::string& label, float& value, float most) {
  ImGui::SliderFloat(label.c_str(), &value, 0, most, "%.2f");
}

void ReportPointer(Vector2 position, bool isDown) {
  // Creates the library's context if this is the first call, as GetIO needs one.
  TheSession();
  const Vector2 flipped = Flipped(position.x, position.y);
  ImGui::GetIO().MousePos = {flipped.x, flipped.y};
  ImGui::GetIO().MouseDown[0] = isDown;
}

bool CoversPoint(Vector2 position) {
  const std::vector<Rect>& windows = TheSession().windowsOnScreen;
  return std::any_of(windows.begin(), windows.end(), [position](const Rect& area) { return area.Contains(position); });
}

void Draw(DrawList& list) {
  Session& session = TheSession();
  session.windowsOnScreen.clear();
  session.isDrawing = true;
  Frame::DrawDebugWindows();
  session.isDrawing = false;
  // Without a window no frame has begun, and Render must not be called. The exchange also readies
  // the flag for the next Draw.
  if (!std::exchange(session.hasBegun, false)) return;
  ImGui::Render();
  const ImDrawData& data = *ImGui::GetDrawData();
  for (int i = 0; i < data.CmdListsCount; ++i) CopyTriangles(*data.CmdLists[i], list);
}

}  // namespace Engine::DebugWindows
