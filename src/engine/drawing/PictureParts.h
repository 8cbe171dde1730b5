#pragma once

#include "engine/drawing/VectorPicture.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

/// The groups of an SVG file that have an id, each as a picture of its own: the movable parts of a character. A group
/// turns around its `transform-origin` or, without one, around its centre.
struct PictureParts {
  struct Part {
    std::string id;         // empty for shapes that lie over an inner part of theirs
    int parent = -1;        // the part around it, which comes earlier in the list
    bool shown = true;      // false for a group that the file hides: another mouth, say
    glm::vec2 position{0};  // of the pivot, counted from the parent's, or from the page's centre
    std::shared_ptr<const VectorPicture> picture;
  };

  /// Never throws: for a file that can't be shown, a card with a question mark is the only part.
  static std::shared_ptr<PictureParts> Load(const std::string& path);

  std::vector<Part> all;  // in drawing order
};

}  // namespace engine
