// Describes an elementary import. What all elementary imports of an import have in common is stored in the
// import.
#include "Ancestors.h"
#include "ImportDescription.h"
#include "TrevalonImportAttributesServices.h"

class ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec, ImportDescription> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ElementaryImportFuncSpec"}};

  // Nothing is checked here: an elementary import fits the combining shape when its import does, and the
  // import was asked before.
  HRESULT ComputeOperandsToConnect() override { return S_OK; }

 protected:
  ZORBaseUnknown_var GetKeeper() const override { return FatherOf(GetImpl()); }
  // An imported functional set has no results itself: the specifications in it have them.
  bool HasNoOwnResults() const override {
    ZORFmImportType type{};
    return Succeeded(TrevalonImportAttributesServices::GetImportType(GetImpl(), type)) &&
           type == ZORFmImportType_FunctionalSet;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription,
                 ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec)
