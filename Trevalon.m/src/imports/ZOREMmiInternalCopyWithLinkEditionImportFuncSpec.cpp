// Points an import at another source in its part.
#include "ReturnNewError.h"
#include "TrevalonGenericSpecServices.h"
#include "TrevalonImportServices.h"
#include "ZORExtension.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORIMmiResultFreeze.h"
#include "ZORIMmiSpecification.h"
#include "ZORMmrGenericInputLink.h"
#include "ZORMmrGenericSpecFactory.h"

using Errors = TrevalonErrorObjServices;

class ZOREMmiInternalCopyWithLinkEditionImportFuncSpec
    : public ZORExtension<ZOREMmiInternalCopyWithLinkEditionImportFuncSpec,
                          ZORIMmiInternalCopyWithLinkEdition> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMmiInternalCopyWithLinkEdition::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT ReplaceInput(const ZORBaseUnknown_var& element, ZORBoolean flag) override {
    if (!element) return ReturnNewError(&Errors::NewError_0100_InternalCopyWithLink_InputNull, this, "");
    const ZORIMmiResultFreeze_var result(this);
    if (!result) return E_FAIL;
    if (result->IsFrozen()) {
      return ReturnNewError(&Errors::NewError_0101_InternalCopyWithLink_ResultFrozen, this, "");
    }
    if (!Fits(element)) return ReturnNewError(&Errors::NewError_0040_InvalidFuncElem, element, "");
    ZORIMmiSpecification_var specification;
    ZORMmrGenericInputLink_var input;
    ZORMmrGenericLink_var link;
    if (Failed(TrevalonGenericSpecServices::CreateSpecAndInputsFromFeature(this, &specification.Receive())) ||
        Failed(specification->GetInputLink("_MML_InputLink", input.Receive())) ||
        Failed(ZORMmrGenericSpecFactory::CreateLinkFromPointedObject(element, link.Receive()))) {
      return E_FAIL;
    }
    return input->SetLink(link, flag);
  }

 private:
  // The import of one specification has no place for all that a body or set gives.
  bool Fits(const ZORBaseUnknown_var& element) {
    ZORFmImportType own = ZORFmImportType_Unknown, other = ZORFmImportType_Unknown;
    TrevalonImportServices::GetImportType(this, own);
    TrevalonImportServices::GetSourceImportType(element, other);
    return own != ZORFmImportType_FunctionalSpecification || other == own;
  }
};
ZOR_REGISTER_BOA(ZORIMmiInternalCopyWithLinkEdition, ZOREMmiInternalCopyWithLinkEditionImportFuncSpec)
