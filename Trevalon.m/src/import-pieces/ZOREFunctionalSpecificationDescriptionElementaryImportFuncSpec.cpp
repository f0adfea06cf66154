// Describes an elementary import. The type and version of the combining shape that it fits are stored in the
// import that holds it.
#include "Ancestors.h"
#include "ImportDescription.h"
#include "TrevalonImportAttributesServices.h"

class ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec, ImportDescription> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ElementaryImportFuncSpec"}};

  // Nothing is checked here: an elementary import fits the combining shape when its import does.
  HRESULT ComputeOperandsToConnect() override { return S_OK; }

 protected:
  ZORBaseUnknown_var GetKeeper() const override { return FatherOf(GetImpl()); }
  // An elementary import has results of its own. Only one that takes over a whole functional set would have
  // none.
  bool HasNoOwnResults() const override {
    ZORFmImportType type{};
    return Succeeded(TrevalonImportAttributesServices::GetImportType(GetImpl(), type)) &&
           type == ZORFmImportType_FunctionalSet;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription,
                 ZOREFunctionalSpecificationDescriptionElementaryImportFuncSpec)
