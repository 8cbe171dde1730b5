/*
 * Turns the steps of a stroke into calls on the paintings under the pointer. Each step looks up
 * the colliders at the ray's point, converts the point to texture pixels, stops the paintings that
 * the stroke has left and then starts, continues or ends it on the rest. A handle names the
 * stroke, and PaintingDrawerManager's locks decide whether this drawer may paint with it. Derived
 * classes can map fingers to handles through NewHandle, HandleOf and TakeHandle. A brush must be
 * set before any step has an effect.
 */
#include "lesson/painting/PaintingDrawer.h"

#include "engine/base/Log.h"
#include "engine/stage/Collider.h"
#include "lesson/painting/PaintingAdditionalMesh.h"
#include "lesson/painting/PaintingDrawerManager.h"
#include "lesson/painting/PaintingUtils.h"

namespace ZM::Painting {
namespace {

using engine::Ref;
using engine::Transform;
namespace Locks = PaintingDrawerManager;

/// Offsets of the extra rays, in halves of the stamp: to its sides, then to its corners.
constexpr glm::vec2 kAround[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-1, 1}, {1, 1}, {-1, -1}, {1, -1}};

bool Has(const std::vector<PaintingDrawer::Involved>& involved, const Painting* painting) {
  return std::ranges::any_of(involved, [&](const auto& one) { return one.painting.Get() == painting; });
}

/// Returns the area of the object's sprites, in its own space.
engine::Box SurfaceOf(const engine::SceneObject& object) {
  engine::Box box;
  for (const engine::Sprite* sprite : object.GetAll<engine::Sprite>()) box.Add(sprite->LocalBounds());
  return box;
}

}  // namespace

void PaintingDrawer::OnCreated() {
  if (initializeOnAwake) Initialize();
}

// Otherwise handles could stay locked by a drawer that no longer exists.
void PaintingDrawer::OnDestroyed() { Locks::UnlockAll(*this); }

void PaintingDrawer::Initialize() {
  if (!paintProperties)
    return engine::log::Error("No paint-properties assigned to painting drawer : {}", Object().Name());
  paintProperties->Initialize();
  enableDrawer = true;
}

void PaintingDrawer::SetPaintProperties(PaintProperties& brush) {
  paintProperties = &brush;
  if (!brush.Initialized()) brush.Initialize();
}

PaintProperties& PaintingDrawer::AddNewPaintProperties() {
  // The new brush has neither stamp nor pixels yet, so the caller has to initialise it with one.
  paintProperties = &engine::SceneObject::Make("PaintProperties", &Object()).Add<PaintProperties>();
  return *paintProperties;
}

std::vector<PaintingDrawer::Involved> PaintingDrawer::GetinvolvedPaintingsDictionary(const Transform& rayOrientation,
                                                                                     glm::vec2 ray) const {
  std::vector<Involved> involved;
  AddHits(involved, ray, {});
  if (multiTextureQuality == MultiTextureQuality::Off || !paintProperties) return involved;

  const glm::vec2 halfStamp = glm::vec2(paintProperties->StampSize()) / 2.f;
  const glm::vec2 right = rayOrientation.Right(), up = rayOrientation.Up();
  // Loops over a copy because AddHits appends to `involved`, which could move its elements during
  // the loop.
  for (const Involved& central : std::vector(involved)) {
    const engine::SceneObject& object = central.painting->Object();
    const glm::vec2 texel =
        SurfaceOf(object).Size() * glm::vec2(object.transform.WorldScale()) / central.painting->TextureDimensions();
    for (const glm::vec2 side : std::span(kAround).first(multiTextureQuality == MultiTextureQuality::Low ? 4 : 8)) {
      // A stamp 40 pixels wide gives 20 to the right, or 0.2 units at 0.01 units per pixel. If
      // that ray meets a neighbour 5 pixels from its left edge, the offset of -20 puts the stamp's
      // middle at -15, and its right part still covers the neighbour's edge.
      const glm::vec2 way = side * halfStamp * texel;
      AddHits(involved, ray + right * way.x + up * way.y, -side * halfStamp);
    }
  }
  return involved;
}

/// `stampOffset` leads from an extra ray back to the stamp's middle. Extra rays ignore additional meshes.
void PaintingDrawer::AddHits(std::vector<Involved>& involved, glm::vec2 ray,
                             std::optional<glm::vec2> stampOffset) const {
  std::vector<engine::Collider*> hits;
  engine::Collider::AllAt(ray, hits, engine::Layers::Mask(raycastMask));
  hits.resize(std::min(hits.size(), drawOverlapingPaintings ? mostOverlapping : 1));
  for (const engine::Collider* hit : hits) {
    const engine::SceneObject& object = hit->Object();
    Painting* painting = object.Get<Painting>();
    if (const auto* extra = object.Get<PaintingAdditionalMesh>(); extra && !painting && !stampOffset) {
      painting = extra->painting.Get();
    }
    // The first hit on a painting wins. As the central ray is looked up first, its point is kept
    // over those of extra rays.
    if (!painting || !painting->GetCurrentTexture() || Has(involved, painting)) continue;
    if (!std::ranges::count(painting->paintingDrawers, this, &Ref<PaintingDrawer>::Get)) continue;
    const engine::Box surface = SurfaceOf(object);
    // The surface belongs to the object that was hit, so a mesh of another size still maps to the
    // same pixels: a quarter of the way across 400 pixels is 100.
    const glm::vec2 uv = (object.transform.InPlane(ray) - surface.min) / surface.Size();
    involved.push_back({painting, uv * painting->TextureDimensions() + stampOffset.value_or(glm::vec2(0))});
  }
}

void PaintingDrawer::Leave(int id, const std::vector<Involved>& involved) {
  // Empties the list first and then puts back the paintings still under the ray. Those left behind
  // are stopped, so a return to them begins anew without a line across the gap.
  for (const Ref<Painting>& painting : std::exchange(lastTouchedPaintings, {})) {
    if (!painting) continue;
    if (Has(involved, painting.Get())) {
      lastTouchedPaintings.push_back(painting);
    } else {
      painting->StopDrawing(id);
    }
  }
}

void PaintingDrawer::OnPaintingStart(int id, const Transform& rayOrientation, glm::vec2 ray) {
  if (!paintProperties) return;
  const std::vector<Involved> involved = GetinvolvedPaintingsDictionary(rayOrientation, ray);
  Leave(id, involved);
  for (const auto& [painting, point] : involved) {
    if (!Locks::TryLockId(id, *this, *painting)) continue;
    if (!std::ranges::count(lastTouchedPaintings, painting)) lastTouchedPaintings.push_back(painting);
    painting->StartDrawing(id, point, *paintProperties);
  }
}

void PaintingDrawer::OnPainting(int id, const Transform& rayOrientation, glm::vec2 ray) {
  if (!paintProperties || !enableDrawer) return;
  // These types leave one mark per stroke, which is made in OnPaintingStart.
  if (paintProperties->drawingType == DrawingType::Stamp || paintProperties->drawingType == DrawingType::Fill) return;
  const std::vector<Involved> involved = GetinvolvedPaintingsDictionary(rayOrientation, ray);
  Leave(id, involved);
  for (const auto& [painting, point] : involved) {
    // The handle is still free if the stroke began beside every painting.
    if (!Locks::IsLockedId(id)) Locks::TryLockId(id, *this, *painting);
    if (!Locks::HasLockedId(id, *this)) continue;
    if (std::ranges::count(lastTouchedPaintings, painting)) {
      painting->Draw(id, point, *paintProperties);
    } else {
      lastTouchedPaintings.push_back(painting);
      painting->StartDrawing(id, point, *paintProperties);
    }
  }
}

void PaintingDrawer::OnPaintingEnd(int id, const Transform& rayOrientation, glm::vec2 ray) {
  if (!paintProperties) return;
  const std::vector<Involved> involved = GetinvolvedPaintingsDictionary(rayOrientation, ray);
  Leave(id, involved);
  lastTouchedPaintings.clear();
  for (const Involved& one : involved) one.painting->StopDrawing(id);
  // Unlocks last, so the lock is still held while the stop events run.
  Locks::TryUnlockId(id, *this);
}

int PaintingDrawer::NewHandle(int fingerId) {
  // A finger that begins again without an end leaves its old handle locked, so that is released
  // first.
  if (const std::optional<int> old = TakeHandle(fingerId)) {
    Locks::TryUnlockId(*old, *this);
    for (const Ref<Painting>& painting : lastTouchedPaintings) {
      if (painting) painting->ForgetStroke(*old);
    }
  }
  return touchesPaintingHandles[fingerId] = Utils::GetPaintingHandle();
}

std::optional<int> PaintingDrawer::HandleOf(int fingerId) const {
  const auto found = touchesPaintingHandles.find(fingerId);
  return found != touchesPaintingHandles.end() ? std::optional(found->second) : std::nullopt;
}

std::optional<int> PaintingDrawer::TakeHandle(int fingerId) {
  const std::optional<int> handle = HandleOf(fingerId);
  touchesPaintingHandles.erase(fingerId);
  return handle;
}

}  // namespace ZM::Painting
