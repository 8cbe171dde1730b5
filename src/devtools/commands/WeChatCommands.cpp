#include "devtools/commands/Commands.h"
#include "engine/run/Application.h"
#include "engine/run/ScriptCommands.h"
#include "framework/proxies/ZMBasePushNotificationsProxyManager.h"
#include "wechat/sdk/NativeWeChat.h"

#include <boost/algorithm/string/replace.hpp>

namespace Inkleaf {
namespace {

engine::Routine WeChat(engine::ScriptLine line) {
  const bool isMissing = line.Text(0) == "missing";
  if (!isMissing && line.Text(0) != "installed") throw engine::ScriptError("WeChat is installed or missing");
  ZM::WeChat::NativeWeChat::Desk::Instance().isInstalled = !isMissing;
  co_return;
}

/// The JSON data is written with single quotation marks, because arguments in scripts can't contain double ones.
engine::Routine Push(engine::ScriptLine line) {
  std::string data = line.Has(1) ? line.Text(1) : "";
  boost::algorithm::replace_all(data, "'", "\"");
  boost::algorithm::replace_all(data, "{backend}", engine::Application::Backend());
  ZM::Base::ZMBasePushNotificationsProxyManager::Instance().OnPushNotificationOpened(line.Text(0), data);
  co_return;
}

}  // namespace

void AddWeChatCommands() {
  engine::ScriptCommands::Add({"wechat", "installed|missing", "sets whether this device has WeChat", WeChat});
  engine::ScriptCommands::Add(
      {"push", "KEY [DATA]", "opens a notification: push News \"{'url': '{backend}/pages/news.html'}\"", Push});
}

}  // namespace Inkleaf
