// What an application says of the smaller elements that come along with an import. Nobody can tell what such
// an element takes over: a derived class makes and synchronises its data, which fails without one.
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
