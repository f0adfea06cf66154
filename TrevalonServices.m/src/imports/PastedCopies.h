// Whether a paste brought copies of elements of that kind along with an import: they are used again.
#pragma once

#include "TrevalonCCPServices.h"
#include "ZORFmIsImportData.h"

inline HRESULT FindPasted(ZORBaseUnknown* import, const ZORFmIsImportData& data, const GUID& kind,
                          bool& any) {
  any = false;
  if (!data.associations || !data.copiedObjects) return S_OK;
  ZORListValZORBaseUnknown_var copies;
  if (Failed(TrevalonCCPServices::RetrieveCopiedObjectsInAssociationTable(import, *data.associations, kind,
                                                                          copies))) {
    return E_FAIL;
  }
  any = copies.Size() > 0;
  return S_OK;
}
