// What an application says of the elementary specifications that come along with an import: each works on
// copies of the BReps that its source works on. Applications derive from it, and register their class for
// ZORIFmImportMngt.
#pragma once

#include "ZOREFmImportMngtBasicAdpt.h"

class ZORIFunctionalSpecification;

class ZOREFmImportMngtElementaryFuncSpecAdpt : public ZOREFmImportMngtBasicAdpt {
 public:
  using ZOREFmImportMngtBasicAdpt::CreateData;
  using ZOREFmImportMngtBasicAdpt::SynchronizeData;

  HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                     ZORBoolean flag) override;
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) override;

  // Whether the elementary specification changes results of other specifications, so that the copy has to
  // work on the copies of these results. Elementary specifications of dressups don't.
  virtual HRESULT WithBRepsToOperateMngt(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                         ZORBoolean& with);
  // Appends for each cell of a result of the source whether it is to be taken; by default all are.
  virtual HRESULT ValidateCellsToOperate(ZORISpecObject* source, ZORICFS* sourceCFS, ZORBaseUnknown* frtc,
                                         const ZORUnicodeString& operand,
                                         const ZORListValZORBaseUnknown_var& cells, ZORICFS* targetCFS,
                                         ZORIFunctionalSpecification* import, ZORRawCollint& valid);

 private:
  HRESULT TakeReferences(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS);
  HRESULT ManageInputBreps(ZORISpecObject* source);
  HRESULT ManageBRepsToOperate(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS);
  HRESULT ImportCells(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                      ZORIFunctionalSpecification* import, const ZORListValZORISpecObject_var& frtcs,
                      const ZORListValZORUnicodeString& operands);
};
