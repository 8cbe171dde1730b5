#include "account/desk/PostNote.h"

#include "account/ZMAccountMessages.h"
#include "account/desk/OutsideWorld.h"
#include "account/family/ZMAccountManager.h"
#include "account/panels/ZMAccountUIManager.h"
#include "common/text/StrictRecord.h"
#include "engine/assets/Template.h"
#include "engine/run/Application.h"
#include "engine/tween/Tween.h"
#include "engine/web/WebClient.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <fmt/format.h>

#include <utility>

using namespace engine;

namespace ZM::Account {

void PostNotesStart::OnFirstSceneLoaded() {
  if (OutsideWorld::IsThere()) World::Get().Part<PostNotes>();
}

PostNotes::PostNotes() {
  WebClient::Get().onAnswered.Add(this, &PostNotes::HandleAnswer);
  ZMAccountUIManager::Instance().OnPageShown.Add(this, &PostNotes::HandlePage);
}

void PostNotes::HandleAnswer(const WebTransfer& answer) {
  const std::string number(answer.ResponseHeader("X-Post"));
  if (number.empty() || !answer.Address().starts_with(Application::Backend())) return;
  WebClient::Get().Send(WebRequest::Get(OutsideWorld::Address("/post/notification/" + number)),
                        Bind(this, [this, number](const WebTransfer& came) {
                          const auto letter = Inkleaf::ReadStrictly<PostNotification>(came.Text());
                          if (came.Error().empty() && letter) ShowLetter(number, *letter);
                        }));
}

void PostNotes::ShowLetter(const std::string& number, const PostNotification& letter) {
  const std::string& to = letter.to;
  const char* kind = to.starts_with('+') ? "Text message to {0}" : to.find('@') != to.npos ? "Email to {0}" : nullptr;
  PostNote& note = NewNote();
  note.from->SetText(kind ? fmt::format(fmt::runtime(ZMAccountMessages::GetLocalizedMessage(kind)), to)
                          : ZMAccountMessages::GetLocalizedMessage(to));  // a phone's maker: "Xiaomi"
  note.message->SetText(letter.subject);
  note.Show(OutsideWorld::Address("/post/" + number));
}

void PostNotes::HandlePage(const ZMAccountUIPanel& page) {
  const bool asksForAnAddress = page.Object().GetBelow<ZMAccountUIInputFieldController>() != nullptr;
  if (hasExplained || !asksForAnAddress || ZMAccountManager::Instance().IsUserLoggedIn()) return;
  hasExplained = true;
  PostNote& note = NewNote();
  ZMAccountUIPanel::Translate(note.Object());
  note.Show(OutsideWorld::Address("/post"));
}

PostNote& PostNotes::NewNote() {
  if (shown) shown->Object().Destroy();
  shown = &Make<PostNote>("account/PostNote");
  World::Get().scenes.Keep(shown->Object());
  return *shown;
}

void PostNote::Show(const std::string& letterAddress) {
  note->onClick.Add(this, [this, letterAddress] {
    if (!std::exchange(isRead, true)) Base::WebView::ZMBaseWebView::OpenPageInCurrentWebView(letterAddress);
  });
  ZMAccountUIManager::Instance().OnPageLeft.Add(this, [this] { isRead = true; });
  Start(SlideInAndOut());
}

Routine PostNote::SlideInAndOut() {
  constexpr double kSlide = 0.3, kStay = 30;
  SceneObject& moves = note->Object();
  const glm::vec2 place = Rectangle::Of(moves).Offset(), outside = place + glm::vec2(0, 160);
  Rectangle::Of(moves).SetOffset(outside);
  co_await Tween::MoveOffset(moves, place, kSlide).Ease(Ease::OutCubic);
  co_await Until([this] { return isRead; }, kStay);
  co_await Tween::MoveOffset(moves, outside, kSlide).Ease(Ease::InCubic);
  Object().Destroy();
}

}  // namespace ZM::Account
