#include "engine/animation/Animator.h"

#include "engine/animation/Curve.h"
#include "engine/base/Log.h"
#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <utility>

namespace engine {
namespace {

SceneObject* FindBelow(SceneObject& object, const std::string& path) {
  if (SceneObject* found = object.Find(path)) return found;
  for (SceneObject* child : object.Children()) {
    if (SceneObject* found = FindBelow(*child, path)) return found;
  }
  return nullptr;
}

}  // namespace

const std::string& AnimationState::Name() const { return name.empty() && clip ? clip->name : name; }

const AnimationState* Animator::StateOf(int layer) const {
  const int state = layers[layer].state;
  return state >= 0 && state < static_cast<int>(states.size()) ? &states[state] : nullptr;
}

bool Animator::Play(std::string_view state, float fade) {
  const auto found = std::ranges::find(states, state, &AnimationState::Name);
  if (found == states.end()) {
    log::Error("{} has no state \"{}\"", Label(), state);
    return false;
  }
  Begin(std::clamp(found->layer, 0, 1), static_cast<int>(found - states.begin()), found->clip, fade);
  return true;
}

void Animator::Hold(const Asset<AnimationClip>& clip, float seconds) {
  if (layers[0].state >= 0 || layers[0].clip != clip) Begin(0, -1, clip, 0);
  layers[0].time = seconds;
  MakeCalls(0);
  ShowPose();
}

void Animator::Begin(int on, int state, const Asset<AnimationClip>& clip, float fade) {
  Layer& layer = layers[on];
  const bool first = on == 0 && layer.begun == 0;
  for (Part& part : parts) {
    part.on[on].from = part.on[on].pose;
    part.on[on].fades = part.on[on].moved || (part.on[on].fades && layer.fade < 1);
  }
  const int begun = layer.begun + 1;
  layer = Layer();
  layer.begun = begun;
  layer.state = state;
  layer.clip = clip;
  if (layer.clip) {
    layer.length = layer.clip->Length();
    for (const auto& [path, motion] : layer.clip->parts) layer.moves.emplace_back(PartAt(path), &motion);
  }
  for (Part& part : parts) part.on[on].moved = false;
  for (const auto& [part, motion] : layer.moves) {
    Part& moved = parts[part];
    moved.on[on].moved = true;
    moved.on[on].fades = moved.object && moved.object->IsActive();  // what was hidden has no pose to fade from
  }
  layer.fadeSeconds = fade * (layer.length > 0 ? layer.length : 1);
  layer.fade = first || layer.fadeSeconds <= 0 ? 1 : 0;
}

std::size_t Animator::PartAt(const std::string& path) {
  const auto known = std::find_if(parts.begin(), parts.end(), [&path](const Part& part) { return part.path == path; });
  const std::size_t index = known - parts.begin();
  if (known == parts.end()) parts.emplace_back().path = path;
  Part& part = parts[index];
  if (part.object) return index;
  SceneObject* object = path == "." ? &Object() : FindBelow(Object(), path);
  if (!object) {
    log::Warning("{}: a clip moves \"{}\", which isn't there", Label(), path);
    return index;
  }
  part.object = object;
  part.place = object->transform.LocalPosition();
  part.rotation = object->transform.LocalRotation();
  part.scale = object->transform.LocalScale();
  part.active = object->IsActive();
  part.tinted = object->Get<Tinted>();
  if (part.tinted) part.tint = part.tinted->Tint();
  part.shows = object->Get<ShowsPicture>();
  if (part.shows) part.picture = part.shows->ShownPicture();
  return index;
}

const std::string& Animator::Current(int layer) const {
  static const std::string none;
  const AnimationState* state = StateOf(layer);
  return state ? state->Name() : none;
}

float Animator::NormalizedTime(int layer) const {
  const Layer& on = layers[layer];
  return on.length > 0 ? static_cast<float>(on.time / on.length) : on.state >= 0 ? 1 : 0;
}

void Animator::SetNormalizedTime(float time, int layer) {
  layers[layer].time = layers[layer].called = time * layers[layer].length;
  ShowPose();
}

float Animator::Get(const std::string& parameter) const {
  const auto found = parameters.find(parameter);
  return found == parameters.end() ? 0 : found->second;
}

void Animator::Animate(float seconds) {
  if (layers[0].begun == 0 && !states.empty()) Play(states.front().Name());
  for (int on = 0; on < 2; ++on) {
    Layer& layer = layers[on];
    if (const AnimationState* state = StateOf(on)) layer.time += seconds * speed * state->speed;
    if (layer.fade < 1) layer.fade = std::min(layer.fade + seconds / layer.fadeSeconds, 1.f);
    MakeCalls(on);
    if (const AnimationState* state = StateOf(on)) Follow(on, state->next) || Follow(on, fromAny);
  }
  ShowPose();
}

void Animator::MakeCalls(int on) {
  Layer& layer = layers[on];
  const Asset<AnimationClip> clip = layer.clip;  // a call may start another clip
  if (!clip || clip->calls.empty()) return;
  const double to = layer.time + 1e-6;  // tolerance for rounding errors of added frame times
  const double from = std::exchange(layer.called, to);
  const int begun = layer.begun;
  const double round = clip->loop && layer.length > 0 ? layer.length : std::numeric_limits<double>::infinity();
  for (double begin = std::isinf(round) ? 0 : std::floor(std::max(from, 0.0) / round) * round; begin <= to;
       begin += round) {
    for (const ClipCall& one : clip->calls) {
      const double at = begin + one.time;
      if (at <= from || at > to) continue;
      Call(one.call, one.with);
      if (layer.begun != begun || !IsRunning()) return;
    }
  }
}

bool Animator::Follow(int layer, const std::vector<Transition>& transitions) {
  for (const Transition& one : transitions) {
    if ((one.atEnd || one.when.empty()) && NormalizedTime(layer) < 1) continue;
    if (!std::all_of(one.when.begin(), one.when.end(),
                     [this](const std::string& condition) { return Holds(condition); }))
      continue;
    const auto target = std::ranges::find(states, one.to, &AnimationState::Name);
    if (target != states.end() && target->layer != layer) continue;
    std::size_t used = 0;
    for (const std::string& condition : one.when) used += triggers.erase(condition);
    // A condition in fromAny that stays true must not restart its own state in every frame.
    if (&transitions == &fromAny && used == 0 && Current(layer) == one.to) continue;
    return Play(one.to, one.fade);
  }
  return false;
}

bool Animator::Holds(const std::string& condition) const {
  const auto compare = condition.find_first_of("<>");
  if (compare == std::string::npos) {
    const bool no = condition.starts_with('!');
    const std::string name = condition.substr(no);
    return (Get(name) != 0 || triggers.contains(name)) != no;
  }
  const float value = Get(condition.substr(0, condition.find_last_not_of(' ', compare - 1) + 1));
  const float limit = std::strtof(condition.c_str() + compare + 1, nullptr);
  return condition[compare] == '<' ? value < limit : value > limit;
}

void Animator::ShowPose() {
  for (Part& part : parts) part.pose = {};
  for (int on = 0; on < 2; ++on) {
    const Layer& layer = layers[on];
    const float time = Wrapped(static_cast<float>(layer.time), layer.length,
                               layer.clip && layer.clip->loop ? Wrap::Loop : Wrap::Clamp);
    for (const auto& [part, motion] : layer.moves) parts[part].pose = motion->At(time, parts[part].pose);
    for (Part& part : parts) {
      auto& here = part.on[on];
      if (here.fades && layer.fade < 1) part.pose = Pose::Between(here.from, part.pose, layer.fade);
      here.pose = part.pose;
    }
  }
  for (Part& part : parts) Show(part);
}

void Animator::Show(Part& part) {
  // Parts whose pose hasn't changed aren't written, so that tweens, for instance, can move them.
  const Pose before = std::exchange(part.shown, part.pose);
  if (!part.object || before == part.pose) return;
  Transform& transform = part.object->transform;
  const Pose& pose = part.pose;
  if (pose.move != before.move) transform.SetLocalPosition(part.place + pose.move);
  if (pose.turn != before.turn) transform.SetLocalRotation(part.rotation * RotationFromAngles({0, 0, pose.turn}));
  if (pose.scale != before.scale) transform.SetLocalScale(part.scale * glm::vec3(pose.scale, 1));
  if (part.tinted && !(pose.tint == before.tint)) part.tinted->SetTint(part.tint * pose.tint);
  if (part.shows && pose.picture != before.picture) part.shows->SetPicture(pose.picture ? *pose.picture : part.picture);
  if (pose.shown != before.shown) part.object->SetActive(pose.shown.value_or(part.active));
}

}  // namespace engine
