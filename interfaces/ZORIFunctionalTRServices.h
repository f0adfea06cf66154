// Technological results (TR) of functional specifications: how they follow changes, copies and moves. The
// library implements it; other libraries get the object by ZORCreateZORIFunctionalTRServices.
#pragma once

#include "ZORFmImportType.h"
#include "ZORInterface.h"

class ZORITerTechResBody;
class ZORITerTechResList;
class ZORMathTransformation;

class ZORIFunctionalTRServices : public ZORInterface<ZORIFunctionalTRServices> {
 public:
  // Carries the TR's naming nodes through the results of the specification. A TR whose nodes are kept for
  // each operand gets what they became in the element's own result; any other one gets nodes for each
  // operand. Mode 1 follows its nodes as one group, and matters only then.
  virtual HRESULT PropagateFuncSpecModification(ZORBaseUnknown* specification, ZORBaseUnknown* tr,
                                                ZORBoolean mode) = 0;
  // Adds the scopes of the specification's results to connect.
  virtual HRESULT AddFRTCScopesToTR(ZORBaseUnknown* specification, ZORBaseUnknown* tr) = 0;
  // Moves the nodes onto a copied or imported specification. Fails without import type.
  virtual HRESULT TransferTRToCopy(ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* copy,
                                   ZORITerTechResList* list, ZORFmImportType* importType) = 0;
  // The feature that holds the specification's TRs; E_FAIL when there is none.
  virtual HRESULT GetTRBody(ZORBaseUnknown* specification, ZORITerTechResBody** body) = 0;
  virtual HRESULT SetTRBody(ZORBaseUnknown* specification, ZORBaseUnknown* body) = 0;
  virtual HRESULT UnsetTRBody(ZORBaseUnknown* specification) = 0;
  // Moves the axes; E_FAIL when one couldn't be moved.
  virtual HRESULT TransformTRs(const ZORMathTransformation* transformation, ZORITerTechResList* list) = 0;
};
using ZORIFunctionalTRServices_var = ZORHandle<ZORIFunctionalTRServices>;

// Failure and null when the library isn't there.
HRESULT ZORCreateZORIFunctionalTRServices(ZORIFunctionalTRServices*& services);
