#pragma once

#include "lesson/painting/PaintProperties.h"

#include <map>
#include <string>
#include <vector>

namespace ZM::Painting {

class Painting;

/// How far a stamp also reaches the paintings beside the one under it.
enum class MultiTextureQuality { Off, Low, High };  // not at all; to the four sides; to the corners too
ENGINE_DESCRIBE_ENUM(MultiTextureQuality, Off, Low, High)

/// Moves a brush over the paintings that list it in their paintingDrawers. A ray goes straight into the flat scene, so
/// it is only a point; its orientation tells where right and up are for the stamp.
class PaintingDrawer : public engine::Component {
 public:
  engine::Ref<PaintProperties> paintProperties;
  MultiTextureQuality multiTextureQuality = MultiTextureQuality::Off;
  bool drawOverlapingPaintings = false;  // paints under up to five colliders, not only the front one
  std::vector<std::string> raycastMask;  // layers; empty: all
  bool initializeOnAwake = false;

  struct Involved {
    engine::Ref<Painting> painting;
    glm::vec2 texelPoint;
  };

  virtual void Initialize();
  void SetPaintProperties(PaintProperties& brush);
  PaintProperties& AddNewPaintProperties();
  /// Switched off, strokes that have already begun paint no further.
  void ToggleEnable(bool enable) { enableDrawer = enable; }

  // The steps of a stroke. `id` is its handle.
  void OnPaintingStart(int id, const engine::Transform& rayOrientation, glm::vec2 ray);
  void OnPainting(int id, const engine::Transform& rayOrientation, glm::vec2 ray);
  void OnPaintingEnd(int id, const engine::Transform& rayOrientation, glm::vec2 ray);
  /// Returns the paintings that would be painted there, the front one first.
  std::vector<Involved> GetinvolvedPaintingsDictionary(const engine::Transform& rayOrientation, glm::vec2 ray) const;

  void OnCreated() override;
  void OnDestroyed() override;

 protected:
  /// Returns a new handle for a finger. If the finger still had a stroke, that is dropped without an event.
  int NewHandle(int fingerId);
  /// Returns null if the finger has no stroke.
  std::optional<int> HandleOf(int fingerId) const;
  std::optional<int> TakeHandle(int fingerId);

  std::size_t mostOverlapping = 5;

 private:
  void AddHits(std::vector<Involved>& involved, glm::vec2 ray, std::optional<glm::vec2> stampOffset) const;
  void Leave(int id, const std::vector<Involved>& involved);

  std::vector<engine::Ref<Painting>> lastTouchedPaintings;
  std::map<int, int> touchesPaintingHandles;  // by finger
  bool enableDrawer = false;
};
ENGINE_DESCRIBE(PaintingDrawer, (engine::Component),
                (paintProperties, multiTextureQuality, drawOverlapingPaintings, raycastMask, initializeOnAwake,
                 ToggleEnable))

}  // namespace ZM::Painting
