/*
 * Covers the player for sound effects, the choice of language that its spoken clips depend on, and
 * the audio category of the device. The fixture stores one sound under several names, binds
 * TestSettings and then fetches the player. Each sound that is started gets an id of its own;
 * CurrentSoundID holds it while it plays and EmptySoundID when nothing does. The ids of sounds
 * that end by themselves are gathered in ended.
 */
#include "engine/fields/RegisterClass.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/language/ZMBaseLanguageChecker.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/proxies/ZMGameSettingsProxyManager.h"
#include "framework/sound/ZMBaseNativeAudioHelper.h"
#include "framework/sound/ZMBaseSFXPlayer.h"
#include "support/LogLines.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using enum ZMBaseLanguage;

struct TestSettings : IZMGameSettingsProxy {
  bool GetSettingState(ZMGameSettingsProxySetting setting) const override {
    return setting == ZMGameSettingsProxySetting::SFX && on;
  }
  // Static, like the pointer below, because the settings manager makes the instance and the tests
  // have no other way to it. The value therefore outlasts a test.
  static inline bool on = true;
  static inline TestSettings* made = nullptr;
  TestSettings() { made = this; }
};
ENGINE_DESCRIBE(TestSettings, (IZMGameSettingsProxy), ())

struct SFXPlayerTest : testing::Test, engine::Owner {
  TestScenes assets{};
  engine::World world;
  ZMBaseSFXPlayer* player = nullptr;
  engine::Asset<engine::AudioClip> tap;
  std::vector<int> ended;

  SFXPlayerTest() {
    const std::string sound = *engine::Files::ReadText("assets/sounds/tap.ogg");
    // Simplified Chinese gets no "-short" clip on purpose; the language test needs one that is
    // missing.
    for (const char* name : {"tap", "Guidance/English", "Guidance/English-short", "Guidance/ChineseSimplified"}) {
      assets.AddAsset("sounds/" + std::string(name) + ".ogg", sound);
    }
    engine::RegisterClasses<TestSettings>();
    // The settings are bound first, so they are there when the player is asked for.
    ZMGameSettingsProxyManager::Instance().Initialize();
    player = &ZMBaseSFXPlayer::Instance();
    player->OnSFXPlaybackComplete.Add(this, [this](int id) { ended.push_back(id); });
    tap = engine::Resources::Load<engine::AudioClip>("tap");
  }
};

TEST_F(SFXPlayerTest, PlaysOneEffectAtATimeAndTellsWhenItEndsByItself) {
  EXPECT_FALSE(player->Object().IsActive());
  const int first = player->PlaySFX(tap);
  // Starting the second sound cuts off the first, which is not reported as ended: its id is
  // missing from the list below.
  const int second = player->PlaySFX(tap);
  EXPECT_NE(first, second);
  // An id that is no longer current stops nothing, so a late caller cannot silence someone else's
  // sound.
  player->StopSFX(first);
  EXPECT_EQ(player->CurrentSoundID, second);
  int third = 0;
  // The player must have let go of the old sound before it calls this, or it would wipe out the
  // one started here. The check on third keeps each end from starting yet another sound.
  player->OnSFXPlaybackComplete.Add(this, [&](int) {
    if (!third) third = player->PlaySFX(tap);
  });
  world.Run(tap->Length() + 0.05);
  EXPECT_EQ(player->CurrentSoundID, third) << "who hears of the end may play the next";
  world.Run(tap->Length() + 0.05);
  EXPECT_THAT(ended, testing::ElementsAre(second, third));
  EXPECT_EQ(player->CurrentSoundID, ZMBaseSFXPlayer::EmptySoundID);
  EXPECT_FALSE(player->Object().IsActive());
}

TEST_F(SFXPlayerTest, KeepsToTheGamesSettings) {
  // The interface itself answers yes, so a game without settings of its own still has sound.
  EXPECT_TRUE(IZMGameSettingsProxy().GetSettingState(ZMGameSettingsProxySetting::SFX)) << "while there are none";
  player->PlaySFX(tap);
  // The music setting is none of the player's business, and the effect goes on.
  TestSettings::made->OnSettingChanged(ZMGameSettingsProxySetting::Music, false);
  EXPECT_NE(player->CurrentSoundID, ZMBaseSFXPlayer::EmptySoundID);
  TestSettings::on = false;
  // Turning effects off also ends the one that is playing, not just those to come.
  TestSettings::made->OnSettingChanged(ZMGameSettingsProxySetting::SFX, false);
  EXPECT_EQ(player->CurrentSoundID, ZMBaseSFXPlayer::EmptySoundID);
  EXPECT_EQ(player->PlaySFX(tap), ZMBaseSFXPlayer::EmptySoundID);
  // The second argument plays the clip despite the setting, but a missing clip gives the empty id
  // even then.
  EXPECT_NE(player->PlaySFX(tap, true), ZMBaseSFXPlayer::EmptySoundID);
  EXPECT_EQ(player->PlaySFX(nullptr, true), ZMBaseSFXPlayer::EmptySoundID);
  // The switch is shared by all tests of this fixture, so it has to be put back.
  TestSettings::on = true;
}

TEST_F(SFXPlayerTest, SpeaksTheChildsLanguage) {
  const auto path = [](const char* suffix = "") {
    return ZMBaseSFXPlayer::GetLocalizedClip("Guidance", suffix).Path();
  };
  ZMBaseLanguageManager::Instance().language = EnglishGB;
  // British English has no clip of its own here and falls back to the general one.
  EXPECT_EQ(path(), "Guidance/English");
  EXPECT_EQ(path("-short"), "Guidance/English-short");
  ZMBaseLanguageManager::Instance().language = ChineseSimplified;
  EXPECT_EQ(path(), "Guidance/ChineseSimplified");
  EXPECT_EQ(player->PlayLocalizedSFX("Guidance", "-short", true), ZMBaseSFXPlayer::EmptySoundID) << "there is none";
}

TEST(ZMBaseLanguage, IsTheDevicesWhereTheBuildHasItsTexts) {
  // Chinese is told apart by script or region, so both Hant and HK mean the traditional one.
  // English regions without an entry of their own go to a near relative, such as NZ to AU, and an
  // unknown language becomes English.
  for (const auto& [locale, language] :
       std::initializer_list<std::pair<std::string, ZMBaseLanguage>>{{"zh-CN", ChineseSimplified},
                                                                     {"zh-Hant-TW", ChineseTraditional},
                                                                     {"zh-HK", ChineseTraditional},
                                                                     {"en-US", English},
                                                                     {"en-NZ", EnglishAU},
                                                                     {"en-IE", EnglishGB},
                                                                     {"de-AT", German},
                                                                     {"ja", Japanese},
                                                                     {"xx", English}}) {
    EXPECT_EQ(ZMBaseLanguageChecker::GetLanguage(locale), language) << locale;
  }
  const TestScenes assets{};
  assets.AddAsset(
      "ZMBaseRuntimeData.json",
      R"({ "buildInformationData": { "defaultLanguage": "chineseSimplified", "supportedLanguages": ["German"] } })");
  // German is supported and taken as it is; French is not, so the build's default steps in, whose
  // name is read without regard to case.
  for (const auto& [locale, language] : {std::pair("de", German), std::pair("fr", ChineseSimplified)}) {
    // A new world for each pass lets the manager choose its language afresh from the locale.
    engine::World world;
    engine::Application::SetLocale(locale);
    EXPECT_EQ(ZMBaseLanguageManager::Instance().language, language);
  }
}

TEST(ZMBaseNativeAudioHelper, SaysWhatTheDeviceWouldDoUnlessItIsLocked) {
  engine::World world;
  LogLines log;
  ZMBaseNativeAudioHelper::Initialize();
  ZMBaseNativeAudioHelper::SetAudioCategoryAmbient();
  ZMBaseNativeAudioHelper::ToggleAudioCategoryLock(true);
  // While the lock is on, leaving and returning adds no line to the log. The same steps after
  // unlocking bring the category back to Playback, which is the third line.
  world.RaisePause(true);
  world.RaisePause(false);
  ZMBaseNativeAudioHelper::ToggleAudioCategoryLock(false);
  world.RaisePause(true);
  world.RaisePause(false);
  using testing::HasSubstr;
  EXPECT_THAT(log.Take(),
              testing::ElementsAre(HasSubstr("to Playback"), HasSubstr("to Ambient"), HasSubstr("to Playback")));
}

}  // namespace
}  // namespace ZM::Base
