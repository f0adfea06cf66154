// Lists the elementary specifications and input handles that an instance keeps. Its inputs can't be listed.
#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "OptionalStep.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonUDFServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIUDFFunctionalSpecification.h"

namespace {

// Appends the elements that the feature wants to keep, or all of them when its class doesn't decide. Fails
// when the feature is to be asked about an element that lacks the interface.
template <class Interface, class Ask>
HRESULT AppendKept(const Features& elements, ZORBaseUnknown* udf, ZORBaseUnknown* context, Features& kept,
                   const Ask& ask) {
  // Both the feature and the context are required, even where every element would be kept without
  // a question. `kept` is still untouched when this check fails.
  if (!udf || !context) return ArgumentError();
  const ZORIUDFFunctionalSpecification_var owner(udf);
  // Here nobody is asked, so elements are taken as they are, without a check for the interface.
  if (!owner || TrevalonDynamicFlagsServices::ForceAllFuncElemInUDFForDebug()) {
    for (const ZORBaseUnknown_var& element : elements) kept.Append(element);
    return S_OK;
  }
  // An empty list gives S_OK. S_FALSE is kept for lists whose elements were all turned down.
  if (!elements.Size()) return S_OK;
  // The caller's list may already hold elements, so only its growth tells whether something was
  // kept. With 3 entries before and 2 elements turned down, the size is still 3 and the answer is
  // S_FALSE.
  const int sizeBefore = kept.Size();
  const HRESULT asked = ForEach(elements, [&](ZORBaseUnknown& element) {
    const ZORHandle<Interface> typedElement(&element);
    if (!typedElement) return E_FAIL;
    ZORBoolean keep = FALSE;
    const HRESULT answer = ask(*owner, typedElement, keep);
    // E_NOTIMPL counts as yes, whatever `keep` says. A successful answer counts only together with
    // `keep`, which starts as FALSE, so an owner that succeeds without setting it turns the
    // element down.
    if (answer == E_NOTIMPL || (Succeeded(answer) && keep)) kept.Append(&element);
    return IsDone(answer) ? S_OK : E_FAIL;
  });
  // Elements that were appended before the failure stay in `kept`; nothing is rolled back.
  if (Failed(asked)) return E_FAIL;
  return kept.Size() > sizeBefore ? S_OK : S_FALSE;
}

}  // namespace

HRESULT TrevalonUDFServices::GetListInputs(ZORBaseUnknown* udf, const IID&, Features& inputs,
                                           ZORListValZORUnicodeString* roles) {
  if (!udf) return ArgumentError();
  // Both lists are emptied before the answer, so a caller never goes on with old inputs or with
  // roles that don't match them.
  inputs.RemoveAll();
  if (roles) roles->RemoveAll();
  return E_NOTIMPL;
}

HRESULT TrevalonUDFServices::AppendInListAllSourceElementaryFuncSpecs(const Features& elements,
                                                                      ZORBaseUnknown* udf,
                                                                      ZORSoftwareConfiguration* configuration,
                                                                      ZORBaseUnknown* context,
                                                                      Features& kept) {
  return AppendKept<ZORIElementaryFunctionalSpecification>(
      elements, udf, context, kept,
      [&](ZORIUDFFunctionalSpecification& owner, ZORIElementaryFunctionalSpecification* element,
          ZORBoolean& keep) {
        // The call needs a place for this second answer, but only `keep` decides here.
        ZORBoolean active = FALSE;
        return owner.IsElementaryFuncSpecToKeep(element, context, configuration, keep, active);
      });
}

HRESULT TrevalonUDFServices::AppendInListAllSourceInputHandles(const Features& elements, ZORBaseUnknown* udf,
                                                               ZORSoftwareConfiguration* configuration,
                                                               ZORBaseUnknown* context, Features& kept) {
  return AppendKept<ZORIFmInputHandle>(
      elements, udf, context, kept,
      [&](ZORIUDFFunctionalSpecification& owner, ZORIFmInputHandle* element, ZORBoolean& keep) {
        return owner.IsInputHandleToKeep(element, context, configuration, keep);
      });
}
