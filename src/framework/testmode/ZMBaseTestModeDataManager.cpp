/*
 * Keeps one record in the preferences as scrambled Base64 text, under a key scrambled in the same
 * way. Load reads it, applies forced mode and then resets the choices if test mode is still off.
 * Each setter changes the copy in memory and writes the whole record.
 */
#include "framework/testmode/ZMBaseTestModeDataManager.h"

#include "engine/base/Base64.h"
#include "engine/base/Utf8.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"

namespace ZM::Base {
namespace {

std::string StorageKey() {
  // Both the key and the contents depend on the product name, so data stored under another name
  // isn't found.
  return ZMBaseTestModeDataManager::XORencrypt("TestModeData", engine::Application::ProductName());
}

/// Scrambles the bytes with the low byte of each character of the key.
void Scramble(std::string& bytes, std::string_view key) {
  std::string low;
  for (const char32_t character : engine::utf8::Characters(key)) low += static_cast<char>(character & 0xFF);
  // XOR undoes itself, so the same call scrambles and restores: 0x41 with 0x42 gives 0x03, and
  // 0x03 with 0x42 gives 0x41. A short key repeats, and an empty one leaves the bytes as they are.
  for (std::size_t i = 0; i < bytes.size() && !low.empty(); ++i) bytes[i] ^= low[i % low.size()];
}

}  // namespace

void ZMBaseTestModeDataManager::Read() {
  // Without stored text the defaults remain, not the values of an earlier read.
  data = {};
  const std::string stored = engine::Preferences::Text(StorageKey());
  if (!stored.empty()) engine::ReadRecord(data, XORdecrypt(stored, engine::Application::ProductName()));
}

void ZMBaseTestModeDataManager::EnableForNextStart() {
  ZMBaseTestModeDataManager manager;
  // Saving writes all fields, so the stored choices must be read first. A manager that is already
  // loaded doesn't see the change.
  manager.Read();
  manager.SetIsEnabled(true);
}

void ZMBaseTestModeDataManager::Load() {
  Read();
  // Must precede the reset below, so that a forced build keeps its chosen tier and region.
  if (!data._isTestModeEnabled && IsForcedModeOn()) SetIsEnabled(true);
  if (!data._isTestModeEnabled) {
    SetTierType(ZMBaseTestModeTierType::Production);
    SetForcedRegion(ZMBaseTestModeForcedRegion::None);
  }
}

void ZMBaseTestModeDataManager::SetIsEnabled(bool isEnabled) {
  data._isTestModeEnabled = isEnabled;
  Save();
}
void ZMBaseTestModeDataManager::SetTierType(ZMBaseTestModeTierType tier) {
  data._testModeTierType = tier;
  Save();
}
void ZMBaseTestModeDataManager::SetForcedRegion(ZMBaseTestModeForcedRegion region) {
  data._testModeForcedRegion = region;
  Save();
}

void ZMBaseTestModeDataManager::Save() const {
  engine::Preferences::SetText(StorageKey(), XORencrypt(engine::WriteRecord(data), engine::Application::ProductName()));
  (void)engine::Preferences::Save();
}

bool ZMBaseTestModeDataManager::IsForcedModeOn() {
  return ZMBase::Instance().RuntimeCoreData().baseInformationData.forceTestModeOn;
}

std::string ZMBaseTestModeDataManager::XORencrypt(std::string_view text, std::string_view key) {
  std::string bytes(text);
  Scramble(bytes, key);
  return engine::ToBase64(bytes);
}

std::string ZMBaseTestModeDataManager::XORdecrypt(std::string_view text, std::string_view key) {
  std::string bytes = engine::FromBase64(text);
  Scramble(bytes, key);
  return bytes;
}

}  // namespace ZM::Base

ENGINE_RECORD(ZM::Base::ZMBaseTestModeData)
