#pragma once

#include "engine/animation/Curve.h"
#include "engine/assets/Asset.h"

#include <span>
#include <string>

// Shared by all kinds of flip-books. They differ only in the source of their pages and in who is notified.

namespace engine {

class SceneObject;
class VectorPicture;

/// One picture of a flip-book. Authors may write just the picture's path.
struct FlipPage {
  Asset<VectorPicture> picture;
  float beats = 1;   // how long it stays, in pages of even length
  std::string call;  // called when the page is shown
};
ENGINE_DESCRIBE(FlipPage, (), (picture, beats, call))

namespace PageTurning {

/// Moves a position between 0 and `length` by one step. Returns true if that ends a round; the position then stays at
/// that end, continues from the other end, or changes direction, depending on `wrap`.
bool Advance(float& place, bool& forward, float step, float length, Wrap wrap);
float Beats(std::span<const FlipPage> pages);
/// The page at a position from 0 to 1; -1 if there are no pages.
int PageAt(std::span<const FlipPage> pages, float part);
/// The same for pages of equal length.
int PageAt(std::size_t count, float part);
/// Shows a picture on the object's ShowsPicture component, if it has one.
void Show(SceneObject& object, const Asset<VectorPicture>& picture);

}  // namespace PageTurning
}  // namespace engine
