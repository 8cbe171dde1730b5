#pragma once

#include "Families.h"

#include <boost/json/object.hpp>

#include <string>
#include <string_view>

/// Messages in the WeChat that is simulated. The official account writes to parents who follow it and have
/// linked their family.
namespace backend {

void SendWelcome(Call& call, const Family& family);
/// After a child's day: the link to its report.
void SendReport(Call& call, const Family& family, const Kid& kid, const std::string& courseId);
/// To families that have finished no day since yesterday. The phone collects them when somebody looks at it.
void SendReminders(Call& call);

/// A text of backend/data/wechat.json, with these values. It goes with its owner.
void SendMessage(Call& call, const std::string& user, const char* name, const boost::json::object& values = {},
                 const std::string& url = {}, std::string_view owner = {});
/// Keeps the newest few of what the phone shows.
void KeepNewest(Call& call, const char* kind, const boost::json::value& entry, std::string_view owner = {});

}  // namespace backend
