#pragma once

#include "engine/base/Color.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The style that tags give to a run of characters.
struct TextSpan {
  int first = 0;  // the span lasts until the next one
  std::size_t byte = 0;
  std::optional<Color> color;
  float alpha = 1;
  float size = 0;   // 0: the text's own
  float scale = 1;  // factor for that size
  bool bold = false;
  bool italic = false;
  bool underline = false;
  int link = -1;

  /// Whether two spans differ in colour at most.
  bool SameForm(const TextSpan& other) const;
};

/// A part of a text that can be tapped.
struct TextLink {
  std::string id;  // an href as written, with its quotation marks if it has some
  int first = 0;
  int count = 0;
};

/// A space in a text that is reserved for a picture. It counts as one character.
struct TextSprite {
  std::string name;
  int index = 0;
  int character = 0;
  float size = 0;   // height; 0: known by its name, see NameTextSprite
  float scale = 1;  // of the text's size, where `size` is 0
  float width = 1;  // relative to its height

  friend bool operator==(const TextSprite&, const TextSprite&) = default;
};

/// A text with its tags read:
///     <b> <i> <u> <color=#FF8000> <color=red> <size=40> <size=150%>, each with its closing tag,
///     <alpha=#7F>, which holds until the next one,
///     <a href=target>text</a> or <link="id">text</link>,
///     <sprite="Name" index=2> and <quad name=Name size=40 width=1.5/>, free places for pictures,
///     <br> and <material=…>, which changes nothing.
/// Anything else that looks like a tag, or lacks its other half, is shown unchanged.
struct Markup {
  std::string text;             // what is shown, in sound UTF-8
  int length = 0;               // in characters
  std::vector<TextSpan> spans;  // at least one; the first begins at 0
  std::vector<TextLink> links;
  std::vector<TextSprite> sprites;

  static Markup Read(std::string_view source);
  /// Returns a text without reading tags in it.
  static Markup Plain(std::string_view text);

  /// Converts the position of a character in the source to its position in the shown text. A position inside a tag
  /// gives that of the text after the tag.
  int ShownIndex(int sourceIndex) const;
  /// The next span after `span` that changes more than colours.
  std::size_t NextForm(std::size_t span) const;
  /// Whether two texts differ in colours and link ids at most.
  bool SameForm(const Markup& other) const;

  struct Jump {
    int source, shown;
  };
  std::vector<Jump> jumps;  // where the text continues after each tag
};

}  // namespace engine
