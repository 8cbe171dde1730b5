#include "account/widgets/ZMAccountToggle.h"

#include <utility>

namespace ZM::Account {

void ZMAccountToggle::Initialize() {
  if (std::exchange(isInitialized, true)) return;
  AddOnValueChangedListener(Bind(this, [this](bool isOn) {
    if (isOn) ForceToggleUncheckedMarks(false);
  }));
}

void ZMAccountToggle::AddOnValueChangedListener(engine::Callback<bool> listener) {
  Control().onChanged.Add(std::move(listener));
}

void ZMAccountToggle::ForceToggleUncheckedMarks(bool isShown) {
  for (const auto& mark : uncheckedMarks) mark->SetActive(isShown);
}

}  // namespace ZM::Account
