#include "ZORECFSTemplateAdpt.h"
#include "ZORExtension.h"

// Dressups change the solid once all is added and removed; only drilling comes after them.
class ZORECFSTemplateDressedPrtCFS : public ZORExtension<ZORECFSTemplateDressedPrtCFS, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"DressedPrtCFS"}};

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = "XMLData/DressedPrtCFS.xml";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplateDressedPrtCFS)
