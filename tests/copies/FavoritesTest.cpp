// The features that a pasted feature is built on: they are copied along, replaced by what the designer
// selects, or left behind.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "FM_CCP.h"
#include "Features.h"
#include "KeyNamed.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORError.h"
#include "ZORGraphicElementIntersection.h"
#include "ZORIBRepAccess.h"
#include "ZORIContainer.h"
#include "ZORICutAndPastable.h"
#include "ZORIMfBRep.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfFeaturization.h"
#include "ZOROsmSUHandler.h"
#include "ZORPathElement.h"

namespace {

using CCP = TrevalonCCPServices;

// Plays the host's part in copy and paste. A test builds features with Make and Refer, runs Paste,
// and then looks through CopyOf and Referred at what the copy is built on. The copies are known
// only through m_associations, which keeps its pairs from one Paste to the next.
class Favorites : public testing::Test {
 protected:
  // Makes a feature from the test catalogue in the container of the part. Without a father it is
  // placed directly under the part.
  ZORISpecObject_var Make(const char* type, const ZORISpecObject_var& father = {}) {
    ZORISpecObject_var startup;
    ZOROsmSUHandler(type, "", "CopiesTests.feat").RetrieveSU(startup);
    ZORIContainer_var container;
    m_part.GetPart()->GetFeatContainer(container.Receive());
    const auto made = ZORISpecObject_var::Adopt(startup->Instanciate(type, container));
    EXPECT_EQ(TrevalonBasicServices::AppendChild(father ? father : m_part.GetPart(), made), S_OK);
    return made;
  }
  // On a list attribute each call adds one more reference, so calling it twice for "Favorites"
  // gives a rib two favourites.
  static void Refer(const ZORISpecObject_var& feature, const char* attribute, const ZORISpecObject_var& to) {
    const ZORISpecAttrAccess_var access(feature);
    EXPECT_EQ(access->SetSpecObject(KeyNamed(access, attribute), to), S_OK);
  }
  // The features that a list attribute refers to.
  static std::vector<ZORISpecObject_var> Referred(const ZORISpecObject_var& feature, const char* attribute) {
    const ZORISpecAttrAccess_var access(feature);
    const ZORISpecAttrKey_var key = KeyNamed(access, attribute);
    std::vector<ZORISpecObject_var> all(static_cast<std::size_t>(access->GetListSize(key)));
    // The vector counts from 0 and the attribute from 1.
    for (std::size_t i = 0; i < all.size(); ++i)
      access->GetSpecObject(key, static_cast<int>(i) + 1, all[i].Receive());
    return all;
  }
  ZORISpecObject_var MakeRib(const ZORISpecObject_var& sketch) {
    const ZORISpecObject_var rib = Make("TestRib");
    Refer(rib, "Favorites", sketch);
    return rib;
  }
  // The elements run from the part down to what the designer selected. A point that was picked on
  // a face follows the face.
  static ZORBaseUnknown_var PathTo(std::initializer_list<ZORBaseUnknown*> elements) {
    const auto path = ZORPathElement_var::Adopt(new ZORPathElement);
    for (ZORBaseUnknown* const element : elements) path->AddChildElement(element, nullptr);
    return path;
  }

  // Copies the features as the host does. The favourites of the first one are handled before and after the
  // copies are updated. `kept`: the feature that was made of a selected face or edge.
  HRESULT Paste(std::initializer_list<ZORISpecObject_var> features, const ZORBaseUnknown_var& target,
                unsigned int options, const ZORISpecObject_var& kept = {}) {
    // Create enters each source with its copy into the table. The steps below find the copies
    // there, so all of them have to exist before the favourites are handled.
    for (const ZORISpecObject_var& feature : features)
      ZORICutAndPastable_var(feature)->Create(m_associations, nullptr);
    const ZORISpecObject_var copy = CopyOf(*features.begin());
    Features targets, sources, selections, copies, cell;
    // A missing target gives an empty list, and not a list that holds null.
    if (target) targets.Append(target);
    // The same four lists go through all three calls on the favourites, so the later calls work on
    // what this one found.
    HRESULT result = CCP::RetrieveFavoriteSpecificationBeforeUpdate(
        copy, m_associations, nullptr, &targets, sources, selections, copies, cell, options);
    // A refusal ends the paste here. The copies exist by now, but none has been updated and no
    // favourite has been replaced.
    if (Failed(result)) return result;
    // Has to be added between the two calls, so that the replacement takes this feature as the
    // selection.
    if (kept) selections.Append(kept);
    CCP::ManageFavoriteSpecificationBeforeUpdate(copy, m_associations, sources, selections, copies, cell,
                                                 options);
    for (const ZORISpecObject_var& feature : features)
      ZORICutAndPastable_var(CopyOf(feature))->Update(m_associations, nullptr, nullptr);
    return CCP::ManageFavoriteSpecificationAfterUpdate(copy, sources, selections, copies, cell, options);
  }
  // WasAssociatedTo answers the source of a pair and IsAssociatedTo its copy. A feature that
  // wasn't copied gives null.
  ZORISpecObject_var CopyOf(const ZORISpecObject_var& source) {
    // A source may be in several pairs. The first one has the copy that is meant.
    for (int pair = 1; pair <= m_associations.Size(); ++pair) {
      if (source == m_associations.WasAssociatedTo(pair)) return m_associations.IsAssociatedTo(pair);
    }
    return nullptr;
  }
  // Answers what follows the first underscore of the message id, so "Any_0058" gives "0058".
  // Without an underscore find answers npos, adding 1 makes that 0, and the whole id is returned.
  // Without an error the text is empty.
  static std::string LastError() {
    const auto error = ZORLastError::Latest();
    if (!error) return "";
    const std::string id = error->GetMsgId();
    return id.substr(id.find('_') + 1);
  }

  // Stands before the table so that it is destroyed after it: the pairs refer to features of this
  // part.
  DesignedPart m_part;
  ZORBaseUnknown_Associations m_associations;
};

constexpr unsigned int CopyReferenced = FM_CCPSketch_CopyFavoriteReferencedSketch;

TEST_F(Favorites, ASelectedSketchTakesThePlaceOfTheCopiedOne) {
  // The plus turns the enumerator into a plain integer, as the braced list needs elements of a
  // single type.
  for (const unsigned int options : {CopyReferenced, +FM_CCPSketch_ManageAggregatedSketch}) {
    SCOPED_TRACE(options);
    m_associations = {};
    const ZORISpecObject_var drawing = Make("TestDrawing"), other = Make("TestDrawing"),
                             rib = MakeRib(drawing);
    const ZORBaseUnknown_var target = PathTo({m_part.GetPart(), other});
    EXPECT_EQ(Paste({rib, drawing}, target, options | FM_CCPSketch_ReplaceSketchBySelection), S_OK);
    const auto used = Referred(CopyOf(rib), "Favorites");
    ASSERT_EQ(used.size(), 1u);
    EXPECT_EQ(used[0], other);
    // The copy that lost its place is deleted. The table still has its pair, so the handle is
    // there but its feature is gone.
    EXPECT_TRUE(CopyOf(drawing)->IsNull());
    // Only the copied rib changes its favourite, and the source keeps its own.
    EXPECT_EQ(Referred(rib, "Favorites")[0], drawing);
  }
}

// A sketch is selected as in the test before, but the option to replace by the selection isn't
// given. So the selection has no effect and the copied sketch is kept.
TEST_F(Favorites, ACopiedSketchStaysWhereNoneMayReplaceIt) {
  const ZORISpecObject_var drawing = Make("TestDrawing"), other = Make("TestDrawing"), rib = MakeRib(drawing);
  EXPECT_EQ(Paste({rib, drawing}, PathTo({m_part.GetPart(), other}), FM_CCPSketch_ManageAggregatedSketch),
            S_OK);
  const auto used = Referred(CopyOf(rib), "Favorites");
  ASSERT_EQ(used.size(), 1u);
  EXPECT_EQ(used[0], CopyOf(drawing));
}

TEST_F(Favorites, ASelectedFaceTakesThePlaceOfTheCopiedOne) {
  const ZORISpecObject_var plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  // Without an update there is no solid yet to pick faces on.
  ASSERT_EQ(m_part.Update(), "");
  // The plate reaches from z = 0 to z = 10, so these points lie on its bottom and top faces.
  const ZORIBRepAccess_var top = m_part.Pick(2, {50, 30, 10}), bottom = m_part.Pick(2, {50, 30, 0});
  // Makes a feature of a face, as a rib can refer to a feature but not to the picked face itself.
  const auto keep = [&](const ZORIBRepAccess_var& face) {
    return DesignedPart::Keep(face, MfFunctionalFeaturization, plate);
  };
  const ZORISpecObject_var kept = keep(top), selected = keep(bottom), rib = MakeRib(kept);
  // The face itself stands in the path, and the feature made of it is passed beside it. The rib
  // must end up with that feature.
  EXPECT_EQ(Paste({rib, kept}, PathTo({m_part.GetPart(), bottom}), FM_CCP_ReplaceBRep, selected), S_OK);
  EXPECT_EQ(Referred(CopyOf(rib), "Favorites")[0], selected);
  EXPECT_TRUE(CopyOf(kept)->IsNull());
}

// One selection can't tell which of two favourites it is meant for. The paste still succeeds, and
// both copied sketches stay in their order although the replacing option is set.
TEST_F(Favorites, OfSeveralSketchesNoneIsReplaced) {
  const ZORISpecObject_var drawing = Make("TestDrawing"), second = Make("TestDrawing"),
                           rib = MakeRib(drawing);
  Refer(rib, "Favorites", second);
  EXPECT_EQ(Paste({rib, drawing, second}, PathTo({m_part.GetPart(), Make("TestDrawing")}),
                  CopyReferenced | FM_CCPSketch_ReplaceSketchBySelection),
            S_OK);
  const auto used = Referred(CopyOf(rib), "Favorites");
  ASSERT_EQ(used.size(), 2u);
  EXPECT_EQ(used[0], CopyOf(drawing));
  EXPECT_EQ(used[1], CopyOf(second));
}

TEST_F(Favorites, ACopiedSketchGoesWhereTheDesignerPicks) {
  m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  ASSERT_EQ(m_part.Update(), "");
  const ZORISpecObject_var drawing = Make("TestDrawing"), rib = MakeRib(drawing);
  const ZORIBRepAccess_var face = m_part.Pick(2, {50, 30, 10});
  // The point lies on the picked top face, whose z is 10.
  const auto point = ZORBaseUnknown_var::Adopt(new ZORGraphicElementIntersection({20, 30, 10}));
  EXPECT_EQ(Paste({rib, drawing}, PathTo({m_part.GetPart(), face, point}),
                  CopyReferenced | FM_CCPSketch_LinkSketchWithRsurSelection |
                      FM_CCPSketch_MoveSketchAtPointSelection),
            S_OK);
  const ZORISpecObject_var copy = CopyOf(drawing);
  EXPECT_EQ(Referred(CopyOf(rib), "Favorites")[0], copy);
  const ZORISpecAttrAccess_var access(copy);
  // TestDrawing writes this text only when SetSupport accepted a support, so it proves that the
  // copy was linked to the face.
  EXPECT_EQ(access->GetString(KeyNamed(access, "Support")), "face");
  ZORListValdouble origin;
  access->GetListDouble(KeyNamed(access, "Origin"), origin);
  ASSERT_EQ(origin.Size(), 3);
  // The list counts from 1, so these are x and z of the picked point.
  EXPECT_EQ(origin[1], 20);
  EXPECT_EQ(origin[3], 10);

  // The same features are copied again. CopyOf answers the first pair of a source, so with the old
  // pairs it would still find the copies from before.
  m_associations = {};  // now the designer selects a face, but no point on it
  EXPECT_EQ(Paste({rib, drawing}, PathTo({m_part.GetPart(), face}),
                  CopyReferenced | FM_CCPSketch_LinkSketchWithRsurSelection),
            S_OK);
  const ZORISpecAttrAccess_var second(CopyOf(drawing));
  EXPECT_EQ(second->GetString(KeyNamed(second, "Support")), "face");
}

TEST_F(Favorites, AProfileKeepsItsElementsUntilThereIsAReplacement) {
  const ZORISpecObject_var curve = Make("TestCurve"), other = Make("TestCurve"), rib = MakeRib(curve);
  const ZORISpecObject_var outline = Make("TestOutline", rib);
  Refer(outline, "Elements", curve);

  // The curve itself isn't among the copied features and nothing is selected, so there is nothing
  // that could take its place.
  EXPECT_TRUE(Failed(Paste({rib, outline}, nullptr, CopyReferenced)));
  EXPECT_EQ(LastError(), "0058");
  const auto kept = Referred(CopyOf(outline), "Elements");
  ASSERT_EQ(kept.size(), 1u);
  // The copied outline still refers to the original curve, so a refused paste doesn't leave it
  // empty.
  EXPECT_EQ(kept[0], curve);

  m_associations = {};
  // With a curve selected, the same paste succeeds and the element is exchanged instead of added.
  EXPECT_EQ(Paste({rib, outline}, PathTo({m_part.GetPart(), other}), CopyReferenced), S_OK);
  const auto replaced = Referred(CopyOf(outline), "Elements");
  ASSERT_EQ(replaced.size(), 1u);
  EXPECT_EQ(replaced[0], other);
}

TEST_F(Favorites, ARefusedDestinationChangesNothing) {
  const ZORISpecObject_var drawing = Make("TestDrawing"), other = Make("TestDrawing"), rib = MakeRib(drawing);
  const ZORISpecAttrAccess_var access(rib);
  access->SetBoolean(KeyNamed(access, "Refuses"), TRUE);
  // The second round has no target at all. It must fail with the same message as a target that the
  // rib refuses.
  for (const ZORBaseUnknown_var& target : {PathTo({m_part.GetPart(), other}), ZORBaseUnknown_var()}) {
    m_associations = {};
    EXPECT_TRUE(
        Failed(Paste({rib, drawing}, target, CopyReferenced | FM_CCPSketch_ReplaceSketchBySelection)));
    EXPECT_EQ(LastError(), "0058");
    const ZORUnicodeString message = ZORLastError::Latest()->GetNLSMessage();
    // The search answers -1 if the text isn't found, so the message has to name the rib.
    EXPECT_NE(message.SearchSubString("TestRib"), -1) << message.ConvertToChar();
    EXPECT_FALSE(CopyOf(drawing)->IsNull());
    // Otherwise the error of this round could pass for the one expected in the next.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }
}

TEST_F(Favorites, ASharedSketchIsCopiedOnceForAll) {
  const ZORISpecObject_var drawing = Make("TestDrawing"), first = MakeRib(drawing), second = MakeRib(drawing);
  // Both calls add to the same list. The second one meets the sketch that the first has already
  // added, and must not add it again.
  Features boundary;
  for (const ZORISpecObject_var& rib : {first, second}) {
    EXPECT_EQ(CCP::ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(rib, boundary, nullptr,
                                                                                 nullptr, CopyReferenced),
              S_OK);
  }
  ASSERT_EQ(boundary.Size(), 1);
  EXPECT_EQ(boundary[1], drawing);
}

// The answer follows from the table alone. The father's copy is added after the rib's, and that is
// enough to change it from TRUE to FALSE.
TEST_F(Favorites, AreLeftAloneWhenTheFatherIsCopiedToo) {
  const ZORISpecObject_var father = Make("TestOutline"), rib = Make("TestRib", father);
  const auto areManaged = [&] {
    ZORBoolean answer = FALSE;
    EXPECT_EQ(CCP::WithFavoriteSpecificationsToManage(CopyOf(rib), m_associations, answer), S_OK);
    return answer != FALSE;
  };
  ZORICutAndPastable_var(rib)->Create(m_associations, nullptr);
  EXPECT_TRUE(areManaged());
  ZORICutAndPastable_var(father)->Create(m_associations, nullptr);
  EXPECT_FALSE(areManaged());
}

TEST_F(Favorites, PathsLeadToEachElementOnce) {
  const ZORISpecObject_var plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  Features paths, elements;
  // Of four entries only the first counts: the second leads to the same plate, the third is null
  // and the last isn't a path.
  paths.Append(PathTo({m_part.GetPart(), m_part.GetBody(), plate}));
  paths.Append(PathTo({m_part.GetPart(), plate}));
  paths.Append(nullptr);
  paths.Append(plate);  // this isn't a path
  ZORRawCollint valid;
  EXPECT_EQ(CCP::GetFuncElemsInPathList(Make("TestRib"), &paths, elements, &valid), S_OK);
  ASSERT_EQ(elements.Size(), 1);
  EXPECT_EQ(elements[1], plate);
  ASSERT_EQ(valid.Size(), 1);
  // `valid` holds the positions of the paths that gave an element, counted from 1.
  EXPECT_EQ(valid[1], 1);
}

}  // namespace
