/*
 * Reads sprite descriptions line by line and keeps the sprites by name and in order. A line
 * without indentation defines a colour or begins a sprite, and the indented lines after it each
 * add a layer to that sprite. Mistakes are thrown as GameError by the readers and logged by
 * AddFile with their line, after which reading goes on. Names are looked up at once, so a sprite
 * must be known before another one refers to it.
 */
#include "Engine/Render/SpriteLibrary.h"

#include <span>
#include <utility>

#include "Engine/Frame/Log.h"
#include "Engine/Render/Palette.h"
#include "Engine/Render/PathSyntax.h"
#include "Engine/Template/SourceText.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

using Words = std::span<const std::string>;

SpritePtr RequireSprite(std::string_view name) {
  SpritePtr sprite = SpriteLibrary::Instance().Find(name);
  if (!sprite) throw GameError("no sprite " + std::string(name));
  return sprite;
}

Vector2 ReadBoardSize(std::string_view word) {
  const size_t cross = word.find('x');
  if (cross == std::string_view::npos) throw GameError("unknown word " + std::string(word));
  // "64x32" gives a board 64 wide and 32 high.
  const Vector2 size{ReadNumber(word.substr(0, cross)), ReadNumber(word.substr(cross + 1))};
  if (size.x <= 0 || size.y <= 0) throw GameError("an empty drawing board: " + std::string(word));
  return size;
}

// "sprite NAME words..."
Sprite ReadSpriteHead(Words words) {
  Sprite sprite;
  Rgba tint = kWhiteRgba;
  for (const std::string& word : words.subspan(2)) {
    const auto [key, value] = SplitKeyValue(word);
    if (key == "like") {
      // Replaces the whole sprite, so a size, "res", "free" or "icon" takes effect only after this
      // word. A tint may stand before it, as it is applied after the loop.
      sprite = *RequireSprite(value);
    } else if (key == "tint") {
      tint = Palette::Read(value).top;
    } else if (key == "res") {
      sprite.resolution = ReadNumber(value);
    } else if (word == "free") {
      sprite.keepsAspect = false;
    } else if (word == "icon") {
      sprite.isIcon = true;
    } else {
      sprite.size = ReadBoardSize(word);
    }
  }
  // Set after the loop, because "like" also copies the other sprite's name.
  sprite.name = Unquote(words[1]);
  // At this point there are only the layers copied by "like"; the sprite's own layers come later
  // and keep their colours.
  for (SpriteLayer& layer : sprite.layers) {
    layer.shade = layer.shade * tint;
    layer.lineColor = layer.lineColor * tint;
  }
  return sprite;
}

// "8", "8,4" or "left,top,right,bottom"; "50%" is a share of the extent.
std::array<SpriteLayer::Inset, 4> ReadInsets(std::string_view text) {
  std::vector<SpriteLayer::Inset> given;
  for (const std::string& item : Split(text, ',')) {
    given.push_back(item.ends_with('%') ? SpriteLayer::Inset{0, ReadNumber(item.substr(0, item.size() - 1)) / 100}
                                        : SpriteLayer::Inset{ReadNumber(item), 0});
  }
  // One, two and four divide 4 evenly. Three leave a rest of 1 and five a rest of 4, so both are
  // refused.
  if (given.empty() || 4 % given.size() != 0) throw GameError("in= takes one, two or four numbers");
  std::array<SpriteLayer::Inset, 4> insets;
  // The numbers repeat around the sides: "8,4" gives left 8, top 4, right 8, bottom 4.
  for (size_t side = 0; side < insets.size(); ++side) insets[side] = given[side % given.size()];
  return insets;
}

void ReadLayerSetting(SpriteLayer& layer, std::string_view key, std::string_view value) {
  if (key == "r") {
    layer.radius = ReadNumber(value);
  } else if (key == "soft") {
    layer.softness = ReadNumber(value);
  } else if (key == "w") {
    layer.lineWidth = ReadNumber(value);
  } else if (key == "lit") {
    layer.lightRadius = ReadNumber(value);
  } else if (key == "in") {
    layer.insets = ReadInsets(value);
  } else if (key == "line") {
    const size_t comma = value.find(',');
    layer.lineWidth = ReadNumber(value.substr(0, comma));
    layer.lineColor = Palette::Read(value.substr(comma + 1)).top;
  } else {
    throw GameError("unknown setting " + std::string(key));
  }
}

void ReadOval(SpriteLayer& layer, std::string_view word) {
  const std::vector<float> numbers = ReadNumbers(word);
  if (numbers.size() != 3 && numbers.size() != 4) throw GameError("an oval takes x,y,r or x,y,rx,ry");
  // With three numbers the last one is also the third, so "10,20,5" has the radii 5 and 5;
  // "10,20,5,8" has 5 and 8.
  layer.oval = {{numbers[0], numbers[1]}, {numbers[2], numbers.back()}};
  layer.contours.push_back(OvalContour(layer.oval));
  layer.closed = true;
}

// Settings, marked words and fixed words are tried first, and what is left over is read according
// to the layer's form.
void ReadLayerWord(SpriteLayer& layer, std::string_view form, const std::string& word) {
  if (const auto [key, value] = SplitKeyValue(word); !key.empty()) {
    ReadLayerSetting(layer, key, value);
  } else if (word.starts_with('#')) {
    layer.shade = Palette::Read(word);
  } else if (word.starts_with('"')) {
    layer.contours = ReadPath(Unquote(word));
    // Closed if the path's last command, just before the quote, is a Z.
    layer.closed = word.ends_with("Z\"") || word.ends_with("z\"");
  } else if (word == "mirror") {
    layer.mirrored = true;
  } else if (word == "clip") {
    layer.clipped = true;
  } else if (word == "flat") {
    layer.flat = true;
  } else if (form == "oval") {
    // For a corner, the first free word names the ornament and the next one gives its size.
    ReadOval(layer, word);
  } else if (form == "corner" && !layer.ornament) {
    layer.ornament = RequireSprite(word);
  } else if (form == "corner") {
    layer.radius = ReadNumber(word);
  } else {
    throw GameError("unknown word " + word);
  }
}

SpriteLayer::Kind ReadLayerKind(const std::string& form) {
  if (form == "box") return SpriteLayer::Kind::Box;
  if (form == "path" || form == "oval") return SpriteLayer::Kind::Path;
  if (form == "corner") return SpriteLayer::Kind::Corners;
  throw GameError("expected box, path, oval or corner, not " + form);
}

void AddLayer(Sprite& sprite, Words words) {
  SpriteLayer layer;
  layer.kind = ReadLayerKind(words[0]);
  for (const std::string& word : words.subspan(1)) ReadLayerWord(layer, words[0], word);
  // A box gets its shape from its insets, so it alone needs neither contours nor an ornament.
  if (layer.kind != SpriteLayer::Kind::Box && layer.contours.empty() && !layer.ornament) {
    throw GameError("a layer without a shape");
  }
  // A path with a line becomes two layers: first a flat copy in the line's colour that keeps the
  // width, then the fill with no width.
  if (layer.kind == SpriteLayer::Kind::Path && layer.lineColor != Rgba{}) {
    SpriteLayer& outline = sprite.layers.emplace_back(layer);
    outline.shade = layer.lineColor;
    outline.flat = true;
    layer.lineWidth = 0;
  }
  sprite.layers.push_back(std::move(layer));
}

}  // namespace

SpriteLibrary& SpriteLibrary::Instance() {
  static SpriteLibrary library;
  return library;
}

void SpriteLibrary::AddFile(std::string_view fileName, std::string_view text) {
  std::vector<SpritePtr>& ofThisFile = m_byFile[std::string(fileName)];
  // Reading a file again first takes out what it gave before, or each of its names would count as
  // a second sprite.
  Remove(std::exchange(ofThisFile, {}));
  std::shared_ptr<Sprite> current;
  for (const SourceLine& line : ReadSourceLines(text)) {
    try {
      if (line.indentation > 0) {
        // Layers below a head that could not be read are skipped without a further message.
        if (current) AddLayer(*current, line.words);
        continue;
      }
      // Reset before the head is read, so that after a mistake there the next layers don't end up
      // in the sprite above.
      current = nullptr;
      if (line.words[0] == "colour" && line.words.size() == 3) {
        Palette::Define(line.words[1], Palette::Read(line.words[2]));
      } else if (line.words[0] == "sprite" && line.words.size() >= 2) {
        current = std::make_shared<Sprite>(ReadSpriteHead(line.words));
        // A name that is taken throws here, before the sprite is listed for this file. A later
        // Remove, which goes by name, thus spares the first sprite.
        Add(current);
        ofThisFile.push_back(current);
      } else {
        throw GameError("expected \"colour NAME #colour\" or \"sprite NAME\"");
      }
    } catch (const GameError& error) {
      Log::Error(DescribeMistake(fileName, line.number, error.what()));
    }
  }
}

SpritePtr SpriteLibrary::Find(std::string_view name) const {
  const auto found = m_byName.find(name);
  return found == m_byName.end() ? nullptr : found->second;
}

void SpriteLibrary::Add(SpritePtr sprite) {
  if (!m_byName.emplace(sprite->name, sprite).second) throw GameError("a second sprite " + sprite->name);
  m_inOrder.push_back(std::move(sprite));
}

// Drops the library's own pointers; whoever still holds such a sprite can go on using it.
void SpriteLibrary::Remove(const std::vector<SpritePtr>& sprites) {
  for (const SpritePtr& sprite : sprites) {
    m_byName.erase(sprite->name);
    std::erase(m_inOrder, sprite);
  }
}

}  // namespace Engine
