// Which tool may hold the result of a functional body.
#include "KeyNamed.h"
#include "Tree.h"
#include "TrevalonInternalServices.h"
#include "ZORError.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"

namespace {

using Verdict = ZORIFunctionalPartManagement::ValidateTool;

// Builds tools, combining shapes and bodies in the part, then asks the internal services which
// shape uses a tool and whether the tool may hold a result of a given type. The links are plain
// attributes: a shape refers to its tool through "_Tool", and a body refers to its shapes through
// "_ListOfCFS". The helpers write these links directly, so a test can also set up a state that is
// an error. Each check depends on the links made before it in the same test.
class FatherTool : public Tree {
 protected:
  ZORISpecObject_var MakeTool(ZORMbiToolType type, const ZORISpecObject_var& father = nullptr) const {
    ZORIBasicTool_var tool;
    EXPECT_EQ(TrevalonBasicServices::CreateTool(m_part, type, "", father, &tool.Receive(), -1), S_OK);
    return tool;
  }
  // Makes a combining shape for the tool. If a functional body is given, it holds the combining shape.
  ZORISpecObject_var MakeShapeFor(const ZORISpecObject_var& tool, const ZORISpecObject_var& body) {
    const ZORISpecObject_var cfs = Make("shape", nullptr, "PrtCFS", "TrevalonFeatures.feat");
    Write(cfs, "_Tool", tool);
    if (body) Write(body, "_ListOfCFS", cfs);
    return cfs;
  }
  static void Write(const ZORISpecObject_var& feature, const char* name, const ZORISpecObject_var& value) {
    const ZORISpecAttrAccess_var access(feature);
    EXPECT_EQ(access->SetSpecObject(KeyNamed(access, name), value), S_OK);
  }
  static Verdict Validate(const ZORISpecObject_var& tool, ZORFmResultType type) {
    // None is expected by no test here, so a call that leaves the verdict unset cannot pass for a
    // real answer.
    Verdict verdict = ZORIFunctionalPartManagement::ValidateTool_None;
    EXPECT_EQ(TrevalonInternalServices::ValidateTool(nullptr, "", tool, type, ZORFmDesignMode_None, verdict,
                                                     nullptr),
              S_OK);
    return verdict;
  }
};

TEST_F(FatherTool, BelongsToOneCombiningShape) {
  const ZORISpecObject_var tool = MakeTool(ZORMbiToolType_SolidBody);
  // Starts as TRUE, so the FALSE expected below must have been written by the call.
  ZORBoolean pointed = TRUE;
  ZORICFS_var cfs;
  MakeShapeFor(tool, nullptr);  // this one lies outside the part
  EXPECT_EQ(TrevalonInternalServices::IsAToolPointedByCFS(tool, pointed, &cfs.Receive()), S_OK);
  EXPECT_FALSE(pointed);

  const ZORISpecObject_var body = Add("body", "FunctionalBody", "TrevalonFeatures.feat");
  const ZORISpecObject_var own = MakeShapeFor(tool, body);
  EXPECT_EQ(TrevalonInternalServices::IsAToolPointedByCFS(tool, pointed, &cfs.Receive()), S_OK);
  EXPECT_TRUE(pointed);
  // Both shapes refer to the tool by now. The answer must be the one that the body lists, not the
  // first one made.
  EXPECT_EQ(cfs, own);
  EXPECT_EQ(Validate(tool, ZORFmResultType_Solid), ZORIFunctionalPartManagement::ValidateTool_ToolOfCFS);

  // The body has to keep the first shape in its list when this one is written, or the error below
  // would not arise.
  MakeShapeFor(tool, body);
  // Now two combining shapes of the body have the same tool, which is an error.
  ZORError* raised = nullptr;
  // The error is thrown as a pointer. If nothing is thrown, raised stays null and the assertion
  // ends the test before Flush is called on it.
  try {
    TrevalonInternalServices::IsAToolPointedByCFS(tool, pointed, &cfs.Receive());
  } catch (ZORError* error) {
    raised = error;
  }
  ASSERT_TRUE(raised);
  raised->Flush();
}

TEST_F(FatherTool, IsJudgedByWhatItIsAndHolds) {
  const ZORISpecObject_var filled = MakeTool(ZORMbiToolType_SolidBody);
  // The tool becomes the father of this shape, and one child is enough for the verdict "not
  // empty".
  Make("shape", filled, "DressupContribution", "TrevalonFeatures.feat");
  EXPECT_EQ(Validate(filled, ZORFmResultType_Solid), ZORIFunctionalPartManagement::ValidateTool_NotEmpty);

  const ZORISpecObject_var set = MakeTool(ZORMbiToolType_GeometricalSet);
  // The same set is refused for a solid result and valid for a body without result, so the verdict
  // depends on the requested type as well as on the tool.
  EXPECT_EQ(Validate(set, ZORFmResultType_Solid), ZORIFunctionalPartManagement::ValidateTool_Refused);
  EXPECT_EQ(Validate(set, ZORFmResultType_WithoutResult), ZORIFunctionalPartManagement::ValidateTool_Valid);

  // A feature that is no tool gives an error code. The verdict is not read after it.
  Verdict verdict = ZORIFunctionalPartManagement::ValidateTool_Valid;
  EXPECT_EQ(TrevalonInternalServices::ValidateTool(nullptr, "", Add("no tool"), ZORFmResultType_Solid,
                                                   ZORFmDesignMode_None, verdict, nullptr),
            E_FAIL);
}

}  // namespace
