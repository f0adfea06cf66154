// A feature inside an import, made for a global specification of the source. It stores the name of that
// specification. Applications that keep more data on such features derive from this class.
#pragma once

#include "ZORExtension.h"
#include "ZORIFmInternalImportFuncFtr.h"
#include "ZORLists.h"

class ZORIBRepAccess;
class ZORIMfBRep;

class ZOREFmInternalImportFuncFtrAdpt
    : public ZORExtension<ZOREFmInternalImportFuncFtrAdpt, ZORIFmInternalImportFuncFtr> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInternalImportFuncFtr::MetaObject, {"InternalGlobalFuncFeat"}};

  HRESULT InitData(ZORISpecObject* source) override;
  HRESULT SynchronizeData(ZORISpecObject* source, int force) override;
  HRESULT IsDataSynchronized(ZORISpecObject* source, ZORBoolean& synchronized) override;
  HRESULT GetIdentifyName(ZORUnicodeString& name) override;
  HRESULT SetIdentifyName(const ZORUnicodeString& name) override;

  // For derived classes. DuplicateBRep and DuplicateBReps copy selections of the source to the import that
  // this feature lies in. FindTargetBRepAccess only finds the selected cell there, and makes no BRep feature.
  HRESULT DuplicateBRep(ZORIMfBRep* brep, ZORIMfBRep** copy);
  HRESULT DuplicateBReps(const ZORListValZORISpecObject_var& breps, ZORListValZORISpecObject_var& copies);
  HRESULT FindTargetBRepAccess(ZORIMfBRep* brep, ZORIBRepAccess** access);
};
