// The knowledge browser shows root functional sets without a name.
#include "ZORExtension.h"
#include "ZORIJofCustomNaming.h"

class ZOREJofCustomNamingRootFuncSet
    : public ZORExtension<ZOREJofCustomNamingRootFuncSet, ZORIJofCustomNaming> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIJofCustomNaming::MetaObject, {"RootFunctionalSet"}};

  int IsCustomNamed() override { return 1; }
  int CanRename() override { return 0; }
  int IsPublished() override { return 0; }
  ZORUnicodeString GetCustomName() override { return ""; }
  ZORBaseUnknown_var GetNamedObject() override { return nullptr; }
};
ZOR_REGISTER_BOA(ZORIJofCustomNaming, ZOREJofCustomNamingRootFuncSet)
