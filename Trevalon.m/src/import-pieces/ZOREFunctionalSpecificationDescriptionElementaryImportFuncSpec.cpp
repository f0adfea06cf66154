// What an elementary import says of itself. Its import keeps what they have in common.
#include "Ancestors.h"
#include "ImportDescription.h"
#include "TrevalonImportAttributesServices.h"

class ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec, ImportDescription> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ElementaryImportFuncSpec"}};

  // An elementary import fits the combining shape when its import does, which is asked before its pieces.
  HRESULT ComputeOperandsToConnect() override { return S_OK; }

 protected:
  ZORBaseUnknown_var GetKeeper() const override { return FatherOf(GetImpl()); }
  // A whole set has none: its specifications have them.
  bool HasNoOwnResults() const override {
    ZORFmImportType type{};
    return Succeeded(TrevalonImportAttributesServices::GetImportType(GetImpl(), type)) &&
           type == ZORFmImportType_FunctionalSet;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription,
                 ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec)
