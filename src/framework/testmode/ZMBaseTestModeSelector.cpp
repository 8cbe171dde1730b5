/*
 * Unfolds a list of option buttons and reports the choice. ToggleOptions and Choose set the
 * visibility flag at once and replace the running animation, so clicks are judged by the intended
 * state, not by what is still on screen. OnSelected is raised at the end of the closing animation.
 */
#include "framework/testmode/ZMBaseTestModeSelector.h"

namespace ZM::Base {

namespace {
constexpr int kNone = -1;
}

void ZMBaseTestModeSelector::Initialize() {
  selectorButton->onClick.Add(this, &ZMBaseTestModeSelector::ToggleOptions);
  for (int i = 0; i < std::ssize(options); ++i) {
    options[i]->onClick.Add(this, [this, i] { Choose(i); });
    options[i]->ToggleButtonInstantly(false);
  }
}

void ZMBaseTestModeSelector::ShowSelected(int option) {
  selected = option;
  // Takes the option's colour too, and throws if the index is out of range. Without flags, "Tier:"
  // and "Preview" become two lines.
  ZMBaseTestModeButtonConfig look = options.at(option)->GetConfig();
  look.ButtonText = flags.empty() ? caption + "\n" + look.ButtonText : caption;
  selectorButton->ApplyConfig(look);
  for (int i = 0; i < std::ssize(flags); ++i) flags[i]->SetActive(i == option);
}

void ZMBaseTestModeSelector::OnDisabled() {
  areOptionsVisible = false;
  for (const auto& option : options) {
    if (option) option->ToggleButtonInstantly(false);
  }
}

void ZMBaseTestModeSelector::ToggleOptions() {
  if (selectorButton->DeniesClick()) return;
  areOptionsVisible = !areOptionsVisible;
  animation.Stop();
  animation = Start(AnimateOptions(areOptionsVisible, kNone));
}

void ZMBaseTestModeSelector::Choose(int option) {
  // Options remain on screen while they fold up, so a second click then has to be ignored.
  if (!areOptionsVisible || options[option]->DeniesClick()) return;
  areOptionsVisible = false;
  animation.Stop();
  // Compared first, because ShowSelected overwrites `selected`.
  const bool isOther = option != selected;
  ShowSelected(option);
  animation = Start(AnimateOptions(false, isOther ? option : kNone));
}

engine::Routine ZMBaseTestModeSelector::AnimateOptions(bool show, int thenSelected) {
  const double interval = show ? 0.2 : 0.15, duration = show ? 0.35 : 0.15;
  for (std::size_t i = 0; i < options.size(); ++i) {
    co_await engine::Seconds(interval);
    // Opens from first to last and closes in reverse: with three options, i = 0 closes index 2.
    // Opening takes 3 * 0.2 + 0.35 = 0.95 seconds.
    options[show ? i : options.size() - 1 - i]->AnimateButton(show, duration);
  }
  co_await engine::Seconds(duration);
  if (thenSelected != kNone) OnSelected(thenSelected);
}

}  // namespace ZM::Base
