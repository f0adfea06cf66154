// Makes a solid main set a context of technological results: it tells which modifiers change the faces that
// the results lie on.
#include "ArgumentError.h"
#include "CallersList.h"
#include "OwnedList.h"
#include "ZORExtension.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMechanicalProperties.h"
#include "ZORITerTechResContextRetriever.h"
#include "ZORITerTechResModifier.h"

namespace {

using OwnedFeatures = OwnedList<ZORListValZORBaseUnknown_var>;

// An element without ZORIMechanicalProperties counts as inactive, so both methods below leave it
// out.
bool IsActive(ZORBaseUnknown* element) {
  const ZORIMechanicalProperties_var properties(element);
  return properties && !properties->IsInactive();
}

}  // namespace

class ZORETerTechResContextRetrieverFuncSet
    : public ZORExtension<ZORETerTechResContextRetrieverFuncSet, ZORITerTechResContextRetriever> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORITerTechResContextRetriever::MetaObject, {"MainFunctionalSetSolid"}};

  int IsATRContext() override { return 1; }

  HRESULT GetTRModifiers(ZORBaseUnknown* feature, ZORListPtrZORBaseUnknown** list) override {
    if (!feature || !list) return ArgumentError();
    const ZORIFmLocalModifierMngt_var manager(feature);
    // A feature that doesn't manage local modifiers is no error. The caller's list isn't touched
    // then.
    if (!manager) return S_FALSE;
    OwnedFeatures modifiers;
    manager->GetAllLocalModifiers(modifiers.Receive());
    ZORListPtrZORBaseUnknown& active = CallersList(*list);
    // The caller's list may come with entries, so the answer depends on its growth: if it held two
    // and still holds two at the end, that is S_FALSE.
    const int sizeBefore = active.Size();
    for (ZORBaseUnknown_var modifier : modifiers) {
      // The list takes plain pointers. Detach gives it the reference that the loop's own copy
      // holds, which would otherwise be released at the end of this pass.
      if (IsActive(modifier)) active.Append(modifier.Detach());
    }
    // The set comes last: it puts the results on its own solid.
    if (ZORITerTechResModifier_var(this)) active.Append(ZORBaseUnknown_var(this).Detach());
    return active.Size() > sizeBefore ? S_OK : S_FALSE;
  }

  HRESULT GetTRSubContexts(ZORListPtrZORBaseUnknown** list) override {
    if (!list) return ArgumentError();
    const ZORIFunctionalBody_var body(this);
    if (!body) return E_FAIL;
    OwnedFeatures elements;
    body->ListAllFunctionalSpecifications(elements.Receive());
    ZORListPtrZORBaseUnknown& contexts = CallersList(*list);
    for (ZORBaseUnknown_var element : elements) {
      // An element must be a context itself and also active. As above, Detach passes a reference
      // on to the list.
      if (ZORITerTechResContextRetriever_var(element) && IsActive(element)) contexts.Append(element.Detach());
    }
    // Unlike GetTRModifiers, this gives S_OK even when nothing was added.
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORITerTechResContextRetriever, ZORETerTechResContextRetrieverFuncSet)
