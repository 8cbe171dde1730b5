#include "account/desk/MakersOnDesk.h"

#include "account/desk/DeskRequest.h"
#include "account/desk/OutsideWorld.h"
#include "common/text/BackendAnswer.h"
#include "engine/base/MainThread.h"

namespace ZM::Account {
namespace {

struct MakerAnswer {
  int code = Inkleaf::kBrokenAnswer;
  std::string id, proof;
};
ENGINE_DESCRIBE(MakerAnswer, (), (code, id, proof))

template <class F>
void Later(engine::Owner* owner, F what) {
  engine::MainThread::Post([call = engine::Callback<>(owner, std::move(what))] { call(); });
}

/// Returns null if no request is sent.
template <class Proxy>
std::shared_ptr<engine::WebTransfer> SignInAt(const std::string& maker, Proxy* proxy) {
  using enum OutsideWorld::Behaviour;
  const auto behaviour = OutsideWorld::Instance().maker;
  if (behaviour == Silent) return nullptr;
  if (behaviour == Refuses || !OutsideWorld::IsThere()) {
    Later(proxy, [proxy] { proxy->OnAccountSignIn("", false); });
    return nullptr;
  }
  return AskOutside("maker/" + maker, R"({"user":"me"})", Bind(proxy, [proxy](const engine::WebTransfer& answer) {
                      const auto isWhole = [](const MakerAnswer& one) { return !one.id.empty() && !one.proof.empty(); };
                      const bool success =
                          answer.Error().empty() && Inkleaf::ReadAnswer<MakerAnswer>(answer.Text(), isWhole).code == 0;
                      proxy->OnAccountSignIn(std::string(answer.Text()), success);
                    }));
}

}  // namespace

void HuaweiOnDesk::Initialize() {
  Later(this, [this] { OnInitialized(true); });
}
void HuaweiOnDesk::AccountSignIn() { asked = SignInAt("huawei", this); }
void HuaweiOnDesk::AccountSignOut() {
  Later(this, [this] { OnAccountSignOut("", true); });
}
void HuaweiOnDesk::AccountCancelSignIn() {
  if (asked) asked->Abort();
}

void XiaomiOnDesk::Initialize() {
  OnStartSDKInitialize();
  Later(this, [this] { OnSDKInitialized(true, ""); });
}
void XiaomiOnDesk::AccountSignIn() { SignInAt("xiaomi", this); }

}  // namespace ZM::Account
