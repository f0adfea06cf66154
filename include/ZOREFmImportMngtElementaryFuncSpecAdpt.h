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

  // Whether the source changes results of the specification that it was made for. The copy then works on the
  // copies of these results. By default this is so, unless the source lies in a dress-up.
  virtual HRESULT WithBRepsToOperateMngt(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                         ZORBoolean& with);
  // Appends to `valid`, for each of the `cells`, 1 if the copy is to work on it, else 0. By default all
  // get 1. The cells are faces of `frtc`, a result that the source changes.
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
