// Tells formulas and rules that functional bodies are of the type "FunctionalBody".
#include "KnowledgeType.h"
#include "ZORExtension.h"
#include "ZORJofInstanceAdapter.h"

class ZOREInstanceFuncBody : public ZORExtension<ZOREInstanceFuncBody, ZORJofInstanceAdapter> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORBaseUnknown::MetaObject,
      {"FunctionalBody", "MainFunctionalSet", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  ZORIType* Type() const override { return KnowledgeType("FunctionalBody").Detach(); }
};
ZOR_REGISTER_TIE(ZORIInstance, ZOREInstanceFuncBody)
