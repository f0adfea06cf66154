#include "ZORECFSTemplateAdpt.h"
#include "ZORExtension.h"

// A plan collects what specifications add and remove, and makes no solid of it.
class ZORECFSTemplatePlanPrtCFS : public ZORExtension<ZORECFSTemplatePlanPrtCFS, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"PlanPrtCFS"}};

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = "XMLData/PlanPrtCFS.xml";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplatePlanPrtCFS)
