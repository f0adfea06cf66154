// What an application decides about the smaller elements that come along with an import: elementary
// specifications, input handles and sub results. CreateData and SynchronizeData fail unless a derived class
// overrides them.
#pragma once

#include "ZOREFmImportMngtAdpt.h"

class ZOREFmImportMngtBasicAdpt : public ZOREFmImportMngtAdpt {
 public:
  using ZOREFmImportMngtAdpt::CreateData;
  using ZOREFmImportMngtAdpt::SynchronizeData;

  HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                     ZORBoolean flag) override;
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) override;
  HRESULT GetUserTransfo(ZORMathTransformation** transfo) const override;
  HRESULT SetUserTransfo(ZORMathTransformation* transfo) override;
  HRESULT GetUserKey(ZORUnicodeString& key) const override;
  HRESULT SetUserKey(const ZORUnicodeString& key) override;

  ZORUnicodeString GetInformationKey(ZORBaseUnknown* element) const;
};
