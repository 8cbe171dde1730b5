#pragma once

#include "engine/animation/Curve.h"
#include "engine/assets/Asset.h"

#include <span>
#include <string>

// How every kind of flip-book runs. They differ in where their pages come from, and in whom they tell of what.

namespace engine {

class SceneObject;
class VectorPicture;

/// One picture of a flip-book. Authors may write just the picture's path.
struct FlipPage {
  Asset<VectorPicture> picture;
  float beats = 1;   // how long it stays, in pages of even length
  std::string call;  // what happens when it is turned up
};
ENGINE_DESCRIBE(FlipPage, (), (picture, beats, call))

namespace PageTurning {

/// Moves a place between 0 and `length` on by a step. True where that ends a round: then it stays at that end,
/// goes on from the other one, or turns round.
bool Advance(float& place, bool& forward, float step, float length, Wrap wrap);
float Beats(std::span<const FlipPage> pages);
/// The page at a part of the whole, from 0 to 1; -1 where there are none.
int PageAt(std::span<const FlipPage> pages, float part);
/// Of so many pages of even length.
int PageAt(std::size_t count, float part);
/// On whatever shows a picture on the object, if anything does.
void Show(SceneObject& object, const Asset<VectorPicture>& picture);

}  // namespace PageTurning
}  // namespace engine
