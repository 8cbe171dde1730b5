/*
 * Separates a source text into the shown characters and the styles, links and picture places that
 * its tags describe. Build first mends broken UTF-8, then FindTags collects the tags that are
 * valid and have their other half, and a Builder goes through them in order, copying the text
 * between them. It counts bytes of the source, bytes of the result and characters of both side by
 * side. Spans, links and jumps are built from these counts, so they must advance together.
 */
#include "engine/text/Markup.h"

#include "engine/base/Utf8.h"

#include <algorithm>
#include <array>
#include <charconv>

namespace engine {
namespace {

// The order matters: values below kPairedKinds index the stacks in FindTags. A new kind with a
// closing tag belongs before Alpha, and kPairedKinds must grow with it.
enum class Kind { Bold, Italic, Underline, Color, Size, Material, Anchor, Link, Alpha, Break, Sprite, Quad };
constexpr int kPairedKinds = 8;  // the first kinds have a closing tag; the others have none

// `begin` and `end` are byte positions in the source, from the opening bracket to just after the
// closing one. `value` is a view into the source, which must therefore outlive the tag.
struct Tag {
  Kind kind;
  bool closing = false;
  bool paired = false;
  std::size_t begin = 0, end = 0;
  std::string_view value;
  Color color;
  float size = 0, scale = 1;
};

struct KnownTag {
  std::string_view name;
  Kind kind;
  bool hasValue;
};
constexpr KnownTag kTags[] = {
    {"b", Kind::Bold, false},     {"i", Kind::Italic, false},     {"u", Kind::Underline, false},
    {"color", Kind::Color, true}, {"size", Kind::Size, true},     {"material", Kind::Material, true},
    {"a", Kind::Anchor, false},   {"link", Kind::Link, true},     {"alpha", Kind::Alpha, true},
    {"br", Kind::Break, false},   {"sprite", Kind::Sprite, true}, {"quad", Kind::Quad, false},
};

std::string_view Unquoted(std::string_view value) {
  return value.size() > 1 && value.front() == '"' && value.back() == '"' ? value.substr(1, value.size() - 2) : value;
}

std::optional<float> Number(std::string_view text) {
  float number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole text must be a number, so "12px" fails. The range is written so that a NaN fails as
  // well.
  if (error != std::errc{} || end != text.data() + text.size() || !(number >= 0 && number < 10000)) return std::nullopt;
  return number;
}

/// Reads a size: points ("40") or a percentage ("150%").
bool ReadSize(std::string_view text, float& size, float& scale) {
  // Only one of the two results is written, and the other keeps the caller's value: "40" sets the
  // size to 40, "150%" sets the scale to 1.5.
  const bool percent = text.ends_with('%');
  if (percent) text.remove_suffix(1);
  const std::optional<float> number = Number(text);
  if (!number) return false;
  if (percent) {
    scale = *number / 100;
  } else {
    size = *number;
  }
  return true;
}

/// Returns the value after " name=" in a tag, without quotation marks; empty if there is none.
std::string_view Attribute(std::string_view tag, std::string_view name) {
  // A match counts only between a space and an equals sign, so a name that is merely the end of a
  // longer word is passed over.
  for (std::size_t at = tag.find(name); at != tag.npos; at = tag.find(name, at + 1)) {
    if (at == 0 || tag[at - 1] != ' ' || !tag.substr(at + name.size()).starts_with('=')) continue;
    tag.remove_prefix(at + name.size() + 1);
    return Unquoted(tag.substr(0, std::min(tag.find(' '), tag.find('/'))));
  }
  return {};
}

// Takes what stands between the brackets. For "size=150%" the name ends at 4, the rest is "=150%"
// and the scale becomes 1.5. Without a result, the caller leaves the characters in the shown text.
std::optional<Tag> ReadTag(std::string_view text) {
  Tag tag{};
  tag.closing = text.starts_with('/');
  if (tag.closing) text.remove_prefix(1);
  const std::size_t nameEnd = std::min(text.find_first_of("= /"), text.size());
  const auto known = std::ranges::find(kTags, text.substr(0, nameEnd), &KnownTag::name);
  if (known == std::end(kTags)) return std::nullopt;
  tag.kind = known->kind;
  const std::string_view rest = text.substr(nameEnd);
  // A closing tag must be bare and of a paired kind, so "/br" isn't a tag.
  if (tag.closing) return rest.empty() && static_cast<int>(tag.kind) < kPairedKinds ? std::optional(tag) : std::nullopt;
  if (known->hasValue != rest.starts_with('=')) return std::nullopt;
  tag.value = known->hasValue ? rest.substr(1) : rest;

  bool sound = true;
  switch (tag.kind) {
    case Kind::Bold:
    case Kind::Italic:
    case Kind::Underline: sound = rest.empty(); break;
    case Kind::Material: break;
    case Kind::Break: sound = rest.empty() || rest == "/" || rest == " /"; break;
    case Kind::Color: {
      const std::optional<Color> color = Color::Parse(Unquoted(tag.value));
      sound = color.has_value();
      tag.color = color.value_or(Color{});
      break;
    }
    case Kind::Alpha: {
      int alpha = 0;
      const char* const end = tag.value.data() + tag.value.size();
      // Exactly three characters are accepted: "#7F" gives 127, an alpha of about 0.5.
      sound = tag.value.size() == 3 && tag.value[0] == '#' && std::from_chars(end - 2, end, alpha, 16).ptr == end;
      tag.color.a = static_cast<float>(alpha) / 255;
      break;
    }
    case Kind::Size: sound = ReadSize(tag.value, tag.size, tag.scale); break;
    case Kind::Anchor:
      sound = rest.starts_with(" href=") && rest.size() > 6 && rest.find_first_of(" \t\r", 1) == rest.npos;
      if (sound) tag.value = rest.substr(6);
      break;
    case Kind::Link: tag.value = Unquoted(tag.value); break;
    case Kind::Sprite: break;
    // A quad without a readable size isn't a tag.
    case Kind::Quad: sound = ReadSize(Attribute(rest, "size"), tag.size, tag.scale); break;
  }
  return sound ? std::optional(tag) : std::nullopt;
}

// Each paired kind has its own stack of open tags, so different kinds may overlap: in
// "<b><i></b></i>" both pairs are found. The stacks hold indices, because `tags` may move its
// elements as it grows.
std::vector<Tag> FindTags(std::string_view source) {
  std::vector<Tag> tags;
  std::array<std::vector<std::size_t>, kPairedKinds> open;
  for (std::size_t at = source.find('<'); at != source.npos; at = source.find('<', at + 1)) {
    // A second opening bracket or a line break ends the attempt. In "1 < 2 <b>" the search stops
    // at the second bracket, and the loop then tries that one.
    const std::size_t end = source.find_first_of("<>\n", at + 1);
    if (end == source.npos) break;
    if (source[end] != '>') continue;
    std::optional<Tag> tag = ReadTag(source.substr(at + 1, end - at - 1));
    if (!tag) continue;
    tag->begin = at, tag->end = end + 1;
    const auto kind = static_cast<std::size_t>(tag->kind);
    if (kind >= kPairedKinds) {
      tag->paired = true;
    } else if (!tag->closing) {
      open[kind].push_back(tags.size());
    } else if (!open[kind].empty()) {
      tags[open[kind].back()].paired = tag->paired = true;
      open[kind].pop_back();
    }
    tags.push_back(*tag);
  }
  // Tags are removed only after the scan, since the stacks' indices would no longer fit otherwise.
  // What is removed here stays in the shown text.
  std::erase_if(tags, [](const Tag& tag) { return !tag.paired; });
  return tags;
}

TextSprite ReadSprite(const Tag& tag) {
  TextSprite sprite;
  if (tag.kind == Kind::Quad) {
    sprite.name = Attribute(tag.value, "name");
    sprite.size = tag.size, sprite.scale = tag.scale;
    float width = 1, share = 0;
    // "1.5" and "150%" both give a width of 1.5; the second arrives in `share`.
    if (ReadSize(Attribute(tag.value, "width"), width, share)) sprite.width = share > 0 ? share : width;
  } else {
    sprite.name = Unquoted(tag.value.substr(0, tag.value.find(' ')));
    sprite.index = static_cast<int>(Number(Attribute(tag.value, "index")).value_or(0));
  }
  return sprite;
}

/// Builds the shown text from the parts of the source between the tags.
class Builder {
 public:
  explicit Builder(std::string_view source) : source(source) {
    markup.text.reserve(source.size());
    // Begins with a plain span, so there is one even for a text without tags.
    markup.spans.push_back(now);
  }

  // Tags must come in the order of the source. The text before the tag is added first, because it
  // still has the old style. Opening colour and size tags are kept by address, so the vector of
  // tags must not change until the last one is added.
  void Add(const Tag& tag) {
    AddText(tag.begin);
    switch (tag.kind) {
      // Nested tags are counted: in "<b>a<b>b</b>c</b>" the depth goes 1, 2, 1, 0, so c is still
      // bold.
      case Kind::Bold: now.bold = Count(bold, tag); break;
      case Kind::Italic: now.italic = Count(italic, tag); break;
      case Kind::Underline: now.underline = Count(underline, tag); break;
      case Kind::Alpha: now.alpha = tag.color.a; break;
      case Kind::Color: {
        const Tag* color = Latest(colors, tag);
        now.color = color ? std::optional(color->color) : std::nullopt;
        break;
      }
      case Kind::Size: {
        const Tag* size = Latest(sizes, tag);
        now.size = size ? size->size : 0;
        now.scale = size ? size->scale : 1;
        break;
      }
      case Kind::Anchor:
      case Kind::Link:
        if (!tag.closing) {
          links.push_back(static_cast<int>(markup.links.size()));
          markup.links.push_back({std::string(tag.value), markup.length, 0});
        } else {
          // The stack can't be empty here, because FindTags passes on a closing tag only together
          // with its earlier opening tag.
          TextLink& link = markup.links[links.back()];
          link.count = markup.length - link.first;
          links.pop_back();
        }
        now.link = links.empty() ? -1 : links.back();
        break;
      case Kind::Sprite:
      case Kind::Quad:
        markup.sprites.push_back(ReadSprite(tag));
        markup.sprites.back().character = markup.length++;
        // The placeholder is one character but three bytes in UTF-8; Attributes in ShapedText.cpp
        // relies on both.
        markup.text += "\uFFFC";
        break;
      case Kind::Break: markup.text += '\n', ++markup.length; break;
      case Kind::Material: break;
    }
    sourceIndex += utf8::Count(source.substr(tag.begin, tag.end - tag.begin));
    at = tag.end;
    // For "a<b>bc</b>d" the jumps are 4 to 1 and 10 to 3.
    markup.jumps.push_back({sourceIndex, markup.length});
    now.first = markup.length, now.byte = markup.text.size();
    // Tags without text between them share one span, so `first` strictly increases from span to
    // span. A tag at the end of a text leaves a last span that begins at the text's length.
    if (markup.spans.back().first == now.first) {
      markup.spans.back() = now;
    } else {
      markup.spans.push_back(now);
    }
  }

  Markup Finish() {
    AddText(source.size());
    // One byte replaces one byte, so the offsets in the spans stay right. Bytes of longer
    // characters are above this range and aren't touched.
    for (char& c : markup.text) {
      if (static_cast<unsigned char>(c) < ' ' && c != '\n' && c != '\r' && c != '\t') c = ' ';
    }
    return std::move(markup);
  }

 private:
  // Doesn't move `at`; Add does so after it has also counted the tag's own characters.
  void AddText(std::size_t end) {
    const std::string_view part = source.substr(at, end - at);
    markup.text += part;
    const int count = utf8::Count(part);
    markup.length += count, sourceIndex += count;
  }
  static bool Count(int& depth, const Tag& tag) { return (depth += tag.closing ? -1 : 1) > 0; }
  // Returns the innermost tag still open, so an outer colour or size comes back when an inner one
  // ends; null means the text's own.
  static const Tag* Latest(std::vector<const Tag*>& open, const Tag& tag) {
    if (tag.closing) {
      open.pop_back();
    } else {
      open.push_back(&tag);
    }
    return open.empty() ? nullptr : open.back();
  }

  std::string_view source;
  std::size_t at = 0;
  int sourceIndex = 0;
  Markup markup;
  TextSpan now;
  int bold = 0, italic = 0, underline = 0;
  std::vector<const Tag*> colors, sizes;
  std::vector<int> links;
};

Markup Build(std::string_view source, bool tagged) {
  // Must live as long as the builder and the tags, which may only have views into it.
  std::string mended;
  if (!utf8::IsValid(source)) source = mended = utf8::Mended(source);
  Builder builder(source);
  const std::vector<Tag> tags = tagged ? FindTags(source) : std::vector<Tag>();
  for (const Tag& tag : tags) builder.Add(tag);
  return builder.Finish();
}

}  // namespace

bool TextSpan::SameForm(const TextSpan& other) const {
  // For links only their presence counts, because it can make a text bold, whereas the link's
  // number can't change its shape.
  return size == other.size && scale == other.scale && bold == other.bold && italic == other.italic &&
         underline == other.underline && (link < 0) == (other.link < 0);
}

Markup Markup::Read(std::string_view source) { return Build(source, true); }

Markup Markup::Plain(std::string_view text) { return Build(text, false); }

std::size_t Markup::NextForm(std::size_t span) const {
  while (++span < spans.size() && spans[span].SameForm(spans[span - 1])) {
  }
  return span;
}

bool Markup::SameForm(const Markup& other) const {
  if (text != other.text || sprites != other.sprites) return false;
  // Compares runs of equal form instead of single spans, so an additional colour tag in one of the
  // texts makes no difference.
  std::size_t i = 0, j = 0;
  while (i < spans.size() && j < other.spans.size()) {
    if (spans[i].first != other.spans[j].first || !spans[i].SameForm(other.spans[j])) return false;
    i = NextForm(i), j = other.NextForm(j);
  }
  return i >= spans.size() && j >= other.spans.size();
}

int Markup::ShownIndex(int sourceIndex) const {
  // With the jumps 4 to 1 and 10 to 3, source position 5 gives 1 + 5 - 4 = 2. Position 7, inside
  // the closing tag, would give 4 and is limited to 3, the first character after the tag.
  const auto next = std::ranges::upper_bound(jumps, sourceIndex, {}, &Jump::source);
  const Jump from = next == jumps.begin() ? Jump{0, 0} : next[-1];
  return std::min(from.shown + sourceIndex - from.source, next == jumps.end() ? length : next->shown);
}

}  // namespace engine
