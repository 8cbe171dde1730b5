#include "framework/testmode/ZMBaseTestModeDataManager.h"

#include "engine/base/Utf8.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"

#include <openssl/evp.h>

namespace ZM::Base {
namespace {

std::string StorageKey() {
  return ZMBaseTestModeDataManager::XORencrypt("TestModeData", engine::Application::ProductName());
}

/// With the low byte of each character of the key.
void Scramble(std::string& bytes, std::string_view key) {
  std::string low;
  for (const char32_t character : engine::utf8::Characters(key)) low += static_cast<char>(character & 0xFF);
  for (std::size_t i = 0; i < bytes.size() && !low.empty(); ++i) bytes[i] ^= low[i % low.size()];
}

}  // namespace

void ZMBaseTestModeDataManager::Read() {
  data = {};
  const std::string stored = engine::Preferences::Text(StorageKey());
  if (!stored.empty()) engine::ReadRecord(data, XORdecrypt(stored, engine::Application::ProductName()));
}

void ZMBaseTestModeDataManager::EnableForNextStart() {
  ZMBaseTestModeDataManager manager;
  manager.Read();
  manager.SetIsEnabled(true);
}

void ZMBaseTestModeDataManager::Load() {
  Read();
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
  std::string encoded(4 * ((bytes.size() + 2) / 3) + 1, '\0');
  encoded.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(encoded.data()),
                                 reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size())));
  return encoded;
}

std::string ZMBaseTestModeDataManager::XORdecrypt(std::string_view text, std::string_view key) {
  std::string bytes(text.size(), '\0');
  const int length =
      EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                      reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
  const auto padding = text.size() - std::min(text.size(), text.find_last_not_of('=') + 1);
  if (length < static_cast<int>(padding)) return {};
  bytes.resize(length - padding);  // what fills the last group is no part of the text
  Scramble(bytes, key);
  return bytes;
}

}  // namespace ZM::Base

ENGINE_RECORD(ZM::Base::ZMBaseTestModeData)
