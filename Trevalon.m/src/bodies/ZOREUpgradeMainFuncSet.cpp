// The designer upgrades a functional body: each of its combining shapes, up to the first that fails. None of
// them changes unless all can follow.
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
    ListCombiningShapes(this, shapes);  // fails for a body without any, which has nothing to upgrade
    for (const ZORIFmUpgradeMngt_var management : shapes) {
      if (management && Failed(CheckUpgradable(*management))) return E_FAIL;
    }
    for (const ZORIFmUpgradeMngt_var management : shapes) {
      ZORBoolean done = FALSE;
      if (management && Failed(management->GenericUpgrade(done, error, ZORMbiGenericUpgradeBehavior_All)))
        return E_FAIL;
      if (done) upgraded = TRUE;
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
    const HRESULT asked = shape.IsUpgradable(upgradable, toUpgrade, TRUE, nullptr, &refusing);
    if (asked == E_NOTIMPL || (Succeeded(asked) && upgradable)) return S_OK;
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0025_ImpossibleCFSUpgradeOnSynchro, GetImpl(),
                          refusing, "");
  }
};
ZOR_REGISTER_TIE(ZORIUpgrade, ZOREUpgradeMainFuncSet)
