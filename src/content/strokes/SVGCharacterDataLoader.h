#pragma once

#include "content/strokes/SVGCharacterData.h"
#include "engine/assets/Asset.h"
#include "engine/routine/Task.h"

#include <string>
#include <vector>

namespace ZM::LK::SVGCharacter {

using CharacterStrokes = engine::Asset<SVGCharacterData>;

/// Fetches the strokes of characters from remote content. Whoever gets some releases them.
namespace SVGCharacterDataLoader {

/// A direct load fails where the content does. Queued ones run one after the other, log a failure and give nothing.
engine::Task<CharacterStrokes> Load(std::string visualName, bool queue);
/// Queued, with the results in the order of the names.
engine::Task<std::vector<CharacterStrokes>> Load(std::vector<std::string> visualNames);
void Release(const CharacterStrokes& strokes);

}  // namespace SVGCharacterDataLoader

}  // namespace ZM::LK::SVGCharacter
