#pragma once

#include "engine/base/Owner.h"
#include "engine/physics/Contact.h"

#include <glm/vec2.hpp>

#include <memory>
#include <vector>

class b2Body;
class b2World;

namespace engine {

/// Moves all bodies in each fixed step. `World::Get().Part<Physics>()`.
class Physics : public Owner {
 public:
  Physics();
  ~Physics() override;

  glm::vec2 gravity{0, -9.81f};

  void Add(Body2D& body);
  void Remove(Body2D& body);

 private:
  struct Pose {
    glm::vec2 position{0};
    float angle = 0;  // in radians
  };
  /// A collider's shape in units of the world, relative to its body.
  struct Outline {
    glm::vec2 middle, half;
    bool round;

    bool IsLike(const Outline& other) const;
  };
  /// A body and its counterpart in Box2D.
  struct Entry {
    Body2D* body;
    b2Body* solid;
    Pose before;                    // the pose before the last step
    std::vector<Outline> outlines;  // the colliders from which its shape was made
    float mass = 0;                 // the mass with which its shape was made
    std::uint32_t version = 0;      // the transform's version when it was last updated

    bool IsInterpolated() const;
  };

  void Step();
  void Take(Entry& entry);
  void Give(Entry& entry);
  void Shape(Entry& entry);
  void Place(Entry& entry, const Pose& pose);
  void ShowBetweenSteps();
  void ShowLastStep();
  void TellContacts();

  std::unique_ptr<b2World> solids;
  std::vector<Entry> entries;
  std::vector<Outline> outlines;                      // of the body that is being processed
  std::vector<std::pair<Body2D*, Body2D*>> touching;  // pairs that touched in the last step
  std::vector<std::pair<Ref<Body2D>, Contact>> news;
};

}  // namespace engine
