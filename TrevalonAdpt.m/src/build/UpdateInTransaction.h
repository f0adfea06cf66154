// The update of a feature runs inside its update transaction, which is closed once, whichever way the update
// ends. Errors go on to the host's update engine:
//
//   int Update(ZORBaseUnknown_var context) override {
//     return UpdateInTransaction(this, [&] { return ZORMfMechanicalFeature::Update(context); });
//   }
#pragma once

#include <utility>

#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "ZORError.h"
#include "ZORMbiActivity.h"

class UpdateTransaction {
 public:
  // Opens the transaction. If it is open already, this object neither opens nor closes it.
  explicit UpdateTransaction(ZORBaseUnknown* feature);
  ~UpdateTransaction();
  UpdateTransaction(const UpdateTransaction&) = delete;
  UpdateTransaction& operator=(const UpdateTransaction&) = delete;

  // Raises error 0092 when the transaction couldn't be opened or can't be closed.
  void Close();
  // Closes the transaction after an error. The caller still owns the error.
  void CloseWith(ZORError* caught);

 private:
  ZORBaseUnknown* m_feature;
  HRESULT m_opened = S_FALSE;
  bool m_isOpen = false;
};

// Raises again the error that has ended the update of the feature. Where a cycle of updates closes, raises an
// error that names the features of the cycle instead.
[[noreturn]] void RaiseUpdateError(ZORBaseUnknown* feature, ZORError* caught);
// Raises again the error of an element whose errors the designer also sees on its combining shapes, on their
// results and on the bodies that hold these. An error that tells the cause better, such as one that names the
// features of a cycle, is raised in place of `caught`.
[[noreturn]] void RaiseSharedUpdateError(ZORBaseUnknown* feature, ZORError* caught);

// Turns `error`, which comes from a step before the build, into an update error of the feature, and raises
// the update error. Does nothing when `error` is null.
void RaiseAsUpdateError(ZORBaseUnknown* feature, ZORError* error);

struct NothingAfterUpdate {
  void operator()(int&) const {}
};

// `after` is called inside the transaction. It gets the result of the update, and may change this result
// before it is returned. When the update has raised a ZORError, `after` gets 1. `Raise`: RaiseUpdateError or
// RaiseSharedUpdateError.
template <auto Raise = &RaiseUpdateError, class Update, class After = NothingAfterUpdate>
int UpdateInTransaction(ZORBaseUnknown* feature, Update&& update, After&& after = {}) {
  UpdateTransaction transaction(feature);
  bool isFinished = false;
  const auto finish = [&](int result) {
    if (!std::exchange(isFinished, true)) after(result);
    return result;
  };
  try {
    const int result = finish(update());
    transaction.Close();
    return result;
  } catch (ZORError* error) {
    // If the update went well, but what followed it has failed, the feature must be out of date, else nobody
    // hears of the failure. A feature that is off or hidden itself isn't marked: it would only hold others
    // up, and is built again when it is back. When only an instance around the feature is off, the feature
    // must be marked, else it isn't built again when the instance is back.
    if (isFinished && Says(&TrevalonActivityServices::IsActive, feature, ZORMbiActivity_Geometric) &&
        !Says(&TrevalonBasicServices::IsGhost, feature)) {
      TrevalonBasicServices::SwapNotUpToDate(feature);
    }
    finish(1);
    transaction.CloseWith(error);
    Raise(feature, error);
  }
}
