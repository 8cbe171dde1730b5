#include "ui-services/popups/StorageNotice.h"

#include "common/text/CommonTexts.h"
#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <algorithm>

namespace Inkleaf {

bool StorageNotice::SavePreferences() {
  const bool saved = engine::Preferences::Save();
  if (!saved) Show();
  return saved;
}

void StorageNotice::Show() {
  using namespace ZM::Base::GenericPopup;
  const int error = std::max(engine::Files::TakeWriteError(), 1);
  ZMGenericPopupManager::ShowPopup({CommonUtils::WriteErrorText(error), "好的", HeaderIcons::Fenno_Annoyed});
}

}  // namespace Inkleaf
