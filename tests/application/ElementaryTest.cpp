// Elementary specifications that make a shape of their own, besides that of the specification that has them.
// Most tests check that imports bring this shape along.

#include "Ancestors.h"
#include "CombiningShapes.h"
#include "Designer.h"
#include "OwnedList.h"
#include "RandomWalks.h"
#include "ScratchFolder.h"
#include "SheetPrism.h"
#include "TestShapeInfos.h"
#include "UpgradeAsDesigner.h"
#include "ZORBody.h"
#include "ZOREBuildElementaryFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORGeoFactory.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORMfBRepServices.h"

// Solids that elementary specifications make for a block are carried through imports here, and the
// resulting volumes are compared with those of the source. AddNotch hangs a feature of type Notch
// on a block under an operand, and CreateFRTCBody makes a prism from the attributes of that notch.
// ElementaryWalk changes a chain of three parts at random: Step makes one change, then Check
// updates the parts in the order of their links and compares volumes. The other tests take fixed
// cases, such as hidden blocks, copies without a link, chosen operands, a newer version of the
// shape and reopened files.
class ZOREBuildNotch : public ZORExtension<ZOREBuildNotch, ZOREBuildElementaryFuncSpecAdpt> {
 public:
  // The last name must match the type that AddNotch passes to CreateElementaryFuncSpec, as it ties
  // this build to those features.
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"Notch"}};

  // The solid depends on the notch's own attributes alone; the lists of other inputs are ignored.
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    const ZORGeoFactory_var factory = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc));
    body = MakePrism(ZORISpecAttrAccess_var(this), factory, data);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildNotch)

class ZORECFSInfosNewerPrtCFS : public ZORExtension<ZORECFSInfosNewerPrtCFS, TestShapeInfos> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"NewerPrtCFS_CFSInfos"}};

  // Version 2 is reported as the newest, so a shape set to version 1 has something to be upgraded
  // to.
  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override {
    catalog = GetCatalog();
    version = 2;
    return S_OK;
  }
  using TestShapeInfos::GetCFSOperandsName;
  // If the inherited list is A, B, version 1 gives A, B and version 2 gives Drilled, A, B.
  // Existing operands thus move by one place, which imports have to cope with.
  HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override {
    ZORListValZORUnicodeString old;
    const HRESULT told = TestShapeInfos::GetCFSOperandsName(version, context, old);
    // Whatever the caller's list held is dropped, so that repeated calls with the same list don't
    // pile up operands.
    operands.RemoveAll();
    // An empty inherited list stays empty: the new operand is not added where the base names none.
    if (version >= 2 && old.Size()) operands.Append(operand::Drilled);
    operands.Append(old);
    return told;
  }

 protected:
  const char* GetCatalog() const override { return "SpecificationTests.feat"; }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosNewerPrtCFS)

namespace {

// The part is not updated here, so a caller can still change the notch before its solid is first
// needed. The default operand takes material away from the block.
ZORISpecObject_var AddNotch(const ZORISpecObject_var& block, const Triple& size, const Triple& corner,
                            const char* operand = operand::Removed) {
  const ZORIFunctionalSpecification_var specification(block);
  ZORIElementaryFunctionalSpecification_var notch;
  specification->CreateElementaryFuncSpec(operand, "SpecificationTests.feat", "Notch", &notch.Receive());
  DesignedPart::SetSize(notch, size);
  DesignedPart::SetCorner(notch, corner);
  // The contributions are managed last, once the notch exists with its size and corner. The same
  // call is needed after a notch changes its operand.
  EXPECT_EQ(specification->ManageAllContributions(), S_OK);
  return notch;
}

// A part has two bodies. Imports take the first body as a whole, the set that holds all of it, and the only
// block of the second body. Each of these is imported into the same part and into another one, and from there
// into a third part.
class ElementaryWalk {
 public:
  // Four seeds in a row cover the combinations of body and block: 0 is a dressed body with blocks,
  // 1 a plain one with blocks, 2 dressed with sheet prisms, 3 plain with sheet prisms.
  explicit ElementaryWalk(unsigned seed) : m_type(seed % 2 ? BodyType() : DressedBody) {
    Dice dice(seed);
    const ZORISpecObject_var body = m_parts[0].GetBody(), other = m_parts[0].AddBody(m_type);
    m_set = m_parts[0].AddSet();
    // The order matters later: the first two blocks lie in the set, so m_blocks[0] belongs to the
    // first body, and m_blocks.back() is the block of the second body.
    for (const ZORISpecObject_var& father : {m_set, m_set, other}) {
      // Corners differ by at most 40 in x and y and 20 in z, so the two blocks of the set overlap
      // or at least touch.
      const Triple size{60, 60, 20}, corner = AnyCorner(dice);
      m_blocks.push_back(seed % 4 < 2 ? m_parts[0].AddBlock("", size, corner, operand::Added, father)
                                      : AddSheetPrism(m_parts[0], "", size, corner, operand::Added, father));
    }
    for (int i = dice(4); i > 0; --i) AddNotchTo(m_blocks, dice);
    Update();
    // The second of each pair is the body whose volume the import must have. The set holds
    // everything in the first body, so both of them are compared with that body.
    const std::pair<ZORISpecObject_var, ZORISpecObject_var> taken[] = {
        {body, body}, {m_set, body}, {m_blocks.back(), other}};
    for (const auto& [source, itsBody] : taken) {
      Take(source, m_parts[0], itsBody);
      // This import is itself the source of the one in the third part, so it is updated before it
      // is taken further.
      const ZORISpecObject_var import = Take(source, m_parts[1], itsBody);
      Update();
      Take(import, m_parts[2], itsBody);
    }
  }

  std::string Step(Dice& dice) { return Act(dice); }

  // Trouble is gathered from all parts and imports before it is thrown, so one failure shows
  // everything that is wrong at that step.
  void Check() {
    std::string trouble = Update();
    for (const DesignedPart& part : m_parts) trouble += part.IsUpToDate() ? "" : "not up to date ";
    for (const Import& import : m_imports) {
      const double volume = import.part->GetVolume(import.body);
      // A linked import is measured against the source as it is now, a broken one against the
      // volume noted when its link was cut.
      const double expected = import.source ? m_parts[0].GetVolume(import.source) : import.kept;
      // While the source's designer works on some blocks alone, imports still have the hidden ones.
      if (!m_isLocal && std::abs(volume - expected) > 1e-3)
        trouble += std::to_string(volume) + " for " + std::to_string(expected) + " ";
    }
    if (!trouble.empty()) throw std::runtime_error(trouble);
  }

 private:
  using Features = std::vector<ZORISpecObject_var>;
  struct Import {
    // The body holds this import alone, so its volume is that of the import. Both change when the
    // import is moved or copied.
    ZORISpecObject_var feature, body;
    ZORISpecObject_var source;  // the body whose solid the import has; null once its link is broken
    // Points into m_parts, so a walk must stay where it was constructed.
    DesignedPart* part;
    double kept = 0;  // the volume of `body` when the link was broken
  };

  // Braces evaluate from left to right, so x, y and z are drawn in a fixed order and a seed
  // repeats its walk.
  static Triple AnyCorner(Dice& dice) { return {10.0 * dice(5), 10.0 * dice(5), 10.0 * dice(3)}; }
  // Two throws in three remove material, one adds it.
  static const char* AnyOperand(Dice& dice) { return dice(3) ? operand::Removed : operand::Added; }
  template <class List>
  static auto& AnyOf(List& list, Dice& dice) {
    // The result refers to the element itself, so callers can change the entry in place. The list
    // must not be empty.
    return list[static_cast<std::size_t>(dice(list.size()))];
  }
  void AddNotchTo(const Features& blocks, Dice& dice) {
    const ZORISpecObject_var block = AnyOf(blocks, dice);
    // Corner and operand are drawn in statements of their own, because the order in which
    // arguments of a call are evaluated is not fixed.
    const Triple corner = AnyCorner(dice);
    const char* const operand = AnyOperand(dice);
    m_notches.push_back(AddNotch(block, {15, 15, 10.0 + 5 * dice(3)}, corner, operand));
  }
  ZORISpecObject_var Take(const ZORISpecObject_var& source, DesignedPart& part,
                          const ZORISpecObject_var& itsBody) {
    const ZORISpecObject_var body = part.AddBody(m_type);
    m_imports.push_back({part.Import(source, body), body, itsBody, &part});
    return m_imports.back().feature;
  }
  // The first part goes first, as the second follows it and the third follows the second. An empty
  // result means that no part reported trouble.
  std::string Update() {
    std::string trouble;
    for (DesignedPart& part : m_parts) trouble += part.Update();
    return trouble;
  }

  // Kind 5 breaks a link, 6 moves an import into a new body, and 7 copies it there. The entry
  // keeps its source, so a moved or copied import is still expected to follow.
  std::string ActOnImport(int kind, Dice& dice) {
    Import& import = AnyOf(m_imports, dice);
    if (kind == 5) {
      // The links of the second part stay, as the third part follows them.
      if (import.part == &m_parts[1] || !import.source) return "nothing";
      // The import must have caught up with earlier steps before its volume is noted, since it no
      // longer follows the source afterwards.
      Update();
      import.kept = import.part->GetVolume(import.body);
      import.source = nullptr;
      ZORIMechanicalImportInternal_var(import.feature)->BreakLink();
      return "a broken link";
    }
    import.body = import.part->AddBody(m_type);
    if (kind == 6) {
      DesignedPart::MoveInto(import.body, import.feature);
      return "an import moves";
    }
    import.feature = import.part->Copy({import.feature}, import.body).at(0);
    return "an import is copied";
  }
  std::string ActOnBlock(int kind, Dice& dice) {
    const ZORISpecObject_var block = AnyOf(m_blocks, dice);
    switch (kind) {
      case 8:
        DesignedPart::SetActive(block, dice(3) != 0);
        return "activity of a block";
      case 9:
        DesignedPart::SetHeight(block, 10.0 + 10 * dice(3));
        return "height of a block";
      case 10:
        // The copy lands in the set and so counts in the first body, but it is not put into
        // m_blocks, where positions have a meaning.
        m_parts[0].Copy({m_blocks[0]}, m_set);
        return "copy of a block";
      case 11:
        m_parts[0].Instantiate(DesignedPart::MakeTemplate("", {m_blocks[0]}), m_set);
        return "instance of a block";
      default:
        m_isLocal = !m_isLocal;
        // An empty list ends the local work.
        m_parts[0].WorkOn(m_isLocal ? Features{m_blocks[0]} : Features{});
        return m_isLocal ? "local work" : "work on all";
    }
  }

  std::string Act(Dice& dice) {
    // Kinds 0 to 4 concern notches, 5 to 7 imports and 8 to 12 blocks. Without notches, kinds 1 to
    // 4 make a new one instead.
    const int kind = dice(13);
    if (kind >= 8) return ActOnBlock(kind, dice);
    if (kind >= 5) return ActOnImport(kind, dice);
    if (kind == 0 || m_notches.empty()) {
      AddNotchTo(m_blocks, dice);
      return "new notch";
    }
    ZORISpecObject_var& notch = AnyOf(m_notches, dice);
    switch (kind) {
      case 1:
        DesignedPart::SetHeight(notch, 10.0 + 5 * dice(4));
        return "height of a notch";
      case 2:
        DesignedPart::SetActive(notch, dice(2) != 0);
        return "activity of a notch";
      case 3:
        ZORIElementaryFunctionalSpecification_var(notch)->SetBucketName(AnyOperand(dice));
        ZORIFunctionalSpecification_var(FatherOf(notch))->ManageAllContributions();
        return "operand of a notch";
      default:
        DesignedPart::Remove(notch);
        std::erase(m_notches, notch);
        return "a notch less";
    }
  }

  // Declared before m_parts, whose initializers read it.
  const BodyType m_type;
  // The source, the part that imports from it, and the part that imports from the second.
  DesignedPart m_parts[3] = {DesignedPart(m_type), DesignedPart(m_type), DesignedPart(m_type)};
  ZORISpecObject_var m_set;
  Features m_blocks, m_notches;
  std::vector<Import> m_imports;
  bool m_isLocal = false;
};

}  // namespace

TEST(Elementary, ComesAlongWithImportsWhateverHappens) { TakeWalks<ElementaryWalk>(10, 12); }

TEST(Elementary, StaysInAnImportWhileOthersAreWorkedOn) {
  DesignedPart source, part;
  const ZORISpecObject_var plate = source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var lid = source.AddBlock("Lid", {100, 60, 10}, {0, 0, 10});
  AddNotch(plate, {20, 10, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  part.Import(source.GetBody());
  source.WorkOn({lid});
  // The lid changes while the plate and its notch are hidden, so the import has a reason to update
  // but must not lose them.
  DesignedPart::SetHeight(lid, 20);
  EXPECT_EQ(source.Update(), "");
  EXPECT_EQ(part.Update(), "");
  // Plate 60000 and lid 120000, less 2000 for the notch.
  EXPECT_NEAR(part.GetVolume(), 178000, 1e-6);
}

// The notch has changed since the last update of the source.
TEST(Elementary, IsCopiedWithoutLinkAsItWasChangedLast) {
  DesignedPart source;
  const ZORISpecObject_var set = source.AddSet();
  const ZORISpecObject_var sheet =
      AddSheetPrism(source, "Sheet", {10, 10, 10}, {0, 0, 0}, operand::Added, set);
  const ZORISpecObject_var notch = AddNotch(sheet, {10, 10, 1}, {0, 0, 0});
  double height = 1;
  for (const ZORISpecObject_var& copied : {sheet, set, source.GetBody()}) {
    SCOPED_TRACE(testing::PrintToString(copied));
    EXPECT_EQ(source.Update(), "");
    // No update of the source follows, so the copy can't rely on a solid built earlier. The
    // heights are 2, 3 and 4, which leave 800, 700 and 600.
    DesignedPart::SetHeight(notch, ++height);
    DesignedPart part;
    part.Import(copied, {}, false);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), 1000 - 100 * height, 1e-6);
  }
}

TEST(Elementary, IsNotNeededForACopyOfAnotherOperand) {
  DesignedPart source, part;
  const ZORISpecObject_var plate = source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var notch = AddNotch(plate, {20, 10, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  DesignedPart::SetHeight(notch, -1);  // it can't be built
  ZORListValZORUnicodeString added;
  added.Append(operand::Added);
  ZORFmFunctionalImportContext options;
  // The options keep a pointer to the list, which must live until the import is done.
  options.operandNames = &added;
  part.Import(plate, {}, false, options);
  EXPECT_EQ(part.Update(), "");
  // The whole plate, 100 by 60 by 10, without the cut of the notch.
  EXPECT_NEAR(part.GetVolume(), 60000, 1e-6);
  // Without a choice of operands the notch is needed too, and its failure reaches the caller.
  EXPECT_THROW(part.Import(plate, {}, false), std::runtime_error);
}

// In the new version, a new operand stands before the others.
TEST(Elementary, ComesToAnImportAfterANewVersion) {
  // The name of the type must be the one that ZORECFSInfosNewerPrtCFS is registered for, or
  // version 2 would bring no new operand.
  constexpr BodyType Newer{"NewerPrtCFS", "SpecificationTests.feat"};
  DesignedPart source(Newer), part(Newer);
  for (const DesignedPart* each : {&source, &part})
    ZORIFmVersionMngt_var(CombiningShapeOf(each->GetBody()))->SetVersion(1);
  const ZORISpecObject_var plate = source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  part.Import(plate);
  EXPECT_EQ(part.Update(), "");
  // The source alone is upgraded here, after the import was made with the old list of operands.
  // The notch then uses an operand that has moved by one place.
  UpgradeAsDesigner(source.GetBody());
  AddNotch(plate, {20, 10, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 58000, 1e-6);
}

TEST(Elementary, IsFollowedAfterReopening) {
  const ScratchFolder folder;
  const std::string flange = folder / "Flange", housing = folder / "Housing";
  {
    // The scope closes both parts, so what follows has to come from the files.
    DesignedPart source, part;
    const ZORISpecObject_var plate = source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    AddNotch(plate, {20, 10, 10}, {0, 0, 0});
    EXPECT_EQ(source.Update(), "");
    part.Import(plate);
    EXPECT_EQ(part.Update(), "");
    source.Save(flange);
    part.Save(housing);
  }
  DesignedPart part(housing);
  // The source has not been reopened by the test yet; the import must still have its solid, 60000
  // less 2000.
  EXPECT_TRUE(part.IsUpToDate());
  EXPECT_NEAR(part.GetVolume(), 58000, 1e-6);
  DesignedPart source(flange);
  OwnedList<ZORListValZORBaseUnknown_var> notches;
  ZORIFunctionalSpecification_var(source.Find("Plate"))->GetListOfElementaryFuncSpecs(notches.Receive());
  // Lists count from 1, so this is the first and only notch. Half its height cuts 1000 instead of
  // 2000, which gives 59000 below.
  DesignedPart::SetHeight(notches[1], 5);
  EXPECT_EQ(source.Update(), "");
  // Updating the source must mark the import as out of date, though the two were opened
  // separately.
  EXPECT_FALSE(part.IsUpToDate());
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 59000, 1e-6);
}
