#include "ZORECFSTemplateAdpt.h"
#include "ZORExtension.h"

// Names the file that describes what a combining shape of the type holds.
class ZORECFSTemplateThinPrtCFS : public ZORExtension<ZORECFSTemplateThinPrtCFS, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"ThinPrtCFS"}};

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = "XMLData/ThinPrtCFS.xml";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplateThinPrtCFS)
