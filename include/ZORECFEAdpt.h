// Elements of combining shapes: each tells its kind, operand and owner.
#pragma once

#include "ZORICFE.h"

class ZORECFEAdpt : public ZORICFE {
 public:
  HRESULT GetCFEType(ZORFmCFEType& type) const override;
  HRESULT GetBucketName(ZORUnicodeString& name) const override;
  HRESULT GetCFS(ZORICFS** cfs) const override;
  HRESULT IsInternalCFE(ZORBoolean& internal,
                        ZORIFunctionalSpecification** specification = nullptr) const override;
};
