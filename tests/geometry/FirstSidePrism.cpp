// A prism on which technological results stay on the first side only.
#include "ZORBrpObject.h"
#include "ZORETerTechResModifierFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORIMfResultBehaviour.h"

// Both extensions here carry the same type name in Info, so they serve the same kind of feature.
class ZORETerTechResModifierFirstSidePrism
    : public ZORExtension<ZORETerTechResModifierFirstSidePrism, ZORETerTechResModifierFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORITerTechResModifier::MetaObject, {"FirstSidePrism"}};

  // The work on the nodes is inherited from the adapter. This override only chooses the side by
  // its name and returns the adapter's code unchanged.
  HRESULT ApplyTRModification(ZORITerTechResToPropagate* result) override {
    return ApplyFuncSpecModificationToTRNodes(result, "side 1");
  }
};
ZOR_REGISTER_BOA(ZORITerTechResModifier, ZORETerTechResModifierFirstSidePrism)

class ZOREMfResultBehaviourFirstSidePrism
    : public ZORExtension<ZOREMfResultBehaviourFirstSidePrism, ZORIMfResultBehaviour> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMfResultBehaviour::MetaObject, {"FirstSidePrism"}};

  // The node is used without a check, so it must not be null. The key is read up to its first zero
  // character.
  ZORUnicodeString GetKey(ZORBrpObject* node) override { return node->GetName().key.c_str(); }
  // From here on, each method returns E_NOTIMPL and leaves its output argument as it was. A caller
  // must look at the code before it reads the output.
  HRESULT HasScope(int&) override { return E_NOTIMPL; }
  HRESULT HasScopeFromSlave(const ZORISpecObject_var&, int&) override { return E_NOTIMPL; }
  HRESULT HasScopeFromVisibleChild(const ZORISpecObject_var&, int&) override { return E_NOTIMPL; }
  HRESULT HasBridge(int&) override { return E_NOTIMPL; }
  HRESULT SearchWithAllNodes(ZORBoolean&) override { return E_NOTIMPL; }
  HRESULT GetOperatedFeature(ZORISpecObject**) override { return E_NOTIMPL; }
  HRESULT GetValidInitialFeature(ZORISpecObject_var&) override { return E_NOTIMPL; }
  HRESULT GetExposedFeature(ZORISpecObject_var&) override { return E_NOTIMPL; }
  HRESULT GetValidMasterFeature(ZORISpecObject_var&) override { return E_NOTIMPL; }
};
ZOR_REGISTER_BOA(ZORIMfResultBehaviour, ZOREMfResultBehaviourFirstSidePrism)
