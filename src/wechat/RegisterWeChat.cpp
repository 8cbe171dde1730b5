#include "engine/fields/RegisterClass.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "wechat/ZMBaseWeChatProxy.h"
#include "wechat/ZMWeChatConsoleCommands.h"

namespace ZM::WeChat {
namespace {

struct ZMWeChatModuleVersionInformation : Base::IModuleVersionInformation {
  std::type_index TargetModuleInformationType() const override { return typeid(Base::WeChatInformationData); }
  std::string ChangelogPath() const override { return "Assets/ZMWeChat/changelog.txt"; }
};
ENGINE_DESCRIBE(ZMWeChatModuleVersionInformation, (Base::IModuleVersionInformation), ())

}  // namespace
}  // namespace ZM::WeChat

void RegisterWeChat() {
  using namespace ZM::WeChat;
  engine::RegisterClasses<ZMBaseWeChatProxy, ZMWeChatConsoleCommands, ZMWeChatRuntimeHelper,
                          ZMWeChatModuleVersionInformation>();
}
