// Upgrades a functional body when the designer asks for it: all its combining shapes, one after the other.
// None of them is changed unless all can be upgraded.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "ReturnNewError.h"
#include "ZOREUpgradeFmAdpt.h"
#include "ZORExtension.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORMbiGenericUpgradeBehavior.h"

class ZOREUpgradeMainFuncSet : public ZORExtension<ZOREUpgradeMainFuncSet, ZOREUpgradeFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORBaseUnknown::MetaObject,
      {"MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};

  HRESULT UpgradeManual(const ZORUpgradeContext* context, ZORBoolean& upgraded, ZORError** error) override {
    upgraded = FALSE;
    if (!context || !error) return ArgumentError();
    *error = nullptr;
    ZORListValZORICFS_var shapes;
    ListCombiningShapes(this, shapes);  // fails for a body without combining shape, which needs no upgrade
    for (const ZORIFmUpgradeMngt_var management : shapes) {
      if (management && Failed(CheckUpgradable(*management))) return E_FAIL;
    }
    for (const ZORIFmUpgradeMngt_var management : shapes) {
      ZORBoolean changed = FALSE;
      if (management && Failed(management->GenericUpgrade(changed, error, ZORMbiGenericUpgradeBehavior_All)))
        return E_FAIL;
      if (changed) upgraded = TRUE;
    }
    return S_OK;
  }

  ZORError* GetDefaultUpgradeError() const override {
    return TrevalonErrorObjServices::NewError_0086_ErrorInFuncBodyUpgrade(__FILE__, __LINE__, GetImpl(), "");
  }

 private:
  HRESULT CheckUpgradable(ZORIFmUpgradeMngt& shape) const {
    ZORBoolean upgradable = FALSE, toUpgrade = FALSE;
    ZORListValZORISpecObject_var refusing;
    // TRUE: the search goes on after the first refusal, so that the error names all who refuse.
    const HRESULT asked = shape.IsUpgradable(upgradable, toUpgrade, TRUE, nullptr, &refusing);
    if (asked == E_NOTIMPL || (Succeeded(asked) && upgradable)) return S_OK;
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0025_ImpossibleCFSUpgradeOnSynchro, GetImpl(),
                          refusing, "");
  }
};
ZOR_REGISTER_TIE(ZORIUpgrade, ZOREUpgradeMainFuncSet)
