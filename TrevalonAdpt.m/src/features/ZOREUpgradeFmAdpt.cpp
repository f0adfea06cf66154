#include "ZOREUpgradeFmAdpt.h"

#include "ArgumentError.h"
#include "Flags.h"
#include "ForcedBehavior.h"
#include "HostFrame.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "ZORLastError.h"
#include "ZORUpgradeContext.h"

namespace {

using Error = ZORHandle<ZORError>;

constexpr unsigned int AtOpen = 1, Manual = 2;

// Shows the error to the designer. When that isn't possible or wanted, raises it for the host.
void ShowOrRaiseError(Error error, bool raise) {
  if (!error) return;
  if (raise || Failed(TrevalonErrorServices::ManageErrorPanel(__FILE__, __LINE__, error)))
    throw error.Detach();
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
}

HRESULT TellNothingToUpgrade(ZORBoolean& upgraded, ZORError** error) {
  upgraded = TRUE;
  if (!error) return ArgumentError();
  *error = nullptr;
  return E_NOTIMPL;
}

}  // namespace

void ZOREUpgradeFmAdpt::Upgrade(const ZORUpgradeContext* context) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  Error error, raised;
  const HRESULT code = InHostFrame(
      raised.Receive(), [&] { return context ? RunWhatIsAskedFor(*context, error.Receive()) : E_FAIL; });
  if (Succeeded(code)) return;
  if (raised) error = raised;
  if (!error) error = ZORLastError::Of(code).Get();
  ShowOrRaiseError(error ? error : Error::Adopt(GetDefaultUpgradeError()),
                   TrevalonDynamicFlagsServices::ThrowInUpgradeForDebug());
}

HRESULT ZOREUpgradeFmAdpt::RunWhatIsAskedFor(const ZORUpgradeContext& context, ZORError*& error) {
  unsigned int control = 0;
  if (Failed(context.UpgradeControl(&control))) return E_FAIL;
  ZORBoolean upgraded = FALSE;
  // The host may ask for both upgrades. The one at opening is done even if the manual one returns a failure.
  const HRESULT manual = HasFlags(control, Manual) ? UpgradeManual(&context, upgraded, &error) : S_FALSE;
  Error raised;
  const HRESULT atOpen = !HasFlags(control, AtOpen) ? S_FALSE : InHostFrame(raised.Receive(), [&] {
    UpgradeAtOpen(&context);
    return S_OK;
  });
  if (manual == E_NOTIMPL) return S_FALSE;
  if (!error) error = raised.Detach();
  return Succeeded(manual) && Succeeded(atOpen) ? S_OK : E_FAIL;
}

void ZOREUpgradeFmAdpt::UpgradeAtOpen(const ZORUpgradeContext* context) {
  static const bool isRaised = IsSwitchDefined("FM_THROW_IN_UPGRADE");
  ZORBoolean upgraded = FALSE;
  Error error;
  const HRESULT code = UpgradeInit(context, upgraded, &error.Receive());
  if (Succeeded(code) || code == E_NOTIMPL) return;
  ShowOrRaiseError(error ? error : Error::Adopt(GetDefaultUpgradeAtOpenError()), isRaised);
}

HRESULT ZOREUpgradeFmAdpt::UpgradeManual(const ZORUpgradeContext*, ZORBoolean& upgraded, ZORError** error) {
  return TellNothingToUpgrade(upgraded, error);
}
HRESULT ZOREUpgradeFmAdpt::UpgradeInit(const ZORUpgradeContext*, ZORBoolean& upgraded, ZORError** error) {
  return TellNothingToUpgrade(upgraded, error);
}

ZORError* ZOREUpgradeFmAdpt::GetDefaultUpgradeError() const {
  return TrevalonErrorObjServices::NewError_0099_ErrorUpgrade(__FILE__, __LINE__, GetImpl(), "");
}
ZORError* ZOREUpgradeFmAdpt::GetDefaultUpgradeAtOpenError() const { return GetDefaultUpgradeError(); }
