// Copies that programs make of features of the host, and the order in which removed features go.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "Features.h"
#include "ObjectCCP_SPEC.h"
#include "Tree.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonContributionServices.h"
#include "ZORFmSearch.h"
#include "ZORFormat.h"
#include "ZORFrmEditor.h"
#include "ZORIMechanicalRootFactory.h"
#include "ZORLastError.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMbiErrorServices.h"
#include "ZORPathElement.h"

namespace {

// RefusingSolid::Update reads this flag, and it is shared by all tests of the program. A test that
// sets it has to reset it before its next ASSERT, because a failed ASSERT leaves the test at once
// and later pastes into a document would then be refused too.
bool g_refuses = false;

// A solid that can't be pasted while `g_refuses` is set. Its copy in the clipboard, which lies in no
// document, is made all the same.
class RefusingSolid : public ZORExtension<RefusingSolid, ObjectCCP_SPEC> {
 public:
  static constexpr ZORClassInfo Info{4, ObjectCCP_SPEC::MetaObject, {"MfSolidGeom"}};

  // While the flag is set, the normal update still runs for a solid that lies in no document. Only
  // a solid in a document throws, so a paste gets past the clipboard and fails at its last stage,
  // in the target document.
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets) override {
    if (!g_refuses || !ZORSpecGetObjectDocument(GetImpl()))
      return ObjectCCP_SPEC::Update(associations, format, targets);
    // The paste test looks for exactly this text in the last error, so both places have to change
    // together.
    auto* const error = new ZORMbiErrUpdate;
    error->SetDiagnostic("The solid is too large.");
    ZORError::Throw(error, __FILE__, __LINE__);
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, RefusingSolid)

class Programs : public Tree {
 protected:
  // The editor is a member and is therefore fully constructed before this body hands out its
  // address.
  Programs() { ZORFrmEditor::SetCurrentEditor(&m_editor); }
  // The current editor is reset first, since the pointer would otherwise outlive m_editor.
  // Cleaning the last error keeps a paste that failed on purpose from showing up in the next test.
  ~Programs() override {
    ZORFrmEditor::SetCurrentEditor(nullptr);
    m_target->Close();
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }

  // Returns the pasted feature, or an empty handle when nothing was pasted. The code of the call
  // goes to m_result, so a test reads it after the call, and each further paste overwrites it.
  ZORISpecObject_var Paste(const ZORISpecObject_var& feature,
                           const char* format = ZORFormat::AsSpecification) {
    ZORISpecObject_var pasted;
    m_result = TrevalonCCPServices::CCP(format, feature, m_box, &pasted.Receive());
    return pasted;
  }

  ZORFrmEditor m_editor;
  ZORDocument* m_target = ZORDocument::New();
  // The initialiser uses m_target, and members are initialised in the order of their declaration,
  // so this one has to stay below it.
  const ZORISpecObject_var m_box =
      ZORIMechanicalRootFactory_var(m_target->GetContainer())->CreateSolidBody("Box", m_target->GetPart());
  HRESULT m_result = S_OK;
};

TEST_F(Programs, PasteWhereTheyWantAndLeaveTheSelectionAlone) {
  Features selection;
  selection.Append(ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(m_part)));
  // The selection holds the part and not the solid that is copied, so a paste that selected its
  // source or its result would be noticed below. These lists count from 1.
  TrevalonBaseUIServices::PutInCSO(m_editor.GetCSO(), selection);
  const ZORISpecObject_var solid = Add("solid", "MfSolidGeom");

  const ZORISpecObject_var pasted = Paste(solid);
  EXPECT_EQ(m_result, S_OK);
  ASSERT_TRUE(pasted);
  EXPECT_EQ(FatherOf(pasted), m_box);
  EXPECT_EQ(pasted->GetDisplayName().GetText(), "solid");
  EXPECT_EQ(m_editor.GetCSO()->GetSelection()[1], selection[1]);

  g_refuses = true;
  EXPECT_FALSE(Paste(solid));
  // The reset comes before the checks, as the ASSERT below may end the test early.
  g_refuses = false;
  EXPECT_EQ(m_result, E_FAIL);
  const auto error = ZORLastError::Of(m_result);
  ASSERT_TRUE(error);
  EXPECT_EQ(error->GetNLSMessage().GetText(), "The solid is too large.");
  EXPECT_EQ(m_editor.GetCSO()->GetSelection().Size(), 1);
  EXPECT_EQ(m_editor.GetCSO()->GetSelection()[1], selection[1]);
  // The one child is from the first paste. The refused one has left nothing behind in the box, not
  // even a half-made copy.
  EXPECT_EQ(ChildrenOf(m_box), "solid");
}

TEST_F(Programs, AreToldWhenNothingCanBePasted) {
  const ZORISpecObject_var input = Add("input");
  EXPECT_FALSE(Paste(input, "unknown"));
  EXPECT_EQ(m_result, E_FAIL);
  EXPECT_FALSE(Paste(input, nullptr));
  EXPECT_EQ(m_result, E_FAIL);
  Features pasted;
  // With nothing to copy but a valid destination, the call fails with E_FAIL. The next call passes
  // the same empty list without a destination and gets E_INVALIDARG, so the missing destination
  // takes precedence.
  EXPECT_EQ(TrevalonCCPServices::CCP(nullptr, ZORFormat::AsSpecification, Features(), nullptr, m_box, pasted),
            E_FAIL);
  EXPECT_EQ(
      TrevalonCCPServices::CCP(nullptr, ZORFormat::AsSpecification, Features(), nullptr, nullptr, pasted),
      E_INVALIDARG);
  EXPECT_EQ(pasted.Size(), 0);

  // Several features are copied at once.
  Features inputs;
  inputs.Append(input);
  inputs.Append(Add("second"));
  EXPECT_EQ(TrevalonCCPServices::CCP(nullptr, ZORFormat::AsSpecification, inputs, nullptr, m_box, pasted),
            S_OK);
  // The copies are listed in the order of their sources.
  EXPECT_EQ(Names(pasted), "input second");
}

// In the list of what to remove, the contributions stand before their block. All the same, the block is
// removed first, as the contributions depend on it.
TEST(RemovedBlocks, GoBeforeTheirContributions) {
  DesignedPart part;
  part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var lug = part.AddBlock("Lug", {20, 20, 20}, {10, 30, 10});
  part.AddBlock("Peg", {10, 10, 20}, {60, 30, 10});
  ASSERT_EQ(part.Update(), "");
  ZORListValZORISpecObject_var contributions;
  ASSERT_EQ(TrevalonContributionServices::GetAllContributions(lug, contributions, ZORFmSearch_Std), S_OK);
  // Without a contribution the list would hold the block alone, and the order of removal would not
  // be tested.
  ASSERT_GT(contributions.Size(), 0);
  Features boundary;
  for (const ZORISpecObject_var& contribution : contributions) boundary.Append(contribution);
  boundary.Append(lug);
  ZORIContainer_var container;
  lug->GetFeatContainer(container.Receive());
  // The result counts what was removed. It has to equal the whole list, so the contributions count
  // as well, although their block went before them.
  EXPECT_EQ(ZORICutAndPastable_var(container)->Remove(boundary, nullptr), boundary.Size());
  EXPECT_EQ(part.Update(), "");
  // The plate has 100 * 60 * 10 = 60000 and the peg 10 * 10 * 20 = 2000. The lug would add another
  // 8000 if it were still there.
  EXPECT_NEAR(part.GetVolume(), 62000, 1e-6);
}

}  // namespace
