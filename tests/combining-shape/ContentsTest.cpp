// What combining shapes hold, what may lie in them, and how they are shown.
#include "Shapes.h"
#include "ZORFmBehaviorColor.h"
#include "ZORFmSearch.h"

namespace {

using Services = TrevalonCFSServices;

class ContentsTest : public Shapes {};

TEST_F(ContentsTest, MissingOperandsAreToldUnlessTheyAreOptional) {
  const ZORISpecObject_var body = AddBody();
  const ZORICFS_var cfs = AddShape(body, 1);
  ZORBoolean empty = FALSE, has = TRUE;
  EXPECT_EQ(Services::IsEmptyCFS(body, empty, ""), S_OK);
  EXPECT_TRUE(empty);
  AddOperand(cfs, "A");
  EXPECT_EQ(Services::IsEmptyCFS(body, empty, ""), S_OK);
  EXPECT_FALSE(empty);
  EXPECT_EQ(Services::HasCFEsInCFS(body, nullptr, has, "", nullptr), S_OK);
  EXPECT_TRUE(has);

  // Makes "B" optional. It is still absent, so the answer below stays FALSE, but it isn't listed
  // as missing.
  testcfs::Known().versions[1] = {{ZORICFSInfos::FM_CFSOperandsContext_Optional, "B"}};
  ZORListValZORUnicodeString wanted, missing;
  wanted.Append("A");
  wanted.Append("B");
  // For a body, S_OK only tells that its combining shapes were asked.
  EXPECT_EQ(Services::HasCFEsInCFS(body, &wanted, has, "", &missing), S_OK);
  EXPECT_FALSE(has);
  EXPECT_EQ(missing.Size(), 0);
  wanted.Append("C");
  // Asked directly, the combining shape answers S_FALSE when an operand is missing. Of the three
  // wanted, "A" is there and "B" is optional, which leaves "C".
  EXPECT_EQ(Services::HasCFEsInCFS(cfs, &wanted, has, "", &missing), S_FALSE);
  ASSERT_EQ(missing.Size(), 1);
  EXPECT_EQ(missing[1], "C");
}

TEST_F(ContentsTest, ColoursOfOperandsAreKept) {
  const ZORICFS_var cfs = AddShape(AddBody());
  ZORListPtrZORFmBehaviorColor none, read;
  // An empty list is refused rather than taken as a wish to clear the colours.
  EXPECT_EQ(cfs->SetListOfVisualizationBehaviors(none), E_FAIL);
  ZORListPtrZORFmBehaviorColor written;
  // The list holds pointers to these local objects, so they have to live until the call that
  // stores them is over.
  ZORFmBehaviorColor red("A", ZORMbiColor(255, 0, 0, 255)), blue("B", ZORMbiColor(0, 0, 255, 255));
  written.Append(&red);
  written.Append(&blue);
  EXPECT_EQ(cfs->SetListOfVisualizationBehaviors(written), S_OK);
  EXPECT_EQ(cfs->GetListOfVisualizationBehaviors(read), S_OK);
  ASSERT_EQ(read.Size(), 2);
  EXPECT_EQ(read[2]->ToString(), blue.ToString());
  // Reading creates new objects that belong to the caller. The written ones are local variables
  // and must not be deleted.
  for (ZORFmBehaviorColor* behaviour : read) delete behaviour;
}

TEST_F(ContentsTest, WhatATypeAllowsHasADefault) {
  const ZORISpecObject_var body = AddBody();
  AddShape(body);
  ZORFmDesignMode mode = ZORFmDesignMode_None;
  EXPECT_EQ(Services::GetDesignModeAuthorization(body, "", mode), S_OK);
  EXPECT_EQ(mode, ZORFmDesignMode_NeverHybrid);
  unsigned int mask = 0;
  EXPECT_EQ(Services::SetPropertyBagRepType(body, nullptr), S_OK);
  // The first call has set the default already, so the second has nothing to change and answers
  // S_FALSE.
  EXPECT_EQ(Services::SetPropertyBagRepType(body, nullptr), S_FALSE);
  EXPECT_EQ(Services::GetBagRepType(body, mask), S_OK);
  EXPECT_EQ(mask, 2u);
  // Starts with a value other than the expected one, so that the check proves that the call wrote
  // its answer. The type's name is enough, without any feature.
  ZORFmFuncBodyType type = ZORFmFuncBodyType_Old;
  EXPECT_EQ(Services::GetFuncBodyType(nullptr, "ThinPrtCFS", type), S_OK);
  EXPECT_EQ(type, ZORFmFuncBodyType_Solid);
}

TEST_F(ContentsTest, AFilledCombiningShapeListsWhatItHoldsAndCanBeEmptied) {
  const ZORISpecObject_var body = AddBody();
  const ZORICFS_var cfs = AddShape(body, 1, "ThinPrtCFS");
  ASSERT_EQ(cfs->Init(nullptr), S_OK);
  // Filling works once. A second call answers S_FALSE, and the sizes below show that each of the
  // two operands still has one element and one operation.
  EXPECT_EQ(cfs->Init(nullptr), S_FALSE);

  ZORListValZORUnicodeString operands;
  ZORListValZORISpecObject_var tools, booleanOperations, elements, contributions;
  EXPECT_EQ(Services::GetCFSListOperands(cfs, operands), S_OK);
  EXPECT_EQ(Services::GetCFSTools(cfs, tools, ZORFmSearch_Std), S_OK);
  EXPECT_EQ(Services::GetListOfFunctionalElementInCFS(cfs, &booleanOperations, &elements, &contributions),
            S_OK);
  EXPECT_EQ(operands.Size(), 2);
  EXPECT_EQ(tools.Size(), 2);
  EXPECT_EQ(elements.Size(), 2);
  EXPECT_EQ(booleanOperations.Size(), 2);
  EXPECT_EQ(contributions.Size(), 0);

  ZORBoolean empty = FALSE;
  // Called on the body, but it empties the combining shape in it.
  EXPECT_EQ(Services::RemoveAllCFEsInCFS(body), S_OK);
  EXPECT_EQ(Services::IsEmptyCFS(body, empty, ""), S_OK);
  EXPECT_TRUE(empty);
  // S_OK instead of S_FALSE: once emptied, the shape can be filled again like a new one.
  EXPECT_EQ(cfs->Init(nullptr), S_OK);
}

// The solids in an element form a chain: each starts from the result of the one before it.
TEST_F(ContentsTest, AShapeGoesBehindItsReference) {
  const ZORISpecObject_var tool = Add(m_document->GetPart(), "PrtCFE");
  const ZORISpecObject_var first = Add(tool, "ShapeContribution");
  const ZORISpecObject_var last = Add(tool, "ShapeContribution");
  const ZORISpecObject_var inserted = Make("ShapeContribution", "TrevalonFeatures.feat");
  // Positions count from 1. With "first" at 1, the inserted shape has to take 2, ahead of "last",
  // so it isn't simply appended.
  EXPECT_EQ(TrevalonCFSInternalServices::InsertInCFSView(inserted, first), S_OK);
  int position = 0;
  ZORBaseUnknown_var father;
  TrevalonBasicServices::GetPositionInFather(inserted, &father.Receive(), position);
  EXPECT_EQ(father, tool);
  EXPECT_EQ(position, 2);

  // The reference is no shape and lies nowhere, so nothing is inserted.
  const ZORISpecObject_var loose = Make("ShapeContribution", "TrevalonFeatures.feat");
  EXPECT_TRUE(Failed(TrevalonCFSInternalServices::InsertInCFSView(loose, Make())));
  EXPECT_FALSE(FatherOf(loose));
}

// The solids in an element form a chain of shapes, through which a change reaches the element. Surfaces form
// none: a change of any of them puts the element out of date directly.
TEST_F(ContentsTest, ASurfaceGoesIntoItsElementBehindTheOthers) {
  for (const char* kind : {"QORToolCFE", "QORGeomCFE"}) {
    SCOPED_TRACE(kind);
    const ZORISpecObject_var element = Add(m_document->GetPart(), kind);
    // The reference is the element itself and not a surface in it. Each new surface then goes to
    // the end, the first to position 1 and the second to 2.
    for (const int expected : {1, 2}) {
      const ZORISpecObject_var surface = Make("QORGeomContribution", "TrevalonFeatures.feat");
      EXPECT_EQ(TrevalonCFSInternalServices::InsertInCFSView(surface, element), S_OK);
      int position = 0;
      ZORBaseUnknown_var father;
      TrevalonBasicServices::GetPositionInFather(surface, &father.Receive(), position);
      EXPECT_EQ(father, element);
      EXPECT_EQ(position, expected);

      // Inserting may have left either of them late. Both are marked as up to date first, so that
      // the element's change below can come only from the surface.
      surface->SetUpToDate(TRUE);
      element->SetUpToDate(TRUE);
      EXPECT_TRUE(element->IsUpToDate(nullptr));
      TrevalonBasicServices::SwapNotUpToDate(surface);
      EXPECT_FALSE(element->IsUpToDate(nullptr));
    }
  }
}

}  // namespace
