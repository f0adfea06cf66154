// The host's upgrade of functional features. A failure is shown to the designer, or raised. Derived classes
// do what the designer asks for in UpgradeManual, and what an opened document needs in UpgradeInit.
// UpgradeInit is called each time the document is read from its file. If UpgradeInit writes anything, even
// the same value, the document has to be saved.
#pragma once

#include "ZORMmUpgradeAdapter.h"

class ZORError;

class ZOREUpgradeFmAdpt : public ZORMmUpgradeAdapter {
 public:
  void Upgrade(const ZORUpgradeContext* context) final;
  void UpgradeAtOpen(const ZORUpgradeContext* context);

  // E_NOTIMPL: there is nothing to do. An error belongs to the caller.
  virtual HRESULT UpgradeManual(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error);
  virtual HRESULT UpgradeInit(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error);
  // These make the errors for failures that come without one.
  virtual ZORError* GetDefaultUpgradeError() const;
  virtual ZORError* GetDefaultUpgradeAtOpenError() const;

 private:
  HRESULT RunWhatIsAskedFor(const ZORUpgradeContext& context, ZORError*& error);
};
