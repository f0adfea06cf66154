/*
 * Selects the elementary specifications that an import takes from its source and makes linked
 * copies of them. GetAllSourceElementaryFuncSpecs asks the application about each one, and
 * OfferedElementary::Read narrows the accepted ones to the chosen operands. CopyElementary then
 * makes the copy of one source, links it to an input handle and stores the source's identifier in
 * it. If linking or storing fails, it removes the copy again.
 */
#include "CopyElementary.h"

#include "ArgumentError.h"
#include "FindCopyOf.h"
#include "OwnedList.h"
#include "SourceState.h"
#include "SourceType.h"
#include "TopicTrace.h"
#include "TrevalonActivityServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportIHServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmIsEFSInfos.h"
#include "ZORFmSwapActivityMngtMode.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZOROmxAny.h"

namespace {

using Elementary = TrevalonEFSInternalServices;
using EFS = ZORIElementaryFunctionalSpecification_var;
using ImportEFS = TrevalonImportEFSServices;

// Makes a copy of `source` in the import, with the same type and a result of its own.
HRESULT MakeSameElementary(ZORBaseUnknown* source, ZORBaseUnknown* import, ZORBaseUnknown* targetCFS,
                           EFS& copy) {
  SourceType type;
  ZORUnicodeString operand;
  if (!type.Read(source, targetCFS) ||
      Failed(Elementary::GetElementaryFuncSpecOperandName(source, operand))) {
    return E_FAIL;
  }
  const HRESULT made = TrevalonFunctionalSpecificationServices::CreateElementaryFuncSpecAndFRTC(
      import, operand, type.catalog, type.startup, type.clientId, &copy.Receive());
  return Failed(made) || !copy ? E_FAIL : S_OK;
}

// Stores in the copy the source's identifier, by which later updates find the source, and whether the source
// gives its shape. With `inactive`, the copy is switched off. Enters copy and source in `infos`.
HRESULT RememberSource(ZORBaseUnknown* import, ZORBaseUnknown* copy, ZORBaseUnknown* source, bool inactive,
                       ZORFmIsEFSInfos& infos) {
  ZOROmxAny identifier;
  // The source may be a copy itself. It then counts as off when it remembers that its own source is off.
  ZORBoolean isActive = FALSE, isItsSourceActive = TRUE;
  // The first failing step ends the chain. The stored activity is the conjunction of both flags: a
  // source that gives its shape but remembers that its own source is off (TRUE and FALSE) is
  // stored as off.
  if (Failed(Elementary::SwapQualityListOfElementaryFuncSpecsAttribute(import, FALSE)) ||
      Failed(TrevalonOmxAnyBasicServices::GetIdentifier(source, identifier)) ||
      Failed(ImportEFS::SetSourceEFSIdentifier(copy, identifier)) ||
      Failed(GivesItsShape(source, isActive, import)) ||
      Failed(ImportEFS::GetSourceEFSActivity(source, isItsSourceActive)) ||
      Failed(ImportEFS::SetSourceEFSActivity(copy, isActive && isItsSourceActive)) ||
      (inactive && Failed(TrevalonActivityServices::SwapActivity(
                       copy, FALSE, ZORFmSwapActivityMngtMode_MechanicalProperties)))) {
    return E_FAIL;
  }
  // Entered last, after every step that can fail, and in both lists together. So a target and its
  // source have the same position, and a failed copy leaves no entry.
  infos.createdTargets.Append(copy);
  infos.createdSources.Append(source);
  return S_OK;
}

}  // namespace

HRESULT LinkToInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* copy) {
  using Handles = TrevalonImportIHServices;
  ZORIFmInputHandle_var original, own, handle;
  if (Failed(Elementary::GetEFSInputHandle(source, &original.Receive()))) return S_OK;  // no handle
  if (!original) return E_FAIL;
  Elementary::GetEFSInputHandle(copy, &own.Receive());
  // The copy may have the right handle already.
  ZORListValZORBaseUnknown_var linked;
  linked.Append(own);
  if (Succeeded(FindCopyOf(original, linked, &Handles::GetSourceIHIdentifier, &handle.Receive())))
    return S_OK;
  // S_FALSE isn't a failure for Failed(), so CopyElementary keeps a copy whose handle has no
  // counterpart in the import.
  if (Failed(Handles::RetrieveNewTargetInputHandle(import, original, &handle.Receive())) || !handle)
    return S_FALSE;
  return Elementary::LinkEFSToInputHandle(copy, handle);
}

HRESULT OfferedElementary::Read(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                ZORBaseUnknown* source, const ZORListValZORUnicodeString* operands) {
  ZORListValZORBaseUnknown_var refused, accepted;
  // m_inactive is filled before the operands are applied, so it can also hold specifications that
  // m_wanted lacks. Both lists are appended to and not emptied here; use a new object for each
  // reading.
  const HRESULT listed = ImportEFS::GetAllSourceElementaryFuncSpecs(import, configuration, source, accepted,
                                                                    refused, m_inactive);
  if (Failed(listed)) return listed;
  for (const ZORBaseUnknown_var& efs : refused) {
    Trace("Import", [&] {
      return "==> source  EFS  Not Imported (Exluded By application) " + Dump(efs) + " in New Import " +
             Dump(import);
    });
  }
  for (const ZORBaseUnknown_var& efs : accepted) {
    ZORUnicodeString operand;
    // The operand's name matters only when operands are given. One that can't be read or is empty
    // is an error and not a mismatch, because a specification that was silently left out would
    // look like one that is gone from the source.
    if (operands && (Failed(Elementary::GetElementaryFuncSpecOperandName(efs, operand)) || operand.IsEmpty()))
      return E_FAIL;
    if (!operands || operands->Locate(operand)) m_wanted.Append(efs);
  }
  // S_FALSE also when the source offers specifications but none of them is for a chosen operand.
  return m_wanted.Size() ? S_OK : S_FALSE;
}

HRESULT CopyElementary(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* targetCFS,
                       bool inactive, ZORFmIsEFSInfos& infos) {
  EFS copy;
  // The import's list of elementary specifications becomes neutral, so that the new entry doesn't put the
  // import out of date.
  if (Failed(Elementary::SwapQualityListOfElementaryFuncSpecsAttribute(import, FALSE)) ||
      Failed(MakeSameElementary(source, import, targetCFS, copy))) {
    return E_FAIL;
  }
  const HRESULT linked = LinkToInputHandle(import, source, copy);
  // Only real failures lead to the removal. RememberSource enters the copy in `infos` as its last
  // act, so there is no entry to withdraw here.
  if (Failed(linked) || Failed(RememberSource(import, copy, source, inactive, infos))) {
    TrevalonFunctionalSpecificationServices::RemoveElementaryFuncSpecAndFRTC(import, copy);
    return E_FAIL;
  }
  Trace("Import", [&] {
    return "==> Create new EFS " + ZORUnicodeString(inactive ? " <Deactivated> " : "") + Dump(copy) +
           " of Import " + Dump(import) + " From Source " + Dump(source);
  });
  return linked;
}

HRESULT TrevalonImportEFSServices::GetAllSourceElementaryFuncSpecs(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
    ZORListValZORBaseUnknown_var& toImport, ZORListValZORBaseUnknown_var& notImported,
    ZORListValZORBaseUnknown_var& toDeactivate) {
  using Switches = TrevalonDynamicFlagsServices;
  if (!import || !source) return ArgumentError();
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  const HRESULT read =
      GetListOfSourceFuncElement(source, listed.Receive(), ZORFmInternalFuncElemType_ElementaryFuncSpec);
  // S_FALSE for an empty source leaves here as well, with the three output lists untouched.
  if (read != S_OK) return read;

  // The application decides about each elementary specification, unless one of these debug flags does.
  const bool allInactive = Switches::ForceDeactivateAllDressupTargetForDebug();
  const bool allActive = Switches::ForceActivateAllDressupTargetForDebug();
  const ZORIFmImportMngt_var application(import);
  // Without an application to ask, or with the flag that forces all elements in, each
  // specification stays wanted and active as initialised in the loop.
  const bool isAsked = application && !Switches::ForceAllFuncElemInImportForDebug();
  for (const ZORBaseUnknown_var& efs : *listed) {
    ZORBoolean isWanted = TRUE, isActive = TRUE;
    if (isAsked) {
      const EFS elementary(efs);
      ZORIFunctionalSpecification_var owner;
      if (elementary) elementary->GetFunctionalSpecification(&owner.Receive());
      // A specification without a known owner can't be put to the application, which ends the
      // whole listing with E_FAIL.
      const HRESULT told =
          owner ? application->IsImportableEFS(elementary, owner, configuration, isWanted, isActive) : E_FAIL;
      // E_NOTIMPL is a failure code too, so it is singled out: an application without an opinion
      // accepts everything as active. Both flags are set again in case the call has changed them.
      if (told == E_NOTIMPL) isWanted = isActive = TRUE;
      if (Failed(told) && told != E_NOTIMPL) return E_FAIL;
    }
    (isWanted ? toImport : notImported).Append(efs);
    // Forcing inactive outranks forcing active: with both flags on, a wanted specification is
    // still switched off. Refused ones don't get into this list.
    if (isWanted && (allInactive || (!isActive && !allActive))) toDeactivate.Append(efs);
  }
  return toImport.Size() ? S_OK : S_FALSE;
}
