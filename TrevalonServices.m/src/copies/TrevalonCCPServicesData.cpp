// What elements remember from copy to paste.
#include <memory>

#include "ArgumentError.h"
#include "IsUnder.h"
#include "Says.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMbiCCPData.h"
#include "ZORISpecObject.h"
#include "ZORPathElement.h"

namespace {

// The name under which the paste data of an import keep the import's source.
constexpr const char* ImportSource = "CCP_IMPORT_Source";

using SetPath = HRESULT (ZORIMbiCCPData::*)(ZORPathElement*);

// Stores a copy of the path in the feature, so that the caller may go on changing the path itself.
HRESULT StorePathCopy(ZORIMbiCCPData& data, SetPath set, ZORPathElement* path) {
  // The temporary holds the clone only until the end of this statement, so no reference is left
  // over here.
  return (data.*set)(ZORPathElement_var::Adopt(path->Clone()));
}

// Clearing the root comes first in the last condition, so it is done even if a path couldn't be
// cleared. The result is S_OK only if everything went well.
HRESULT ClearPasteData(ZORIMbiCCPData& data) {
  const bool cleared = Succeeded(data.RazSourcePath()) && Succeeded(data.RazTargetPath());
  return Succeeded(data.RazRootFeature()) && cleared ? S_OK : E_FAIL;
}

}  // namespace

// Stores all that a later paste needs. The steps don't depend on each other's success: after a
// failure the others still run, so E_FAIL can leave part of the data stored. Without `target`, a
// target path stored earlier stays as it is.
HRESULT TrevalonCCPServices::SetDataForPaste(ZORBaseUnknown* feature, ZORPathElement* source,
                                             ZORPathElement* target, ZORBaseUnknown* root,
                                             ZORUnicodeString* rootName) {
  if (!feature || !source) return ArgumentError();
  const ZORIMbiCCPData_var data(feature);
  if (!data) return S_FALSE;
  const HRESULT sourceSet = StorePathCopy(*data, &ZORIMbiCCPData::SetSourcePath, source);
  const HRESULT targetSet = target ? StorePathCopy(*data, &ZORIMbiCCPData::SetTargetPath, target) : S_OK;
  // A root counts only together with its name; if either is missing, the root is derived from the
  // source path. That derivation answers S_FALSE when the path leads to no import with a source,
  // which isn't a failure here.
  const HRESULT rootSet = root && rootName ? data->SetRootFeature(root, rootName)
                                           : SetRootFeatureFromPathIfPossible(feature, source, data);
  return Failed(sourceSet) || Failed(targetSet) || Failed(rootSet) ? E_FAIL : S_OK;
}

// Fills a copy in the clipboard with the data of the element it was made from. Copies elsewhere
// are left alone with S_FALSE.
HRESULT TrevalonCCPServices::SetDataForPaste(ZORBaseUnknown* copy,
                                             ZORBaseUnknown_Associations& associations) {
  if (!copy) return ArgumentError();
  ZORBoolean inClipboard = FALSE;
  if (Failed(IsClipboardSource(copy, inClipboard))) return E_FAIL;
  if (!inClipboard) return S_FALSE;
  const ZORISpecObject_var source(associations.WasAssociatedTo(copy));
  if (!source) return E_FAIL;
  ZORPathElement_var from, to;
  // The root isn't read, because the call at the end derives it again from the path.
  GetDataForPaste(source, &from.Receive(), &to.Receive(), nullptr, nullptr);
  // A path stored in the source goes before the one extracted from it, so copying an element that
  // still has paste data keeps pointing at the earlier source.
  if (!from) from = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(source));
  return from ? SetDataForPaste(copy, from, to, nullptr, nullptr) : E_FAIL;
}

// Outputs are set to null before anything can be missing, so after S_FALSE they can be tested
// without further care. `source` is required, the others may be null, and the root is read only if
// its name is wanted too. The caller has to delete the name.
HRESULT TrevalonCCPServices::GetDataForPaste(ZORBaseUnknown* feature, ZORPathElement** source,
                                             ZORPathElement** target, ZORBaseUnknown** root,
                                             ZORUnicodeString** rootName) {
  if (!feature || !source) return ArgumentError();
  *source = nullptr;
  if (target) *target = nullptr;
  if (root) *root = nullptr;
  if (rootName) *rootName = nullptr;
  const ZORIMbiCCPData_var data(feature);
  if (!data) return S_FALSE;
  const HRESULT sourceRead = data->GetSourcePath(*source);
  const HRESULT targetRead = target ? data->GetTargetPath(*target) : S_OK;
  const HRESULT rootRead = root && rootName ? data->GetRootFeature(*root, *rootName) : S_OK;
  return Failed(sourceRead) || Failed(targetRead) || Failed(rootRead) ? E_FAIL : S_OK;
}

HRESULT TrevalonCCPServices::RazDataForPaste(ZORBaseUnknown* feature, ZORBoolean force) {
  if (!feature) return ArgumentError();
  ZORBoolean inClipboard = FALSE;
  // With `force` the clipboard isn't asked and `inClipboard` stays FALSE, so the data are cleared
  // there as well. `force` also decides how a failed clearing is told: E_FAIL with it, S_FALSE
  // without.
  if (!force && Failed(IsClipboardSource(feature, inClipboard))) return E_FAIL;
  const ZORIMbiCCPData_var data(feature);
  if (inClipboard || !data) return S_FALSE;  // a copy in the clipboard keeps its data for the next paste
  if (Succeeded(ClearPasteData(*data))) return S_OK;
  return force ? E_FAIL : S_FALSE;
}

HRESULT TrevalonCCPServices::SwapDataForPasteFeature(ZORBaseUnknown* from, ZORBaseUnknown* to) {
  if (!from || !to) return ArgumentError();
  ZORPathElement_var source, target;
  ZORBaseUnknown_var root;
  ZORUnicodeString* name = nullptr;
  const HRESULT read = GetDataForPaste(from, &source.Receive(), &target.Receive(), &root.Receive(), &name);
  // The name now belongs to this function, and the pointer deletes it on each return below.
  const std::unique_ptr<ZORUnicodeString> rootName(name);
  // No source path means that there is nothing to hand on, so both elements stay as they are.
  if (Failed(read) || !source) return S_FALSE;
  // If `from` is in the clipboard, this answers S_FALSE and clears nothing: the data are then
  // copied to `to` rather than moved, and the next paste finds them again. Elsewhere they leave
  // `from`.
  if (Failed(RazDataForPaste(from, FALSE))) return E_FAIL;
  return SetDataForPaste(to, source, target, root, rootName.get());
}

// Hands the paste data from a clipboard copy to what was pasted from it. A specification has only
// its own data to pass on; for other elements the specifications below it follow one by one.
HRESULT TrevalonCCPServices::SwapDataForPaste(ZORBaseUnknown* clipboardCopy,
                                              ZORBaseUnknown_Associations& associations) {
  if (!clipboardCopy) return ArgumentError();
  ZORBoolean inClipboard = FALSE;
  if (Failed(IsClipboardSource(clipboardCopy, inClipboard))) return E_FAIL;
  if (!inClipboard) return S_FALSE;
  ZORISpecObject_var copy;
  const HRESULT found = GetTargetFeature(clipboardCopy, associations, &copy.Receive());
  // A missing counterpart is remembered as a failure but doesn't stop the call, so the
  // specifications inside still get their data. An element without data gives S_FALSE, which
  // doesn't count as a failure.
  const HRESULT ownSwapped = Succeeded(found) && copy ? SwapDataForPasteFeature(clipboardCopy, copy) : E_FAIL;
  if (ZORIFunctionalSpecification_var(clipboardCopy)) return Failed(ownSwapped) ? E_FAIL : S_OK;

  ZORListValZORBaseUnknown_var copies, sources;
  if (Failed(RetrieveCopiedObjectsInAssociationTable(
          clipboardCopy, associations, ZORIFunctionalSpecification::ClassId(), copies, &sources)))
    return E_FAIL;
  bool allSwapped = true;
  // Positions in these lists start at 1. With three pairs of which the second has its source
  // outside the clipboard copy, positions 1 and 3 are swapped and 2 is skipped.
  for (int position = 1; position <= copies.Size(); ++position) {
    if (!IsUnder(sources[position], clipboardCopy)) continue;
    // One failure doesn't keep the rest from being swapped; it only turns the final answer into
    // E_FAIL.
    if (Failed(SwapDataForPasteFeature(sources[position], copies[position]))) allSwapped = false;
  }
  return Failed(ownSwapped) || !allSwapped ? E_FAIL : S_OK;
}

HRESULT TrevalonCCPServices::SetSourcePath(ZORBaseUnknown* feature, ZORPathElement* path) {
  if (!feature || !path) return ArgumentError();
  const ZORIMbiCCPData_var data(feature);
  if (!data) return S_FALSE;
  const HRESULT stored = StorePathCopy(*data, &ZORIMbiCCPData::SetSourcePath, path);
  // The root depends on the source path, so it is derived anew whenever the path changes. A
  // failure there outweighs the result of storing, while its S_FALSE is dropped.
  return Failed(SetRootFeatureFromPathIfPossible(feature, path, data)) ? E_FAIL : stored;
}

HRESULT TrevalonCCPServices::SetTargetPath(ZORBaseUnknown* feature, ZORPathElement* path) {
  if (!feature || !path) return ArgumentError();
  const ZORIMbiCCPData_var data(feature);
  // Unlike the source path, the target has no influence on the root, so nothing else needs
  // renewing.
  return data ? StorePathCopy(*data, &ZORIMbiCCPData::SetTargetPath, path) : S_FALSE;
}

ZORPathElement* TrevalonCCPServices::GetSourcePath(ZORBaseUnknown* feature) {
  const ZORIMbiCCPData_var data(feature);
  ZORPathElement_var path;
  if (data) data->GetSourcePath(path.Receive());
  // Detach gives the reference to the caller, who has to release the path. Null means that none is
  // stored or that the feature can't hold paste data.
  return path.Detach();
}

ZORPathElement* TrevalonCCPServices::RetrieveTargetPath(ZORBaseUnknown* feature) {
  const ZORIMbiCCPData_var data(feature);
  ZORPathElement_var path;
  if (data) data->GetTargetPath(path.Receive());
  return path.Detach();
}

ZORPathElement* TrevalonCCPServices::GetTargetPath(ZORBaseUnknown* feature, ZORIContainer* container) {
  ZORPathElement* const stored = RetrieveTargetPath(feature);
  // The stored path goes first; the container is asked only when there is none. Without either the
  // result is null.
  return stored || !container ? stored : TrevalonBaseUIServices::GetTargetPath(container);
}

HRESULT TrevalonCCPServices::GetRootFeature(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                            ZORBaseUnknown** root) {
  if (!feature || name.IsEmpty() || !root) return ArgumentError();
  *root = nullptr;
  const ZORIMbiCCPData_var data(feature);
  // The name is the key under which the root was stored, for instance ImportSource for one that
  // came from an import's path.
  return data ? data->GetRootFeature(name, *root) : S_FALSE;
}

HRESULT TrevalonCCPServices::SetRootFeature(ZORBaseUnknown* feature, ZORBaseUnknown* root,
                                            ZORUnicodeString* name) {
  if (!feature || !root || !name || name->IsEmpty()) return ArgumentError();
  const ZORIMbiCCPData_var data(feature);
  return data ? data->SetRootFeature(root, name) : S_FALSE;
}

HRESULT TrevalonCCPServices::SetRootFeatureFromPathIfPossible(ZORBaseUnknown* feature, ZORPathElement* path,
                                                              ZORIMbiCCPData* data) {
  if (!feature || !path || !data) return ArgumentError();
  ZORBoolean inClipboard = FALSE;
  // This only refuses a feature without container. Whether the feature is in the clipboard doesn't matter.
  if (Failed(IsClipboardSource(feature, inClipboard))) return E_FAIL;
  ZORIFunctionalSpecification_var specification;
  if (Failed(TrevalonBaseUIServices::GetFunctionalSpecificationInPath(path, &specification.Receive())) ||
      !specification)
    return S_FALSE;
  ZORBoolean isImport = FALSE, withoutInput = FALSE, linkedOutside = FALSE;
  if (Failed(TrevalonImportServices::IsAnImport(specification, isImport, withoutInput, linkedOutside)))
    return E_FAIL;
  // An import that has no input but is linked outside still goes on: TRUE, TRUE, TRUE passes,
  // while TRUE, TRUE, FALSE ends here.
  if (!isImport || (withoutInput && !linkedOutside)) return S_FALSE;  // no link, so no source
  ZORISpecObject_var source;
  if (Failed(TrevalonMMLServices::GetSourceMML(specification, &source.Receive(), TRUE)) || !source)
    return E_FAIL;
  // The name is a local whose address is passed on, so it is valid only during the call.
  ZORUnicodeString name(ImportSource);
  return data->SetRootFeature(source, &name);
}

// Shortens the caller's path itself, from the leaf upwards, until `copied` is its end. With
// A/B/C/D and `copied` B, D and C are removed and A/B is left.
HRESULT TrevalonCCPServices::SimplifySourcePath(ZORBaseUnknown* feature, ZORPathElement* path,
                                                ZORBaseUnknown* copied) {
  if (!feature || !path) return ArgumentError();
  // If `copied` is null or doesn't lie on the path, nothing stops the loop and it removes each
  // element it meets up to the top.
  const ZORISpecObject_var end(copied);
  path->InitToLeafElement();
  while (ZORBaseUnknown* const element = path->NextFatherElement()) {
    const ZORISpecObject_var object(element);
    if (end && object == end) break;
    path->RemoveElement(element);
  }
  return S_OK;
}

HRESULT TrevalonCCPServices::GiveLocalContextPath(ZORPathElement* source, ZORPathElement* target,
                                                  ZORIContainer* container, ZORPathElement** localContext,
                                                  ZORPathElement** localTarget, ZORUnicodeString&) {
  if (!source || !target || !container || !localContext || !localTarget) return ArgumentError();
  *localContext = source->Clone();
  *localTarget = target->Clone();
  return S_OK;
}
