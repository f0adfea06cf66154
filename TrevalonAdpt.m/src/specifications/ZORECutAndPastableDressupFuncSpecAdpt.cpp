#include "ZORECutAndPastableDressupFuncSpecAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FM_CCP.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "ZORIBRepAccess.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

// Puts the new selection into all attributes of the input handle that hold the old selection. An attribute
// that is a list keeps the old selection, too, until this selection is deleted. E_FAIL when the handle names
// no attributes for selections, or an attribute can't be read.
HRESULT ReplaceSelection(const ZORIFmInputHandle& handle, const ZORISpecObject_var& old,
                         const ZORISpecObject_var& newSelection) {
  ZORListValZORBaseUnknown_var holders;
  ZORListValZORISpecAttrKey_var keys;
  if (Failed(handle.GetBrepsAttrKeys(holders, keys)) || holders.Size() != keys.Size() || !keys.Size())
    return E_FAIL;
  HRESULT result = S_OK;
  for (int position = 1; position <= keys.Size(); ++position) {
    const ZORISpecAttrAccess_var access(holders[position]);
    if (!access || !keys[position]) {
      result = E_FAIL;
      continue;
    }
    ZORISpecObject_var held;
    access->GetSpecObject(keys[position], 0, held.Receive());
    if (held == old || access->LocateSpecObject(keys[position], old))
      access->SetSpecObject(keys[position], newSelection);
  }
  return result;
}

}  // namespace

unsigned int ZORECutAndPastableDressupFuncSpecAdpt::GetDefaultCCPBehavior() { return FM_CCP_ReplaceBRep; }

// Makes a BRep feature of the cell that the designer has picked for the paste. In all input handles of the
// specification, this new selection takes the place of the copied one, which is `favorite`.
HRESULT ZORECutAndPastableDressupFuncSpecAdpt::FeaturizeYourSelectedObject(ZORIBRepAccess* selected,
                                                                           ZORIMfBRep* favorite,
                                                                           ZORIMfBRep** made) {
  if (!selected || !favorite || !made) return ArgumentError();
  *made = nullptr;
  const ZORISpecObject_var old(favorite);
  if (!old) return E_FAIL;
  ZORBaseUnknown_var context;
  if (Failed(TrevalonBRepServices::RetrieveEFSInputContext(this, favorite, selected, &context.Receive())))
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0089_ImpossiblePasteOnThisSelection,
                          static_cast<ZORBaseUnknown*>(this), static_cast<ZORBaseUnknown*>(selected),
                          "invalid selection : paste fillet not possible on this selection");
  ZORIMfBRep_var newSelection;
  if (Failed(TrevalonBRepServices::FeaturizeBRep(favorite, selected, context, &newSelection.Receive())) ||
      !newSelection)
    return E_FAIL;

  const ZORIFunctionalSpecification_var specification(this);
  if (!specification) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> handles;
  if (Failed(specification->GetListOfInputHandles(handles.Receive())) || !handles.Get()) return S_FALSE;
  int completeHandles = 0;
  for (const ZORBaseUnknown_var& each : handles) {
    const ZORIFmInputHandle_var handle(each);
    if (handle && Succeeded(ReplaceSelection(*handle, old, newSelection))) ++completeHandles;
  }
  if (!handles.Size() || completeHandles != handles.Size()) return E_FAIL;
  const ZORISpecObject_var place = FatherOf(old);
  if (place && !FatherOf(newSelection) && Failed(TrevalonBasicServices::AppendChild(place, newSelection)))
    return E_FAIL;
  return HandOut(newSelection, made);
}

// Makes the selections of a pasted dress-up lie on the solid that the dress-up starts from. The designer has
// picked them on the finished solid, which depends on the dress-up itself.
HRESULT ZORECutAndPastableDressupFuncSpecAdpt::FinalCCPManagement(const Favorites& favorites) {
  const HRESULT replaced = ZORECutAndPastableFuncSpecAdpt::FinalCCPManagement(favorites);
  if (Failed(replaced)) return replaced;
  return ForEach(favorites.selections, [](ZORBaseUnknown& each) {
    const ZORIMfBRep_var selection(&each);
    ZORBaseUnknown_var user;
    if (selection) selection->GetSelectingElement(user.Receive());
    const ZORIElementaryFunctionalSpecification_var element(user);
    return element ? element->SwapBRepSupportOnElementaryFuncSpecInputContext(selection) : S_OK;
  });
}

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORECutAndPastableDressupFuncSpecAdpt)
