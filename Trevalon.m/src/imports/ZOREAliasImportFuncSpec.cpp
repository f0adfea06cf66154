// Names of imports: the one that was set, else the one taken over from a publication, else an automatic one.
#include "PublishedName.h"
#include "TrevalonMMLServices.h"
#include "ZOREAliasFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREAliasImportFuncSpec : public ZORExtension<ZOREAliasImportFuncSpec, ZOREAliasFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIAlias::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT SetAlias(const ZORUnicodeString& name) override {
    // Stores the name of the publication: it is shown again when the designer takes his own name away.
    TrevalonMMLServices::SetImportNameWithPublicationNameMMLIfNecessary(GetImpl(), FALSE);
    return ZOREAliasFuncSpecAdpt::SetAlias(name);
  }
  ZORUnicodeString GetAlias() override {
    const ZORUnicodeString published = PublishedName(GetImpl());
    return published.IsEmpty() ? ZOREAliasFuncSpecAdpt::GetAlias() : published;
  }
};
ZOR_REGISTER_BOA(ZORIAlias, ZOREAliasImportFuncSpec)
