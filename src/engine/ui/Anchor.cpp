#include "engine/ui/Anchor.h"

#include "engine/fields/ReadField.h"

namespace engine {

std::optional<Anchor> Anchor::Named(std::string_view words) {
  std::optional<float> along[2];  // x and y
  bool stretch = false;
  while (!words.empty()) {
    const std::string_view word = words.substr(0, words.find(' '));
    words.remove_prefix(std::min(word.size() + 1, words.size()));
    if (word == "left")
      along[0] = 0.f;
    else if (word == "right")
      along[0] = 1.f;
    else if (word == "bottom")
      along[1] = 0.f;
    else if (word == "top")
      along[1] = 1.f;
    else if (word == "stretch")
      stretch = true;
    else if (word != "center")
      return std::nullopt;
  }
  Anchor anchor;
  for (int axis = 0; axis < 2; ++axis) {
    anchor.min[axis] = along[axis].value_or(stretch ? 0 : 0.5f);
    anchor.max[axis] = along[axis].value_or(stretch ? 1 : 0.5f);
  }
  return anchor;
}

void ReadField(Anchor& to, const json::value& from, FieldReader& reader) {
  std::string name;
  if (TextOf(from, name)) {
    if (const auto named = Anchor::Named(name)) {
      to = *named;
    } else {
      reader.Fault("\"" + name + "\" is none of top, bottom, left, right, center and stretch, nor two of them");
    }
  } else if (IsList(from) && ListSize(from) == 4) {
    glm::vec4 edges(0);
    ReadField(edges, from, reader);
    to = {{edges.x, edges.y}, {edges.z, edges.w}};
  } else {
    glm::vec2 point(0);
    ReadField(point, from, reader);
    to = Anchor::At(point);
  }
}

void ReadField(Extent& to, const json::value& from, FieldReader& reader) {
  if (!IsList(from)) {
    ReadField(to.width, from, reader);
    to.height = to.width;
  } else if (ListSize(from) == 2) {
    ReadField(to.width, ListItem(from, 0), reader);
    ReadField(to.height, ListItem(from, 1), reader);
  } else {
    reader.Expected("a width and a height", from);
  }
}

}  // namespace engine
