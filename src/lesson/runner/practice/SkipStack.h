#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"

#include <vector>

namespace Inkleaf {

/// Bits: Main is the whole task, Sub the step that runs inside it.
enum class SkippableType { Main = 1, Sub = 2, Both = 3 };

/// Something that testers can skip.
struct ISkippable {
  virtual ~ISkippable() = default;
  virtual void Skip(SkippableType type) = 0;
  virtual SkippableType SkipType() const = 0;
};

/// The running tasks and steps, the innermost on top. Destroyed ones are removed.
class SkipStack {
 public:
  static SkipStack& Instance();

  engine::Event<> onChanged;

  /// Does nothing if it is already on the stack.
  void Register(ISkippable& step);
  /// Removing a task also removes everything above it.
  void Unregister(const ISkippable& step);
  /// Returns the topmost entry that accepts this type, or null.
  ISkippable* Find(SkippableType type) const;
  /// Skips the topmost entry that accepts this type. Returns its name, such as "FindActivity (Step2)", or an empty text
  /// if there is none.
  std::string Skip(SkippableType type);
  /// Whether this step was skipped since it was last registered.
  bool WasSkipped(const ISkippable& step) const { return skipped == &step; }

  std::string currentLessonModuleName;  // "Day1_小耳朵-找一找单1", for the testers' panel

 private:
  std::vector<engine::Ref<ISkippable>> steps;
  engine::Ref<ISkippable> skipped;  // the entry that was skipped last
};

}  // namespace Inkleaf
