/*
 * Checks how a feature leads to its document, part, product, startup and catalog, and what the
 * services answer when there is no such thing. Each test starts from one new feature in the
 * fixture's document and asks the static services about it. Outputs are often reused from one call
 * to the next, so a call that forgot to write its answer would leave the old one and fail the
 * check. The last error is state shared between calls, so the test that provokes errors clears it
 * before each call and once more at the end.
 */
#include "FeatureTest.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "ZORMbiErrorServices.h"

namespace {

class Documents : public FeatureTest {
 protected:
  // GoogleTest builds a new fixture for each test, so no test sees a feature that another one
  // changed. The base class is constructed first, which lets this initialiser rely on it.
  ZORISpecObject_var m_feature = Make();
};

TEST_F(Documents, AFeatureKnowsWhereItLives) {
  EXPECT_EQ(TrevalonDocumentServices::GetDocument(m_feature, ""), m_document);
  EXPECT_EQ(TrevalonDocumentServices::GetDocument(m_feature, ZORDocument::PartType), m_document);
  // The type narrows the answer: the feature does live in a document, but not in one of this type,
  // so the result is null.
  EXPECT_EQ(TrevalonDocumentServices::GetDocument(m_feature, "Drawing"), nullptr);
  EXPECT_EQ(TrevalonDocumentServices::GetDocument(nullptr, ""), nullptr);

  const ZORISpecObject_var part = TrevalonDocumentServices::GetPart(m_feature);
  EXPECT_EQ(part, m_document->GetPart());
  EXPECT_EQ(TrevalonDocumentServices::GetPart(part), part);
  ZORBoolean answer = FALSE;
  EXPECT_EQ(TrevalonDocumentServices::IsAPart(part, answer), S_OK);
  EXPECT_TRUE(answer);
  // "answer" is still TRUE from the part, so the call has to write FALSE itself.
  EXPECT_EQ(TrevalonDocumentServices::IsAPart(m_feature, answer), S_OK);
  EXPECT_FALSE(answer);
  EXPECT_EQ(TrevalonDocumentServices::IsDocumentDirty(m_feature, answer), S_OK);
  EXPECT_TRUE(answer);
}

TEST_F(Documents, APartHasOneProductThatBearsItsName) {
  ZORBaseUnknown_var product;
  // The checks below all build on the product or its part, so a failure here ends the test.
  ASSERT_EQ(TrevalonDocumentServices::GetUniqueProduct(m_feature, &product.Receive()), S_OK);
  ZORBoolean answer = FALSE;
  EXPECT_EQ(TrevalonDocumentServices::IsAProduct(product, answer), S_OK);
  EXPECT_TRUE(answer);
  EXPECT_TRUE(TrevalonDocumentServices::ValidProductForImport(product));
  EXPECT_FALSE(TrevalonDocumentServices::ValidProductForImport(m_feature));
  ZORBaseUnknown_var root;
  EXPECT_EQ(TrevalonDocumentServices::GetRootProduct(product, &root.Receive()), S_OK);
  // Nothing stands above the product of a lone part, so it is its own root.
  EXPECT_EQ(root, product);
  ZORUnicodeString name;
  EXPECT_EQ(TrevalonDocumentServices::GetPartName(m_feature, name), S_OK);
  EXPECT_FALSE(name.IsEmpty());
}

TEST_F(Documents, AnObjectOutsideAnyDocumentFailsWithoutTraces) {
  const auto plainObject = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  // The old text is there to be wiped: a failing GetStorageName must leave an empty name, not
  // "before".
  ZORUnicodeString name = "before";
  ZORBaseUnknown_var product;
  EXPECT_EQ(TrevalonDocumentServices::GetStorageName(plainObject, name), E_FAIL);
  EXPECT_TRUE(name.IsEmpty());
  EXPECT_EQ(TrevalonDocumentServices::GetPartName(plainObject, name), E_FAIL);
  EXPECT_EQ(TrevalonDocumentServices::GetUniqueProduct(plainObject, &product.Receive()), E_FAIL);
  EXPECT_EQ(TrevalonDocumentServices::SwapDocumentLinksForCCP(plainObject), E_FAIL);
  EXPECT_EQ(TrevalonDocumentServices::SwapDocumentLinksForCCP(m_feature), E_FAIL);  // it follows no reference
  // Null is told apart from an object that can't be handled: E_INVALIDARG here, E_FAIL above.
  EXPECT_EQ(TrevalonDocumentServices::SwapDocumentLinksForCCP(nullptr), E_INVALIDARG);
}

TEST_F(Documents, StartupsAreFoundInTheirCatalog) {
  // The result tells how far the search got. A catalog name with an extension that isn't found
  // gives E_ACCESSDENIED, while a name without an extension, or a startup that the catalog doesn't
  // hold, gives E_FAIL.
  const struct {
    const char* catalog;
    const char* startup;
    HRESULT result;
  } cases[] = {
      {"TrevalonFeatures.feat", "FunctionalSpecification", S_OK},
      {"TrevalonFeatures.feat", "Nowhere", E_FAIL},
      {"Nowhere.feat", "FunctionalSpecification", E_ACCESSDENIED},
      {"Nowhere.ZORfct", "FunctionalSpecification", E_ACCESSDENIED},
      {"TrevalonFeatures", "FunctionalSpecification", E_FAIL},
      {"TrevalonFeatures.feat", "", E_FAIL},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.startup << " in " << c.catalog);
    ZORISpecObject_var startup;
    EXPECT_EQ(TrevalonCatalogBasicServices::FindStartup(GetContainer(), c.catalog, c.startup, "",
                                                        &startup.Receive(), FALSE),
              c.result);
    // The handle may be filled only on S_OK, which is the first of the six cases; the other five
    // must leave it empty.
    EXPECT_EQ(startup != nullptr, c.result == S_OK);
  }
  ZORISpecObject_var startup;
  // The names are those of the case that succeeds above, so the missing container alone causes the
  // refusal.
  EXPECT_EQ(TrevalonCatalogBasicServices::FindStartup(
                nullptr, "TrevalonFeatures.feat", "FunctionalSpecification", "", &startup.Receive(), FALSE),
            E_INVALIDARG);
}

TEST_F(Documents, AMissingStartupIsToldByANumberedError) {
  for (const char* catalog : {"TrevalonFeatures.feat", "Nowhere.feat", "Nowhere"}) {
    // Without this an error left by the round before would satisfy the check below, even if this
    // call had set none.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    ZORISpecObject_var startup;
    // With TRUE as the last argument the result is E_FAIL for "Nowhere.feat" too, which gives
    // E_ACCESSDENIED in the test above, where it is FALSE.
    EXPECT_EQ(TrevalonCatalogBasicServices::FindStartup(GetContainer(), catalog, "Nowhere", "",
                                                        &startup.Receive(), TRUE),
              E_FAIL);
    EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL)) << catalog;
  }
  // The error outlives the call that set it, so it is cleared here for the tests that run later in
  // the same process and expect none.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
}

TEST_F(Documents, AFeatureTellsItsStartupAndCatalog) {
  const ZORISpecObject_var specification = Make("FunctionalSpecification", "TrevalonFeatures.feat");
  ZORUnicodeString name;
  EXPECT_EQ(TrevalonCatalogBasicServices::GetStartupName(specification, name), S_OK);
  EXPECT_EQ(name, "FunctionalSpecification");
  // "name" still holds the startup's name, so the check after this shows that it was overwritten.
  EXPECT_EQ(TrevalonCatalogBasicServices::GetSpecCatalogName(specification, "", name), S_OK);
  EXPECT_EQ(name, "TrevalonFeatures.feat");
}

}  // namespace
