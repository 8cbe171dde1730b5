/*
 * Turns what happens on the account's pages into analytics events for SensorsData, the engine's
 * service and Flurry. Events that pass through ReportEvent also get the application's extra
 * parameters for their name; the opening of the pages, the children's profiles and the bindings
 * are sent to the services directly, without those extras. One state object in the world holds the
 * flag of the running sign-in, the extras and the running stopwatches. A sign-in has to be started
 * before its success or quitting can be reported, because the start sets the flag and the
 * stopwatch that the end reads and clears.
 */
#include "account/ZMAccountAnalytics.h"

#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLogger.h"
#include "account/family/AccountCodes.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "analytics/ZMAnalytics.h"
#include "common/timing/StopWatch.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"
#include "framework/utilities/ZMBaseDeviceInformationHelper.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <algorithm>

using Inkleaf::AnalyticsParameters;
using Inkleaf::ZMAnalytics;

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountAnalyticsHelper";
constexpr const char* kStart = "ZMAccount_Login_SignUp_Start";

struct State {
  // True from a start until the next success or quit, which pairs each reported end with one
  // start.
  bool IsLoginSignUpStartFlow = false;
  ZMAccountAnalyticsHelper::CustomEventProperties custom;
  // An entry exists only while its time is measured, so a missing key means that nothing is
  // running under that name.
  std::map<std::string, Inkleaf::StopWatch> running;
};
State& Kept() { return engine::World::Get().Part<State>(); }

const std::string& LoginStart() { return ZMAccountHelper::Instance().LoginStartPointFrom; }
std::string DeviceSize() { return Base::ZMBaseDeviceInformationHelper::IsTablet() ? "Tablet_Pad" : "Phone"; }
std::string LayoutOf(const std::string& panelName) {
  return ZMAccountAnalyticsHelper::GetAccountUILayoutName(ZMAccountAnalyticsHelper::GetRegion(), panelName);
}

// Gives the start and the end of a sign-in the same four keys. The values are read at each call,
// so a start point that changes during the sign-in shows up in its end.
AnalyticsParameters WhereFrom(const std::string& panelName) {
  return {{"Region", ZMAccountAnalyticsHelper::GetRegion()},
          {"DeviceSize", DeviceSize()},
          {"Layout", LayoutOf(panelName)},
          {"From", LoginStart()}};
}

/// Reports how the running sign-in has ended, if there is one.
void End(const char* eventName, const std::string& panelName, const std::string& loginType = {}) {
  // Reads and clears the flag in one step. When a success is followed by a quit, only the success
  // is sent and the quit is merely logged.
  if (!std::exchange(Kept().IsLoginSignUpStartFlow, false)) {
    return ZMAccountLogger::Log(kTag, fmt::format("{}flow is NOT started", eventName));
  }
  AnalyticsParameters parameters = WhereFrom(panelName);
  // Stopping also removes the stopwatch. If it stayed, the next start would continue it and count
  // the time since this sign-in as well.
  const int seconds = ZMAccountTimeTracker::StopTimeTracking(kStart);
  parameters.emplace_back("Period", ZMAccountAnalyticsHelper::GetAccountLoginFlowDurationSegment(seconds));
  // Quitting passes no type, so its event goes without this key.
  if (!loginType.empty()) parameters.emplace_back("Userlogintype", loginType);
  ZMAccountAnalyticsHelper::ReportEvent(eventName, std::move(parameters));
}

// Collects one field of each child, picked by the pointer to member, in the order of the profiles.
// A blank field stays in the list as an empty entry, so the same position in the name, birthday
// and gender lists belongs to the same child. Without children, no key is added.
void AddList(AnalyticsParameters& to, const char* key, std::string KidProfileData::* field) {
  Inkleaf::AnalyticsList list;
  for (const KidProfileData& kid : ZMAccountManager::Instance().Profile().kidProfileDatas) list.push_back(kid.*field);
  if (!list.empty()) to.emplace_back(key, std::move(list));
}
void AddText(AnalyticsParameters& to, const char* key, const std::string& text) {
  if (!text.empty()) to.emplace_back(key, text);
}

// The SDK is read at the time of the call and put in front of the event's own parameters. Both
// services get the same content, but Flurry takes it in a converted form, as strings.
void SendBinding(const char* eventName, AnalyticsParameters parameters = {}) {
  parameters.insert(parameters.begin(), {"SocialSDK", ZMAccountBindingManager::Instance().ActiveSocialSDK});
  ZMAnalytics::Instance().SensorsData.LogEvent(eventName, parameters);
  ZMAnalytics::Instance().Flurry.LogEvent(
      eventName, Inkleaf::ZMAnalyticsRuntimeUtils::GetStringObjectDictAsStringString(parameters));
}

}  // namespace

using Helper = ZMAccountAnalyticsHelper;

void Helper::LogLoginSignUpStart(const std::string& panelName) {
  // A second start leaves the flag set and the first stopwatch running, so the duration still
  // counts from the first one.
  if (std::exchange(Kept().IsLoginSignUpStartFlow, true)) {
    return ZMAccountLogger::Log(kTag, fmt::format("{}flow already is started", kStart));
  }
  ZMAccountTimeTracker::StartTimeTracking(kStart);
  ReportEvent(kStart, WhereFrom(panelName));
}
void Helper::LogLoginSignUpQuit(const std::string& panelName) { End("ZMAccount_Login_SignUp_Quit", panelName); }
void Helper::LogAccountLoginSignUpSuccess(const std::string& panelName, const std::string& loginType) {
  End("ZMAccount_Login_SignUp_Success", panelName, loginType);
}

// Without an access point there is no source to report, so nothing is sent. The event goes to the
// engine's service alone.
void Helper::LogAccountUIOpen() {
  if (LoginStart().empty()) return;
  AnalyticsParameters parameters = {{"Source", LoginStart()}};
  ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_Login_Open", parameters);
}

void Helper::LogAccountFlowPageshow(const std::string& panelName) {
  ReportEvent("ZMAccount_Flow_Pageshow", {{"Layout", LayoutOf(panelName)}});
}

void Helper::LogAccountUIButtonClick(const std::string& buttonName, const std::string& panelName,
                                     const std::string& accessPoint) {
  AnalyticsParameters parameters = {{"ButtonName", buttonName}, {"Region", GetRegion()}};
  // The panel is tested here because LayoutOf doesn't return an empty text: with no panel, in
  // China and upright, it would give "_Portrait".
  if (!panelName.empty()) parameters.emplace_back("Layout", LayoutOf(panelName));
  AddText(parameters, "From", accessPoint);
  ReportEvent("ZMAccount_Button_Click", std::move(parameters));
}

void Helper::LogAccountUIError(const std::string& error, const std::string& panelName, std::optional<int> errorCode) {
  AnalyticsParameters parameters = {{"Status", error}, {"Layout", LayoutOf(panelName)}};
  // An absent code is told apart from a code of 0, which is still sent.
  if (errorCode) parameters.emplace_back("WrongCode", std::int64_t{*errorCode});
  ReportEvent("ZMAccount_ButtonClick_Result", std::move(parameters));
}

void Helper::LogAccountGetOneClickInfoQDSRequest(bool hasOneClickLoginPhoneInfo, int errorCode,
                                                 const std::string& errorMessage, const std::string& accessPoint) {
  ReportEvent("ZMAccount_Oneclick_Initialize_Request", {{"Region", GetRegion()},
                                                        {"DeviceSize", DeviceSize()},
                                                        {"Result", hasOneClickLoginPhoneInfo},
                                                        {"WrongCode", std::int64_t{errorCode}},
                                                        {"Status", errorMessage},
                                                        {"From", accessPoint}});
}
void Helper::LogAccountGetOneClickInfoResult(bool hasOneClickLoginPhoneInfo, int errorCode,
                                             const std::string& errorMessage, int times,
                                             const std::string& accessPoint) {
  ReportEvent("ZMAccount_Oneclick_Initialize_Result", {{"Region", GetRegion()},
                                                       {"DeviceSize", DeviceSize()},
                                                       {"Result", hasOneClickLoginPhoneInfo},
                                                       {"WrongCode", std::int64_t{errorCode}},
                                                       {"Status", errorMessage},
                                                       {"Times", std::int64_t{times}},
                                                       {"From", accessPoint}});
}
// Reports a time-out as the same event as a carrier's answer, with fixed values: no phone
// information, its own code and text, and -1 for the times.
void Helper::LogAccountGetOneClickInfoTimeoutResult(const std::string& accessPoint) {
  LogAccountGetOneClickInfoResult(false, 50004, "用户初始化超时", -1, accessPoint);
}

// The parameters are taken by value, so merging changes this copy only and the stored extras stay
// as they are for the next event. The merge has to come before the sends, since both services get
// the same list.
void Helper::ReportEvent(const std::string& eventName, AnalyticsParameters parameters) {
  const auto custom = Kept().custom.find(eventName);
  if (custom != Kept().custom.end()) {
    Inkleaf::ZMAnalyticsRuntimeUtils::AppendParametersToDictionary(parameters, custom->second);
  }
  ZMAnalytics::Instance().SensorsData.LogEvent(eventName, parameters);
  ZMAnalytics::Instance().EngineAnalytics.LogEvent(eventName, parameters);
}
// Replaces the whole set: an event that is missing from the new map loses the extras it had.
void Helper::SetupCustomAnalyticsProperties(CustomEventProperties properties) { Kept().custom = std::move(properties); }

// The data storage notice decides first, so a device whose country is CN still counts as "EU"
// while the notice applies. Without the notice, each country but CN is "Oversea".
std::string Helper::GetRegion() {
  if (ZMAccountDataManager::Instance().Data().showDataStorageNotice) return "EU";
  const auto country = Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.countryCode;
  return country == Base::ZMBaseCountryCode::CN ? "China" : "Oversea";
}

// The small page counts as "Half" whichever way the device is held, but just for these two panels:
// with it switched on, "Mobile" gives "Half" in landscape while "Login" gives "Landscape".
std::string Helper::GetLayoutOrientationName(const std::string& panelName) {
  if ((panelName == "OneClick" || panelName == "Mobile") && ZMAccountHelper::Instance().ShowOneClickLoginMicroPage) {
    return "Half";
  }
  return Base::ZMBaseOrientationController::Instance().IsLandscape() ? "Landscape" : "Portrait";
}

// "Oversea" with "Login" held upright gives "OS_Login_Portrait". China has no prefix, so there it
// is "Login_Portrait", and a region unknown here is named the same way.
std::string Helper::GetAccountUILayoutName(const std::string& region, const std::string& panelName) {
  const char* shortRegion = region == "Oversea" ? "OS_" : region == "EU" ? "EU_" : "";
  return shortRegion + panelName + "_" + GetLayoutOrientationName(panelName);
}

std::string Helper::GetAccountLoginFlowDurationSegment(int seconds) {
  // Must stay sorted by limit, because the first limit that isn't exceeded wins. The limits are
  // inclusive: 5 gives "4s - 5s", 6 gives "5s - 7s", and 11 passes them all and gives "10s+".
  static constexpr std::pair<int, const char*> kUpTo[] = {
      {1, "0s - 1s"}, {2, "1s - 2s"}, {3, "2s - 3s"}, {4, "3s - 4s"}, {5, "4s - 5s"}, {7, "5s - 7s"}, {10, "7s - 10s"}};
  for (const auto& [most, name] : kUpTo) {
    if (seconds <= most) return name;
  }
  return "10s+";
}

// A code without a name is sent as "Unknown" together with its number, so it can still be
// identified. NoInternet and ServerError share one name and can't be told apart in the reports.
AnalyticsParameters ZMAccountAnalyticErrorController::AnalyticsParametersErrorCode(int errorCode) {
  // These texts are what the services receive, and several differ from the name of their code.
  // Changing one splits its events between the old and the new text.
  static const std::map<int, const char*> kNames = {{AccountIsSuspended, "AccountIsSuspended"},
                                                    {NoInternet, "NoInternet_ConnectionProblem"},
                                                    {ServerError, "NoInternet_ConnectionProblem"},
                                                    {SendSMSCodeFailed, "SendSMSCodeFailed"},
                                                    {SMSCodeLimitReached, "SMSCodeLimitReached"},
                                                    {ValidationCodeExpired, "ExpiredVerificationCode"},
                                                    {PasswordIncorrect, "WrongPassword"},
                                                    {ValidationCodeIncorrect, "WrongVerificationCode"},
                                                    {PasswordRequirementsNotMet, "PasswordsNotMatch"},
                                                    {AccountDoesNotExist, "UserNotFound"},
                                                    {BundleIdNotFound, "WrongBundleID"},
                                                    {InvalidEmailOrMobileFormat, "WrongMobileOrEmailNumber"},
                                                    {TokenExpired, "TokenExpired"},
                                                    {TokenInvalid, "TokenInvalid"},
                                                    {ZMAccountAlreadyBound, "ZumokoAccountAlreadyBound"}};
  const auto name = kNames.find(errorCode);
  if (name != kNames.end()) return {{"Error", name->second}};
  return {{"Error", "Unknown"}, {"UnknownErrorCode", std::int64_t{errorCode}}};
}

void ZMAccountAnalyticErrorController::SendAnalyticsErrorEvent(const std::string& eventName, int errorCode) {
  AnalyticsParameters parameters = AnalyticsParametersErrorCode(errorCode);
  if (eventName == "ZMAccount_Mobile_TryToBindError") {
    parameters.emplace_back("Platofrm", Base::ZMBaseRuntimePlatformHelper::GetTargetPlatformString());  // spelled so
  }
  Helper::ReportEvent(eventName, std::move(parameters));
}

void ZMAccountAnalyticErrorController::SendAnalyticsErrorLogoutEvent(const std::string& logoutFrom) {
  Helper::ReportEvent("ZMAccount_UserLogout", {{"LogoutFrom", logoutFrom}});
}

// Sends two views of the profiles: the lists of all children go to SensorsData, as an event and as
// properties of the user, and the active child alone goes to Flurry. Each is left out by itself
// when it has nothing to tell.
void ZMAccountAnalyticEvents::SendAccountProfileKidsInfoEvent() {
  AnalyticsParameters all;
  AddList(all, "Account_Profile_KidsName", &KidProfileData::name);
  AddList(all, "Account_Profile_KidsBirthday", &KidProfileData::birthday);
  AddList(all, "Account_Profile_KidsGender", &KidProfileData::gender);
  // Empty only when there are no children, since blank fields still make a list.
  if (!all.empty()) {
    ZMAnalytics::Instance().SensorsData.LogEvent("Account_Profile_Info", all);
    ZMAnalytics::Instance().SensorsData.SetUserProperties(all);
  }
  const KidProfileData& active = ZMAccountManager::Instance().CurrentKidProfileData();
  AnalyticsParameters one;
  AddText(one, "Account_Profile_Name", active.name);
  // Tested before the bars are added, because with them the text would never be empty and AddText
  // would always send it.
  if (!active.birthday.empty()) one.emplace_back("Account_Profile_Birthday", "|" + active.birthday + "|");
  AddText(one, "Account_Profile_Gender", active.gender);
  if (one.empty()) return;
  ZMAnalytics::Instance().Flurry.LogEvent("Account_Profile_Info",
                                          Inkleaf::ZMAnalyticsRuntimeUtils::GetStringObjectDictAsStringString(one));
}

void ZMAccountAnalyticEvents::SendAddNewKidInfoTapEvent() {
  ZMAnalytics::Instance().SensorsData.LogEvent("Account_Profile_AddNewKidInfo_Tap");
}
// Counts the profiles at the time of the call, so the new child is included only if it has been
// added before.
void ZMAccountAnalyticEvents::SendAddNewKidInfoCompletedEvent() {
  const auto number = static_cast<std::int64_t>(ZMAccountManager::Instance().Profile().kidProfileDatas.size());
  ZMAnalytics::Instance().SensorsData.LogEvent("Account_Profile_AddNewKidInfo_Completed",
                                               AnalyticsParameters{{"Account_Profile_KidsNumber", number}});
}
void ZMAccountAnalyticEvents::SendAccountThirdPartyLoginOpenEvent(const std::string& eventName) {
  ZMAnalytics::Instance().SensorsData.LogEvent(eventName);
}
// Passes on the id that the profile has now. After a change of account, it takes another call to
// pass on the new one.
void ZMAccountAnalyticEvents::SendSetUserIdEvent() {
  ZMAnalytics::Instance().SensorsData.SetDynamicSuperProperties(
      {{"Account_UserId", ZMAccountManager::Instance().Profile().id}});
}

void ZMAccountBindingAnalyticsEvents::SendAccountBindingButtonTapEvent() { SendBinding("Account_Binding_Button_Tap"); }
void ZMAccountBindingAnalyticsEvents::SendAccountBindingSuccessEvent() { SendBinding("Account_Binding_Success"); }
void ZMAccountBindingAnalyticsEvents::SendAccountBindingStatusEvent(bool isBinding) {
  // The flag ends up behind the SDK, which SendBinding inserts at the front.
  SendBinding("Account_Binding_Status", {{"AccountBindingStatus", isBinding}});
}
void ZMAccountBindingAnalyticsEvents::SendUnbindingButtonTapEvent() { SendBinding("Account_Unbinding_Button_Tap"); }
void ZMAccountBindingAnalyticsEvents::SendAccountUnbindingPopupConfirmedEvent() {
  SendBinding("Account_Unbinding_Popup_Confirmed");
}
void ZMAccountBindingAnalyticsEvents::SendAccountUnbindingPopupCloseEvent() {
  SendBinding("Account_Unbinding_Popup_Close");
}

// Creating the stopwatch is what starts it, and try_emplace creates one only if the key is absent.
void ZMAccountTimeTracker::StartTimeTracking(const std::string& key) { Kept().running.try_emplace(key); }
int ZMAccountTimeTracker::StopTimeTracking(const std::string& key) {
  // The time has to be read before the entry is erased, as the stopwatch goes with it.
  const int seconds = GetCurrentTimeTracking(key);
  Kept().running.erase(key);
  return seconds;
}
// A name that isn't running gives 0, the same as one started less than a second ago, and find
// doesn't add an entry for it. The cast drops fractions: 5.9 seconds count as 5.
int ZMAccountTimeTracker::GetCurrentTimeTracking(const std::string& key) {
  const auto found = Kept().running.find(key);
  return found == Kept().running.end() ? 0 : static_cast<int>(found->second.GetTime());
}

}  // namespace ZM::Account
