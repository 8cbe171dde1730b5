/*
 * Checks the framework's runtime data as shipped, missing and partly given, together with the
 * lookups of versions, countries and platforms. The shipped file is read with a reader that counts
 * faults, while ZMBaseData reads the same record for everyday use and falls back to defaults.
 * EnabledModules reduces such a record to the keys of the modules that are on.
 */
#include "engine/assets/JsonFile.h"
#include "engine/fields/ReadField.h"
#include "engine/fields/RegisterClass.h"
#include "framework/data/ZMBaseData.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "framework/modules/IZMBaseModuleProxy.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

std::vector<std::string> EnabledModules(const ZMBaseRuntimeCoreData& data) {
  std::vector<std::string> keys;
  for (const auto* module : data.GetModuleInformationData()) {
    if (module->enabled) keys.emplace_back(module->ModuleKey());
  }
  return keys;
}

TEST(ModuleVersions, TheFrameworksChangelogAndItsRecordAgree) {
  engine::World world;
  const ShippedAssets assets;
  engine::RegisterClasses<ZMBaseModuleVersionInformation>();
  ZMModuleVersionChecker checker;
  checker.GatherModulesVersions();
  // The version is written down twice, in the changelog and in the runtime data, and both must be
  // changed together.
  EXPECT_EQ(checker.GetModuleVersion(typeid(BaseInformationData)),
            ZMBaseData::GetRuntimeCoreData().baseInformationData.version);
  EXPECT_EQ(checker.GetVersionFromChangelog("Assets/Nobody/changelog.txt"), "");
}

TEST(RuntimeData, TheShippedOneHasNoMisspeltKey) {
  engine::World world;
  const auto file = engine::ParseJsonFile("assets/ZMBaseRuntimeData.json", "ZMBaseRuntimeData");
  // Has to stop the test, since the file is dereferenced below.
  ASSERT_TRUE(file);
  engine::FieldReader strict("ZMBaseRuntimeData");
  ZMBaseRuntimeCoreData data;
  ReadField(data, *file, strict);
  // A misspelt key would otherwise go unnoticed, as its field would just keep the default.
  EXPECT_EQ(strict.Faults(), 0);
  // Changes with the shipped file: whoever turns a module on or off there has to adjust this
  // number.
  EXPECT_EQ(EnabledModules(data).size(), 9u);
}

TEST(RuntimeData, WithoutAFileEverythingIsOff) {
  engine::World world;
  EXPECT_THAT(EnabledModules(ZMBaseData::GetRuntimeCoreData()), testing::IsEmpty());
  const TestScenes assets{};
  assets.AddAsset(
      "ZMBaseRuntimeData.json",
      R"({"accountInformationData": {"enabled": true, "later": 1}, "gameInformationData": {"countryCode": 2}})");
  // This call sees the file added after the first one, so the defaults from before were not kept.
  // The unknown key "later" does no harm to the rest of its record.
  const ZMBaseRuntimeCoreData data = ZMBaseData::GetRuntimeCoreData();
  EXPECT_THAT(EnabledModules(data), testing::ElementsAre("ZMAccount"));
  EXPECT_EQ(data.gameInformationData.countryCode, ZMBaseCountryCode::CN);
}

TEST(RuntimeData, CountriesHaveTheirNumbersAndNames) {
  // Data files may give a country as a number, as the 2 for CN above, so a country must not change
  // its number.
  for (const auto& [number, name] : {std::pair{0, "Unknown"}, {1, "AU"}, {34, "CA"}, {195, "CC"}, {247, "IO"}}) {
    EXPECT_EQ(CountryCodeName(static_cast<ZMBaseCountryCode>(number)), name);
  }
  EXPECT_EQ(CountryCodeFromName("cn"), ZMBaseCountryCode::CN);
  // Only codes are understood, in either case of letters, but not a country's full name.
  EXPECT_EQ(CountryCodeFromName("China"), std::nullopt);
}

struct ForSomeStores : engine::Owner {};
ENGINE_DESCRIBE(ForSomeStores, (engine::Owner), ())

TEST(Platform, MayHaveClassesOfItsOwn) {
  engine::RegisterClasses<ForSomeStores>();
  EXPECT_TRUE(ZMBaseRuntimePlatformHelper::GetClass<ForSomeStores>("ForSomeStores"));
  // The class exists but is not of the type asked for, so it is treated like a name that nobody
  // registered.
  EXPECT_FALSE(ZMBaseRuntimePlatformHelper::GetClass<IZMBaseModuleProxy>("ForSomeStores"));
  EXPECT_FALSE(ZMBaseRuntimePlatformHelper::GetClass<engine::Owner>("ForNoStore"));
}

TEST(Platform, IsKnownByItsExactName) {
  using Helper = ZMBaseRuntimePlatformHelper;
  struct {
    const char* name;
    bool isAndroid, isB2B;
  } const cases[] = {
      {"Huawei", true, false}, {"Vivo", true, true}, {"TencentIOS", false, false}, {"huawei", false, false}};
  for (const auto& [name, isAndroid, isB2B] : cases) {
    // For "huawei" this is null, since the case of the letters matters here. Both helpers answer
    // false to null, so a caller need not check first.
    const IPlatform* platform = Helper::GetPlatformFromInterfaceName(name);
    EXPECT_EQ(Helper::IsAndroidPlatform(platform), isAndroid) << name;
    EXPECT_EQ(Helper::IsB2BPlatform(platform), isB2B) << name;
  }
  EXPECT_EQ(Helper::GetPlatformFromInterfaceName("huawei"), nullptr);
}

}  // namespace
}  // namespace ZM::Base
