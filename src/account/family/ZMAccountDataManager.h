#pragma once

#include "account/family/ZMAccountData.h"
#include "engine/base/Event.h"

namespace ZM::Account {

/// The account module's part of the backend's configuration.
class ZMAccountDataManager : public engine::Owner {
 public:
  enum class DataStatusType { Pending = 1, Received = 2, Corrupted = 3, Failed = 4 };

  static ZMAccountDataManager& Instance();
  void Initialize();
  /// Lets the framework fetch the backend's configuration again.
  void TryToReFetchData();

  DataStatusType DataStatus() const { return status; }
  const ZMAccountData& Data() const { return data; }
  /// The kind of account that the application offers. None until the data has arrived.
  ZMAccountData::LoginTypes AccountFlowType() const;
  /// Whether no earlier run has reached the account.
  bool IsFirstSession() const { return isFirstSession; }
  /// Lets the next run count as the first one again.
  static void ResetFirstSession();

  engine::Event<DataStatusType> OnDataStatusChanged;

 private:
  void OnDataReceived(const std::string& json);
  void SetStatus(DataStatusType now);
  void Reject(const std::string& json, const char* reason);

  ZMAccountData data;
  DataStatusType status = DataStatusType::Pending;
  bool isInitialized = false, isFirstSession = false;
};

}  // namespace ZM::Account
