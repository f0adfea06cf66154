// Completes a new import that has its results: adds the application's data, dress-ups and contributions, and
// shows it in the 3D view.
#include "ArgumentError.h"
#include "Attribute.h"
#include "Flags.h"
#include "InternalStatusBits.h"
#include "PendingWarning.h"
#include "ReturnNewError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportTRServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmManageContribution.h"
#include "ZORFmManageImportMode.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInit.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Selection = ZORFmIsSelectionImportContext;

// Breaks a link that was only needed to make the import.
HRESULT BreakForcedLink(ZORBaseUnknown* import, ZORBoolean withLink, ZORBoolean forcedLink) {
  // Only withLink FALSE together with forcedLink TRUE goes on to break anything. If the user
  // wanted the link, or it was not forced, the import is left as it is.
  if (withLink || !forcedLink) return S_OK;
  const ZORIMechanicalImportInternal_var linked(import);
  // An object without this interface has no link to break here. S_FALSE still counts as success,
  // so the later steps run.
  return linked ? linked->BreakLink() : S_FALSE;
}

// An application may keep lists of faces on the import. If all of these attributes are there, makes them
// neutral, so that writing them doesn't put the import out of date.
void NeutralizeFaceLists(ZORBaseUnknown* import) {
  const Attribute lists[] = {{import, "GoxShellRemoveFaceList"},
                             {import, "GoxShellThickFaceList"},
                             {import, "GoxShellIgnoreFaceList"},
                             {import, "GoxShellChangeCount"}};
  // Checks the whole set before changing anything. If three of the attributes exist and the fourth
  // is missing, none of them is touched.
  for (const Attribute& list : lists) {
    if (!list) return;
  }
  for (const Attribute& list : lists) list.access->SetQuality(list.key, sp_NEUTRAL);
}

// Turns the step flags into the one scope that CreateImportUserData takes. The widest scope is
// tested first, so when several flags are set, All wins over OnlyElementaryImport, and OnlyImport
// is what remains. The caller must have checked that at least one of the flags is set, as no flag
// at all would also end in OnlyImport.
HRESULT CreateUserData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                       const Selection& selection, ZORFmIsImportData& data, unsigned int steps) {
  const ZORFmImportUserDataMngt whose = HasFlags(steps, ZORFmManageImportMode_All_UserData)
                                            ? ZORFmImportUserDataMngt_All
                                        : HasFlags(steps, ZORFmManageImportMode_OnlyElementaryImport_UserData)
                                            ? ZORFmImportUserDataMngt_OnlyElementaryImport
                                            : ZORFmImportUserDataMngt_OnlyImport;
  return TrevalonImportUserDataServices::CreateImportUserData(import, configuration, data, selection.keepLink,
                                                              whose);
}

}  // namespace

// Runs the steps asked for in `steps` in a fixed order, which matters because later steps build on
// what earlier ones made. The first failure stops the sequence, but what was already done is not
// undone here. The caller then gets E_FAIL, whatever code the step returned.
HRESULT TrevalonImportServices::ManageCreationImport(ZORBaseUnknown* import,
                                                     ZORSoftwareConfiguration* configuration,
                                                     Selection& selection, ZORFmIsImportData& data,
                                                     ZORFmIsTransformationsData& transformations,
                                                     ZORBoolean forcedLink, unsigned int steps) {
  if (!import) return ArgumentError();
  constexpr unsigned int UserData = ZORFmManageImportMode_All_UserData |
                                    ZORFmManageImportMode_OnlyElementaryImport_UserData |
                                    ZORFmManageImportMode_OnlyImport_UserData;
  PendingWarning warning;
  bool all = true;
  // After a failure, the other steps are left out.
  const auto runStepIf = [&](bool isNeeded, auto&& step) {
    // `all` is tested before the step is called, so a skipped step has no side effects. S_FALSE
    // passes as success.
    if (all && isNeeded) all = Succeeded(warning.After(step));
  };
  const auto isAsked = [&](ZORFmManageImportMode step) { return HasFlags(steps, step); };

  // Any one of the three bits is enough here, hence the plain mask. CreateUserData then works out
  // which one applies.
  runStepIf(steps & UserData, [&] { return CreateUserData(import, configuration, selection, data, steps); });
  // Filled by the next step and read when the contributions step is decided. It stays FALSE if
  // dress-ups aren't asked for.
  ZORBoolean withDressup = FALSE;
  runStepIf(isAsked(ZORFmManageImportMode_Dressup), [&] {
    return TrevalonImportDressupServices::PrepareBeforeDressupImportCreation(import, configuration, selection,
                                                                             data, forcedLink, withDressup);
  });
  runStepIf(isAsked(ZORFmManageImportMode_All_PrepareFunctionalBody),
            [&] { return PrepareFunctionalBody(import, data, FALSE); });
  // With dress-ups, PrepareBeforeDressupImportCreation has made the contributions already. The dress-ups are
  // copied now, as they select edges of the solid.
  runStepIf(withDressup || isAsked(ZORFmManageImportMode_All_ManageAllContributions), [&] {
    // Exactly one of the two runs. When there are dress-ups, this step is done even if the flag
    // for the contributions is not set.
    return withDressup ? TrevalonImportDressupServices::CreateFunctionalDressupImport(
                             import, configuration, selection, data, forcedLink)
                       : TrevalonContributionServices::ManageAllContributions(import, data.targetCFS, nullptr,
                                                                              ZORFmManageContribution_All);
  });
  // Needs both the step flag and the matching import behaviour in the selection; either one alone
  // does nothing.
  runStepIf(isAsked(ZORFmManageImportMode_All_FunctionalSubResult) &&
                HasFlags(selection.importBehavior, ZORFmImportBehavior_WithFunctionalSubResult),
            [&] {
              FMIS_FSRInfos subResults;
              return TrevalonImportFuncSubResultServices::CreateAllImportFunctionalSubResult(
                  import, selection, data, forcedLink, subResults);
            });
  runStepIf(isAsked(ZORFmManageImportMode_All_TR), [&] {
    return TrevalonImportTRServices::CreateImportTR(import, selection, data, transformations, forcedLink);
  });
  // Comes after the dress-up, sub-result and transformation steps, which are given `forcedLink`
  // and may still rely on the link.
  runStepIf(isAsked(ZORFmManageImportMode_BreakForcedLink), [&] {
    const HRESULT broken = BreakForcedLink(import, selection.keepLink, forcedLink);
    // Done even when there was no link to break or breaking it failed. The result of breaking the
    // link is kept aside, so that it still decides whether the step succeeded.
    NeutralizeFaceLists(import);
    return broken;
  });
  runStepIf(isAsked(ZORFmManageImportMode_SendNotifVisu),
            [&] { return TrevalonBaseUIServices::SendNotificationToCreate3DVisu(import); });
  // From now on, the node of an import with link is drawn again in the tree when the source changes or is
  // deleted.
  runStepIf(isAsked(ZORFmManageImportMode_InitInternalContext), [&] {
    const ZORIFmInit_var listener(import);
    const HRESULT code = listener ? listener->InitInternalContext("XUMCallBack_DeleteSource") : E_FAIL;
    // An import that doesn't implement this call is accepted, but one without the interface makes
    // the step fail.
    return code == E_NOTIMPL ? S_OK : code;
  });
  return all ? warning.PassUp() : E_FAIL;
}

// For callers without a selection. The link is never treated as forced, so the step that breaks it
// only makes the face lists neutral.
HRESULT TrevalonImportServices::ManageCreationImport(ZORBaseUnknown* import,
                                                     ZORSoftwareConfiguration* configuration,
                                                     ZORFmIsImportData& data,
                                                     ZORFmIsTransformationsData& transformations,
                                                     unsigned int steps) {
  if (!import) return E_FAIL;
  // A default selection stands in, so keepLink and importBehavior have their initial values.
  // Anything a step writes to it is lost on return.
  Selection none;
  return ManageCreationImport(import, configuration, none, data, transformations, FALSE, steps);
}

// Lets the combining shape around the import prepare itself for an imported specification, or for a piece of
// an import. Does nothing for the import of a body or set as a whole.
HRESULT TrevalonImportServices::PrepareFunctionalBody(ZORBaseUnknown* import, ZORICFS* targetCFS,
                                                      ZORICFS* sourceCFS, ZORBoolean synchronization) {
  // All three are required before the type is looked at, so a missing combining shape is an error
  // even for a body or set.
  if (!import || !targetCFS || !sourceCFS) return ArgumentError();
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (Failed(GetImportType(import, type))) return E_FAIL;
  if (type != ZORFmImportType_FunctionalSpecification) return S_OK;
  ZORIFunctionalBody_var sourceBody;
  // The call may succeed without giving a body, so both the code and the pointer are checked.
  if (Failed(TrevalonFunctionalBodyServices::GetFunctionalBody(sourceCFS, &sourceBody.Receive())) ||
      !sourceBody) {
    return E_FAIL;
  }
  const unsigned int mode = synchronization ? TrevalonPrepareFuncBody_ImportFuncSpecSynchro
                                            : TrevalonPrepareFuncBody_ImportFuncSpecCreation;
  HRESULT prepared = E_FAIL;
  // The interface found decides which overload of the combining shape is called. An object that
  // has both is handled as a specification.
  if (const ZORIFunctionalSpecification_var specification = import) {
    prepared = targetCFS->PrepareFunctionalBody(specification, mode, sourceBody);
  } else if (const ZORIElementaryFunctionalSpecification_var efs = import) {
    prepared = targetCFS->PrepareFunctionalBody(efs, mode, sourceBody);
  } else {
    return E_FAIL;
  }
  if (Succeeded(prepared)) return S_OK;
  // Only a refusal by the combining shape itself creates an error object, which names the target
  // shape. The failures above return a bare code.
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, targetCFS,
                        "<ZORICFS::PrepareFunctionalBody return E_FAIL for this feature> ");
}

// Prepares for the import itself first, then for each of its pieces, with the same two combining
// shapes. It stops at the first failure, and pieces already handled stay prepared. Every failure
// becomes E_FAIL, including the argument error for a missing combining shape.
HRESULT TrevalonImportServices::PrepareFunctionalBody(ZORBaseUnknown* import, ZORFmIsImportData& data,
                                                      ZORBoolean synchronization) {
  const ZORICFS_var targetCFS(data.targetCFS), sourceCFS(data.sourceCFS);
  const HRESULT prepared = PrepareFunctionalBody(import, targetCFS, sourceCFS, synchronization);
  if (Failed(prepared)) return E_FAIL;
  // Without a list of pieces, the result for the import itself is the answer.
  if (!data.elementaryImports) return prepared;
  for (const ZORBaseUnknown_WR& piece : *data.elementaryImports) {
    // An empty entry in the list counts as a failure and is not skipped.
    if (!piece.Get() || Failed(PrepareFunctionalBody(piece.Get(), targetCFS, sourceCFS, synchronization))) {
      return E_FAIL;
    }
  }
  return S_OK;
}

// Answers FALSE only when the status bit could be read and is set. If reading fails, the answer is
// TRUE, so an import whose status is unknown is treated as not locked.
ZORBoolean TrevalonImportServices::AuthorizeInitEmptyCFS(ZORBaseUnknown* import) {
  ZORBoolean isLocked = FALSE;
  const HRESULT read =
      TrevalonInternalStatusServices::ReadInternalStatusBit(import, status_bit::EmptyCFSLocked, isLocked);
  return Succeeded(read) && isLocked ? FALSE : TRUE;
}
