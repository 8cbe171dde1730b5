#include "account/outside/OfficialAccountCode.h"

#include "account/ZMAccountLogger.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/outside/ZMAccountPhotoSaver.h"
#include "engine/drawing/ImageFile.h"
#include "engine/files/Files.h"
#include "engine/ui/Image.h"
#include "engine/web/WebClient.h"
#include "framework/data/ZMBaseServers.h"

namespace ZM::Account {

using namespace engine;

namespace {
constexpr double kPause = 3;  // seconds from one try to the next
}

Routine OfficialAccountCode::FetchUntilThere() {
  while (file.empty()) {
    co_await Fetch();
    if (file.empty()) co_await Seconds(kPause);
  }
}

Routine OfficialAccountCode::Fetch() {
  const std::string address = Base::ZMBaseServers::Get().Address("{backend}/wechat/codes/follow.png");
  const auto answer = WebTransfer::Lease(WebClient::Get().Send(WebRequest::Get(address)));
  co_await answer->Ended();
  std::vector<std::uint8_t> came(answer->Text().begin(), answer->Text().end());
  if (!answer->Error().empty() || !ImageFile::IsPicture(came)) {
    co_return ZMAccountLogger::Log("OfficialAccountCode", "no code has come: " + answer->Error());
  }
  Object().Need<Image>().SetTexture(ImageFile::Open(came));
  waiting->SetActive(false);
  file = std::move(came);
}

void OfficialAccountCode::Save(Callback<SaveResult> done) {
  saving.Stop();
  saving = Start(FetchAndSave(std::move(done)));
}

Routine OfficialAccountCode::FetchAndSave(Callback<SaveResult> done) {
  if (file.empty()) co_await Fetch();
  if (file.empty()) co_return done(SaveResult::NoCode);
  const auto photo = Files::DataFolder() / "AccountBindingSucceedQRCode.png";
  if (!Files::Write(photo, std::span(file))) co_return done(SaveResult::Failed);

  ZMAccountPhotoSaver& saver = ZMAccountPhotoSaver::Instance();
  const auto finish = [this, &saver, done](SaveResult result) {
    for (auto* event : {&saver.OnDenied, &saver.OnSavedPhotoFailed, &saver.OnSavedPhotoSucceed}) {
      event->RemoveAllOf(this);
    }
    if (result == SaveResult::Saved) ZMAccountBindingManager::Instance().OpenSocialApp();
    done(result);
  };
  saver.OnDenied.Add(this, [finish] { finish(SaveResult::Denied); });
  saver.OnSavedPhotoFailed.Add(this, [finish] { finish(SaveResult::Failed); });
  saver.OnSavedPhotoSucceed.Add(this, [finish] { finish(SaveResult::Saved); });
  saver.TrySavePhoto(photo);
}

}  // namespace ZM::Account
