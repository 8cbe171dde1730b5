#include "Followers.h"

#include "Backend.h"
#include "Course.h"
#include "Html.h"

#include <boost/json/value_to.hpp>

#include <algorithm>

namespace backend {

namespace json = boost::json;

namespace {

constexpr const char* kLastMessage = "wechat last message";  // by family id: when the last message was sent
constexpr std::int64_t kDay = 86'400;

/// Returns the WeChat names of the family's followers.
std::vector<std::string> FollowersOf(Store& store, const Family& family) {
  constexpr std::string_view kPlatform = "wechat/";
  std::vector<std::string> users;
  for (const auto& [key, facts] : store.OwnedBy(family.id, "binding")) {
    if (key.starts_with(kPlatform) && facts.at("isFollowingOfficialAccount").as_bool()) {
      users.push_back(key.substr(kPlatform.size()));
    }
  }
  return users;
}

void SendToFollowers(Call& call, const Family& family, const char* name, const json::object& values = {},
                     const std::string& url = {}) {
  for (const std::string& user : FollowersOf(call.backend.store, family)) {
    SendMessage(call, user, name, values, url, family.id);
  }
  call.backend.store.Put(kLastMessage, family.id, call.backend.Now(), family.id);
}

}  // namespace

void SendWelcome(Call& call, const Family& family) { SendToFollowers(call, family, "welcome"); }

void SendReport(Call& call, const Family& family, const Kid& kid, const std::string& courseId) {
  const std::vector<Course> courses = Course::All(call.backend.options.content);
  const auto course = std::ranges::find(courses, courseId, &Course::id);
  if (course == courses.end() || FollowersOf(call.backend.store, family).empty()) return;
  SendToFollowers(call, family, "report", {{"child", kid.name}, {"day", course->name}},
                  fmt::format("/h5pages/lk/lessonReport/?kidId={}&courseId={}&userId={}&zmtoken={}", kid.id, courseId,
                              family.id, NewReportKey(call.backend, family)));
}

void SendReminders(Call& call) {
  Store& store = call.backend.store;
  for (const auto& [id, document] : store.All("family")) {
    const auto family = json::value_to<Family>(document);
    const auto last = store.Find(kLastMessage, id);
    const bool isDue = !last || call.backend.Now() >= last->to_number<std::int64_t>() + kDay;
    if (isDue && !FollowersOf(store, family).empty()) SendToFollowers(call, family, "reminder");
  }
}

void SendMessage(Call& call, const std::string& user, const char* name, const json::object& values,
                 const std::string& url, std::string_view owner) {
  json::object message = values;  // filled in only when it is read, in the reader's language
  message["to"] = user;
  message["text"] = call.Sample("wechat").at("messages").at(name);
  message["url"] = url;
  KeepNewest(call, "wechat message", message, owner);
}

void KeepNewest(Call& call, const char* kind, const json::value& entry, std::string_view owner) {
  Store& store = call.backend.store;
  store.Put(kind, std::to_string(store.NextNumber(kind)), entry, owner);
  const auto all = store.All(kind);
  const auto kept = static_cast<std::size_t>(call.Sample("wechat").at("kept").as_int64());
  for (std::size_t i = 0; i + kept < all.size(); ++i) store.Remove(kind, all[i].first);
}

}  // namespace backend
