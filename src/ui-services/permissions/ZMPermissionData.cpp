/*
 * Finds the texts that explain a permission or send the user to the settings. A permission type is
 * looked up in one of two tables, which give the key of a text in the language module. Types
 * without an entry get a readable English message instead of a failure. A request without its own
 * rationale takes the default one when it is constructed.
 */
#include "ui-services/permissions/ZMPermissionData.h"

#include "common/text/TextTools.h"
#include "framework/language/ZMBaseLanguageManager.h"

#include <map>

namespace Inkleaf {
namespace {

std::string Localized(const std::string& text) {
  return ZM::Base::ZMBaseLanguageManager::Instance().GetModuleLocalizedText("ZMPermissions", text);
}

// The keys of the texts, by permission type.
const std::map<std::string, std::string> PermissionRationaleLookup = {
    {"CAMERA", "PermissionCamera"},
    {"RECORD_AUDIO", "PermissionMicrophone"},
    {"WRITE_EXTERNAL_STORAGE", "PermissionStorageWrite"},
    {"READ_EXTERNAL_STORAGE", "PermissionStorageRead"},
};
// Names of permissions for the settings text. Both storage permissions share one name.
const std::map<std::string, std::string> PermissionKeyLookup = {
    {"CAMERA", "Camera"},
    {"RECORD_AUDIO", "Microphone"},
    {"WRITE_EXTERNAL_STORAGE", "ExternalStorage"},
    {"READ_EXTERNAL_STORAGE", "ExternalStorage"},
    {"PhotoLibrary", "PhotoLibrary"},
    {"Notification", "Notifications"},
};

}  // namespace

ZMPermissionRequestData::ZMPermissionRequestData(std::string permissionType, ShowRationaleType show, std::string why,
                                                 bool native)
    : permissionData{std::move(permissionType)}, showRationale(show), rationale(std::move(why)), nativePopup(native) {
  // A rationale of nothing but spaces counts as empty. The type is read from the member, because
  // the parameter has been moved from. The text is fixed here and doesn't follow a later change of
  // language.
  if (Trimmed(rationale).empty())
    rationale = ZMPermissionDefaultRationale::GetLocalizedRationale(permissionData.permissionType);
}

std::string ZMPermissionDefaultRationale::GetLocalizedRationale(const std::string& permission) {
  const auto found = PermissionRationaleLookup.find(permission);
  return found == PermissionRationaleLookup.end() ? "Missing rationale for permission " + permission
                                                  : Localized(found->second);
}

std::string ZMPermissionDefaultRationale::GetLocalizedSettingsRedirect(const std::string& permission) {
  const auto found = PermissionKeyLookup.find(permission);
  if (found == PermissionKeyLookup.end()) return "Missing key for permission " + permission;
  constexpr std::string_view key = "[permission]";
  const std::string name = Localized(found->second);
  std::string text = Localized("SettingsRedirect");
  // The search goes on behind the inserted name, so a name that contains the key can't cause an
  // endless loop. In "Open [permission]" the key is at 5; "Camera" has 6 characters, so the next
  // search starts at 11.
  for (auto at = text.find(key); at != std::string::npos; at = text.find(key, at + name.size()))
    text.replace(at, key.size(), name);
  return text;
}

std::string ZMPermissionDefaultRationale::GetLocalizedAccept() { return Localized("OK"); }
std::string ZMPermissionDefaultRationale::GetLocalizedDecline() { return Localized("Cancel"); }

}  // namespace Inkleaf
