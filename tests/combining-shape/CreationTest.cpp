// A functional body gets its combining shape.
#include "Shapes.h"
#include "ZORIFunctionalBody.h"
#include "ZORLastError.h"

namespace {

using Services = TrevalonCFSServices;

// Every test goes through Initialize and then looks from the body with ShapeOf. What the test
// shape reports is steered by testcfs::Known(), which has to be set before Initialize is called.
class CreationTest : public Shapes {
 protected:
  HRESULT Initialize(const ZORISpecObject_var& body, const char* catalog, const char* type,
                     const ZORISpecObject_var& reference = nullptr) {
    ZORUnicodeString catalogName(catalog), typeName(type);
    return Services::InitializeCFS(ZORIFunctionalBody_var(body), reference, &catalogName, &typeName, nullptr);
  }
  // Gives an empty pointer for a body without a combining shape, which the tests on failure rely
  // on.
  static ZORICFS_var ShapeOf(const ZORISpecObject_var& body) {
    ZORICFS_var cfs;
    Services::GetCFS(body, &cfs.Receive(), "");
    return cfs;
  }
};

TEST_F(CreationTest, ABodyGetsTheNewestVersionOfTheTypeAndATool) {
  testcfs::Known().newest = 4;
  const ZORISpecObject_var body = AddBody();
  ASSERT_TRUE(Succeeded(Initialize(body, "CfsTests.feat", "TestCFS")));
  const ZORICFS_var cfs = ShapeOf(body);
  ASSERT_TRUE(cfs);
  // Starts at a value that no check expects, so a call that leaves it alone can't pass.
  int version = -1;
  Services::GetVersion(cfs, version);
  EXPECT_EQ(version, 4);
  ZORIFunctionalBody_var owner;
  // The link is followed back from the shape to the body, the opposite way to ShapeOf.
  EXPECT_EQ(cfs->GetFunctionalBody(&owner.Receive()), S_OK);
  EXPECT_EQ(owner, body);
  const ZORISpecAttrAccess_var access(cfs);
  EXPECT_TRUE(In(cfs, KeyNamed(access, "_Tool")));

  // The call is given the body, yet it is the attribute of the shape that ends up empty.
  EXPECT_EQ(TrevalonCFSInternalServices::UnlinkCFSWithTool(body), S_OK);
  EXPECT_FALSE(In(cfs, KeyNamed(access, "_Tool")));
}

TEST_F(CreationTest, ItHasTheTypeThatTheReferenceHasOrNeeds) {
  testcfs::Known().newest = 2;
  const ZORISpecObject_var model = AddBody(), body = AddBody(), third = AddBody();
  AddShape(model, 1);
  ASSERT_TRUE(Succeeded(Initialize(body, "", "", model)));
  // The two bodies take different ways to the type: the first refers to a body that already has a
  // shape, this one to a specification.
  ASSERT_TRUE(Succeeded(Initialize(third, "", "", AddSpecification(nullptr, 1, 2))));
  for (const ZORISpecObject_var& made : {body, third}) {
    ZORUnicodeString type;
    Services::GetCFSType(ShapeOf(made), type);
    EXPECT_EQ(type, "TestCFS");
  }
}

TEST_F(CreationTest, WhatFailsLeavesTheDocumentAsItWas) {
  const ZORISpecObject_var body = AddBody();
  testcfs::Known().newest = 5;
  struct Case {
    const char* what;
    const char *catalog, *type;
    ZORISpecObject_var reference;
    bool refusesBodies;
    // What LastError() must give after the failure. It is empty for the first case, which fails
    // without leaving an error number.
    std::string error;
  };
  const Case cases[] = {
      {"the shape can't prepare the body", "CfsTests.feat", "TestCFS", nullptr, true, ""},
      {"another catalog", "ZORWNTCFS.feat", "TestCFS", nullptr, false, "0107"},
      {"no such type", "ZORWNTCFS.feat", "UnheardOf", nullptr, false, "0107"},
      {"unknown catalog", "Nowhere.feat", "TestCFS", nullptr, false, "0107"},
      {"no combining shape", "TrevalonFeatures.feat", "PrtCFE", nullptr, false, "9999"},
      {"version too new", "", "", AddSpecification(nullptr, 1, 4), false, "0006"},
  };
  // Counted after the table is built, because its last case adds a specification of its own.
  const int before = CountFeatures();
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    // Otherwise a case could be judged by the error of the case before it.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    // Set anew each time, so only the first case fails through the refusal and the others fail for
    // reasons of their own.
    testcfs::Known().refusesBodies = c.refusesBodies;
    EXPECT_TRUE(Failed(Initialize(body, c.catalog, c.type, c.reference)));
    EXPECT_EQ(LastError(), c.error);
    EXPECT_EQ(CountFeatures(), before);
    // All cases share one body, so a shape left behind by one of them would also spoil the next.
    EXPECT_FALSE(ShapeOf(body));
  }
}

TEST_F(CreationTest, AMissingClassIsNamedWithItsType) {
  // Reads the last error and then clears it, so each check sees only the message of its own call.
  // Without an error the text is empty, and the search in it fails the test instead of following
  // an empty pointer.
  const auto lastText = [] {
    const auto error = ZORLastError::Of(E_FAIL);
    if (!error) return std::string();
    const std::string text = error->GetNLSMessage().GetText();
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return text;
  };
  EXPECT_TRUE(Failed(Initialize(AddBody(), "CfsTests.feat", "TestBareCFS")));
  EXPECT_NE(lastText().find("The type \"TestBareCFS\" has no class for ZORICFSReference."),
            std::string::npos);
  EXPECT_TRUE(Failed(Initialize(AddBody(), "CfsTests.feat", "UnheardOf")));
  EXPECT_NE(lastText().find("The type \"UnheardOf\" has no class for ZORICFSInfos."), std::string::npos);

  ZORListValZORISpecObject_var tools;
  // Here the shape itself exists. It is the request for its tools that needs the class named in
  // the message.
  EXPECT_TRUE(Failed(Services::GetCFSTools(AddShape(AddBody()), tools, 0)));
  EXPECT_NE(lastText().find("The type \"TestCFS\" has no class for ZORICFSDescription."), std::string::npos);
}

}  // namespace
