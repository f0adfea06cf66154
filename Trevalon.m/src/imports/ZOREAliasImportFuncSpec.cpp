// Names of imports: the name that the designer gave, else that of the publication that the import comes from.
#include "PublishedName.h"
#include "TrevalonMMLServices.h"
#include "ZOREAliasFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREAliasImportFuncSpec : public ZORExtension<ZOREAliasImportFuncSpec, ZOREAliasFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIAlias::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT SetAlias(const ZORUnicodeString& name) override {
    // Stores the present name of the publication: it is shown again when the designer takes his own name
    // away.
    TrevalonMMLServices::SetImportNameWithPublicationNameMMLIfNecessary(GetImpl(), FALSE);
    return ZOREAliasFuncSpecAdpt::SetAlias(name);
  }
  ZORUnicodeString GetAlias() override {
    const ZORUnicodeString published = PublishedName(GetImpl());
    return published.IsEmpty() ? ZOREAliasFuncSpecAdpt::GetAlias() : published;
  }
};
ZOR_REGISTER_BOA(ZORIAlias, ZOREAliasImportFuncSpec)
