#include "content/strokes/SVGCharacterDataLoader.h"

#include "content/lessons/AssetsPathUtil.h"
#include "content/lessons/RemoteContentLoader.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace ZM::LK::SVGCharacter::SVGCharacterDataLoader {
namespace {

using engine::Task;

struct Queue {
  Task<> last;
};

Task<CharacterStrokes> Fetch(const std::string& visualName) {
  return Inkleaf::RemoteContentLoader::LoadContents<SVGCharacterData>(
      Utils::AssetsPathUtil::GetCharacterSVGDataPath(visualName), true);
}

/// Passes the result through a TaskSource, so that a cancelled caller doesn't block the requests behind it.
Task<> FetchAfter(Task<> before, std::string visualName, engine::TaskSource<CharacterStrokes> answer) {
  if (before) co_await before;
  CharacterStrokes strokes;
  try {
    strokes = co_await Fetch(visualName);
  } catch (const std::exception& error) {
    engine::log::Error("SVGCharacterDataLoader: {}: {}", visualName, error.what());
  }
  if (answer.IsCancelled()) Release(strokes);
  answer.Finish(std::move(strokes));
}

}  // namespace

Task<CharacterStrokes> Load(std::string visualName, bool queue) {
  if (!queue) return Fetch(visualName);
  const engine::TaskSource<CharacterStrokes> answer;
  Task<>& last = engine::World::Get().Part<Queue>().last;
  last = FetchAfter(last, std::move(visualName), answer);
  return answer.GetTask();
}

Task<std::vector<CharacterStrokes>> Load(std::vector<std::string> visualNames) {
  std::vector<CharacterStrokes> all;
  for (const std::string& name : visualNames) all.push_back(co_await Load(name, true));
  co_return all;
}

void Release(const CharacterStrokes& strokes) {
  if (strokes && engine::World::IsRunning()) Inkleaf::RemoteContentLoader::Manager::Release(strokes);
}

}  // namespace ZM::LK::SVGCharacter::SVGCharacterDataLoader
