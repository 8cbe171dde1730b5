#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace ZM::Account {

/// The QR code of the official WeChat account, shown by the image of the same object. It is requested until it has
/// arrived, so the page around it can be shown immediately.
class OfficialAccountCode : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> waiting;  // shown until the code is there

  enum class SaveResult { Saved, Denied, Failed, NoCode };
  /// Copies the code to the device's photos, where WeChat can scan it, and opens WeChat. If the code hasn't arrived, it
  /// is requested once more first.
  void Save(engine::Callback<SaveResult> done);
  /// The picture file; empty until it has arrived.
  const std::vector<std::uint8_t>& GetSavingQRCodeBytes() const { return file; }

  void OnEnabled() override { fetching = Start(FetchUntilThere()); }

 private:
  engine::Routine FetchUntilThere();
  engine::Routine Fetch();
  engine::Routine FetchAndSave(engine::Callback<SaveResult> done);

  std::vector<std::uint8_t> file;
  engine::RoutineHandle fetching, saving;
};
ENGINE_DESCRIBE(OfficialAccountCode, (engine::Component), (waiting))

}  // namespace ZM::Account
