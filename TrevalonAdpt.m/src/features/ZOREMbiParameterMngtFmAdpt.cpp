#include "ZOREMbiParameterMngtFmAdpt.h"

#include <string_view>

#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORMbiAttribute.h"

namespace {

struct SpecificAttribute {
  std::string_view attribute;
  ZORMbiSpecificAttributeType type;
};
constexpr SpecificAttribute SpecificAttributes[] = {
    {"_Activity", ZORMbiSpecificAttributeType_Activity},
    {"Activity", ZORMbiSpecificAttributeType_Activity},
    {MaAlgorithmConfiguration, ZORMbiSpecificAttributeType_AlgorithmConfiguration},
    {"_ListOfInputHandles", ZORMbiSpecificAttributeType_ListOfInputHandles},
    {"_InputHandle", ZORMbiSpecificAttributeType_InputHandle},
};

}  // namespace

HRESULT ZOREMbiParameterMngtFmAdpt::IsAFeatureWithExposedAttrKeys(ZORBoolean& is) const {
  is = ZORIFunctionalSpecificationDescription_var(GetImpl()) || ZORIFmInputHandle_var(GetImpl());
  return is ? S_OK : S_FALSE;
}

HRESULT ZOREMbiParameterMngtFmAdpt::GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                                       unsigned char withPointed,
                                                       ZORListValZORBaseUnknown_var** holders,
                                                       ZORListValZORUnicodeString** names) const {
  return TrevalonFunctionalSpecificationServices::GetExposedAttrKeys(GetImpl(), keys, withPointed, holders,
                                                                     names);
}

HRESULT ZOREMbiParameterMngtFmAdpt::GetSpecificAttributeType(const ZORUnicodeString& name,
                                                             ZORMbiSpecificAttributeType& type) const {
  type = ZORMbiSpecificAttributeType_None;
  const HRESULT told = ZOREMbiParameterMngtAdpt::GetSpecificAttributeType(name, type);
  if (told != S_FALSE && told != E_NOTIMPL) return told;
  for (const SpecificAttribute& known : SpecificAttributes) {
    if (name != known.attribute.data()) continue;
    type = known.type;
    return S_OK;
  }
  return S_FALSE;
}
