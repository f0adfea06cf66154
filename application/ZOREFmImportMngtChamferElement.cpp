/*
 * Extends how an element is imported: after the adapter has created or synchronized the data, the
 * element takes over the cut and the name from its source. Both entry points end in the same
 * helper, so a later synchronization refreshes what the creation set.
 */
#include "Ancestors.h"
#include "ChamferEdges.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonImportEFSServices.h"
#include "ZOREFmImportMngtElementaryFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORIAlias.h"

// Lets the elements of imported chamfers cut where their sources do.
class ZOREFmImportMngtChamferElement
    : public ZORExtension<ZOREFmImportMngtChamferElement, ZOREFmImportMngtElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"ChamferElement"}};

  using ZOREFmImportMngtElementaryFuncSpecAdpt::CreateData;
  using ZOREFmImportMngtElementaryFuncSpecAdpt::SynchronizeData;

  HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                     ZORBoolean flag) override {
    // The adapter goes first. If it fails, its code is returned, and neither cut nor name is
    // touched.
    const HRESULT created =
        ZOREFmImportMngtElementaryFuncSpecAdpt::CreateData(source, sourceCFS, targetCFS, flag);
    return Failed(created) ? created : TakeCutAndName(source);
  }
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                          int force) override {
    const HRESULT followed =
        ZOREFmImportMngtElementaryFuncSpecAdpt::SynchronizeData(source, sourceCFS, targetCFS, force);
    return Failed(followed) ? followed : TakeCutAndName(source);
  }

 private:
  // Takes over where the source cuts, and the name of its chamfer. Messages need the name, as an import shows
  // no chamfers.
  HRESULT TakeCutAndName(ZORISpecObject* source) {
    // A source that is itself an import has got the chamfer's name as its own alias, from this
    // same method. Any other source has its chamfer as father. So if body B imports from A, and C
    // from B, the element in B reads the father's name, and the one in C reads the alias of the
    // element in B.
    ZORBoolean isCopy = FALSE;
    TrevalonImportEFSServices::IsAnImportedEFS(source, isCopy);
    const ZORISpecObject_var named = isCopy ? ZORISpecObject_var(source) : FatherOf(source);
    ZORUnicodeString name;
    TrevalonAliasBasicServices::GetAlias(named, name, FALSE);
    if (const ZORIAlias_var alias(this); alias) alias->SetAlias(name);
    // Only the cut decides the result: an element without ZORIAlias gets no name, but still its
    // cut.
    return TakeCut(ZORISpecObject_var(this), source);
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtChamferElement)
