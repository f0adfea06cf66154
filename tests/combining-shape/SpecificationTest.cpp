// The attributes that specifications expose, and their elementary specifications.
#include "Contributions.h"
#include "OwnedList.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORIElementaryFunctionalSpecification.h"

namespace {

using Specifications = TrevalonFunctionalSpecificationServices;

// Holds one block whose attribute "Exposed" lists the names that a test wants exposed. Tests
// change that list through Expose() and then ask the services about the same block.
class Exposed : public Contributions {
 protected:
  void Expose(std::initializer_list<const char*> names) const {
    const ZORISpecAttrAccess_var access(m_boss);
    access->SetListString(KeyNamed(access, "Exposed"), Names(names));
  }
  // The service also hands out an access, which is dropped here; tests look at the code and the
  // key.
  HRESULT Find(const char* name, bool useNLS, ZORISpecAttrKey_var& key) const {
    ZORISpecAttrAccess_var access;
    return Specifications::GetValidExposedAttrKey(m_boss, name, &access.Receive(), &key.Receive(), useNLS,
                                                  TRUE);
  }

  const ZORISpecObject_var m_boss = AddBlock({20, 20, 20}, {0, 0, 0}, {});
};

TEST_F(Exposed, AttributesAreFoundByTheOneNameThatTheyHave) {
  ZORISpecAttrKey_var key;
  Expose({"Height", "Profile"});
  // With `useNLS`, too, an attribute without translation is found by its own name.
  for (const bool useNLS : {false, true}) {
    // Names the round in a failure message, since both rounds run the same lines.
    SCOPED_TRACE(useNLS);
    // ASSERT, because the next line uses the key.
    ASSERT_EQ(Find("Height", useNLS, key), S_OK);
    EXPECT_EQ(key->GetName(), "Height");
  }
  // The name isn't on the list of exposed ones, so it isn't found.
  EXPECT_EQ(Find("Placement", false, key), E_FAIL);
  // A name that is listed twice is ambiguous: the search has to fail rather than take the first
  // match.
  Expose({"Height", "Height"});
  EXPECT_TRUE(Failed(Find("Height", false, key)));
  // The same variable held a key after the searches for "Height" above, so this also shows that a
  // failed search leaves no earlier key in it.
  EXPECT_FALSE(key);
}

TEST_F(Exposed, AttributesAreListedWithTheirHolders) {
  Expose({"Height", "Profile"});
  ZORListValZORISpecAttrKey_var keys;
  OwnedList<ZORListValZORBaseUnknown_var> holders;
  OwnedList<ZORListValZORUnicodeString> names;
  ASSERT_EQ(Specifications::GetExposedAttrKeys(m_boss, keys, TRUE, &holders.Receive(), &names.Receive()),
            S_OK);
  // Holders and names run parallel to the keys, one entry for each exposed attribute, and count
  // from 1.
  EXPECT_EQ(holders.Size(), 2);
  EXPECT_EQ(names[2], "Profile");
}

TEST_F(Exposed, TheAttributeThatHoldsAResultIsFoundByIt) {
  ZORISpecObject_var feature;
  // The service can hand out more than the feature; null is passed for what this test doesn't
  // need.
  ASSERT_EQ(Specifications::GetOutShapeAttributeOrCFEResultOUT(m_boss, operand::Added, TRUE, nullptr,
                                                               &feature.Receive(), nullptr, nullptr),
            S_OK);
  EXPECT_EQ(feature, ResultOf(m_boss));
}

TEST_F(Exposed, ElementarySpecificationsComeWithTheirResult) {
  const auto create = [&](const ZORISpecObject_var& owner, const char* startup,
                          ZORIElementaryFunctionalSpecification_var& efs) {
    return Specifications::CreateElementaryFuncSpecAndFRTC(owner, operand::Added, "TrevalonFeatures.feat",
                                                           startup, "", &efs.Receive());
  };
  // Taken once the block exists, so any difference later comes from the calls below.
  const int features = CountFeatures();
  ZORIElementaryFunctionalSpecification_var efs;
  // Two refusals: an owner that can't hold an elementary specification, then a startup of another
  // kind. Neither may leave a feature behind or fill `efs`.
  EXPECT_EQ(create(m_rootSet, "ElementaryFunctionalSpecification", efs), E_FAIL);
  EXPECT_EQ(create(m_boss, "FunctionalSet", efs), E_FAIL);
  EXPECT_FALSE(efs);
  EXPECT_EQ(CountFeatures(), features);

  ASSERT_EQ(create(m_boss, "ElementaryFunctionalSpecification", efs), S_OK);
  ZORISpecObject_var frtc;
  EXPECT_EQ(TrevalonEFSInternalServices::GetElementaryFuncSpecFRTC(efs, &frtc.Receive()), S_OK);
  EXPECT_TRUE(frtc);
  // The count returns to its start only if the specification goes together with the result that
  // was made with it.
  EXPECT_EQ(Specifications::RemoveElementaryFuncSpecAndFRTC(m_boss, efs), S_OK);
  EXPECT_EQ(CountFeatures(), features);
}

}  // namespace
