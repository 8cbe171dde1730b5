/*
 * Lets Pango break a marked-up text into lines and converts them to glyphs, character cells and
 * line sizes, measured in multiples of the font size. Shape prepares a layout with the attributes
 * from the markup's spans and sprites; a LineReader then takes the lines in order and completes
 * the result in Finish. Layouts are kept for each list of font families and used again for every
 * text, with no lock around them, so two calls of Shape must not overlap.
 */
#include "engine/text/ShapedText.h"

#include "engine/base/Utf8.h"
#include "engine/text/TextNames.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <span>
#include <unordered_set>

namespace engine {
namespace {

// Texts are shaped at one size and scaled afterwards: fonts are opened once, and a text keeps its lines at any scale.
constexpr double kEm = ShapedText::kFontPixels * PANGO_SCALE;
constexpr float kBelowBaseline = 0.12f;  // how far Chinese characters and inline pictures reach below the baseline

// Limits the value before rounding, so that even a huge size fits the int that Pango expects.
int Units(float ems) { return static_cast<int>(std::lround(std::clamp(ems * kEm, -0x1p29, 0x1p29))); }

/// A font with its fallbacks, ready to shape texts.
struct Shaper {
  // Stays in ShaperFor's map and is never released, so only one text at a time can be in it.
  PangoLayout* layout;
  float ascent, descent;
};

Shaper MakeShaper(const std::string& families) {
  static PangoContext* const context = [] {
    PangoContext* context = pango_font_map_create_context(pango_cairo_font_map_new());
    cairo_font_options_t* options = cairo_font_options_create();
    // Hinting and rounding would fit the widths to whole pixels at the shaping size, and they
    // would be wrong after scaling.
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
    pango_cairo_context_set_font_options(context, options);
    cairo_font_options_destroy(options);
    pango_context_set_round_glyph_positions(context, FALSE);
    // Chinese and Japanese share code points for characters that are drawn differently; the
    // language helps to choose the fonts and forms.
    pango_context_set_language(context, pango_language_from_string("zh-cn"));
    return context;
  }();
  PangoFontDescription* description = pango_font_description_new();
  pango_font_description_set_family(description, families.c_str());
  pango_font_description_set_absolute_size(description, kEm);
  // These two heights remain if no font can be loaded; otherwise the first font's own replace
  // them, whatever the fallbacks have.
  Shaper shaper{pango_layout_new(context), 0.9f, 0.25f};
  pango_layout_set_font_description(shaper.layout, description);
  if (PangoFont* first = pango_context_load_font(context, description)) {
    // Pango's own function for metrics is slow, because it measures a long sample text.
    cairo_font_extents_t extents;
    cairo_scaled_font_extents(pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(first)), &extents);
    shaper.ascent = static_cast<float>(extents.ascent / ShapedText::kFontPixels);
    shaper.descent = static_cast<float>(extents.descent / ShapedText::kFontPixels);
    g_object_unref(first);
  }
  pango_font_description_free(description);
  return shaper;
}

const Shaper& ShaperFor(const std::string& font) {
  // The key is the resolved list of families, so names with the same list share a layout.
  // References into a map stay valid when others are added.
  static std::map<std::string, Shaper> shapers;
  const std::string families = FontFamilies(font);
  const auto found = shapers.find(families);
  return found != shapers.end() ? found->second : shapers.emplace(families, MakeShaper(families)).first->second;
}

/// Keeps a font alive until the program ends, because shaped texts refer to fonts. There are only a few.
void Keep(PangoFont* font) {
  static std::unordered_set<PangoFont*> kept;
  // Takes a reference only the first time, however many runs use the font.
  if (kept.insert(font).second) g_object_ref(font);
}

float ScaleOf(const TextSpan& span, const ShapedText::Form& form) {
  // A size of 60 in a text of 40 and a size of 150% both give 1.5. The lower limit keeps "0%" from
  // making a scale of zero.
  return std::clamp(span.scale * (span.size > 0 ? span.size / form.size : 1), 0.01f, 100.f);
}

glm::vec2 SpriteSize(const TextSprite& sprite, const Markup& markup, const ShapedText::Form& form) {
  // A height of 40 and a width of 1.5 in a text of size 20 give 3 by 2.
  if (sprite.size > 0) return glm::vec2(sprite.width, 1) * (sprite.size / form.size);
  // Finds the first span after the sprite, so the one before it is the sprite's own. It exists,
  // because the first span begins at 0.
  const auto next = std::ranges::upper_bound(markup.spans, sprite.character, {}, &TextSpan::first);
  const float scale = sprite.scale * ScaleOf(next[-1], form);
  return TextSpriteSize(sprite.name, sprite.index) * glm::vec2(sprite.width, 1) * scale;
}

// Pango counts in bytes, as TextSpan::byte does. The list takes over each attribute, and the
// caller has to release the list.
PangoAttrList* Attributes(const Markup& markup, const ShapedText::Form& form, std::span<const glm::vec2> spriteSizes) {
  PangoAttrList* list = pango_attr_list_new();
  auto add = [&](PangoAttribute* attribute, std::size_t begin, std::size_t end) {
    attribute->start_index = static_cast<guint>(begin), attribute->end_index = static_cast<guint>(end);
    pango_attr_list_insert(list, attribute);
  };
  if (form.width > 0) add(pango_attr_insert_hyphens_new(FALSE), 0, markup.text.size());
  // For each line of a very long word, Pango processes the whole rest of the word, but only up to the end of an
  // attribute. So long texts get attributes in pieces.
  constexpr std::size_t kPiece = 200;
  // Above 1000 bytes the pieces are made even if the spacing is 0, just for the borders between
  // them.
  const bool spaced = form.letterSpacing != 0 || markup.text.size() > 5 * kPiece;
  for (std::size_t begin = 0, end = 0; spaced && begin < markup.text.size(); begin = end) {
    // The end then moves on to the next ASCII character or the end of the text, so no character is
    // cut in two. A stretch of Chinese text therefore isn't divided inside.
    end = std::min(begin + kPiece, markup.text.size());
    while (end < markup.text.size() && static_cast<unsigned char>(markup.text[end]) >= 0x80) ++end;
    add(pango_attr_letter_spacing_new(Units(form.letterSpacing)), begin, end);
  }

  // Pango doesn't need the colours, so a run isn't split where only the colour changes.
  for (std::size_t i = 0, next = 0; i < markup.spans.size(); i = next) {
    const TextSpan& span = markup.spans[i];
    next = markup.NextForm(i);
    const std::size_t end = next < markup.spans.size() ? markup.spans[next].byte : markup.text.size();
    const float scale = ScaleOf(span, form);
    // Bold links are the reason why TextSpan::SameForm looks at whether there is a link.
    const bool bold = form.bold || span.bold || (form.boldLinks && span.link >= 0);
    if (bold) add(pango_attr_weight_new(PANGO_WEIGHT_BOLD), span.byte, end);
    if (span.italic) add(pango_attr_style_new(PANGO_STYLE_ITALIC), span.byte, end);
    if (scale != 1) add(pango_attr_size_new_absolute(Units(scale)), span.byte, end);
  }

  std::size_t byte = 0;
  for (std::size_t i = 0, character = 0; i < markup.sprites.size(); ++i) {
    // Continues from the previous sprite instead of the text's beginning, which works because
    // sprites are in the order of the text.
    const std::string_view rest = std::string_view(markup.text).substr(byte);
    byte += utf8::ByteAt(rest, markup.sprites[i].character - static_cast<int>(character));
    character = markup.sprites[i].character;
    // Pango's y axis points down, so the negative top puts the box on the baseline. Finish lowers
    // the sprite's cell afterwards.
    const PangoRectangle box{0, -Units(spriteSizes[i].y), Units(spriteSizes[i].x), Units(spriteSizes[i].y)};
    // The placeholder U+FFFC has three bytes in UTF-8.
    add(pango_attr_shape_new(&box, &box), byte, byte + 3);
  }
  return list;
}

/// Converts Pango's lines to glyphs and character cells.
class LineReader {
 public:
  LineReader(const Markup& markup, const ShapedText::Form& form, const Shaper& shaper) : markup(markup), form(form) {
    shaped.ascent = shaper.ascent, shaped.descent = shaper.descent;
    // Cells are filled in by character index, in whatever order the runs come, while glyphs are
    // appended.
    shaped.characters.resize(markup.length);
    shaped.glyphs.reserve(markup.length);
    int count = 0;
    breaks = pango_layout_get_log_attrs_readonly(shaper.layout, &count);
  }

  // Adds its line before reading the runs, because Cell takes the last line's index for each
  // character.
  void Read(const GSList& entry) {
    const auto& source = *static_cast<const PangoLayoutLine*>(entry.data);
    ShapedText::Line& line = shaped.lines.emplace_back();
    line.first = CharacterAt(source.start_index);
    // An empty line has no run to give it a height, so it takes the scale of the style at its
    // beginning. Other lines start at 0 and grow to their largest run.
    line.scale = source.runs ? 0 : ScaleAt(line.first);
    int end = line.first;
    for (GSList* part = source.runs; part; part = part->next) {
      auto* run = static_cast<PangoGlyphItem*>(part->data);
      const int first = CharacterAt(run->item->offset);
      // Takes the maximum, since the last run on the right may hold earlier characters when
      // writing directions are mixed.
      end = std::max(end, first + run->item->num_chars);
      ReadRun(*run, first, line);
    }
    const int nextFirst =
        entry.next ? CharacterAt(static_cast<const PangoLayoutLine*>(entry.next->data)->start_index) : markup.length;
    line.count = nextFirst - line.first;
    // Characters without a run, such as a line break, get cells of no width at the line's end. In
    // "ab\ncd" the first line's runs end at 2 and the next line begins at 3, so character 2 gets
    // such a cell and the line counts three characters.
    for (int i = end; i < nextFirst; ++i) shaped.characters[i] = Cell(line.width, line.width, line.scale);
  }

  ShapedText Finish(const std::vector<glm::vec2>& spriteSizes) {
    for (std::size_t i = 0; i < markup.sprites.size(); ++i) {
      ShapedText::Character& cell = shaped.characters[markup.sprites[i].character];
      cell.bottom = -kBelowBaseline * spriteSizes[i].y, cell.top = (1 - kBelowBaseline) * spriteSizes[i].y;
      float& scale = shaped.lines[cell.line].scale;
      // Enlarges the line until its ascent and descent enclose the picture. A sprite of height 2
      // reaches from -0.24 to 1.76; with an ascent of 0.9 and a descent of 0.25 the line needs a
      // scale of about 1.96. All lines must have been read before.
      scale = std::max({scale, cell.top / shaped.ascent, -cell.bottom / shaped.descent});
    }
    // Pango returns runs in visual order, which differs from the text's order if it mixes both writing directions.
    if (!std::ranges::is_sorted(shaped.glyphs, {}, &ShapedText::Glyph::character)) {
      std::ranges::sort(shaped.glyphs, {}, &ShapedText::Glyph::character);
    }
    return std::move(shaped);
  }

 private:
  void ReadRun(PangoGlyphItem& run, int first, ShapedText::Line& line) {
    PangoFont* const font = run.item->analysis.font;
    if (font) Keep(font);
    const float scale = ScaleAt(first);
    line.scale = std::max(line.scale, scale);
    const bool leftwards = run.item->analysis.level % 2 == 1;
    const double width = WidthOf(run, 0, run.glyphs->num_glyphs);
    // Clusters come in the order of the text, so in a leftward run the pen starts at the right
    // edge and moves left.
    double pen = line.width + (leftwards ? width : 0);

    PangoGlyphItemIter cluster;
    for (bool more = pango_glyph_item_iter_init_start(&cluster, &run, markup.text.c_str()); more;
         more = pango_glyph_item_iter_next_cluster(&cluster)) {
      // In leftward runs a cluster's glyph indices descend and its end is exclusive: start 5 and
      // end 3 mean the glyphs 4 and 5, so the loop runs from 4 to below 6.
      const int begin = leftwards ? cluster.end_glyph + 1 : cluster.start_glyph;
      const int end = leftwards ? cluster.start_glyph + 1 : cluster.end_glyph;
      const double clusterWidth = WidthOf(run, begin, end);
      double x = leftwards ? pen - clusterWidth : pen;
      for (int i = begin; i < end; ++i) {
        const PangoGlyphInfo& glyph = run.glyphs->glyphs[i];
        // Pango's y axis points down and the result's points up.
        const glm::vec2 offset(glyph.geometry.x_offset / kEm, -glyph.geometry.y_offset / kEm);
        // A character that is missing in all fonts is shown as the font's sign for missing characters.
        const std::uint32_t id = glyph.glyph & PANGO_GLYPH_UNKNOWN_FLAG ? 0 : glyph.glyph;
        // An empty glyph isn't drawn, but its width still moves x on.
        if (font && glyph.glyph != PANGO_GLYPH_EMPTY) {
          shaped.glyphs.push_back({font, id, first + cluster.start_char, glm::vec2(x, 0) + offset});
        }
        x += glyph.geometry.width / kEm;
      }
      const double next = leftwards ? pen - clusterWidth : pen + clusterWidth;
      // In a leftward run `next` is less than `pen`, so the cells have their start on the right
      // and their end on the left.
      ShareCells(first + cluster.start_char, first + cluster.end_char, pen, next, scale);
      pen = next;
    }
    line.width += static_cast<float>(width);
  }

  /// Letters that are drawn as one glyph divide its width; marks have the same cell as their letter.
  void ShareCells(int first, int end, double from, double to, float scale) {
    int cells = 1, cell = 0;
    // Two letters joined in one glyph of width 0.6 give two cells of 0.3. A combining mark is no
    // cursor position, so it adds no cell and gets that of its letter.
    for (int i = first + 1; i < end; ++i) cells += breaks[i].is_cursor_position;
    const double step = (to - from) / cells;
    for (int i = first; i < end; ++i) {
      if (i > first && breaks[i].is_cursor_position) ++cell;
      shaped.characters[i] = Cell(from + cell * step, from + (cell + 1) * step, scale);
    }
  }

  ShapedText::Character Cell(double start, double end, float scale) const {
    return {static_cast<float>(start), static_cast<float>(end), -shaped.descent * scale, shaped.ascent * scale,
            static_cast<int>(shaped.lines.size()) - 1};
  }

  static double WidthOf(const PangoGlyphItem& run, int begin, int end) {
    double width = 0;
    for (int i = begin; i < end; ++i) width += run.glyphs->glyphs[i].geometry.width;
    return width / kEm;
  }

  /// Both functions continue counting from the position of the last call.
  int CharacterAt(int byte) {
    // Going forward only the new bytes are counted. Runs in visual order can lead back, and then
    // counting starts again at 0.
    if (byte < knownByte) knownByte = knownCharacter = 0;
    knownCharacter += utf8::Count(std::string_view(markup.text).substr(knownByte, byte - knownByte));
    knownByte = byte;
    return knownCharacter;
  }
  float ScaleAt(int character) {
    // Like CharacterAt, searches onwards from the last span and starts again only when the
    // character lies before it.
    if (markup.spans[span].first > character) span = 0;
    while (span + 1 < markup.spans.size() && markup.spans[span + 1].first <= character) ++span;
    return ScaleOf(markup.spans[span], form);
  }

  const Markup& markup;
  const ShapedText::Form& form;
  // Belongs to the layout and is indexed by character; it is valid only until the layout changes.
  const PangoLogAttr* breaks;
  ShapedText shaped;
  int knownByte = 0, knownCharacter = 0;
  std::size_t span = 0;
};

}  // namespace

ShapedText ShapedText::Shape(const Markup& markup, const Form& form) {
  const Shaper& shaper = ShaperFor(form.font);
  std::vector<glm::vec2> spriteSizes;
  for (const TextSprite& sprite : markup.sprites) spriteSizes.push_back(SpriteSize(sprite, markup, form));

  PangoAttrList* attributes = Attributes(markup, form, spriteSizes);
  pango_layout_set_attributes(shaper.layout, attributes);
  // The layout holds its own reference.
  pango_attr_list_unref(attributes);
  pango_layout_set_wrap(shaper.layout, form.breakWords ? PANGO_WRAP_WORD_CHAR : PANGO_WRAP_WORD);
  // A little more width, so that rounding errors don't break a text in an area of exactly its own width.
  pango_layout_set_width(shaper.layout, form.width > 0 ? Units(form.width + 0.002f) : -1);
  pango_layout_set_text(shaper.layout, markup.text.data(), static_cast<int>(markup.text.size()));

  // The reader fetches the break positions at once, so the text and its settings must already be
  // in the layout, and nothing may change it until Finish is done.
  LineReader reader(markup, form, shaper);
  for (GSList* line = pango_layout_get_lines_readonly(shaper.layout); line; line = line->next) reader.Read(*line);
  ShapedText shaped = reader.Finish(spriteSizes);
  // The layout lives on, so it is emptied to drop its copy of the text. The lines and break
  // positions go with it, hence only after the reader has finished.
  pango_layout_set_text(shaper.layout, "", 0);
  return shaped;
}

}  // namespace engine
