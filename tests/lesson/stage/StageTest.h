#pragma once

#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtilsHolder.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

namespace ZM::LK::Core {

/// The shipped stage, ready for a lesson. Whatever goes wrong in the log fails the test.
class StageTest : public testing::Test, public engine::Owner {
 protected:
  StageTest() {
    RegisterAllClasses();
    engine::Resources::AddShipped();
    stage = &engine::Make<LessonUtils>("lessons/Stage");
    stage->Initialize();
    holder =
        &Build(
             R"({ "LessonUtilsHolder": { "teachingBoardAssets": "Pages" }, "ActivitySoundManager": { "soundPlayer": "Lines" },
      "children": [ { "name": "Lines", "SoundPlayer": { "soundLists": "Lines" }, "SoundList": { "sounds": ["bird", "gate"] } },
        { "name": "Pages", "LessonTeachingBoardAssets": { "boardPages": ["One", "Two"] },
          "children": [ { "name": "One" }, { "name": "Two" } ] } ] })")
             .Need<LessonUtilsHolder>();
    holder->SetUtils(stage.Get());
    holder->Object().Need<ActivitySoundManager>().Intialize(stage->GeneralSoundPlayer());
  }
  void TearDown() override {
    EXPECT_THAT(log.Take(), testing::Each(testing::Not(testing::ContainsRegex("^(error|exception|warning)"))));
  }

  static engine::SceneObject& Build(std::string_view json) { return engine::Template::Parse(json, "made")->Make(); }
  static glm::vec3 At(const engine::SceneObject& object) { return object.transform.Position(); }
  /// Notes a word with the tenth of a second at which it comes.
  engine::Callback<> Note(std::string word) {
    return engine::Bind(this, [this, word, begun = engine::Time::Now()] {
      told += fmt::format("{} {:.1f} ", word, engine::Time::Now() - begun);
    });
  }
  std::string Told(double seconds) {
    world.Run(seconds, 0.005);
    return std::exchange(told, "");
  }

  engine::World world;
  LogLines log;
  engine::Ref<LessonUtils> stage;
  engine::Ref<LessonUtilsHolder> holder;
  std::string told;
};

}  // namespace ZM::LK::Core
