#include "Device.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"

#include <gmock/gmock.h>

namespace {

const std::string kToCentre =
    "scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\ntap MyCenterBtn\nunlock\n"
    "see LKOfficalWeChatPopup/Sheet\nkey Escape\n";

/// Something plays, and nobody hears it, also after a module has needed silence for a while.
engine::Routine Silent(engine::ScriptLine) {
  using namespace ZM::Base;
  for (const auto setting : {ZMGameSettingsProxySetting::SFX, ZMGameSettingsProxySetting::Music}) {
    ZMBaseEventAggregator::GetEvent<OnGameSettingShouldDisable>().Publish(setting);
    ZMBaseEventAggregator::GetEvent<OnGameSettingShouldEnable>().Publish(setting);
  }
  int playing = 0;
  for (const auto* source : engine::World::Get().FindAll<engine::AudioSource>()) {
    if (!source->IsPlaying()) continue;
    ++playing;
    EXPECT_TRUE(source->mute) << source->clip.Path();
  }
  EXPECT_GT(playing, 0);
  co_return;
}

using Centre = Device;

TEST_F(Centre, WhatAParentSwitchesOffStaysOffAfterARestart) {
  engine::ScriptCommands::Add({"silent", "", "", Silent});
  EXPECT_EQ(Play(kToCentre + "tap ZMGameSettings\ntap MusicButton\ntap SfxButton\nkey Escape\nsee AboutUs"), "");
  EXPECT_EQ(Play("see MyCenterBtn 30\ntap Lesson1\nsilent"), "");
}

engine::Routine AskForScreen(engine::ScriptLine) {
  using namespace ZM::Base;
  ZMBaseEventAggregator::GetEvent<OnModuleScreenRequestEvent>().Publish("ZMGameSettings");
  co_return;
}
engine::Routine VisitPage(engine::ScriptLine) {
  using namespace ZM::Base;
  ZMBaseEventAggregator::GetEvent<OnServiceOpened>().Publish("Postcards");
  ZMBaseEventAggregator::GetEvent<OnServiceClosed>().Publish("Postcards");
  co_return;
}

TEST_F(Centre, NoPageThatComesAndGoesLeadsPastTheLock) {
  engine::ScriptCommands::Add({"ask-for-screen", "", "", AskForScreen});
  engine::ScriptCommands::Add({"visit-page", "", "", VisitPage});
  const std::string toLock = "gone FormulaText 1\ntap MyCenterBtn\nsee FormulaText\nwait 1\n";
  EXPECT_EQ(Play("scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\n" + toLock +
                 "ask-for-screen\nsee MusicButton\nkey Escape\ngone MusicButton 1\nwait 1\ngone FullScreenOverlay\n" +
                 toLock + "visit-page\nwait 1\ngone FullScreenOverlay\n" + toLock +
                 "turn upright\nunlock\nsee LKOfficalWeChatPopup/Sheet\nkey Escape\nwait 1\n"
                 "tap ZMGameSettings\nsee MusicButton"),
            "");
}

TEST_F(Centre, WorksWithItsDefaultsWithoutARecord) {
  const std::string pages =
      "tap Support\nsee page \"How long is a day?\"\nkey Escape\ntap AboutUs\n"
      "tap TermOfServiceButton\nsee page \"Terms of service\"\nkey Escape\n"
      "tap BrandIntroductionButton\nsee page \"Questions?\"\nkey Escape\n"
      "tap WriteReviewButton\nbrowser store.html\nkey Escape\nsee AboutUs";
  for (const char* record : {"null", R"({"aboutData": 7, "supportData": [], "newsPageData": "?"})"}) {
    backend.ChangeSample("configuration/myCenterData", record);
    backend.ChangeSample("configuration/parentsLockData", record);
    EXPECT_EQ(Play(kToCentre + pages), "") << record;
  }
}

TEST_F(Centre, ALockThatAChildHasTriedIsCounted) {
  EXPECT_EQ(Play("scene MyCenterExample\nsee NewsPageButton 20\nwait 1.1\ntap NewsPageButton\n"
                 "unlock wrongly\nunlock wrongly\nunlock wrongly\nunlock wrongly\nkey Escape\ngone Padlock 1\nwait 16"),
            "");
  const std::string events = backend.Control("GET", "analytics");
  for (const char* part : {R"("ParentsLockE_OpenAccessPoint":"ZMMyCenterNewsPage")", "ParentLockE_Open",
                           R"("ParentsLockE_FailedTime":"4-6")", "ParentLockE_Close"}) {
    EXPECT_THAT(events, testing::HasSubstr(part));
  }
}

}  // namespace
