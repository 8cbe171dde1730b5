#include "engine/ui/Button.h"

namespace engine {

void Button::Click() {
  if (IsInteractable()) onClick();
}

}  // namespace engine
