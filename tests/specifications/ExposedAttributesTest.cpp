/*
 * Extends input handles so that they tell which attributes they expose and which ones hold their
 * results, and checks what the attribute services make of these answers. The extension finds its
 * keys by name, so the fixture has to add "Length" and "Result" to its handle before a service
 * asks. One test looks at exposure, and the other at how the update state of the handle decides
 * whether its result is updated.
 */
#include "FeatureTest.h"
#include "KeyNamed.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"

namespace {

// An input handle that shows its length and makes one result.
class DescribedHandle : public ZORExtension<DescribedHandle, ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"FMInputHandle"}};

  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), "Length"));
    return S_OK;
  }
  HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), "Result"));
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, DescribedHandle)

class Specifications : public FeatureTest {
 protected:
  // The members are initialized in the order of their declaration, and both keys need the handle,
  // so it must stay first.
  ZORISpecObject_var m_handle = Make("FMInputHandle", "TrevalonFeatures.feat");
  ZORISpecAttrKey_var m_length = Add(m_handle, "Length", tk_double);
  ZORISpecAttrKey_var m_result = Add(m_handle, "Result", tk_specobject);
};

TEST_F(Specifications, OnlyExposedAttributesAreShown) {
  const ZORISpecObject_var other = Make();
  ZORBoolean exposed = FALSE;
  // The key comes from another feature, yet it counts as exposed because the handle has an exposed
  // attribute of the same name.
  EXPECT_EQ(TrevalonAttributesServices::IsAExposedAttrKey(m_handle, Add(other, "Length", tk_double), exposed),
            S_OK);
  EXPECT_TRUE(exposed);
  EXPECT_EQ(TrevalonAttributesServices::IsAExposedAttrKey(m_handle, m_result, exposed), S_OK);
  EXPECT_FALSE(exposed);
}

TEST_F(Specifications, TheResultsOfAnUpToDateSpecificationAreUpdated) {
  const ZORISpecObject_var result = Make();
  ZORISpecAttrAccess_var(m_handle)->SetSpecObject(m_result, result);
  result->SetUpToDate(FALSE);
  m_handle->SetUpToDate(FALSE);
  // While the handle itself is late, S_FALSE tells that its result was left as it was.
  EXPECT_EQ(TrevalonAttributesServices::UpdateAllOutAttributes(m_handle, nullptr), S_FALSE);
  EXPECT_FALSE(result->IsUpToDate(nullptr));
  m_handle->SetUpToDate(TRUE);
  EXPECT_EQ(TrevalonAttributesServices::UpdateAllOutAttributes(m_handle, nullptr), S_OK);
  EXPECT_TRUE(result->IsUpToDate(nullptr));
  // A result isn't a specification.
  EXPECT_EQ(TrevalonAttributesServices::UpdateAllOutAttributes(result, nullptr), E_FAIL);
}

}  // namespace
