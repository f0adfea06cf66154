/*
 * Compares the operands and results that a specification's type tells now with the contributions
 * already recorded for it, and has the host manage all of them anew only when the two differ. The
 * comparison answers false when either side can't be read, so such a specification is left alone.
 * Even with a difference, nothing happens without a body, under the lock flag or while a copy is
 * in progress.
 */
#include "ContributeAsTold.h"

#include <algorithm>

#include "BodyOf.h"
#include "OwnBuilds.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "TrevalonCCPServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonServices.h"
#include "ZORFeature.h"
#include "ZORFmSearch.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"

namespace {

// A type may tell other operands once a parameter has changed. While its application is missing, its
// supertype tells what that would do.
bool FeedsOtherOperands(ZORBaseUnknown* specification) {
  const ZORFeature* const feature = ZORFeature::Behind(specification);
  if (!feature || feature->IsNull()) return false;  // removed
  const ZORIFunctionalSpecificationDescription_var description(specification);
  ZORListValZORUnicodeString told;
  std::vector<BroughtResult> brought;
  if (!description ||
      !HasClassInItsCatalog(feature->GetType(), ZORIFunctionalSpecificationDescription::ClassId()) ||
      description->GetOperandsToConnect(told) != S_OK ||
      Failed(ReadContributions(specification, ZORFmSearch_OnlyBasic, brought)))
    return false;
  for (const ZORUnicodeString& operand : told) {
    ZORBaseUnknown_var result;
    description->GetFunctionalResultToConnect(operand, &result.Receive());
    // Strikes off what is still told. Operand and result must both match, so a new result for the
    // same operand counts as a difference.
    const auto kept = std::erase_if(brought, [&](const BroughtResult& each) {
      ZORUnicodeString served;
      TrevalonServices::GetOperandName(each.contribution, served);
      return served == operand && each.frtc == result;
    });
    // This result is told, but nothing brought it yet. An operand without a result asks for
    // nothing new.
    if (result && !kept) return true;
  }
  // What remains was brought but is no longer told. With A and B brought and only A told, B is
  // left and the answer is true. Leftovers without a result don't count.
  return std::ranges::any_of(brought, [](const BroughtResult& each) { return !!each.frtc; });
}

}  // namespace

HRESULT ContributeAsTold(ZORBaseUnknown* specification) {
  const ZORIFunctionalSpecification_var functional(specification);
  if (!functional || !FeedsOtherOperands(specification) || !BodyOf(specification) ||
      Says(&TrevalonContributionServices::GetManageContributionsLockedFlag, specification))
    return S_FALSE;
  // What contributes for a copy knows its results once all of it is there.
  if (Says(&TrevalonCCPServices::IsCCPInProgress, specification)) return S_FALSE;
  return functional->ManageAllContributions();
}
