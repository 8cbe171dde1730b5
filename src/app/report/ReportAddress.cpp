#include "app/report/ReportAddress.h"

#include "account/ZMAccount.h"
#include "common/text/URLEncodedData.h"
#include "engine/run/Application.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "wechat/ZMWeChat.h"

#include <fmt/format.h>

namespace Inkleaf {

ReportAddress ReportAddress::Of(std::string courseId, bool isGlobal) {
  const auto& account = ZM::Account::ZMAccountManager::Instance();
  return {.host = engine::Application::Backend(),
          .tier = ZM::Base::ZMBaseTestMode::Instance().TierType(),
          .kidId = ZM::Account::ZMAccount::ActiveKidId(),
          .courseId = std::move(courseId),
          .isGlobal = isGlobal,
          .token = account.GetAccountToken(),
          .isWeChatInstalled = ZM::WeChat::ZMWeChat::Instance().IsWeChatAppInstalled(),
          .userId = account.Profile().id};
}

std::string ReportAddress::Text() const {
  using ZM::Deploy::Runtime::EscapeUrl;
  using enum ZM::Base::ZMBaseTestModeTierType;
  const auto flag = [](bool on) { return on ? "True" : "False"; };
  return fmt::format(
      "{}/h5pages/{}lk/lessonReport/"
      "?kidId={}&courseId={}&zumoko_app=lk&global={}&zmtoken={}&isWeChatInstalled={}&userId={}",
      host,
      tier == Preview   ? "pre/"
      : tier == Staging ? "dev/"
                        : "",
      kidId, EscapeUrl(courseId), flag(isGlobal), EscapeUrl(token), flag(isWeChatInstalled), EscapeUrl(userId));
}

}  // namespace Inkleaf
