// What an application says of input handles that come along with an import: each selects on the import what
// its source has selected, and takes over the values of the source's parameters. Applications derive from it,
// and register their class for ZORIFmImportMngt.
#pragma once

#include "ZOREFmImportMngtBasicAdpt.h"

class ZORIKeshParm;
class ZORIMfBRep;

class ZOREFmImportMngtInputHandleAdpt : public ZOREFmImportMngtBasicAdpt {
 public:
  using ZOREFmImportMngtBasicAdpt::CreateData;
  using ZOREFmImportMngtBasicAdpt::IsSynchronizedData;
  using ZOREFmImportMngtBasicAdpt::SynchronizeData;

  HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                     ZORBoolean flag) override;
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) override;
  // Compares the selections of the handle with those of its source.
  HRESULT IsSynchronizedData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                             ZORBoolean& synchronized) override;

  // For derived classes. Makes a selection on `target` that corresponds to `brep`, a selection on the source
  // `second`. `element` is the import, or null.
  HRESULT ImportBasicBRep(ZORBaseUnknown* element, ZORBaseUnknown* second, ZORBaseUnknown* target,
                          ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORIMfBRep* brep, ZORIMfBRep** copy);
  HRESULT ImportBasicParameter(ZORIKeshParm* source, ZORIKeshParm* target);
};
