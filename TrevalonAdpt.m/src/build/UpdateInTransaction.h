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
  // Opens the transaction. If it is open already, this object neither opens nor closes it. The feature loses
  // the update error of its last update.
  explicit UpdateTransaction(ZORBaseUnknown* feature);
  ~UpdateTransaction();
  UpdateTransaction(const UpdateTransaction&) = delete;
  UpdateTransaction& operator=(const UpdateTransaction&) = delete;

  // Raises error 0092 when the transaction couldn't be opened or can't be closed.
  void Close();
  // Closes the transaction after an error. The caller keeps the error, and raises it again.
  void CloseWith(ZORError* caught);

 private:
  ZORBaseUnknown* m_feature;
  HRESULT m_opened = S_FALSE;
  bool m_isOpen = false;
};

// Raises again the error that has ended the update of the feature. Where a cycle of updates closes, raises an
// error that names the features of the cycle instead.
[[noreturn]] void RaiseUpdateError(ZORBaseUnknown* feature, ZORError* caught);
// The same for an element whose errors the designer sees on others, too: its combining shapes, their results
// and the bodies that hold these. An error that tells the cause better is raised in its place.
[[noreturn]] void RaiseSharedUpdateError(ZORBaseUnknown* feature, ZORError* caught);

// Makes the error of a step before the build the feature's update error, and raises that. Does nothing when
// `error` is null.
void RaiseAsUpdateError(ZORBaseUnknown* feature, ZORError* error);

struct NothingAfterUpdate {
  void operator()(int&) const {}
};

// `after` is called once, inside the transaction. It gets the result of the update, and may change this
// result before it is returned. When the update has raised an error, `after` gets 1. `Raise`:
// RaiseUpdateError or RaiseSharedUpdateError.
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
    // The update went well, but what followed it has failed. The feature must be out of date, else nobody
    // hears of the failure. A feature that is off or hidden itself isn't marked: it would only hold others
    // up, and is built again when it is back. A feature that is on, but lies in an instance that is off, is
    // marked: it isn't built again when the instance is back. So IsAtWork would be the wrong question.
    if (isFinished && Says(&TrevalonActivityServices::IsActive, feature, ZORMbiActivity_Geometric) &&
        !Says(&TrevalonBasicServices::IsGhost, feature)) {
      TrevalonBasicServices::SwapNotUpToDate(feature);
    }
    finish(1);
    transaction.CloseWith(error);
    Raise(feature, error);
  }
}
