// Host default of ZORIKeshParmFactory, on the feature container of a part.
#include "Answers.h"
#include "ZORAttributeParm.h"
#include "ZORExtension.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORIKeshParmFactory.h"
#include "ZORParmDictionary.h"
#include "ZORVisitorAdapter.h"

namespace {

class GatheringVisitor final : public ZORVisitorAdapter {
 public:
  GatheringVisitor(const IID& filter, ZORListValZORBaseUnknown_var& gathered)
      : m_filter(filter), m_gathered(gathered) {}

  HRESULT Visit(ZORBaseUnknown* object) override {
    if (!Answers(object, m_filter)) return S_FALSE;
    m_gathered.Append(object);
    return S_OK;
  }

 private:
  IID m_filter;
  ZORListValZORBaseUnknown_var& m_gathered;
};

const char* LateTypeFor(const ZORIType_var& type) {
  if (type == ZORParmDictionary::BooleanType) return "BooleanParameter";
  if (type == ZORParmDictionary::IntegerType) return "IntegerParameter";
  if (type == ZORParmDictionary::RealType) return "RealParameter";
  return type == ZORParmDictionary::StringType ? "StringParameter" : "";
}

}  // namespace

class ZORKeshParmFactoryExt : public ZORExtension<ZORKeshParmFactoryExt, ZORIKeshParmFactory> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  HRESULT CreateGatheringVisitor(const IID& filter, ZORListValZORBaseUnknown_var& gathered,
                                 ZORIVisitor*& visitor) override {
    visitor = new GatheringVisitor(filter, gathered);
    return S_OK;
  }

  HRESULT CreateParameter(const ZORUnicodeString& name, const ZORIValue_var& value,
                          ZORIKeshParm*& parameter) override {
    parameter = nullptr;
    ZORFeatureContainer* const container = ZORFeatureContainer::Behind(GetImpl());
    ZORIType_var type;
    if (value) value->GetType(type.Receive());
    const ZORFeatureType* const lateType = ZORFeatureCatalog::FindType(LateTypeFor(type));
    if (!container || !lateType) return E_FAIL;
    ZORIKeshParm_var newParameter(&container->Make(*lateType, name.GetText()));
    // Pasted copies of the parameter keep the name that is set here, but not the one given to Make.
    if (!name.IsEmpty()) newParameter->SetName(name);
    newParameter->SetValue(value);
    return HandOut(newParameter, parameter);
  }
};

ZOR_REGISTER_BOA(ZORIKeshParmFactory, ZORKeshParmFactoryExt)
