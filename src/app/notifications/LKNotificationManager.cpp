#include "app/notifications/LKNotificationManager.h"

#include "account/ZMAccount.h"
#include "account/family/ZMAccountManager.h"
#include "app/notifications/LocalNotificationManager.h"
#include "common/log/LKLogger.h"
#include "content/progress/LKGameUnlocker.h"
#include "engine/files/Preferences.h"
#include "engine/run/InLanguage.h"
#include "parents/about/LearningReminders.h"

#include <fmt/chrono.h>

namespace Inkleaf {
namespace {

using ::LK::Core::LKGameUnlocker;
using std::chrono::system_clock;

struct LKNotificationData {
  struct {
    const char *title, *content;
  } english, chinese;
};
constexpr LKNotificationData kMonday{{"Time to learn?", "A new week begins. Come and learn with Zumo!"},
                                     {"今天学习了吗？", "新的一周开始了，快来和祖莫可一起欢乐学习吧。"}};
constexpr LKNotificationData kNormalDay{
    {"Time to learn?", "Today's lesson isn't finished yet. Zumo is waiting for you!"},
    {"今天学习了吗？", "今天的学习还没有完成噢，祖莫可等你好久啦，快来吧。"}};
constexpr LKNotificationData kWeekend{
    {"The week is nearly over", "This week's lessons aren't finished yet. Zumo is waiting for your child!"},
    {"一周的学习要结束了", "本周的课程还没有学完哦，快让小朋友和祖莫可一起学习吧。"}};

constexpr const char* kDays[] = {"Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"};
constexpr int kSaturday = 5, kNextMonday = 7;
constexpr int kHours[] = {12, 20};  // parents read them in the template parents/ChinaPrivacy

int Today() { return (engine::WallClock::Local().tm_wday + 6) % 7; }
/// Returns today's date as "2026-06-01", or the date some days ago.
std::string Date(int daysAgo = 0) {
  std::tm day = engine::WallClock::Local();
  day.tm_mday -= daysAgo;
  day.tm_isdst = -1;
  std::mktime(&day);
  return fmt::format("{:%F}", day);
}

std::string KeyOfKid(const char* name) { return fmt::format("{}_{}", name, ZM::Account::ZMAccount::ActiveKidId()); }

/// The key of the preference with the date on which the child last finished a lesson.
std::string FinishedKey() { return KeyOfKid("FinishedLessonOn"); }

/// Returns whether the child has finished a week of the course since Monday. This stays true until Sunday, even if the
/// child starts another week.
bool HasFinishedThisWeek() {
  const std::string key = KeyOfKid("FinishedWeek"), monday = Date(Today());
  // the id of the finished week, and the Monday of the week in which that was noticed
  std::string noted = engine::Preferences::Text(key);
  if (LKGameUnlocker::IsLatestWeekFinised()) {
    const std::string& week = LKGameUnlocker::LatestWeek()->id;
    if (!noted.starts_with(week + " ")) engine::Preferences::SetText(key, noted = week + " " + monday);
  }
  return noted.ends_with(monday);
}

std::string ReminderID(int today, int day, int number) {
  if (day == kNextMonday) return fmt::format("NextMondayNotification{}", number);
  return fmt::format("{}Notification{}_{}", day == today ? "Todays" : "ThisWeekNextDays", number, kDays[day]);
}

}  // namespace

bool LKNotificationManager::CanRegisterNotification() {
  const auto* weChat = ZM::Account::ZMAccountManager::Instance().Profile().FindPlatform("wechat");
  return LKGameUnlocker::HasProgressData() && LearningReminders::AreOn() &&
         !(weChat && weChat->isFollowingOfficialAccount);
}

void LKNotificationManager::RegisterNotifications() {
  if (!CanRegisterNotification()) return;
  const bool hasFinishedAll = HasFinishedThisWeek() || LKGameUnlocker::IsSemesterFinished();
  const bool hasFinishedOneToday = engine::Preferences::Text(FinishedKey()) == Date();
  RegisterLearningNotification([=](int day) { return hasFinishedAll || (day == Today() && hasFinishedOneToday); });
}

void LKNotificationManager::NoteFinishedLesson() { engine::Preferences::SetText(FinishedKey(), Date()); }

void LKNotificationManager::CancelAllNotifications() { LocalNotificationManager::Instance().CancelAllNotification(); }

void LKNotificationManager::RegisterLearningNotification(const std::function<bool(int day)>& isLessonDone) {
  LocalNotificationManager& device = LocalNotificationManager::Instance();
  const std::tm now = engine::WallClock::Local();
  const int today = Today();
  for (int day = today; day <= kNextMonday; ++day) {
    if (day != kNextMonday && isLessonDone(day)) continue;
    const LKNotificationData& data = day % 7 == 0 ? kMonday : day >= kSaturday ? kWeekend : kNormalDay;
    const std::string title = engine::InLanguage(data.english.title, data.chinese.title),
                      content = engine::InLanguage(data.english.content, data.chinese.content);
    int number = 0;
    for (const int hour : kHours) {
      const std::string id = ReminderID(today, day, ++number);
      if (day == today && now.tm_hour >= hour) continue;
      std::tm then = now;
      then.tm_mday += day - today;
      then.tm_hour = hour, then.tm_min = 0, then.tm_sec = 1;
      then.tm_isdst = -1;  // daylight saving time may begin or end before that day
      const auto when = system_clock::from_time_t(std::mktime(&then));
      LKLogger::Log(fmt::format("Reminder {} at {:%F %T}: {} {}", id, then, title, content));
      device.RegisterLocalNotification(id, {title, content, when, 1, "small_icon", "large_icon"});
    }
  }
  device.ScheduleLocalNotification();
}

}  // namespace Inkleaf
