/*
 * Loads the library's catalogs and asks for startups, then feeds damaged catalogs to the same
 * loader. A load answers a result and, on failure, a reason made of path, line number and trouble.
 * A handler is given the name of a startup and of a catalog, and finds the startup in that catalog
 * alone. Types can be looked up across the whole program, so a refused catalog must leave none of
 * its types behind.
 */
#include "TestFeatures.h"
#include "ZORFeatureCatalog.h"
#include "ZOROsmSUHandler.h"

namespace {

TEST(Catalogs, OfTheLibraryAreSound) {
  for (const char* catalog : {"ZORHost.feat", "MechMod.feat", "TrevalonFeatures.feat",
                              "TrevalonRepTemplate.feat", "ZORWNTCFS.feat"}) {
    ZORUnicodeString reason;
    EXPECT_EQ(ZORFeatureCatalog::Load(catalog, reason), S_OK) << reason.GetText();
  }
  ZORISpecObject_var startup, same, none;
  EXPECT_EQ(ZOROsmSUHandler("ThinPrtCFS", "", "ZORWNTCFS.feat").RetrieveSU(startup), S_OK);
  EXPECT_TRUE(startup->IsSubTypeOf("PrtCFS"));
  EXPECT_TRUE(startup->IsSubTypeOf("MechanicalFeature"));
  // A startup is its own startup, so both pointers must be equal.
  startup->GetStartUp(same.Receive());
  EXPECT_EQ(startup.Get(), same.Get());
  EXPECT_EQ(startup->GetName(), "ThinPrtCFS");
  EXPECT_EQ(ZOROsmSUHandler("Body", "", "ZORHost.feat").RetrieveSU(none), E_FAIL) << "it has no startup";
  EXPECT_EQ(ZOROsmSUHandler("PrtCFS", "", "ZORWNTCFS.feat").RetrieveSU(none), E_FAIL) << "another catalog's";
  EXPECT_EQ(ZOROsmSUHandler("PrtCFS", "", "Missing.feat").RetrieveSU(none), E_ACCESSDENIED);
}

TEST(Catalogs, DamagedOnesAreRefusedWhole) {
  struct Case {
    const char* content;
    const char* reason;
  };
  const Case cases[] = {
      {"type Sound\ntype Broken : Nowhere\nend\n", ":2: the supertype Nowhere is unknown."},
      {"type Sound\n  A integer in\n  A integer in\nend\n", ":3: the attribute A stands there twice."},
      {"type Sound\n  A number in\nend\n", ":2: \"number\" is no kind of attribute."},
      {"type Sound\n  A integer inside\nend\n", ":2: \"inside\" is no quality."},
      {"type Sound\n  A octet in\nend\n", ":2: there is no such attribute of kind octet."},
      {"type Sound\n  A integer\nend\n", ":2: the attribute isn't told as: NAME KIND QUALITY."},
      {"  A integer in\nend\n", ":1: the attribute belongs to no type."},
      {"type Sound\ntype Sound\nend\n", ":2: the type Sound exists already."},
      {"type Sound\n  A integer in\ntype Next : Sound\n  A double in\nend\n",
       ":4: the supertype has A with another kind."},
      {"type Sound\nend", ":2: the line isn't ended."},
      {"type Sound\n", ":1: the last line, \"end\", is missing."},
      {"type Sound\nend\ntype More\n", ":3: something follows the last line."},
      {"typ Sound\nend\n", ":1: \"typ\" begins no line like this."},
      {"uses Damaged.feat\nend\n", ":1: it uses Damaged.feat, which isn't loaded."},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.content);
    WriteCatalog("Damaged.feat", each.content);
    ZORUnicodeString reason;
    EXPECT_EQ(ZORFeatureCatalog::Load("Damaged.feat", reason), E_FAIL);
    EXPECT_EQ(reason.GetText(), (TestFolder() / "Damaged.feat").string() + each.reason);
    // Most cases declare Sound correctly before the faulty line. If it stayed, the next case would
    // fail with "exists already" instead of its own reason.
    EXPECT_FALSE(ZORFeatureCatalog::FindType("Sound"));
  }
}

}  // namespace
