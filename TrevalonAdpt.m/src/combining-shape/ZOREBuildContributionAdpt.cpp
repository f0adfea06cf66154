#include "ZOREBuildContributionAdpt.h"

#include "ArgumentError.h"
#include "ComputingError.h"
#include "Flags.h"
#include "TrevalonBasicServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFlags.h"
#include "ZORError.h"
#include "ZORFmFRTCStatus.h"
#include "ZORISpecObject.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

namespace {

// Whether a specification with this status brings its own shape. Else its contribution hands on the result
// that enters it.
bool AddsItsShape(unsigned int status) {
  const auto is = [status](ZORFmFRTCStatus bit) { return HasFlags(status, bit); };
  if (is(ZORFmFRTCStatus_IsModified)) return false;  // a modifier takes its place
  if (is(ZORFmFRTCStatus_IsDeactivated) || is(ZORFmFRTCStatus_IsGhost)) {
    // A modifier that is off or hidden still gives the shapes of what it modifies.
    return is(ZORFmFRTCStatus_IsLocalModifier);
  }
  return !is(ZORFmFRTCStatus_IsImported) ||
         !(is(ZORFmFRTCStatus_IsSourceDeactivated) || is(ZORFmFRTCStatus_IsSourceModified));
}

}  // namespace

unsigned int ZOREBuildContributionAdpt::BuildBehavior() {
  return ZORMbiBuildBehavior_OrviResultManagementByCFS;
}

ZORBoolean ZOREBuildContributionAdpt::IsInCFS() const { return TRUE; }

ZORMfErrUpdate* ZOREBuildContributionAdpt::CreateBasicUpdateError(const char* file, int line,
                                                                  const char* text) {
  return NewComputingError(*this,
                           TrevalonErrorObjServices::NewError_0004_ComputingError(file, line, this, text));
}

// Finds what the contribution copies: the result of its specification or, when that takes no part, the result
// that enters the contribution.
HRESULT ZOREBuildContributionAdpt::GetScopeAccessRef(FM_CopyScopeMode& mode, ZORISpecObject** source,
                                                     ZORMfErrUpdate*& error) {
  mode = FM_CopyScopeMode_None;
  if (!source) return ArgumentError();
  *source = nullptr;

  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  ZORISpecObject_var frtc;
  unsigned int status = 0;
  const HRESULT code =
      TrevalonFRTCServices::GetFunctionalResultToConnect(this, &frtc.Receive(), status, TRUE);
  if (Failed(code)) {
    TellMissingResult(code, error);
    return code;
  }
  if (!frtc) return S_FALSE;  // there is no shape to take
  if (AddsItsShape(status)) {
    mode = FM_CopyScopeMode_FRTC;
    return HandOut(frtc, source);
  }
  // The contribution hands on what enters it.
  mode = FM_CopyScopeMode_ResultIN;
  ZORISpecObject_var resultIn;
  TrevalonBasicServices::GetResultIn(this, &resultIn.Receive());
  return HandOut(resultIn, source);
}

void ZOREBuildContributionAdpt::TellMissingResult(HRESULT code, ZORMfErrUpdate*& error) {
  if (error || TrevalonFlags::FM_BUILD_SHAPECONTRIB_WITHOUT_ERROR()) return;
  const auto last = ZORLastError::Take(code);
  error = last ? CreateUpdateError(last.Get(), nullptr)
               : CreateBasicUpdateError(__FILE__, __LINE__, "Build Shape KO");
}
