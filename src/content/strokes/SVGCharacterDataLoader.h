#pragma once

#include "content/strokes/SVGCharacterData.h"
#include "engine/assets/Asset.h"
#include "engine/routine/Task.h"

#include <string>
#include <vector>

namespace ZM::LK::SVGCharacter {

using CharacterStrokes = engine::Asset<SVGCharacterData>;

/// Fetches the strokes of characters from remote content. The caller must release them.
namespace SVGCharacterDataLoader {

/// Without `queue`, the task fails if the content can't be loaded. Queued loads run one after another; if one fails, it
/// logs the error and returns nothing.
engine::Task<CharacterStrokes> Load(std::string visualName, bool queue);
/// Queued, with the results in the order of the names.
engine::Task<std::vector<CharacterStrokes>> Load(std::vector<std::string> visualNames);
void Release(const CharacterStrokes& strokes);

}  // namespace SVGCharacterDataLoader

}  // namespace ZM::LK::SVGCharacter
