#pragma once

#include "Families.h"

#include <boost/json/object.hpp>

#include <string>
#include <string_view>

/// Messages in the simulated WeChat. The official account sends them to parents who follow it and have linked their
/// family.
namespace backend {

void SendWelcome(Call& call, const Family& family);
/// Sends the link to a child's report of a finished day.
void SendReport(Call& call, const Family& family, const Kid& kid, const std::string& courseId);
/// Reminds families that have got no message for a day. Called when somebody opens the simulated phone.
void SendReminders(Call& call);

/// Sends a text of backend/data/wechat.json, filled with these values. The message is deleted together with its owner.
void SendMessage(Call& call, const std::string& user, const char* name, const boost::json::object& values = {},
                 const std::string& url = {}, std::string_view owner = {});
/// Adds an entry to a list of the simulated phone, and deletes the oldest ones.
void KeepNewest(Call& call, const char* kind, const boost::json::value& entry, std::string_view owner = {});

}  // namespace backend
