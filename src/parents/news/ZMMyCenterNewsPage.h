#pragma once

#include "parents/centre/ZMMyCenterData.h"
#include "parents/news/NewsPageUI.h"
#include "parents/news/NewsPicture.h"

namespace ZM::Base::WebView {
struct MessageArguments;
}

namespace Inkleaf {

/// The news beside the parents' centre's button, in scenes that show it. Each start of the application shows the next
/// page of the backend's list.
class ZMMyCenterNewsPage : public engine::Owner {
 public:
  engine::Event<> OnUIToggled;  // raised when the web page or the parents' lock before it is opened or closed

  ZMMyCenterNewsPage();

  void Launch();
  void Dispose();
  void ApplyBackendData(const ZMMyCenterNewsPageData& data);
  bool IsOnScreen() const { return isOnScreen; }

  // These do nothing before Launch.
  void AnimateIn(bool instantly);
  void AnimateOut(bool instantly);
  void SendToBackground();
  void ReturnToForeground();

 private:
  /// Returns null if there is no news page.
  const ZMMyCenterNewsPageSingleData* Current() const;
  void ShowPictures();
  void Enter();
  void OpenPage();
  void SetOnScreen(bool on);
  void HandleWebViewClosed(int id);
  void HandlePageMessage(const std::string& rawMessage, const std::string& path,
                         const ZM::Base::WebView::MessageArguments& arguments);

  ZMMyCenterNewsPageData newsPageData;
  std::size_t newsPageOrderIndex = 0;
  NewsPicture icon, sticker;
  engine::Ref<NewsPageUI> ui;
  bool isOnScreen = false, hasBeenVisitedAndShouldHide = false;
  int currentWebViewId = -1;
};

}  // namespace Inkleaf
