#include "ZOREFmGhostStatusFuncSpecAdpt.h"

#include "Features.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "ReleaseGhost.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalProperties.h"

namespace {

using Specifications = TrevalonFunctionalSpecificationServices;

// Switches the generators inside a specification off when the specification is hidden, else on. Generators
// that can't be switched are passed over.
void SwitchGenerators(ZORBaseUnknown* specification, bool ghost) {
  Features generators;
  // This fails when a result has no generator, but still lists the generators of the other results.
  Specifications::GetAllInternalGeneratorFeature(specification, generators);
  for (const ZORIMechanicalProperties_var properties : generators) {
    if (properties) ghost ? properties->InActivate() : properties->Activate();
  }
}

// Makes links of a hidden specification neutral, so that it waits for as few other features as possible. For
// a specification that is shown, undoes that.
HRESULT SwitchInputAttributes(ZORBaseUnknown* specification, bool ghost) {
  Features none;
  return ghost ? ReleaseGhost(specification)
               : TrevalonServices::RestoreNeutralAttributeToIn(specification, none);
}

}  // namespace

HRESULT ZOREFmGhostStatusFuncSpecAdpt::GetGhostStatus(ZORBoolean& ghost) const {
  return GetGhostStatus0(ghost);
}

HRESULT ZOREFmGhostStatusFuncSpecAdpt::GetAllAggregatedElementGhostStatus(
    FMAllAggregatedElementGhostStatus& status) const {
  return GetAllAggregatedElementGhostStatus0(GetImpl(), status);
}

HRESULT ZOREFmGhostStatusFuncSpecAdpt::SetGhostStatus(ZORBoolean ghost) {
  if (!Specifications::IsAGlobalFuncSpec(this)) return SetGhostStatus0(this, ghost, TRUE);
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0078_InvalidGlobalFuncSpecForLocalGotoMngt, this,
                        " Impossible to manage ghost status on Globla FuncSpec.");
}

// Called when a specification was hidden or shown again: makes its generators and elementary specifications
// follow, but not the pieces of an import.
HRESULT ZOREFmGhostStatusFuncSpecAdpt::ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean ghost) {
  if (!element) return E_INVALIDARG;
  const ZORIFunctionalSpecification_var specification(element);
  if (!specification) return S_OK;

  if (ZORIFmLocalModifierMngt_var(element) &&
      Failed(TrevalonBasicServices::StatusLocalyModifiedMayChange(element)))
    return E_FAIL;
  OwnedList<Features> elementary;
  specification->GetListOfElementaryFuncSpecs(elementary.Receive());
  if (Failed(ForEach(*elementary, [&](ZORBaseUnknown& efs) { return SetGhostStatus0(&efs, ghost, TRUE); })))
    return E_FAIL;
  SwitchGenerators(element, ghost);
  return SwitchInputAttributes(element, ghost);
}
