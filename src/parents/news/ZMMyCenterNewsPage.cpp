/*
 * Chooses one page from the backend's list, shows its button and opens its web page on a tap.
 * ApplyBackendData and Launch can come in either order: both lead to ShowPictures, which waits
 * until the UI, the data and the icon are there. A tap runs through Enter, the optional parents'
 * lock and OpenPage, and isOnScreen stays true from the lock until the web view closes. Messages
 * from the web page are turned into analytics events and opened links.
 */
#include "parents/news/ZMMyCenterNewsPage.h"

#include "common/text/TextTools.h"
#include "engine/assets/Template.h"
#include "engine/files/Preferences.h"
#include "engine/native/Desktop.h"
#include "framework/ZMBase.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <fmt/format.h>

namespace Inkleaf {

using ZM::Base::WebView::ZMBaseWebView;
using ZM::Base::WebView::ZMBaseWebViewSupportChecker;

namespace {
constexpr auto kOrderIndexKey = "NewsPageOrderIndexKey";
}  // namespace

// Icon and sticker can finish loading in either order, so each of them triggers the same refresh.
ZMMyCenterNewsPage::ZMMyCenterNewsPage() {
  icon.OnLoaded.Add(this, &ZMMyCenterNewsPage::ShowPictures);
  sticker.OnLoaded.Add(this, &ZMMyCenterNewsPage::ShowPictures);
}

void ZMMyCenterNewsPage::Launch() {
  // A repeated call has no effect while the UI exists. Without web view support ui stays null, and
  // the methods that need it return early.
  if (ui || !ZMBaseWebViewSupportChecker::IsWebViewSupported()) return;
  ui = &engine::Make<NewsPageUI>("NewsPageUI");
  ui->OnNewsPageEnter.Add(this, &ZMMyCenterNewsPage::Enter);
  ZMBaseWebView::OnWebViewClosed().Add(this, &ZMMyCenterNewsPage::HandleWebViewClosed);
  ZMBaseWebView::OnWebViewMessageReceived().Add(this, &ZMMyCenterNewsPage::HandlePageMessage);
  // The icon may have been loaded before the UI existed, in which case its OnLoaded had nothing to
  // fill.
  ShowPictures();
}

void ZMMyCenterNewsPage::Dispose() {
  ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
  ZMBaseWebView::OnWebViewMessageReceived().RemoveAllOf(this);
  if (ui) ui->Object().DestroyNow();
  isOnScreen = false;  // HandleWebViewClosed won't be called any more
}

// The index is unsigned, so this one comparison also covers an empty list, for which the result is
// null.
const ZMMyCenterNewsPageSingleData* ZMMyCenterNewsPage::Current() const {
  return newsPageOrderIndex < newsPageData.newsPageList.size() ? &newsPageData.newsPageList[newsPageOrderIndex]
                                                               : nullptr;
}

// Ignores excludeBasedOnInstalledApps, because the installed applications are unknown.
void ZMMyCenterNewsPage::ApplyBackendData(const ZMMyCenterNewsPageData& data) {
  newsPageData = data;
  // The stored number is the index to show now, and the next one is stored for the next start.
  // With three pages and a stored 2, page 2 is shown and 3 is stored; the next start finds 3 out
  // of range, shows page 0 and stores 1.
  newsPageOrderIndex = static_cast<std::size_t>(engine::Preferences::Integer(kOrderIndexKey));
  if (!Current()) newsPageOrderIndex = 0;
  ZMMyCenterLogger::Log("NewsPageDataManager", fmt::format("NewsPage index to show : {}", newsPageOrderIndex));
  engine::Preferences::SetInteger(kOrderIndexKey, static_cast<int>(newsPageOrderIndex) + 1);
  if (!Current()) return;
  const auto load = [](NewsPicture& picture, const std::string& url, const char* name) {
    if (!url.empty()) return picture.Load(url);
    ZMMyCenterLogger::LogError("NewsPageDataRequestProcessor",
                               fmt::format("News Page {} URL is null, please check backend-data!", name));
  };
  load(icon, Current()->iconUrl, "Icon");
  if (Current()->stickerEnable) load(sticker, Current()->stickerImageUrl, "Sticker Icon");
}

// The icon decides whether anything is shown. A sticker that is still loading is passed as null,
// which hides it, and its own OnLoaded brings control back here.
void ZMMyCenterNewsPage::ShowPictures() {
  if (!ui || !Current() || !icon.Texture()) return;
  ui->SetUpSticker(Current()->stickerEnable ? sticker.Texture() : nullptr, Current()->stickerTitle);
  ui->SetUpSpeechBubble(Current()->speechBubbleText);
  ui->SetNewsPageButtonIcon(icon.Texture());
}

void ZMMyCenterNewsPage::AnimateIn(bool instantly) {
  if (ui && !hasBeenVisitedAndShouldHide) ui->TryShowNewsPageUI(instantly);
}
void ZMMyCenterNewsPage::AnimateOut(bool instantly) {
  if (ui) ui->TryHideNewsPageUI(instantly);
}
void ZMMyCenterNewsPage::SendToBackground() {
  if (ui) ui->SendToBackground();
}
void ZMMyCenterNewsPage::ReturnToForeground() {
  if (ui) ui->ReturnToForeground();
}

void ZMMyCenterNewsPage::Enter() {
  // The tap is ignored while something of the framework is already on the screen.
  if (ZM::Base::ZMBase::IsOnScreen() || !Current()) return;
  if (IsBlank(Current()->websiteUrl)) {
    return ZMMyCenterLogger::LogError("ZMMyCenterNewsPage", "News Page URL is null, please check backend-data!");
  }
  // Set before the lock is shown, so that listeners of OnUIToggled count the lock as part of the
  // news page. A failed lock sets it back.
  SetOnScreen(true);
  if (!Current()->parentsLockOnEnter) return OpenPage();
  ZMParentsLockManager::Show(Bind(this, [this](bool passed) { passed ? OpenPage() : SetOnScreen(false); }),
                             "ZMMyCenterNewsPage");
}

void ZMMyCenterNewsPage::OpenPage() {
  const ZMMyCenterNewsPageSingleData* page = Current();
  // The lock answers through a callback, so the page and the UI are checked again here.
  if (!page || !ui) return SetOnScreen(false);
  if (page->hideAfterVisit) {
    // AnimateIn tests this flag, so the button stays hidden for the rest of this object's life.
    hasBeenVisitedAndShouldHide = true;
    ui->TryHideNewsPageUI(true);
  }
  currentWebViewId = ZMBaseWebView::OpenWebView(page->websiteUrl);
  if (currentWebViewId < 0) SetOnScreen(false);  // the page was opened in the user's browser
}

void ZMMyCenterNewsPage::SetOnScreen(bool on) {
  isOnScreen = on;
  OnUIToggled();
}

void ZMMyCenterNewsPage::HandleWebViewClosed(int id) {
  // The event carries the id of the closed web view, so other web views are ignored. The test of
  // isOnScreen keeps OnUIToggled from being raised again when the page already counts as closed.
  if (id == currentWebViewId && isOnScreen) SetOnScreen(false);
}

void ZMMyCenterNewsPage::HandlePageMessage(const std::string& rawMessage, const std::string& path,
                                           const ZM::Base::WebView::MessageArguments& arguments) {
  const std::string* tile = arguments.Find("TileID");
  // A message without a TileID is logged with an empty one.
  const ZMMyCenterAnalytics::Parameters parameters{{"TileID", tile ? *tile : ""}};
  if (path == "NewsPageVideoTap") {
    ZMMyCenterAnalytics::Log("NewsPage_VideoTap", parameters);
  } else if (path == "NewsPageLinkTap") {
    // The link is the whole rest of the message, including the link's own query.
    constexpr std::string_view kUrl = "Url=";
    if (const std::size_t at = rawMessage.find(kUrl); at != std::string::npos) {
      const std::string link = rawMessage.substr(at + kUrl.size());
      // For "TileID=4&Url=a?b=1&c=2" the link is "a?b=1&c=2". If the marker doesn't occur again,
      // find returns npos and substr keeps the whole rest.
      engine::Desktop::OpenAddress(link.substr(0, link.find(kUrl)));
    }
    ZMMyCenterAnalytics::Log("NewsPageLinkTap", parameters);
  }
}

}  // namespace Inkleaf
