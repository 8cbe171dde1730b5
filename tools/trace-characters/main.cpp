// Reads, builds and traces every character in a folder, and names those that fail:
//
//     tools/make-strokes --all build/all-strokes
//     tools/build trace-characters && build/default/trace-characters build/all-strokes

#include "devtools/commands/TraceCommand.h"
#include "engine/drawing/Mesh.h"
#include "engine/fields/Classes.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/strokes/CharacterWritingStroke.h"
#include "lesson/strokes/SVGCharacterCreator.h"

#include <cstdio>

using namespace engine;
using namespace ZM::LK::SVGCharacter;
namespace fs = std::filesystem;

namespace {

constexpr float kScale = 0.00475f;  // as on a lesson's scroll

/// Throws what is wrong with it. Returns the number of its strokes.
std::size_t Check(World& world, const std::string& path) {
  const CharacterStrokes data = Resources::Load<SVGCharacterData>(path);
  const std::unique_ptr<SceneObject, void (*)(SceneObject*)> object(&SceneObject::Make("Character"),
                                                                    [](SceneObject* made) { made->Destroy(); });
  auto& creator = object->Add<SVGCharacterCreator>();
  creator.displayType = SVGCharacterCreator::DisplayType::Writing;
  creator.customScale = kScale;
  creator.Setup(data);

  for (std::size_t i = 0; i < data->Strokes.size(); ++i) {
    const auto fail = [i](const char* why) { throw std::runtime_error(fmt::format("stroke {} {}", i + 1, why)); };
    if (creator.StrokeMaskList()[i]->Triangles()->indices.empty()) fail("has no triangles");
    const Ref<CharacterWritingStroke> stroke = creator.WritingStrokeList()[i];
    stroke->Setup(CharacterEffectType::None, 0, StrokeName::None, false, 0);
    stroke->DoStart(false, 0, 0, true, {}, {});
    const RoutineHandle hand = creator.Start(Trace(stroke, Hand::Steady));
    float early = 0;  // how far the ink had come before it jumped to the end
    while (hand) {
      if (stroke->IsWriting()) early = stroke->ink->clipTo;
      world.Frame(1.0 / 60);
    }
    if (stroke->IsWriting()) fail("can't be traced to its end");
    if (early < 0.4f) fail("counts as written before half of it is");
    stroke->StopWriting();
  }
  return data->Strokes.size();
}

}  // namespace

int main(int count, char** words) {
  if (count != 2 || !fs::is_directory(fs::path(words[1]) / "data")) {
    std::fputs("usage: trace-characters FOLDER   (content/strokes, or what tools/make-strokes --all wrote)\n", stderr);
    return 2;
  }
  Resources::AddShipped();
  Resources::AddFolder(words[1]);
  RegisterAllClasses();
  World world;
  Screen::Set({1280, 720});
  SceneObject::Make("Camera").Add<Camera>().size = ZM::LK::Core::LessonUtils::kCameraSize;

  std::size_t characters = 0, strokes = 0, failed = 0;
  const fs::path data = fs::path(words[1]) / "data";
  for (const auto& entry : fs::recursive_directory_iterator(data)) {
    if (!entry.is_regular_file()) continue;
    ++characters;
    try {
      strokes += Check(world, entry.path().lexically_relative(data).replace_extension());
    } catch (const std::exception& error) {
      ++failed;
      fmt::print("{}: {}\n", entry.path().stem().string(), error.what());
    }
    Resources::UnloadUnused();
  }
  fmt::print("{} of {} characters fail; the others have {} strokes\n", failed, characters, strokes);
  return failed > 0;
}
