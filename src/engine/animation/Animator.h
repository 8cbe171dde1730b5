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
  bool atEnd = false;             // not before the clip's end; always so without a condition
  float fade = 0.1f;
};
ENGINE_DESCRIBE(Transition, (), (to, when, atEnd, fade))

/// A clip under a name. Authors may write just the clip's path.
struct AnimationState {
  Asset<AnimationClip> clip;  // without one, the layer releases its parts
  std::string name;           // left out, that of the clip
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

  /// From its beginning, fading over from the present pose in a part of the new clip's length; a fade
  /// of 0 jumps. False, with a line in the log, where there is no such state.
  bool Play(std::string_view state, float fade = 0.1f);
  bool Has(std::string_view state) const;

  // The values that transitions check. A trigger stays set until a transition has used it.
  void Set(const std::string& parameter, float value) { parameters[parameter] = value; }
  float Get(const std::string& parameter) const;
  void Trigger(std::string parameter) { triggers.insert(std::move(parameter)); }

  /// The state that was started last, also while it fades in. Empty if there is none.
  const std::string& Current(int layer = 0) const;
  /// In lengths of the clip: 1 is its end, and a looping one runs on beyond.
  float NormalizedTime(int layer = 0) const;
  /// Shows that moment at once.
  void SetNormalizedTime(float time, int layer = 0);
  /// Leaves the present state for a moment of any clip, and stays there until the next call or state. For timelines.
  void Hold(const Asset<AnimationClip>& clip, float seconds);

  // For authors to wire.
  void PlayState(std::string state) { Play(state); }

 private:
  struct Part {
    std::string path;
    Ref<SceneObject> object;
    Ref<Tinted> tinted;
    Ref<ShowsPicture> shows;
    // As its template has it.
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
    double called = -1;  // up to where the clip's calls were made
    float length = 0;
    float fade = 1, fadeSeconds = 0;  // how much of the state is in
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
