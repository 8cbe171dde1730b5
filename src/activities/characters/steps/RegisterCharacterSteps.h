#pragma once

namespace Inkleaf {
void RegisterCharacterSteps();
}
