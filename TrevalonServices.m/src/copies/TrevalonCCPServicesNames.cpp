// Gives pasted elements the names that were set on their sources, with new numbers where these are taken.
#include "ArgumentError.h"
#include "FindAppropriateNameForNewInstance.h"
#include "HostFrame.h"
#include "Says.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonCCPServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORIAlias.h"
#include "ZORIContainer.h"
#include "ZORIPrtContCCPManagement.h"
#include "ZORISpecObject.h"

// Starts from a pasted copy, finds the source it was made from in the associations, and carries
// the source's name over to the copy. The name is only transferred when the container of the copy
// calls for new names and the source has a persistent name; otherwise the copy stays as it is and
// the answer is still S_OK. A copy without a known source gives S_FALSE. The alias is written only
// if the name found differs from the present one.
HRESULT TrevalonCCPServices::UpdateAlias(ZORBaseUnknown* copy,
                                         const ZORBaseUnknown_Associations& associations,
                                         const ZORFormat* format) {
  if (!copy || !format) return ArgumentError();
  const ZORISpecObject_var feature(copy);
  const ZORISpecObject_var source(feature ? associations.WasAssociatedTo(feature) : nullptr);
  return source ? UpdateAliasOnCopy(source, feature, format) : S_FALSE;
}

HRESULT TrevalonCCPServices::UpdateAliasOnCopy(ZORBaseUnknown* source, ZORBaseUnknown* copy,
                                               const ZORFormat* format) {
  if (!source || !copy || !format) return ArgumentError();
  const ZORISpecObject_var feature(copy);
  ZORIContainer_var container;
  if (feature) feature->GetFeatContainer(container.Receive());
  ZORBoolean necessary = FALSE;
  if (!container || Failed(UpdateAliasOnCopyNecessary(container, necessary))) return E_FAIL;
  ZORUnicodeString name;
  if (!necessary || !AliasModifiedByUser(source, name)) return S_OK;
  const ZORIAlias_var alias(copy);
  if (!alias) return E_FAIL;
  return InHostFrame([&] {
    ZORUnicodeString newName;
    FindAppropriateNameForNewInstance(container, format, name, newName, feature);
    if (newName != alias->GetAlias()) alias->SetAlias(newName);
    return S_OK;
  });
}

// Whether copies in the container get new names. In its state KeepNames, they aren't renamed.
HRESULT TrevalonCCPServices::UpdateAliasOnCopyNecessary(ZORIContainer* container, ZORBoolean& necessary) {
  // Stays FALSE, with S_OK, when the container has no such state or the state can't be read, so
  // these copies aren't renamed either. A state that is read as MMCCPContext_None gives TRUE.
  necessary = FALSE;
  if (!container) return ArgumentError();
  const ZORIPrtContCCPManagement_var management(container);
  const ZORIIdentifyContext_var state(management);
  auto context = ZORIIdentifyContext::MMCCPContext_None;
  if (state && Succeeded(state->GetCCPContext(context)) &&
      context != ZORIIdentifyContext::MMCCPContext_KeepNames)
    necessary = TRUE;
  return S_OK;
}

// The name counts only when the answer is TRUE. A null feature, or one without a persistent name,
// gives FALSE.
ZORBoolean TrevalonCCPServices::AliasModifiedByUser(ZORBaseUnknown* feature, ZORUnicodeString& name) {
  if (!feature || !Says(&TrevalonAliasBasicServices::HasPersistentName, feature)) return FALSE;
  return Succeeded(TrevalonAliasBasicServices::GetPersistentName(feature, name)) ? TRUE : FALSE;
}
