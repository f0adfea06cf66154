// Selections that come as paths, and what the designer has selected.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonDocumentServices.h"
#include "ZORFeature.h"
#include "ZORFrmEditor.h"
#include "ZORGraphicElementIntersection.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIProduct.h"
#include "ZORIPrtPart.h"
#include "ZORMathTransformation.h"
#include "ZORPathElement.h"

namespace {

using UI = TrevalonBaseUIServices;
using Chain = std::vector<ZORBaseUnknown_var>;

// Builds selection paths from lists of elements, the topmost first, and checks what the user
// interface services read from them: the import source, the nearest element of some kind, a text,
// a shared product or a target. The fixture offers a part with a body, a set and one block in that
// set, and tests combine these freely, also in orders that the tree does not have. Output
// variables often hold an old value before a call, so that a failure is seen to clear them.
ZORPathElement_var PathOf(const Chain& elements) {
  const auto path = ZORPathElement_var::Adopt(new ZORPathElement);
  for (const ZORBaseUnknown_var& element : elements) path->AddChildElement(element, nullptr);
  return path;
}

std::string TextOf(ZORPathElement* path) {
  // The old text shows whether the call writes its answer even for a null path.
  ZORUnicodeString text = "old";
  UI::ConvertPathElementToString(path, text);
  return text.GetText();
}

class Paths : public testing::Test {
 protected:
  // Runs after all members are initialised, so the block exists. Its alias is what the text of a
  // path shows.
  Paths() { ZORIAlias_var(m_block)->SetAlias("Block"); }

  DesignedPart m_designed;
  // The designed part must be declared above these, since they are taken from it during
  // initialisation.
  const ZORISpecObject_var m_part = m_designed.GetPart(), m_body = m_designed.GetBody();
  const ZORISpecObject_var m_set = m_designed.AddSet();
  const ZORISpecObject_var m_block = m_designed.AddBlock("", {9, 9, 9}, {0, 0, 0}, operand::Added, m_set);
};

TEST_F(Paths, TellWhatAnImportTakes) {
  const ZORISpecObject_var gone = m_designed.AddSet();
  // The path is made while the set still exists, so that it ends in a deleted element afterwards.
  const ZORPathElement_var toGone = PathOf({m_part, gone});
  ZORFeature::Behind(gone)->Delete();
  const ZORISpecObject_var holder = m_designed.AddBlock("", {9, 9, 9}, {0, 0, 0});
  // The lowest element decides. In part, holder, body the answer is the body, although a
  // specification lies above it.
  struct {
    const char* name;
    ZORPathElement_var path;
    HRESULT result;
    ZORFmImportType type;
    ZORBaseUnknown_var source;
  } const cases[] = {
      {"specification", PathOf({m_part, m_body, m_set, m_block}), S_OK,
       ZORFmImportType_FunctionalSpecification, m_block},
      {"specification in another one", PathOf({m_part, holder, m_block}), S_OK,
       ZORFmImportType_FunctionalSpecification, m_block},
      {"body in a specification", PathOf({m_part, holder, m_body}), S_OK, ZORFmImportType_FunctionalBody,
       m_body},
      {"set", PathOf({m_part, m_set}), S_OK, ZORFmImportType_FunctionalSet, m_set},
      {"set in a body", PathOf({m_part, m_body, m_set}), S_OK, ZORFmImportType_FunctionalSet, m_set},
      {"body", PathOf({m_part, m_body}), S_OK, ZORFmImportType_FunctionalBody, m_body},
      {"deleted set", toGone, E_POINTER, ZORFmImportType_FunctionalSet, nullptr},
      {"part", PathOf({m_part}), E_FAIL, ZORFmImportType_Unknown, nullptr},
      {"empty", PathOf({}), E_FAIL, ZORFmImportType_Unknown, nullptr},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.name);
    ZORBaseUnknown_var source;
    ZORFmImportType type = ZORFmImportType_Unknown;
    EXPECT_EQ(UI::GetSourceFunctionalImportInPath(each.path, &source.Receive(), type), each.result);
    // For the deleted set the type is still told, although the call fails and there is no source.
    EXPECT_EQ(type, each.type);
    EXPECT_EQ(source, each.source);
  }
}

TEST_F(Paths, LeadToTheElementThatIsAskedFor) {
  const ZORPathElement_var path = PathOf({m_part, m_body, m_set, m_block});
  ZORISpecObject_var selected = m_part;
  EXPECT_EQ(UI::GetSelectedFuncElem(path, &selected.Receive()), S_OK);
  EXPECT_EQ(selected, m_block);
  // Set to the part beforehand, so that the null below must come from the failing call.
  ZORISpecObject* unset = m_part;
  EXPECT_EQ(UI::GetSelectedFuncElem(PathOf({m_part}), &unset), E_FAIL);
  EXPECT_EQ(unset, nullptr);

  ZORIFunctionalBody_var body;
  // The path holds no body at all. It is found from the set, which lies in that body.
  EXPECT_EQ(UI::GetFunctionalBodyInPath(PathOf({m_set, m_block}), &body.Receive()), S_OK);
  EXPECT_EQ(body, m_body) << "that of the set";

  ZORIPrtPart_var part;
  // With FALSE only the path itself is searched. With TRUE the part is found from the set,
  // although the path does not hold it.
  EXPECT_TRUE(Failed(UI::GetPartInPath(PathOf({m_set}), &part.Receive(), FALSE)));
  EXPECT_EQ(UI::GetPartInPath(PathOf({m_set}), &part.Receive(), TRUE), S_OK);
  EXPECT_EQ(part, m_part);

  ASSERT_EQ(m_designed.Update(), "");
  // The update comes first, because there is no face to pick before the geometry is built. The
  // height of the block is 9, so the point lies on its top face.
  const ZORHandle<ZORIBRepAccess> face = m_designed.Pick(2, {4, 4, 9});
  // The picked face has dimension 2, so 0 and 1 find nothing. Numbers that are no dimension, such
  // as -1 and 7, do not filter and find the face too.
  for (const auto& [kind, found] : {std::pair(0, false), {1, false}, {2, true}, {-1, true}, {7, true}}) {
    ZORHandle<ZORIBRepAccess> brep;
    EXPECT_EQ(UI::GetBRepInPath(PathOf({m_part, face}), kind, &brep.Receive()), found ? S_OK : E_FAIL)
        << kind;
    EXPECT_EQ(brep == face, found) << kind;
  }
}

TEST_F(Paths, AreReadFromTheTopDown) {
  ZORIAlias_var(m_part)->SetAlias("Part");
  EXPECT_EQ(TextOf(PathOf({m_part, m_block})), "Part/Block");
  // An empty path has a text of its own, while a null path gives an empty text.
  EXPECT_EQ(TextOf(PathOf({})), "empty");
  EXPECT_EQ(TextOf(nullptr), "");
}

TEST_F(Paths, ShareProductsAndMergeAtTheirCommonElement) {
  ZORListValZORBaseUnknown_var roots;
  ZORDocument* const assembly = ZORDocument::New(ZORDocument::AssemblyType);
  assembly->GetDocRoots(roots);
  const ZORIProduct_var root(roots[1]);
  ZORIProduct_var left, right;
  // The same part is inserted twice, so only the instances tell the two paths apart.
  root->AddInstance(m_part, {}, left.Receive());
  root->AddInstance(m_part, {}, right.Receive());
  const ZORPathElement_var first = PathOf({root, left, m_part}), second = PathOf({root, right, m_part});
  ZORBaseUnknown_var common, nearest;
  EXPECT_EQ(UI::GetCommonProductInPaths(first, second, &common.Receive()), S_OK);
  EXPECT_EQ(common, root);
  // Without the root the paths share nothing. The call still succeeds, and it must clear the root
  // left from the call before.
  EXPECT_EQ(UI::GetCommonProductInPaths(PathOf({left}), PathOf({right}), &common.Receive()), S_OK);
  EXPECT_FALSE(common);
  EXPECT_EQ(UI::GetProductInPath(first, &nearest.Receive()), S_OK);
  // The instance next to the part is nearer than the root, though both are products on the path.
  EXPECT_EQ(nearest, left);

  ZORPathElement_var merged;
  // Both paths hold the part, so they join there: root and right come from the second path, the
  // block from the first.
  ASSERT_EQ(UI::CreateMergedPath(PathOf({m_part, m_block}), second, &merged.Receive()), S_OK);
  merged->InitToTopElement();
  // The null at the end checks that the merged path holds no further element.
  for (const ZORBaseUnknown_var& expected : Chain{root, right, m_part, m_block, nullptr})
    EXPECT_EQ(expected, merged->NextChildElement());
  // The left instance is not on the second path, so there is no place to join.
  EXPECT_EQ(UI::CreateMergedPath(PathOf({left}), second, &merged.Receive()), E_FAIL);
  EXPECT_FALSE(merged);
  assembly->Close();
}

TEST_F(Paths, ToATargetAreThoseGivenOrSelectedOrOfThePart) {
  DesignedPart other;
  const ZORPathElement_var toSet = PathOf({m_part, m_set}), elsewhere = PathOf({other.GetPart()});
  ZORFrmEditor editor;
  // The service returns a raw pointer. The handle adopts it, so that the path is released when the
  // lambda ends.
  const auto leafOf = [](ZORPathElement* answer) {
    const auto path = ZORPathElement_var::Adopt(answer);
    return ZORISpecObject_var(path ? path->SearchObject(ZORISpecObject::ClassName()) : nullptr);
  };
  // Without an editor there is no selection, and the path leads to the given feature itself.
  EXPECT_EQ(leafOf(UI::GetTargetPath(m_part)), m_part);
  EXPECT_EQ(UI::GetCSO(), nullptr);

  ZORFrmEditor::SetCurrentEditor(&editor);
  ZORListValZORBaseUnknown_var selection, given;
  selection.Append(toSet);
  selection.Append(elsewhere);
  UI::PutInCSO(UI::GetCSO(), selection);
  EXPECT_EQ(leafOf(UI::GetTargetPath(m_block)), m_set) << "what lies in another part is no target";
  given.Append(PathOf({m_part, m_body}));
  // The set is still selected, so this shows that a given path comes before the selection.
  EXPECT_EQ(leafOf(UI::GetTargetPath(m_part, &given)), m_body);
  EXPECT_EQ(UI::GetTargetPath(nullptr), nullptr);
  // The editor is a local variable, so it must not stay current once the test ends.
  ZORFrmEditor::SetCurrentEditor(nullptr);
}

}  // namespace
