#pragma once

#include "engine/base/Callback.h"

#include <deque>
#include <memory>
#include <string>
#include <vector>

namespace engine {

/// A dialog in the style of the device's system, with choices of which the user taps one.
struct NativeDialog {
  std::string title, message;
  std::vector<std::string> choices;
  bool sheet = false;  // a list of choices in place of buttons in a row
  int unasked = 0;     // the choice that is taken automatically if there is no presenter
};

/// Shows dialogs to people.
struct DialogPresenter : Owner {
  /// Calls back once, with the number of the choice.
  virtual void Show(const NativeDialog& dialog, Callback<int> onChosen) = 0;
};

/// Shows questions one after another. Answers arrive in a later frame.
class NativeDialogs : public Owner {
 public:
  static NativeDialogs& Instance();

  void Ask(NativeDialog dialog, Callback<int> onChosen);
  /// Without a viewer, each dialog is answered automatically.
  void SetPresenter(std::shared_ptr<DialogPresenter> shows) { presenter = std::move(shows); }

  bool IsAsking() const { return !waiting.empty(); }

  /// For scripts and tests: the next dialog that isn't shown yet is answered with this choice.
  void AnswerNext(std::string choice) { answers.push_back(std::move(choice)); }
  /// All dialogs of this run, the latest last.
  const std::vector<NativeDialog>& Asked() const { return asked; }

 private:
  struct Waiting {
    NativeDialog dialog;
    Callback<int> onChosen;
  };
  void ShowNext();
  void Choose(int choice);
  int ChoiceNamed(const NativeDialog& dialog, const std::string& name) const;

  std::shared_ptr<DialogPresenter> presenter;
  std::deque<Waiting> waiting;  // the first one is open
  std::deque<std::string> answers;
  std::vector<NativeDialog> asked;
};

}  // namespace engine
