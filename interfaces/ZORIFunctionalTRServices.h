// Technological results (TR) of functional specifications: how they follow changes, copies and moves. The
// library implements this interface; other libraries get the object by ZORCreateZORIFunctionalTRServices.
#pragma once

#include "ZORFmImportType.h"
#include "ZORInterface.h"

class ZORITerTechResBody;
class ZORITerTechResList;
class ZORMathTransformation;

class ZORIFunctionalTRServices : public ZORInterface<ZORIFunctionalTRServices> {
 public:
  // Makes the naming nodes of a technological result (TR) follow a change of shape:
  // - If the TR keeps nodes for each operand, `specification` is a feature with a result of its own, such as
  //   a solid main set. What the nodes have become in this result is stored as the nodes of the TR itself.
  // - Otherwise, what the TR's own nodes have become in the specification's result for each operand is stored
  //   for this operand. `mode` 1 follows the nodes all together, another value one by one.
  virtual HRESULT PropagateFuncSpecModification(ZORBaseUnknown* specification, ZORBaseUnknown* tr,
                                                ZORBoolean mode) = 0;
  // For each operand of the TR, adds the naming scope of the specification's result to the TR. E_FAIL unless
  // the TR keeps nodes for each operand.
  virtual HRESULT AddFRTCScopesToTR(ZORBaseUnknown* specification, ZORBaseUnknown* tr) = 0;
  // Moves the naming nodes of the listed TRs onto a copied or imported specification. Nodes without
  // counterpart there are lost. TRs that don't keep nodes for each operand are left out. E_FAIL when this
  // leaves no TR, or when the import type is missing.
  virtual HRESULT TransferTRToCopy(ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* copy,
                                   ZORITerTechResList* list, ZORFmImportType* importType) = 0;
  // The feature that holds the specification's TRs; E_FAIL when there is none.
  virtual HRESULT GetTRBody(ZORBaseUnknown* specification, ZORITerTechResBody** body) = 0;
  virtual HRESULT SetTRBody(ZORBaseUnknown* specification, ZORBaseUnknown* body) = 0;
  virtual HRESULT UnsetTRBody(ZORBaseUnknown* specification) = 0;
  // Moves the axes of the listed TRs; E_FAIL when one of them couldn't be moved.
  virtual HRESULT TransformTRs(const ZORMathTransformation* transformation, ZORITerTechResList* list) = 0;
};
using ZORIFunctionalTRServices_var = ZORHandle<ZORIFunctionalTRServices>;

// Gives the services. Fails, with null, when the library isn't there.
HRESULT ZORCreateZORIFunctionalTRServices(ZORIFunctionalTRServices*& services);
