#pragma once

#include "engine/base/Event.h"
#include "engine/routine/Task.h"

#include <memory>

namespace ZM::Common::RemoteContent {

enum class ZMAsyncOperationStatus { None, Succeeded, Failed };

/// An operation that can be polled, awaited or listened to. Its result is never available within the call that
/// started it.
template <class T>
class ZMAsyncOperationHandle : public engine::Owner, public std::enable_shared_from_this<ZMAsyncOperationHandle<T>> {
 public:
  engine::Event<const ZMAsyncOperationHandle&> OnFailed;
  engine::Event<const ZMAsyncOperationHandle&> OnComplete;  // after a failure too
  float Progress = 0;                                       // of a download

  /// The handle, which a shared_ptr must own, lives until the task has ended.
  void HandleOperation(engine::Task<T> task) { Run(this->shared_from_this(), std::move(task)).Forget(); }

  ZMAsyncOperationStatus Status() const { return status; }
  bool IsDone() const { return status != ZMAsyncOperationStatus::None; }
  /// The result is empty until the operation has succeeded.
  const T& Result() const { return result; }
  std::exception_ptr OperationException() const { return error; }
  /// A task that ends after the event handlers have run. It never throws.
  engine::Task<> Task() const { return delivered.GetTask(); }

 private:
  static engine::Task<> Run(std::shared_ptr<ZMAsyncOperationHandle> self, engine::Task<T> task) {
    const engine::TaskSource<> nextTurn;
    engine::MainThread::Post([nextTurn] { nextTurn.Finish(); });
    co_await nextTurn.GetTask();
    try {
      self->result = co_await task;
    } catch (...) {
      self->error = std::current_exception();
    }
    self->status = self->error ? ZMAsyncOperationStatus::Failed : ZMAsyncOperationStatus::Succeeded;
    if (self->error) self->OnFailed(*self);
    self->OnComplete(*self);
    self->delivered.Finish();
  }

  ZMAsyncOperationStatus status = ZMAsyncOperationStatus::None;
  T result{};
  std::exception_ptr error;
  engine::TaskSource<> delivered;
};

template <class T>
using ZMAsyncOperation = std::shared_ptr<ZMAsyncOperationHandle<T>>;

}  // namespace ZM::Common::RemoteContent
