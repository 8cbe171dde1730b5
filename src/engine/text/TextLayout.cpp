/*
 * Lays out a text and turns it into boxes, caret positions and a mesh of letters. Setters only
 * drop what a change made stale; Get() then picks a letter size, has the text shaped in units of
 * that size, shortens it if asked and places its lines around the pivot. As shapes don't depend on
 * the size, one can serve several sizes, and through the label cache several layouts. Colours are
 * kept apart, one for each character, and Paint() patches them into an existing mesh. Triangles()
 * makes that mesh anew when the arrangement or the wanted sharpness has changed too much.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <tuple>
#include <utility>

namespace engine {
namespace {

// The enumerators count 0, 1, 2, so Left, Center and Right give 0, 0.5 and 1: the part of the
// spare room that lies before the text. Their order in the enum matters.
float Share(TextAlign align) { return static_cast<float>(align) / 2; }
float Share(TextVerticalAlign align) { return static_cast<float>(align) / 2; }

// Needs at least one line, as the maximum of an empty range is undefined.
float WidthOf(const ShapedText& shaped) { return std::ranges::max(shaped.lines, {}, &ShapedText::Line::width).width; }

float HeightOf(const ShapedText& shaped, float lineSpacing) {
  float height = 0;
  for (const ShapedText::Line& line : shaped.lines) {
    height += line.scale * (shaped.ascent + shaped.descent) * (height == 0 ? 1 : lineSpacing);
  }
  return height;
}

/// Returns how many lines fit, at least one.
std::size_t LinesWithin(const ShapedText& shaped, float lineSpacing, float room) {
  std::size_t count = 0;
  for (const ShapedText::Line& line : shaped.lines) {
    // Has to count as HeightOf() does, or a text that fits exactly would lose a line.
    room -= line.scale * (shaped.ascent + shaped.descent) * (count == 0 ? 1 : lineSpacing);
    if (room < 0) break;
    ++count;
  }
  return std::max<std::size_t>(count, 1);
}

/// Ends a line with "…" within a width. The dots replace the rest of the text up to the character `end`.
void EndEarly(ShapedText& shaped, const ShapedText& dots, int lineIndex, int end, float width) {
  ShapedText::Line& line = shaped.lines[lineIndex];
  // Steps back until the dots fit behind what is left. With cells that end at 1, 2 and 3, dots 0.8
  // wide and a width of 3, two characters stay, since 3.8 is too wide and 2.8 is not.
  int cut = line.first + line.count;
  while (cut > line.first && shaped.characters[cut - 1].end + dots.lines[0].width > width) --cut;
  // If no character fits, the dots stand alone at the left end, even when they are wider than the
  // room.
  const float x = cut > line.first ? shaped.characters[cut - 1].end : 0;
  line.width = x + dots.lines[0].width;
  // The line takes over the hidden characters, so that each position still belongs to a line that
  // exists.
  line.count = end - line.first;
  for (int i = cut; i < end; ++i) {
    ShapedText::Character& cell = shaped.characters[i];
    // Hidden characters get cells without width behind the dots: Boxes() skips them, and their
    // carets stand at the end of the line.
    cell.start = cell.end = line.width;
    cell.line = lineIndex;
  }
  // Glyphs are in ascending order of character, so those of the hidden ones are a single run.
  const auto from = std::ranges::lower_bound(shaped.glyphs, cut, {}, &ShapedText::Glyph::character);
  const auto to = std::ranges::lower_bound(shaped.glyphs, end, {}, &ShapedText::Glyph::character);
  auto next = shaped.glyphs.erase(from, to);
  for (ShapedText::Glyph glyph : dots.glyphs) {
    // The dots count as part of the last character kept, which gives them its colour and keeps the
    // glyphs in ascending order.
    glyph.character = std::max(cut - 1, line.first);
    glyph.position.x += x;
    // Inserting may move the vector's memory, so the position is taken anew from each result.
    next = shaped.glyphs.insert(next, glyph) + 1;
  }
}

/// Letters are drawn at whole sizes while they are small, then in steps of a fifth, so that texts share them.
int LetterPixels(float pixels) {
  constexpr float kFinest = 40, kStep = 1.19f, kLargest = 320;
  // 17.3 becomes 18, but 17.04 becomes 17: a small excess isn't worth another size.
  if (pixels <= kFinest) return std::max(4, static_cast<int>(std::ceil(pixels - 0.05f)));
  // For 50 pixels the logarithms give 1.28 steps, rounded up to 2, and 40 * 1.19 * 1.19 is 57.
  // Anything from 320 up ends at 12 steps, which is 323.
  const float steps = std::ceil(std::log(std::min(pixels, kLargest) / kFinest) / std::log(kStep) - 0.05f);
  return static_cast<int>(std::lround(kFinest * std::pow(kStep, steps)));
}

/// A cache of layouts for short texts without tags, because the rows of a list often show the same few texts.
struct Label {
  struct Shape {
    ShapedText::Form form;
    std::shared_ptr<const ShapedText> shaped;
  };
  // The last shortened shape, with all it was made from, so that a later request can tell whether
  // it still applies.
  struct Cut {
    std::shared_ptr<const ShapedText> whole, shaped;
    glm::vec2 room{0};
    float lineSpacing = 0;
  };
  static constexpr std::size_t kLongest = 200, kMostLabels = 1000, kMostShapes = 6;

  Markup markup;
  std::vector<Shape> shapes;
  Cut cut;

  /// Returns null for other texts. The result is valid until the next call.
  static Label* Of(std::string_view text) {
    // Shared by all layouts. A map keeps its entries in place when others are added, so only
    // clearing it ends the life of a returned pointer.
    static std::map<std::string, Label, std::less<>> labels;
    // Whether a "<" begins a tag depends on the style, which is not part of the key.
    if (text.size() > kLongest || text.find('<') != text.npos) return nullptr;
    if (const auto known = labels.find(text); known != labels.end()) return &known->second;
    // Layouts share ownership of their shapes, so those in use outlive the cache's entries.
    if (labels.size() >= kMostLabels) labels.clear();
    return &labels.emplace(text, Label{.markup = Markup::Plain(text)}).first->second;
  }

  std::shared_ptr<const ShapedText> In(const ShapedText::Form& form) {
    const auto looks = [](const ShapedText::Form& of) {  // the other fields only matter for tags
      return std::tie(of.font, of.width, of.breakWords, of.letterSpacing, of.bold);
    };
    for (const Shape& shape : shapes) {
      if (looks(shape.form) == looks(form)) return shape.shaped;
    }
    // Drops the shape that was made first, even if it was used a moment ago.
    if (shapes.size() >= kMostShapes) shapes.erase(shapes.begin());
    return shapes.emplace_back(form, std::make_shared<const ShapedText>(ShapedText::Shape(markup, form))).shaped;
  }
};

}  // namespace

void TextLayout::SetText(std::string_view newSource) {
  if (newSource == source) return;
  source = newSource;
  const auto take = [this](const Markup& read) {
    // Compares with the old markup before it is replaced. Forget() also has to precede Recolor(),
    // which would otherwise paint a mesh whose quads belong to the old characters.
    if (!read.SameForm(markup)) Forget();
    markup = read;
    Recolor();
  };
  // The markup is copied, so the layout doesn't depend on how long the label lives.
  if (const Label* label = Label::Of(source)) return take(label->markup);
  take(style.tags ? Markup::Read(source) : Markup::Plain(source));
}

void TextLayout::SetStyle(const TextStyle& newStyle) {
  if (newStyle == style) return;
  // The old style with the new colours equals the new style only if nothing but colours changed.
  TextStyle recolored = style;
  recolored.color = newStyle.color, recolored.linkColor = newStyle.linkColor;
  const bool sameForm = recolored == newStyle;
  const bool sameTags = style.tags == newStyle.tags;
  style = newStyle;
  // Reads the source again, as its tags have just become markup or plain letters.
  if (!sameTags) markup = style.tags ? Markup::Read(source) : Markup::Plain(source);
  if (!sameForm) Forget();
  Recolor();
}

void TextLayout::SetArea(glm::vec2 newSize, glm::vec2 newPivot) {
  if (newSize == area && newPivot == pivot) return;
  area = newSize, pivot = newPivot;
  // The shapes in `unbroken` and `broken` stay, because they know their width and not the area.
  // Only the placing of lines has to be redone, and with it the mesh, whose vertices contain it.
  if (arrangement) arrangement->shaped.reset();
  meshPixels = 0;
}

void TextLayout::Forget() {
  if (arrangement) arrangement->shaped.reset();  // its lines keep their room
  unbroken.reset(), broken.reset();
  // Zero marks the mesh as not made, which also keeps Paint() away from its old quads.
  meshPixels = 0;
}

std::shared_ptr<const ShapedText> TextLayout::Shaped(float fontSize, float width, bool breakWords) const {
  // From units to sizes of the text: a width of 300 at size 30 is 10. Zero means no limit.
  width = fontSize > 0 ? std::max(width, 0.f) / fontSize : 0;
  // A text that fits without breaks looks the same with a limit, so no other shape is needed.
  if (unbroken && (width == 0 || WidthOf(*unbroken) <= width)) return unbroken;
  // `broken` only ever holds a shape that may break words, so it can't answer a request that
  // forbids this.
  if (broken && width == brokenWidth && breakWords) return broken;
  const ShapedText::Form form{.font = style.font,
                              .size = style.size,
                              .width = width,
                              .breakWords = breakWords,
                              .letterSpacing = style.letterSpacing / 100,
                              .bold = style.bold,
                              .boldLinks = style.boldLinks};
  Label* const label = Label::Of(source);
  auto shaped = label ? label->In(form) : std::make_shared<const ShapedText>(ShapedText::Shape(markup, form));
  if (width == 0) return unbroken = shaped;
  if (breakWords) broken = shaped, brokenWidth = width;
  return shaped;
}

glm::vec2 TextLayout::PreferredSize() const {
  // A text that is fitted to its area asks for the room of its largest size.
  const float size = style.largest > 0 ? style.largest : style.size;
  const auto shaped = Shaped(size, 0);
  return glm::vec2(WidthOf(*shaped), HeightOf(*shaped, style.lineSpacing)) * size;
}

float TextLayout::PreferredHeight(float width) const {
  const float size = style.largest > 0 ? style.largest : style.size;
  return HeightOf(*Shaped(size, style.wrap ? width : 0), style.lineSpacing) * size;
}

float TextLayout::FittingSize() const {
  if (style.largest <= 0) return style.size;
  // Keeps the bounds in order, which std::clamp requires.
  const float smallest = std::min(style.smallest, style.largest);
  // How many times larger than the area the text is at this size.
  auto excess = [&](const ShapedText& shaped, float size) {
    const float x = area.x > 0 ? WidthOf(shaped) * size / area.x : 0;
    const float y = area.y > 0 ? HeightOf(shaped, style.lineSpacing) * size / area.y : 0;
    return std::max(x, y);
  };
  // Without wrapping, the shape is the same at every size and grows in proportion, so one division
  // finds the answer: a text 1.6 times too large at 40 fits at 25.
  if (!style.wrap || area.x <= 0) {
    const float times = excess(*Shaped(style.largest, 0), style.largest);
    return std::clamp(times > 1 ? style.largest / times : style.largest, smallest, style.largest);
  }
  // Words must stay whole here, so that a long word makes the text smaller instead of being split.
  auto fits = [&](float size) { return excess(*Shaped(size, area.x, false), size) <= 1; };
  if (fits(style.largest)) return style.largest;
  // Halves the range until it is within a hundredth of the largest size: from 10 to 50 that takes
  // seven rounds. `low` is either a size that fits or the smallest one, which is returned even if
  // it doesn't.
  float low = smallest, high = style.largest;
  while (high - low > 0.01f * style.largest) {
    const float middle = (low + high) / 2;
    (fits(middle) ? low : high) = middle;
  }
  return low;
}

std::shared_ptr<const ShapedText> TextLayout::WithEllipsis(std::shared_ptr<const ShapedText> whole, float size) const {
  // The area in sizes of the text. The extra ten-thousandth keeps rounding errors from cutting a
  // text that fits exactly.
  const glm::vec2 room = glm::vec2(area.x > 0 ? area.x : 1e9f, area.y > 0 ? area.y : 1e9f) * (1.0001f / size);
  const std::size_t fitting = LinesWithin(*whole, style.lineSpacing, room.y);
  if (fitting == whole->lines.size() && WidthOf(*whole) <= room.x) return whole;

  Label* const label = Label::Of(source);
  // Comparing pointers is enough, because the cut holds on to its whole shape and no other can
  // take that address.
  if (label && label->cut.whole == whole && label->cut.room == room && label->cut.lineSpacing == style.lineSpacing) {
    return label->cut.shaped;
  }
  // Works on a copy, since the whole shape may be shared with other layouts.
  auto cut = std::make_shared<ShapedText>(*whole);
  const ShapedText dots = ShapedText::Shape(Markup::Plain("…"), {.font = style.font, .bold = style.bold});
  for (std::size_t i = 0; i < fitting; ++i) {
    const ShapedText::Line& line = cut->lines[i];
    // The last line that fits ends with dots for all that follows, even if it is short itself.
    // Other lines only get them when they are too wide, and then for their own rest.
    const bool endsText = i + 1 == fitting && fitting < cut->lines.size();
    if (!endsText && line.width <= room.x) continue;
    EndEarly(*cut, dots, static_cast<int>(i), endsText ? markup.length : line.first + line.count, room.x);
  }
  // Comes after the loop, which needs the full number of lines to know whether text is left over.
  cut->lines.resize(fitting);
  if (label) label->cut = {whole, cut, room, style.lineSpacing};
  return cut;
}

const TextLayout::Arrangement& TextLayout::Get() const {
  if (arrangement && arrangement->shaped) return *arrangement;
  const float size = FittingSize();
  std::shared_ptr<const ShapedText> shaped = Shaped(size, style.wrap ? area.x : 0);
  // Fitting can end at size 0, by which WithEllipsis() would divide.
  if (style.overflow == TextOverflow::Ellipsis && size > 0) shaped = WithEllipsis(shaped, size);

  Arrangement& made = arrangement ? *arrangement : arrangement.emplace(nullptr, 0.f);
  made.shaped = shaped, made.size = size;
  made.lines.clear();
  // Negative if the text is too tall. It then sticks out by the same shares: at the bottom, at
  // both ends or at the top.
  const float spare = area.y - HeightOf(*shaped, style.lineSpacing) * size;
  // Starts at the top of the first line. In an area 100 high with its pivot in the middle, a text
  // 60 high set to Middle starts at 50 - 20 = 30 and ends at -30.
  glm::vec2 corner(0, (1 - pivot.y) * area.y - Share(style.verticalAlign) * spare);
  for (const ShapedText::Line& line : shaped->lines) {
    const glm::vec2 extent = glm::vec2(line.width, line.scale * (shaped->ascent + shaped->descent)) * size;
    // With an area width of 0, a centred line lies evenly around 0.
    corner.x = Share(style.align) * (area.x - extent.x) - pivot.x * area.x;
    // The added spacing goes above each later line, as HeightOf() counts it, and stays outside the
    // line's box.
    if (!made.lines.empty()) corner.y -= (style.lineSpacing - 1) * extent.y;
    const float baseline = corner.y - line.scale * shaped->ascent * size;
    corner.y -= extent.y;
    made.lines.push_back({line.first, line.count, Box::At(corner, extent), baseline});
  }
  return made;
}

Box TextLayout::CellOf(const ShapedText::Character& cell) const {
  const Line& line = Get().lines[cell.line];
  const glm::vec2 origin(line.box.min.x, line.baseline);
  // Where the script runs from right to left, a cell starts at its right, but a box needs its
  // lower x first.
  const auto [left, right] = std::minmax(cell.start, cell.end);
  return {origin + glm::vec2(left, cell.bottom) * Get().size, origin + glm::vec2(right, cell.top) * Get().size};
}

// Throws std::out_of_range for a character that doesn't exist, whereas Boxes() limits its range.
Box TextLayout::CharacterBox(int character) const { return CellOf(Get().shaped->characters.at(character)); }

std::pair<int, int> TextLayout::Range(int first, int count) const {
  // Compares with what is left instead of adding first, so that a huge count can mean "to the end"
  // without overflowing. A first of -2 with a count of 5 gives characters 0 to 2.
  const int end = count < markup.length - first ? first + count : markup.length;
  first = std::clamp(first, 0, markup.length);
  return {first, std::max(first, end)};
}

std::vector<Box> TextLayout::Boxes(int first, int count) const {
  std::vector<Box> boxes;
  const std::vector<ShapedText::Character>& characters = Get().shaped->characters;
  int line = -1;
  const auto [from, to] = Range(first, count);
  for (int i = from; i < to; ++i) {
    if (characters[i].start == characters[i].end) continue;
    // Characters ascend from line to line, so a change of line begins the next box.
    if (characters[i].line != line) boxes.emplace_back(), line = characters[i].line;
    boxes.back().Add(CellOf(characters[i]));
  }
  return boxes;
}

const TextLink* TextLayout::LinkAt(glm::vec2 point) const {
  for (const TextLink& link : markup.links) {
    for (const Box& box : Boxes(link.first, link.count)) {
      // The pointer leads into the markup and holds until that is replaced.
      if (box.Contains(point)) return &link;
    }
  }
  return nullptr;
}

Box TextLayout::CaretBox(int position) const {
  const Arrangement& all = Get();
  const std::vector<ShapedText::Character>& characters = all.shaped->characters;
  position = std::clamp(position, 0, markup.length);
  // After the last character, the caret goes to the last line. If that is empty, it stays at the
  // left end rather than take its x from the line above.
  const Line* line = &all.lines.back();
  float x = 0;
  if (position < markup.length) {
    line = &all.lines[characters[position].line];
    x = characters[position].start;
  } else if (line->count > 0) {
    x = characters.back().end;
  }
  x = line->box.min.x + x * all.size;
  return {{x, line->box.min.y}, {x, line->box.max.y}};
}

int TextLayout::CaretAt(glm::vec2 point) const {
  const std::vector<Line>& lines = Get().lines;
  // Lines go downwards, so this is the first whose bottom is not above the point. Points over the
  // text get the first line, points under it the last.
  const auto found = std::ranges::find_if(lines, [&](const Line& line) { return line.box.min.y <= point.y; });
  const Line& line = found == lines.end() ? lines.back() : *found;
  // The position after a line's last character already belongs to the next line, so only the last
  // line offers it. With two lines of five characters, a point far to the right gives 4 on the
  // first and 10 on the second.
  const int end = line.first + line.count + (&line == &lines.back() ? 1 : 0);
  int nearest = line.first;
  float distance = std::numeric_limits<float>::max();
  for (int i = line.first; i < end; ++i) {
    const float away = std::abs(CaretBox(i).min.x - point.x);
    // The first of several equally near positions wins, such as those hidden behind an ellipsis.
    if (away < distance) nearest = i, distance = away;
  }
  return nearest;
}

// Sets all colours from the style and the tags, which undoes SetColors() and SetAlpha().
void TextLayout::Recolor() {
  colors.resize(markup.length);
  for (std::size_t i = 0; i < markup.spans.size(); ++i) {
    const TextSpan& span = markup.spans[i];
    // A span reaches to the start of the next one, and the last to the end of the text.
    const int end = i + 1 < markup.spans.size() ? markup.spans[i + 1].first : markup.length;
    Color color = style.color;
    // A colour from a tag wins over the link colour.
    if (span.color || (span.link >= 0 && style.linkColor)) {
      color = span.color ? *span.color : *style.linkColor;
      color.a *= style.color.a;  // coloured parts fade together with the text
    }
    color.a *= span.alpha;
    std::fill(colors.begin() + span.first, colors.begin() + end, color.Packed());
  }
  Paint(0, markup.length);
}

void TextLayout::SetColors(int first, int count, Color color) {
  const auto [from, to] = Range(first, count);
  std::fill(colors.begin() + from, colors.begin() + to, color.Packed());
  Paint(from, to);
}

void TextLayout::SetAlpha(int first, int count, float alpha) {
  const auto [from, to] = Range(first, count);
  const std::uint32_t packed = Color{0, 0, 0, alpha}.Packed();
  // Replaces the alpha in the top byte and keeps the colour below it. Unlike in Recolor(), the
  // style's alpha is not multiplied in.
  for (int i = from; i < to; ++i) colors[i] = (colors[i] & 0x00FFFFFF) | packed;
  Paint(from, to);
}

void TextLayout::Paint(int first, int end) {
  // Without a valid mesh there is nothing to patch: Draw() will read the colours itself.
  if (meshPixels == 0) return;
  const auto from = std::ranges::lower_bound(quads, first), to = std::ranges::lower_bound(quads, end);
  bool changed = false;
  for (auto quad = from; quad != to; ++quad) {
    // Quad n owns the vertices from 4n to 4n + 3, all of one colour, so checking the first is
    // enough.
    Vertex* corners = &mesh->vertices[(quad - quads.begin()) * 4];
    if (corners->color == colors[*quad]) continue;
    for (int i = 0; i < 4; ++i) corners[i].color = colors[*quad];
    changed = true;
  }
  if (changed) mesh->revision.Touch();
}

std::shared_ptr<const Mesh> TextLayout::Triangles(float pixelsPerUnit) {
  pixelsPerUnit = std::clamp(std::abs(pixelsPerUnit), 1e-3f, 1e4f);
  const float wanted = Get().size * pixelsPerUnit;
  // Letters look well at half the size at which they were drawn. So a text that shrinks stays as it is,
  // and one that grows gets letters for its next steps as well.
  if (meshPixels > 0 && wanted <= meshPixels * 1.02f && wanted >= meshPixels * 0.5f) return mesh;
  // Growing from 40 to 42 asks for 58.8, which gives letters of 67 pixels that last until about
  // 68.
  int pixels = LetterPixels(meshPixels > 0 && wanted > meshPixels ? wanted * 1.4f : wanted);
  // Beyond the largest letters the same size comes out again, and the mesh needn't be remade.
  if (pixels == meshPixels) return mesh;
  page = GlyphPage::Current();
  // All letters of a mesh come from one page, so a failed attempt starts over on the next page.
  for (bool fresh = false; !Draw(pixels, pixelsPerUnit); fresh = true) {
    // A text with more letters than a whole page holds is drawn less sharply.
    if (fresh) pixels = std::max(pixels * 3 / 4, 1);
    page = GlyphPage::Next();
  }
  meshPixels = pixels;
  return mesh;
}

bool TextLayout::Draw(int pixels, float pixelsPerUnit) {
  const Arrangement& all = Get();
  mesh->vertices.clear(), quads.clear();
  auto add = [&](glm::vec2 origin, const Box& place, const Box& uv, int character) {
    const glm::vec2 low = origin + place.min * all.size, high = origin + place.max * all.size;
    const std::uint32_t color = colors[character];
    mesh->vertices.push_back({{low, 0}, uv.min, color});
    mesh->vertices.push_back({{high.x, low.y, 0}, {uv.max.x, uv.min.y}, color});
    mesh->vertices.push_back({{high, 0}, uv.max, color});
    mesh->vertices.push_back({{low.x, high.y, 0}, {uv.min.x, uv.max.y}, color});
    quads.push_back(character);
  };

  // Lines begin on whole pixels, which keeps level strokes sharp.
  auto snapped = [&](float x) { return std::round(x * pixelsPerUnit) / pixelsPerUnit; };

  // Spans and glyphs both ascend by character, so one walk through the spans serves all glyphs.
  auto span = markup.spans.begin();
  int underlined = -1;
  for (const ShapedText::Glyph& glyph : all.shaped->glyphs) {
    const GlyphPage::Glyph* letter = page->Find(glyph.font, glyph.id, pixels);
    // Leaves the mesh half filled. The caller has to draw again, which begins by clearing it.
    if (!letter) return false;
    const ShapedText::Character& cell = all.shaped->characters[glyph.character];
    const Line& line = all.lines[cell.line];
    const glm::vec2 origin(snapped(line.box.min.x), snapped(line.baseline));
    // A blank such as a space gets no quad, but may still need its underline below.
    if (!letter->place.Empty()) add(origin + glyph.position * all.size, letter->place, letter->uv, glyph.character);

    while (span + 1 != markup.spans.end() && span[1].first <= glyph.character) ++span;
    // Several glyphs can belong to one character, which is underlined once.
    if (!span->underline || underlined == glyph.character) continue;
    underlined = glyph.character;
    // The line's depth and thickness grow with the letter above it.
    const float scale = cell.top / all.shaped->ascent;
    const auto [left, right] = std::minmax(cell.start, cell.end);
    // Both corners use the same point of the page, so the whole quad has one even tone.
    add(origin, {{left, -0.19f * scale}, {right, -0.14f * scale}}, {page->Solid(), page->Solid()}, glyph.character);
  }

  mesh->indices.clear();
  for (std::uint32_t corner = 0; corner < mesh->vertices.size(); corner += 4) {
    // The corners run lower left, lower right, upper right, upper left, and two triangles share
    // the diagonal from 0 to 2.
    for (std::uint32_t i : {0, 1, 2, 0, 2, 3}) mesh->indices.push_back(corner + i);
  }
  mesh->UpdateBounds();
  return true;
}

}  // namespace engine
