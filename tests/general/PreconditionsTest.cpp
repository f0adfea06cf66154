#include "ZORExtension.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORISpecObject.h"
#include "ZORImplementation.h"

class ZORIMmiInternalCopyWithLink;

namespace {

// An import that tells only whether its link stays inside the part.
class ZORETestImport : public ZORExtension<ZORETestImport, ZORIMechanicalImportInternal> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMechanicalImportInternal::MetaObject, {"TestImport"}};
  // It is static because the test holds only the ZORImplementation and never the extension itself.
  static inline int isInternal = 0;

  int IsInternal() override { return isInternal; }

  // The remaining overrides give empty answers, as the test looks only at IsInternal.
  ZORBaseUnknown_var GetRelayFeature() override { return nullptr; }
  ZORISpecObject_var GetProductInWork() override { return nullptr; }
  ZORISpecObject_var GetSourceProduct() override { return nullptr; }
  ZORISpecObject_var ImportedFrom() override { return nullptr; }
  int IsImported() override { return 0; }
  int IsResultSynchronized() override { return 0; }
  HRESULT SynchronizeResult(int) override { return E_NOTIMPL; }
  void DirectlyImportedFrom() override {}
  ZORISpecObject_var GetSelectedFeatureInSourceProduct() override { return nullptr; }
  HRESULT BreakLink() override { return E_NOTIMPL; }
  int IsAContextualImport() override { return 0; }
  void ForceLoad() override {}
  HRESULT GetBRepAttributeStatus(int*) override { return E_NOTIMPL; }
  HRESULT SynchronizeBRepAttributes() override { return E_NOTIMPL; }
};

}  // namespace

ZOR_REGISTER_BOA(ZORIMechanicalImportInternal, ZORETestImport)

TEST(Preconditions, OnlyAnImportInsideThePartIsCopiedWithItsLink) {
  const IID& copy = ZORInterfaceId<ZORIMmiInternalCopyWithLink>;
  const auto mayServe =
      fct_FindMetaObject("ZOREMmiInternalCopyWithLinkImportFuncSpec")->GetPrecondition(copy);
  // Without a precondition there would be nothing to call below, so the test ends here.
  ASSERT_TRUE(mayServe);

  const auto import = ZORBaseUnknown_var::Adopt(new ZORImplementation(fct_FindMetaObject("TestImport")));
  // Only the flag changes while the object stays the same, so the precondition must ask the import
  // each time.
  for (const int isInternal : {0, 1}) {
    ZORETestImport::isInternal = isInternal;
    EXPECT_EQ(mayServe(import, copy), isInternal);
  }
  EXPECT_FALSE(mayServe(import, ZORISpecObject::ClassId())) << "it guards one interface only";
  // An object that is no import, and null, must be refused rather than cause a failure.
  EXPECT_FALSE(mayServe(ZORBaseUnknown_var::Adopt(new ZORBaseUnknown), copy));
  EXPECT_FALSE(mayServe(nullptr, copy));
}
