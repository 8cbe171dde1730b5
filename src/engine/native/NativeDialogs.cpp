#include "engine/native/NativeDialogs.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/run/ScriptPlayer.h"
#include "engine/scene/World.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace engine {

NativeDialogs& NativeDialogs::Instance() { return World::Get().Part<NativeDialogs>(); }

void NativeDialogs::Ask(NativeDialog dialog, Callback<int> onChosen) {
  asked.push_back(dialog);
  waiting.push_back({std::move(dialog), std::move(onChosen)});
  if (waiting.size() == 1) ShowNext();
}

void NativeDialogs::ShowNext() {
  const NativeDialog& dialog = waiting.front().dialog;
  int choice = dialog.unasked;
  if (!answers.empty()) {
    choice = ChoiceNamed(dialog, answers.front());
    answers.pop_front();
  } else if (presenter) {
    presenter->Show(dialog, Bind(this, [this](int chosen) { MainThread::Post([this, chosen] { Choose(chosen); }); }));
    return;
  }
  MainThread::Post([this, choice] { Choose(choice); });
}

void NativeDialogs::Choose(int choice) {
  const Waiting answered = std::move(waiting.front());
  waiting.pop_front();
  if (!waiting.empty()) ShowNext();
  answered.onChosen(choice);
}

int NativeDialogs::ChoiceNamed(const NativeDialog& dialog, const std::string& name) const {
  const auto found = std::ranges::find(dialog.choices, name);
  if (found != dialog.choices.end()) return static_cast<int>(found - dialog.choices.begin());
  const std::string fault = fmt::format("the dialog \"{}\" has no choice \"{}\", only \"{}\"", dialog.title, name,
                                        fmt::join(dialog.choices, "\", \""));
  if (auto* player = World::Get().ExistingPersistent<ScriptPlayer>()) {
    player->Fail(fault);
  } else {
    log::Error("{}", fault);
  }
  return dialog.unasked;
}

}  // namespace engine
