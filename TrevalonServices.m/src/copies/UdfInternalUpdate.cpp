/*
 * Moves modifiers inside a user-defined feature to a replaced input, then updates or builds the
 * elements and collects what went wrong. An update starts with the move, which checks the inputs,
 * links each generator to the new shape and builds it through the same update operation.
 * Selections that can't be found yet are noted as expected, and a later failure of the element is
 * forgiven if they are all among its unresolved ones. The collected errors are shared by all
 * elements that one object updates, so the caller reads them after the last one.
 */
#include "UdfInternalUpdate.h"

#include "Features.h"
#include "Flags.h"
#include "OwnedList.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonListServices.h"
#include "TrevalonServices.h"
#include "ZORError.h"
#include "ZORFmListMode.h"
#include "ZORFmUpdateInternalFuncElemMode.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFmLocalModifier.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

using Messages = TrevalonErrorObjServices;

void AddToErrors(const Features& features, ZORListValZORBaseUnknown_WR& list) {
  TrevalonListServices::AppendInList(&features, &list, ZORFmListMode_Unknown);
}

void AddToErrors(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_WR& list) {
  TrevalonListServices::AppendInList(feature, &list, ZORFmListMode_Unknown);
}

}  // namespace

HRESULT UdfInternalUpdate::Refuse(ZORBaseUnknown* element, const ZORUnicodeString& message) {
  // Element and message are added together, so that entries at the same position belong together.
  // The answer is E_FAIL in every case, which lets callers return it directly.
  AddToErrors(element, m_errors.elementsWithMessage);
  m_errors.messages.Append(message);
  return E_FAIL;
}

// First links the element to the new input, if `mode` asks for it ("Rattrap"). This first step usually
// answers S_FALSE: then selections that can't follow yet are no failure.
HRESULT UdfInternalUpdate::UpdateInternalFunctionalElement(ZORBaseUnknown* element, unsigned int mode) {
  const HRESULT followed = RattrapFuncSpecWithInternalIfNecessary(element, mode);
  if (Failed(followed)) return E_FAIL;
  ZORError* received = nullptr;
  // The generators are updated with this flag set, so they are only built. Other elements get the
  // full update unless the caller asks for the build alone.
  const HRESULT updated = HasFlags(mode, ZORFmUpdateInternalFuncElemMode_OnlyBuild)
                              ? TrevalonBasicServices::BuildWithoutError(element, &received, TRUE)
                              : TrevalonBasicServices::UpdateWithoutError(element, &received, TRUE);
  const auto error = ZORHandle<ZORError>::Adopt(received);
  // After a success the answer of the first step is passed on. After a failure only S_FALSE from
  // that step allows tolerance; with S_OK the element kept its links, and its errors are real.
  return Succeeded(updated) ? followed : Record(element, error, followed == S_FALSE);
}

HRESULT UdfInternalUpdate::Record(ZORBaseUnknown* element, ZORError* error, bool mayTolerate) {
  Features unresolved, sickInputs;
  ZORRawCollint indexes;
  // Without an error object, or when its selections can't be read, the failure is reported but
  // nothing is collected about it.
  if (!error ||
      Failed(TrevalonErrorServices::RetrieveUnresolveBReps(error, m_udf, unresolved, sickInputs, indexes)))
    return E_FAIL;
  // This has to come before the lists are filled, otherwise an expected failure would show up
  // among the errors.
  if (mayTolerate && IsExpected(unresolved)) return S_FALSE;
  ZORUnicodeString infos;
  // The text is made before anything is added, so an element never enters the list without its
  // text.
  if (Failed(TrevalonErrorServices::CreateFMErrorInfosString(error, infos))) return E_FAIL;
  AddToErrors(element, m_errors.elementsInError);
  m_errors.errorInfos.Append(infos);
  AddToErrors(unresolved, m_errors.unresolvedBReps);
  AddToErrors(sickInputs, m_errors.unresolvedBRepInputs);
  for (const int index : indexes) m_errors.unresolvedCounts.Append(index);
  return E_FAIL;
}

// Whether `unresolved` has all selections that were expected to stay unresolved. No when none was expected.
bool UdfInternalUpdate::IsExpected(const Features& unresolved) const {
  int expected = 0;
  for (const ZORBaseUnknown_var& brep : unresolved) {
    if (brep && m_errors.expectedUnresolvedBReps.Locate(brep.Get())) ++expected;
  }
  // With two expected selections, an error that names both gives 2 == 2 and is tolerated, also
  // when it names a third one. If it names just one, 1 == 2 fails. The test for more than 0 keeps
  // 0 == 0 from excusing every error.
  return expected > 0 && expected == m_errors.expectedUnresolvedBReps.Size();
}

HRESULT UdfInternalUpdate::RattrapFuncSpecWithInternalIfNecessary(ZORBaseUnknown* element,
                                                                  unsigned int mode) {
  const ZORIFmFuncSpecWithInternal_var specification(element);
  // Nothing is to be moved here. S_FALSE lets the caller go on with the update.
  if (!HasFlags(mode, ZORFmUpdateInternalFuncElemMode_RattrapIfNecessary) || !specification) return S_FALSE;
  Features generators;
  OwnedList<Features> frtcs;
  // Generators and results are read by the same index below, so lists of different lengths can't
  // be used.
  if (!m_body || Failed(specification->GetAllInternalGeneratorFeature(generators, &frtcs.Receive())) ||
      !generators.Size() || generators.Size() != frtcs.Size())
    return E_FAIL;
  const ZORIFmLocalModifier_var modifier(element);
  // An element that modifies nothing has no link to an input that could be moved.
  if (!modifier) return S_FALSE;

  OwnedList<Features> modifiedFeatures;
  if (Failed(modifier->GetModifiedFeatures(modifiedFeatures.Receive())) || !modifiedFeatures.Get())
    return Refuse(element, Messages::NewMsg_0119_NotAuthorizedFuncSpecWithInternalModifierWithoutInput(
                               __FILE__, __LINE__, element, ""));
  // The generators are linked to one input, so with none or several modified features there would
  // be no clear target.
  if (modifiedFeatures.Size() != 1)
    return Refuse(element, Messages::NewMsg_0118_NotAuthorizedFuncSpecWithInternalModifierMultiInput(
                               __FILE__, __LINE__, element, modifiedFeatures.Get(), ""));
  const ZORBaseUnknown_var input = modifiedFeatures[1];
  if (!input) return E_FAIL;
  // S_OK instead of S_FALSE matters to the caller: a failing update of this element is then not
  // tolerated.
  if (!m_inputs.Locate(input)) return S_OK;  // it modifies another element inside

  bool all = true, completely = true;
  for (int i = 1; i <= generators.Size(); ++i) {
    const ZORISpecObject_var generator(generators[i]);
    ZORISpecAttrAccess_var access;
    ZORISpecAttrKey_var key;
    // If the generator or its result is missing, `access` and `key` stay empty, and this entry
    // counts as failed below.
    if (generator && frtcs[i])
      specification->GetInternalGeneratorFeatureINContextAttribute(generator, &access.Receive(),
                                                                   &key.Receive());
    const HRESULT followed = access && key ? RattrapFuncSpecWithInternalIfNecessary0(
                                                 element, {generator, frtcs[i], access, key}, input, mode)
                                           : E_FAIL;
    // The loop goes on after a failure, so that the problems of all generators are collected in
    // one run.
    if (Failed(followed)) all = false;
    if (followed == S_FALSE) completely = false;
  }
  if (!all) return E_FAIL;
  // A generator that succeeds answers S_FALSE: either its lost selections were noted, or it was
  // built without the move step. So a modifier that was moved gets S_FALSE here, too.
  return completely ? S_OK : S_FALSE;
}

HRESULT UdfInternalUpdate::RattrapFuncSpecWithInternalIfNecessary0(ZORBaseUnknown* element,
                                                                   const Generator& generator,
                                                                   ZORBaseUnknown* modified,
                                                                   unsigned int mode) {
  // The check comes before the link is touched, so a refused modifier keeps its old input.
  if (Failed(CheckInputs(element, generator.feature, generator.frtc, modified))) return E_FAIL;
  // The generator is linked to the shape that the new input gives for this result.
  ZORISpecAttrAccess_var shapeAccess;
  ZORISpecAttrKey_var shapeKey;
  // A failure means that the new input has no shape attribute for this result. The message names
  // the result by its operand name.
  if (Failed(TrevalonFunctionalSpecificationServices::GetOutShapeAttribute(
          modified, generator.frtc, &shapeAccess.Receive(), &shapeKey.Receive()))) {
    ZORUnicodeString operand;
    TrevalonServices::GetOperandName(generator.frtc, operand);
    return Refuse(element,
                  Messages::NewMsg_0122_ModifierCannotModifyBecauseTheBehaviorOfFuncSpecIsNotCompatible(
                      __FILE__, __LINE__, element, modified, operand, ""));
  }
  if (!shapeAccess || !shapeKey) return E_FAIL;

  ZORBoolean isLinked = FALSE;
  ZORISpecObject_var shape;
  if (Failed(TrevalonAttributesServices::CheckOrRattrapAttributeLink(
          generator.access, generator.key, shapeAccess, shapeKey, isLinked, FALSE, &shape.Receive())))
    return E_FAIL;
  // The call can succeed without a link, so both the shape and the flag are tested before the
  // selections are checked against this shape.
  if (!shape || !isLinked)
    return Refuse(element, Messages::NewMsg_0121_InvalidGeneratorOfModifier(__FILE__, __LINE__, element,
                                                                            generator.feature, ""));

  // The generator's selections must find their faces and edges on this shape. Some may depend on other
  // inputs, which are replaced later. So when the role of the replaced input is known, lost selections are
  // only noted.
  ZORBoolean supported = FALSE, resolved = FALSE;
  OwnedList<Features> wrong, lost;
  const HRESULT checked = TrevalonBRepServices::CheckOrRattrapBRepSupports(
      generator.feature, generator.access, generator.key, shape, supported, resolved, &wrong.Receive(),
      &lost.Receive(), FALSE);
  // A missing support is refused in any case. Unresolved selections are refused only when the role
  // is unknown, since the message about other inputs needs that role.
  if (Failed(checked) || !supported || (!resolved && m_role.IsEmpty()))
    return Refuse(element, Messages::NewMsg_0120_InvalidBRepsAggregatedByGeneratorOfModifier(
                               __FILE__, __LINE__, element, generator.feature, wrong.Get(), lost.Get(), ""));
  // The generator is built at once on its new shape. The move flag is taken out of the mode,
  // because the generator has just been linked and must not start a move of its own.
  if (resolved)
    return UpdateInternalFunctionalElement(generator.feature,
                                           (mode | ZORFmUpdateInternalFuncElemMode_OnlyBuild) &
                                               ~ZORFmUpdateInternalFuncElemMode_RattrapIfNecessary);

  // The element isn't built here. Its name and text entries are added in pairs, and the text is
  // what makes the caller give a warning.
  AddToErrors(element, m_errors.elementsWithUnresolvedInputs);
  m_errors.unresolvedInputNames.Append(m_role);
  m_errors.unresolvedInputTexts.Append(Messages::NewMsg_0127_UnresolvedBRepsInOtherInputs(
      __FILE__, __LINE__, element, generator.feature, m_role, lost.Get(), ""));
  // These are the selections that IsExpected looks for when the update of the element fails
  // afterwards.
  AddToErrors(*lost, m_errors.expectedUnresolvedBReps);
  return S_FALSE;
}
