#pragma once

namespace Inkleaf {
void RegisterCharacterFlows();
}
