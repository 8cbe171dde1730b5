#pragma once

#include "engine/animation/Animated.h"
#include "engine/animation/AnimationClip.h"
#include "engine/base/Ref.h"

#include <glm/gtc/quaternion.hpp>

#include <map>
#include <set>
#include <string>
#include <vector>

namespace engine {

struct ShowsPicture;
struct Tinted;

/// When an Animator goes on to another state by itself. "next": "Idle" does so at the end of the clip;
/// { "to": "Rest", "when": ["Tired", "Speed < 0.1"] } as soon as all of that holds.
struct Transition {
  std::string to;
  std::vector<std::string> when;  // "Waiting", "!Waiting", "Speed > 0.5", "Speed < 2"
  bool atEnd = false;             // waits for the end of the clip; always true if there is no condition
  float fade = 0.1f;
};
ENGINE_DESCRIBE(Transition, (), (to, when, atEnd, fade))

/// A clip under a name. Authors may write just the clip's path.
struct AnimationState {
  Asset<AnimationClip> clip;  // without one, the layer releases its parts
  std::string name;           // default: the name of the clip
  int layer = 0;              // 1 overrides 0, but only for the parts that its clip mentions
  float speed = 1;
  std::vector<Transition> next;

  const std::string& Name() const;
};
ENGINE_DESCRIBE(AnimationState, (), (clip, name, layer, speed, next))

/// Moves the parts of a character by clips, one state at a time on each of two layers. It begins with
/// the first state.
class Animator : public Animated {
 public:
  std::vector<AnimationState> states;
  std::vector<Transition> fromAny;  // from whatever state it is in
  float speed = 1;                  // 0 holds the pose

  /// Plays a state from its beginning. `fade` is the part of the new clip's length in which the current pose fades over
  /// to it; 0 jumps. Logs an error and returns false if there is no such state.
  bool Play(std::string_view state, float fade = 0.1f);

  // The values that transitions check. A trigger stays set until a transition has used it.
  void Set(const std::string& parameter, float value) { parameters[parameter] = value; }
  float Get(const std::string& parameter) const;
  void Trigger(std::string parameter) { triggers.insert(std::move(parameter)); }

  /// The state that was started last, also while it fades in. Empty if there is none.
  const std::string& Current(int layer = 0) const;
  /// The position relative to the clip's length: 1 is its end, and a looping clip continues beyond 1.
  float NormalizedTime(int layer = 0) const;
  /// Jumps to a position and shows it at once.
  void SetNormalizedTime(float time, int layer = 0);
  /// For timelines: leaves the current state, shows one moment of any clip, and stays there until the next call or
  /// state.
  void Hold(const Asset<AnimationClip>& clip, float seconds);

  // For authors to wire.
  void PlayState(std::string state) { Play(state); }

 private:
  struct Part {
    std::string path;
    Ref<SceneObject> object;
    Ref<Tinted> tinted;
    Ref<ShowsPicture> shows;
    // The state from its template.
    glm::vec3 place{0}, scale{1};
    glm::quat rotation{1, 0, 0, 0};
    Color tint;
    Asset<VectorPicture> picture;
    bool active = true;

    Pose pose, shown;
    struct {
      Pose pose, from;
      bool fades = false, moved = false;
    } on[2];  // the layers
  };
  struct Layer {
    int state = -1;
    Asset<AnimationClip> clip;
    std::vector<std::pair<std::size_t, const PartMotion*>> moves;  // the clip's, by the number of the part
    double time = 0;
    double called = -1;  // the clip's calls were made up to this time
    float length = 0;
    float fade = 1, fadeSeconds = 0;  // how far the state has faded in, from 0 to 1
    int begun = 0;                    // counts the states
  };

  void Animate(float seconds) override;
  void Begin(int layer, int state, const Asset<AnimationClip>& clip, float fade);
  void MakeCalls(int layer);
  bool Follow(int layer, const std::vector<Transition>& transitions);
  bool Holds(const std::string& condition) const;
  void ShowPose();
  static void Show(Part& part);
  std::size_t PartAt(const std::string& path);
  const AnimationState* StateOf(int layer) const;

  std::map<std::string, float> parameters;
  std::set<std::string> triggers;
  std::vector<Part> parts;
  Layer layers[2];
};
ENGINE_DESCRIBE(Animator, (Animated), (states, fromAny, speed, PlayState, Trigger))

}  // namespace engine
