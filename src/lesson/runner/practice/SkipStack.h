#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"

#include <vector>

namespace Inkleaf {

/// Bits: the whole task, and the step that runs inside it.
enum class SkippableType { Main = 1, Sub = 2, Both = 3 };

/// What a tester may end at once.
struct ISkippable {
  virtual ~ISkippable() = default;
  virtual void Skip(SkippableType type) = 0;
  virtual SkippableType SkipType() const = 0;
};

/// The tasks and steps that are running, the innermost on top. One that is destroyed has left it.
class SkipStack {
 public:
  static SkipStack& Instance();

  engine::Event<> onChanged;

  /// One that is there already stays where it is.
  void Register(ISkippable& step);
  /// A task takes all that stand above it along.
  void Unregister(const ISkippable& step);
  /// The topmost that accepts this type, or none.
  ISkippable* Find(SkippableType type) const;
  /// Ends the topmost that accepts this type. Returns its name, "FindActivity (Step2)"; empty where there is none.
  std::string Skip(SkippableType type);
  /// Since it has come onto the stack the last time.
  bool WasSkipped(const ISkippable& step) const { return skipped == &step; }

  std::string currentLessonModuleName;  // "Day1_小耳朵-找一找单1", for the testers' panel

 private:
  std::vector<engine::Ref<ISkippable>> steps;
  engine::Ref<ISkippable> skipped;  // the last one
};

}  // namespace Inkleaf
