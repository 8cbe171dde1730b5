#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace ZM::Account {

/// The code of the official WeChat account, shown by the image of the same object. It is fetched again and again until
/// it has arrived, so what stands around it may be shown at once.
class OfficialAccountCode : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> waiting;  // shown until the code is there

  enum class SaveResult { Saved, Denied, Failed, NoCode };
  /// Copies it to the device's photos, where WeChat can scan it, and opens WeChat. If the code hasn't arrived, it is
  /// fetched once more first.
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
