// Links of imports: to a body of the same part, and to one of another document, which may be closed, changed
// and opened again.
#include <gtest/gtest.h>
#include <algorithm>
#include <filesystem>
#include <functional>

#include "NewImport.h"
#include "ScratchFolder.h"
#include "TrevalonMMLServices.h"
#include "ZORBrpGraph.h"
#include "ZORFeatureContainer.h"
#include "ZORGetInfoOnLink.h"
#include "ZORIActivate.h"
#include "ZORIActivateInternal.h"
#include "ZORIBreak.h"
#include "ZORIExternalLink.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORMbiErrorServices.h"

namespace {

using Links = TrevalonMMLServices;

// The tests make links with CreateMML, then save, close, rename or replace the documents at both
// ends, and ask through the helpers here what has become of the link. SourceOf tells where it
// leads, IsInStep whether the import has seen the latest result, and CountInputs whether a broken
// link left something behind.
class LinksTest : public testing::Test {
 protected:
  std::string File(const char* name) const { return (m_folder / name).string(); }

  // Without `load`, a source in a closed document gives a null feature. With it, the document is
  // opened first.
  static ZORISpecObject_var SourceOf(const ZORISpecObject_var& import, ZORBoolean load = FALSE) {
    ZORISpecObject_var source;
    Links::GetSourceMML(import, &source.Receive(), load);
    return source;
  }
  // Compares the import with its source as far as that is open, and checks that the question
  // itself could be answered. The second answer of the call isn't looked at.
  static bool IsInStep(const ZORISpecObject_var& import) {
    ZORBoolean inStep = FALSE, second = FALSE;
    const ZORISpecObject_var source = SourceOf(import);
    EXPECT_EQ(Links::IsSynchronizedMML(import, source, inStep, second), S_OK);
    return inStep;
  }

  // Notes the stamp of the source in the import, and synchronizes the import's link.
  static void Synchronize(const ZORISpecObject_var& import) {
    EXPECT_EQ(Links::SetImportUpdateStamp(import, SourceOf(import)), S_OK);
    EXPECT_EQ(Links::SynchronizeMML(import), S_OK);
  }
  static ZORFeatureContainer& ContainerOf(const DesignedPart& part) {
    return *ZORSpecGetObjectDocument(part.GetPart())->GetContainer();
  }
  // A link to another document keeps a feature of this type in the importing part. So 0 means that
  // no such link has left its input there.
  static int CountInputs(const DesignedPart& part) {
    const auto features = ContainerOf(part).GetFeatures();
    return static_cast<int>(std::ranges::count_if(
        features, [](const ZORFeature* feature) { return feature->IsAKindOf("XDLInput") != FALSE; }));
  }
  // The target is the body that would get the import, and the candidate the one that would be its
  // source.
  static bool HasNoCycle(const ZORISpecObject_var& target, const ZORISpecObject_var& candidate) {
    ZORBoolean noCycle = FALSE;
    EXPECT_EQ(Links::HasNoMMLCycle(target, candidate, 0, noCycle), S_OK);
    return noCycle;
  }
  // The mask tells the state of the source. It is empty while the source is open.
  static ZORUnicodeString MaskOf(const ZORISpecObject_var& import) {
    ZORUnicodeString mask;
    Links::GetAssociatedMaskMML(import, mask);
    return mask;
  }

 private:
  const ScratchFolder m_folder;
};

}  // namespace

TEST_F(LinksTest, AnImportFollowsABodyOfAnotherDocument) {
  const std::string flangeFile = File("Flange"), housingFile = File("Housing");
  {
    DesignedPart flange, housing;
    flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
    EXPECT_EQ(flange.Update(), "");
    const ZORISpecObject_var import = AddImport(housing, housing.GetBody());
    // The source belongs to another document here, which is what this mode is for. Links inside
    // one part are made with ZORFmInputLinkMode_LocalInput.
    ASSERT_EQ(Links::CreateMML(import, flange.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
    EXPECT_EQ(SourceOf(import), flange.GetBody());
    EXPECT_TRUE(IsInStep(import));
    EXPECT_EQ(housing.Update(), "");
    // The source gets its file only after the link was made. The link still finds it.
    flange.Save(flangeFile);
    housing.Save(housingFile);
  }

  DesignedPart housing(housingFile);
  const ZORISpecObject_var import = housing.Find("Import");
  const auto isFlangeOpen = [&] { return MaskOf(import).IsEmpty(); };
  // A closed source is no reason to be out of date. The import keeps what it had when it was
  // saved.
  EXPECT_TRUE(housing.IsUpToDate());
  EXPECT_FALSE(SourceOf(import));
  EXPECT_FALSE(isFlangeOpen());
  // The update must do without the source, and must not open its document on its own. The next
  // line checks that.
  EXPECT_EQ(housing.Update(), "");
  EXPECT_FALSE(isFlangeOpen());

  // This opens the document of the source. Nothing has changed in it, so the import is still in
  // step.
  ASSERT_EQ(Links::ForceLoadMML(import), S_OK);
  EXPECT_TRUE(isFlangeOpen());
  EXPECT_TRUE(housing.IsUpToDate());
  EXPECT_TRUE(IsInStep(import));

  DesignedPart flange(flangeFile);
  EXPECT_EQ(SourceOf(import), flange.GetBody());
  DesignedPart::SetHeight(flange.Find("Plate"), 20);
  EXPECT_TRUE(IsInStep(import)) << "the source has no new result yet";
  EXPECT_EQ(flange.Update(), "");
  // The new result shows at all three places: in the link, in the importing part and in the import
  // feature.
  EXPECT_FALSE(IsInStep(import));
  EXPECT_FALSE(housing.IsUpToDate());
  EXPECT_FALSE(import->IsUpToDate(nullptr));
  // Noting the new stamp is enough to bring the link in step again, before the part itself is
  // updated.
  Synchronize(import);
  EXPECT_TRUE(IsInStep(import));

  EXPECT_EQ(housing.Update(), "");
  ASSERT_EQ(Links::BreakLinkMML(import), S_OK);
  EXPECT_TRUE(housing.IsUpToDate());
  EXPECT_FALSE(Links::HasMML(import));
  // Breaking the link removes the input that CreateMML had added to the part.
  EXPECT_EQ(CountInputs(housing), 0);
}

// When both ends of a link are copied together, its copy leads to the copied source or, if that is gone, to
// the original.
TEST_F(LinksTest, TheSourceIsTheFileBesideTheLinkingOne) {
  const std::string copies = File("copies");
  std::filesystem::create_directories(copies);
  {
    DesignedPart flange, housing, other;
    flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    EXPECT_EQ(flange.Update(), "");
    flange.Save(File("Flange"));
    other.Save(File("Other"));
    const ZORISpecObject_var import = AddImport(housing, housing.GetBody());
    ASSERT_EQ(Links::CreateMML(import, flange.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
    housing.Save(File("Housing"));
  }
  // The folder "copies" gets both ends of the link under their old names, so two pairs of files
  // have the same contents.
  for (const char* name : {"Flange", "Housing"}) std::filesystem::copy_file(File(name), copies + "/" + name);
  const auto fileOf = [](const ZORISpecObject_var& source) {
    return std::string(ZORSpecGetObjectDocument(source)->StorageName().GetText());
  };

  {
    // The original and its copy have the same identifier.
    const DesignedPart original(File("Flange")), copy(copies + "/Flange");
    // Four documents are open. As the identifiers are no help, the folder of the linking file has
    // to decide which Flange is meant.
    const DesignedPart housing(File("Housing")), housingCopy(copies + "/Housing");
    EXPECT_EQ(fileOf(SourceOf(housing.Find("Import"))), File("Flange"));
    EXPECT_EQ(fileOf(SourceOf(housingCopy.Find("Import"))), copies + "/Flange");
  }
  {
    const DesignedPart housing(copies + "/Housing");
    // Nothing but the copied Housing is open, so the source has to be loaded, and the file beside
    // it comes first.
    EXPECT_EQ(fileOf(SourceOf(housing.Find("Import"), TRUE)), copies + "/Flange");
  }
  // With no Flange beside the copied Housing any more, the link falls back on the original file.
  std::filesystem::remove(copies + "/Flange");
  {
    const DesignedPart housing(copies + "/Housing");
    EXPECT_EQ(fileOf(SourceOf(housing.Find("Import"), TRUE)), File("Flange"));
  }
  // Another part under the same name is no source.
  std::filesystem::copy_file(File("Other"), File("Flange"),
                             std::filesystem::copy_options::overwrite_existing);
  const DesignedPart housing(File("Housing"));
  // The file is there and can be read, but its part isn't the one that the link was made to.
  EXPECT_FALSE(SourceOf(housing.Find("Import"), TRUE));
}

TEST_F(LinksTest, ALinkGoesAlongWhenItsSourceGetsAnotherFile) {
  const DesignedPart housing;
  const ZORISpecObject_var import = AddImport(housing, housing.GetBody());
  {
    const DesignedPart flange;
    ASSERT_EQ(Links::CreateMML(import, flange.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
    // The link exists while its source is saved three times. It has to note each new file, and so
    // ends at the last.
    for (const char* name : {"Flange", "Second", "Third"}) flange.Save(File(name));
  }
  // The source was closed at the end of the block above, so it has to be loaded from the noted
  // file.
  const ZORISpecObject_var source = SourceOf(import, TRUE);
  ASSERT_TRUE(source);
  EXPECT_EQ(ZORSpecGetObjectDocument(source)->StorageName(), ZORUnicodeString(File("Third")));
}

TEST_F(LinksTest, AnOlderFileIsNoSourceForLinksToANewerOne) {
  const DesignedPart housing;
  const ZORISpecObject_var import = AddImport(housing, housing.GetBody());
  {
    const DesignedPart flange;
    ASSERT_EQ(Links::CreateMML(import, flange.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
    // Both files hold the same part, but the link goes along to "New", the later one.
    for (const char* name : {"Old", "New"}) flange.Save(File(name));
  }
  {
    const DesignedPart old(File("Old"));
    // The older state is open, and is still not accepted in place of the newer one.
    EXPECT_FALSE(SourceOf(import));
    const DesignedPart newer(File("New"));
    EXPECT_EQ(SourceOf(import), newer.GetBody());
  }
  // The document was closed with the block above, so the file can be moved. Once opened again it
  // is found by what it is, not by the name of its file.
  std::filesystem::rename(File("New"), File("Renamed"));
  const DesignedPart renamed(File("Renamed"));
  EXPECT_EQ(SourceOf(import), renamed.GetBody());
}

TEST_F(LinksTest, ADocumentIsNoSourceForItsLinksToAnOlderVersion) {
  {
    const DesignedPart flange;
    for (const char* name : {"Old", "New"}) flange.Save(File(name));
  }
  DesignedPart newer(File("New"));
  // The newer document imports from its own older version. Both are the same part, so the link has
  // to tell them apart by their state.
  const ZORISpecObject_var import = AddImport(newer, newer.AddBody());
  {
    const DesignedPart old(File("Old"));
    ASSERT_EQ(Links::CreateMML(import, old.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
  }
  newer.Save(File("Old"));  // replaces the file that the import links to
  // Under the old name there is now the linking document itself. Taking it would make the import
  // its own source.
  EXPECT_FALSE(SourceOf(import, TRUE));
}

// The document "Flange" links to itself, and still does so after its file was renamed. Two more documents
// link to "Flange": "Newer", the same part saved under another name, and "Copy", a copy of its file. These
// two never link to themselves, even when their files get the name "Flange".
TEST_F(LinksTest, ADocumentIsItsOwnSourceOnlyWhenTheLinkWasMadeSo) {
  const auto link = [](const DesignedPart& part, const DesignedPart& source) {
    EXPECT_EQ(
        Links::CreateMML(AddImport(part, part.GetBody()), source.GetBody(), ZORFmInputLinkMode_RefRefInput),
        S_OK);
  };
  {
    const DesignedPart flange;
    flange.Save(File("Flange"));
    // The open document goes on as "Newer", while the file "Flange" keeps the first state. That
    // file is then copied and opened as `old`.
    flange.Save(File("Newer"));
    std::filesystem::copy_file(File("Flange"), File("Copy"));
    const DesignedPart old(File("Flange")), copy(File("Copy"));
    // All three links lead to `old`, and just the last one is a link to its own document.
    link(flange, old), link(copy, old), link(old, old);
    flange.Save(File("Newer")), copy.Save(File("Copy")), old.Save(File("Flange"));
  }
  // Opens the file alone and lets the link load its source. The part is closed again on return, so
  // the files can be renamed between the calls. An empty text means that no source was found.
  const auto sourceIn = [&](const char* file) {
    const DesignedPart part(File(file));
    const ZORISpecObject_var source = SourceOf(part.Find("Import"), TRUE);
    return source ? std::string(ZORSpecGetObjectDocument(source)->StorageName().GetText()) : "";
  };
  for (const char* file : {"Newer", "Copy", "Flange"}) EXPECT_EQ(sourceIn(file), File("Flange")) << file;
  std::filesystem::rename(File("Flange"), File("Renamed"));
  // The noted path is gone, but this link was made to its own document, and so leads to it under
  // the new name.
  EXPECT_EQ(sourceIn("Renamed"), File("Renamed"));
  for (const char* file : {"Newer", "Copy"}) {
    // The linking file now lies at the very path that its link notes. The second round replaces
    // the file that the first one put there.
    std::filesystem::rename(File(file), File("Flange"));
    EXPECT_EQ(sourceIn("Flange"), "") << file << " took the place of its source";
  }
}

// A copy of the import's source is open, too. Its faces have the same names as those of the source.
TEST_F(LinksTest, FacesComeFromTheSourceOfTheirImport) {
  {
    DesignedPart flange;
    flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    EXPECT_EQ(flange.Update(), "");
    flange.Save(File("Flange"));
  }
  std::filesystem::copy_file(File("Flange"), File("Copy"));
  // The copy is opened before the source, so taking the first document with a matching name would
  // lead to the wrong one.
  const DesignedPart copy(File("Copy")), flange(File("Flange"));
  DesignedPart housing;
  housing.Import(flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  ZORBrpGraph& names = *ZORBrpGraph::Of(housing.GetPart());
  int copied = 0;
  for (const ZORFeature* feature : ContainerOf(housing).GetFeatures()) {
    const unsigned int tag = feature->GetIdentifier();
    // Features without a bridge didn't come from another document and have no source to check.
    if (!names.GetBridge(tag, 0)) continue;
    ++copied;
    EXPECT_EQ(names.FindSourceOf(tag), ZORBrpGraph::Of(flange.GetPart()));
  }
  // Without this, the test would pass even if the loop had found nothing to compare.
  EXPECT_GT(copied, 0);
}

TEST_F(LinksTest, BodiesThatLeadBackToTheTargetAreFound) {
  DesignedPart part, other;
  const ZORISpecObject_var first = part.GetBody(), second = part.AddBody(), third = other.GetBody();
  EXPECT_TRUE(HasNoCycle(first, third));
  // A body can't import itself, which is the shortest way back.
  EXPECT_FALSE(HasNoCycle(first, first));
  ASSERT_EQ(Links::CreateMML(AddImport(part, second), first, ZORFmInputLinkMode_LocalInput), S_OK);
  ASSERT_EQ(Links::CreateMML(AddImport(other, third), second, ZORFmInputLinkMode_RefRefInput), S_OK);
  // `third` imports `second`, and that imports `first`. If `first` imported `third`, it would
  // depend on itself. The other direction is fine, because `first` imports nothing yet.
  EXPECT_FALSE(HasNoCycle(first, third));
  EXPECT_TRUE(HasNoCycle(third, first));

  const DesignedPart apart;
  // Now the three bodies do form a ring. The search from `first` has to come to an end in it, and
  // to answer that `apart` isn't among them.
  ASSERT_EQ(Links::CreateMML(AddImport(part, first), third, ZORFmInputLinkMode_RefRefInput), S_OK);
  EXPECT_TRUE(HasNoCycle(apart.GetBody(), first)) << "they import each other, but not the target";
}

TEST_F(LinksTest, ALinkInsideThePartIsTheSourceItself) {
  DesignedPart part;
  part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var import = AddImport(part, part.AddBody());
  EXPECT_EQ(part.Update(), "");
  ASSERT_EQ(Links::CreateMML(import, part.GetBody(), ZORFmInputLinkMode_LocalInput), S_OK);
  EXPECT_EQ(SourceOf(import), part.GetBody());
  EXPECT_TRUE(IsInStep(import));
  EXPECT_EQ(part.Update(), "");
  DesignedPart::SetHeight(part.Find("Plate"), 20);
  // Inside one part the import notices the new height at once, with no update of the source in
  // between.
  EXPECT_FALSE(import->IsUpToDate(nullptr));
  EXPECT_NE(part.Update(), "") << "it has no results that could follow";
  EXPECT_FALSE(IsInStep(import));
  // The source lies in the same part, so there is no document to open and the call succeeds.
  EXPECT_EQ(Links::ForceLoadMML(import), S_OK);
  EXPECT_EQ(Links::BreakLinkMML(import), S_OK);
  EXPECT_FALSE(SourceOf(import));
  EXPECT_EQ(Links::BreakLinkMML(import), S_OK) << "there is none left";
}

TEST_F(LinksTest, ASourceThatCannotBeLoadedSaysWhy) {
  const std::string flangeFile = File("Flange"), housingFile = File("Housing");
  {
    DesignedPart flange, housing;
    flange.Save(flangeFile);
    const ZORISpecObject_var import = AddImport(housing, housing.GetBody());
    ASSERT_EQ(Links::CreateMML(import, flange.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
    housing.Save(housingFile);
  }
  const DesignedPart housing(housingFile);
  // Damages the file, tries to load the source and returns the message of the failure. The
  // accidents build on one another: the second removes the file that the first cut short, and the
  // third puts a new one in its place.
  const auto loadAfter = [&](const std::function<void()>& accident) {
    accident();
    EXPECT_EQ(Links::ForceLoadMML(housing.Find("Import")), E_FAIL);
    ZORUnicodeString message;
    ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL, &message);
    return std::string(message.GetText());
  };
  const std::string opening = "The linked document can't be opened:\n" + flangeFile + ": ";
  // Five bytes are left, too few to be read as a document.
  EXPECT_EQ(loadAfter([&] { std::filesystem::resize_file(flangeFile, 5); }),
            opening + "byte 0: this is no document");
  EXPECT_EQ(loadAfter([&] { std::filesystem::remove(flangeFile); }),
            opening + "the file can't be read (No such file or directory)");
  // This file can be opened, but it holds a new part that merely has the same file name.
  EXPECT_EQ(loadAfter([&] { DesignedPart().Save(flangeFile); }), opening + "this is another document");
}

// The import lies in a copy of its source document. When the file of the source is gone, the source counts as
// not loaded, and not as deleted.
TEST_F(LinksTest, ALostFileIsNoDeletedSource) {
  const std::string file = File("Flange"), copyFile = File("Copy");
  // Held by a pointer, so that the source can be closed in the middle of the test.
  auto flange = std::make_unique<DesignedPart>();
  flange->Save(file);
  // The copy has the same identifier as the source, so it could be mistaken for the source that
  // has lost the import's body.
  std::filesystem::copy_file(file, copyFile);
  const DesignedPart copy(copyFile);
  const ZORISpecObject_var import = AddImport(copy, copy.GetBody());
  ASSERT_EQ(Links::CreateMML(import, flange->GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
  // The document is closed first, so that neither an open part nor a file is left for the link to
  // find.
  flange.reset();
  std::filesystem::remove(file);
  EXPECT_EQ(MaskOf(import), "I_PLMLinksMaskNotLoaded");
}

TEST_F(LinksTest, TheHostCanShowThemSwitchThemOffAndBreakThem) {
  DesignedPart part, other;
  other.Save(File("Flange"));
  const ZORISpecObject_var import = AddImport(part, part.GetBody());
  // The interface is offered just while there is a link to break, so asking for it is also a way
  // to ask for the link.
  EXPECT_FALSE(ZORIBreak_var(import)) << "it has no link yet";
  ASSERT_EQ(Links::CreateMML(import, other.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);

  const ZORIExternalLink_var link(import);
  ZORUnicodeString type, file;
  ZORBaseUnknown_var father, source;
  _SEQUENCE_octet bytes;
  ZORIDocument* document = nullptr;
  // Starts at -1, so that a call that writes no status can't pass for one that answers 0.
  int element = 0, status = -1;
  EXPECT_TRUE(link->GetLinkType(type) == S_OK && type == "CCP");
  EXPECT_TRUE(link->GetFather(father.Receive()) == S_OK && father == part.GetBody());
  EXPECT_TRUE(link->GetPointedElement(source.Receive(), FALSE) == S_OK && source == other.GetBody());
  EXPECT_EQ(link->GetLink(bytes), S_OK);
  // The link is handed out as bytes, and this reads the path of the source's file back from them.
  EXPECT_EQ(ZORGetInfoOnLink(bytes, file, document, element), S_OK);
  EXPECT_EQ(file, File("Flange"));

  const ZORIActivateInternal_var activity(import);
  EXPECT_TRUE(activity->ActivateStatus(status) == S_OK && status == 0);
  // A status of 0 means active, and 1 switched off.
  EXPECT_TRUE(activity->Deactivate() == S_OK && activity->ActivateStatus(status) == S_OK && status == 1);
  EXPECT_EQ(ZORIMechanicalImportInternal_var(import)->IsInternal(), 0);
  const ZORIBreak_var toBreak(import);
  EXPECT_TRUE(toBreak->BreakStatus(status) == S_OK && status == 1);
  toBreak->Break();
  EXPECT_FALSE(Links::HasMML(import));
}

TEST_F(LinksTest, AnInputThatTwoImportsUseStaysForTheOther) {
  DesignedPart part;
  const DesignedPart other;
  const ZORISpecObject_var import = AddImport(part, part.GetBody()), second = AddImport(part, part.GetBody());
  ASSERT_EQ(Links::CreateMML(import, other.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
  ZORBaseUnknown_var input;
  Links::GetInput(import, &input.Receive(), FALSE);
  // Both imports now share one input feature, and the part has no second one.
  ASSERT_EQ(Links::SetInput(second, input, FALSE, FALSE), S_OK);

  ASSERT_EQ(Links::BreakLinkMML(import), S_OK);
  // The first import has let go of the input, but the feature stays as long as the second one uses
  // it. The last break takes it away.
  EXPECT_FALSE(Links::HasInput(import));
  EXPECT_FALSE(Links::HasMMLTypeLinkAttribute(import, TRUE));
  EXPECT_EQ(SourceOf(second), other.GetBody());
  EXPECT_EQ(Links::BreakLinkMML(second), S_OK);
  EXPECT_EQ(CountInputs(part), 0);
}

TEST_F(LinksTest, LinksThatCannotBeMadeLeaveNothing) {
  DesignedPart part;
  const DesignedPart other;
  const ZORISpecObject_var import = AddImport(part, part.GetBody());
  // A bare object that is no feature, and so can't be the source of a link.
  const ZORBaseUnknown_var noFeature = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  // NoInput succeeds, though it makes no link either. The other modes fail here, for the source
  // given with them.
  const struct {
    ZORFmInputLinkMode mode;
    ZORBaseUnknown_var source;
    HRESULT answer;
  } cases[] = {{ZORFmInputLinkMode_LocalInput, noFeature, E_FAIL},
               {ZORFmInputLinkMode_RefRefInput, noFeature, E_FAIL},
               {ZORFmInputLinkMode_RefInstInput, other.GetBody(), E_FAIL},
               {ZORFmInputLinkMode_NoInput, other.GetBody(), S_OK},
               {ZORFmInputLinkMode_PositionedRepRep, other.GetBody(), E_FAIL},
               {ZORFmInputLinkMode_Unknown, other.GetBody(), E_FAIL}};
  for (const auto& each : cases) {
    EXPECT_EQ(Links::CreateMML(import, each.source, each.mode), each.answer) << each.mode;
    // The same import serves for all cases, so whatever one of them left behind would disturb the
    // next.
    EXPECT_FALSE(Links::HasMML(import) || Links::HasMMLTypeLinkAttribute(import, TRUE)) << each.mode;
    EXPECT_EQ(CountInputs(part), 0) << each.mode;
  }
}

TEST_F(LinksTest, ModeAndLevelOfALinkAreStoredAsOneNumber) {
  DesignedPart part;
  const ZORISpecObject_var import = AddImport(part, part.GetBody());
  const ZORISpecAttrAccess_var access(import);
  const ZORISpecAttrKey_var key = KeyNamed(access, "_MML_TypeLink");
  // The number stands for a pair and not for the mode alone: mode 2 is stored as 1 at level 1, and
  // as 3 at level 2.
  const struct {
    int mode, level, stored;
  } cases[] = {{1, 0, 0}, {2, 1, 1}, {3, 1, 2}, {2, 2, 3}, {3, 2, 4}, {6, 2, 5}, {7, 2, 6}};
  ZORFmInputLinkMode mode;
  ZORFmMMLLevel level;
  for (const auto& each : cases) {
    EXPECT_EQ(Links::SetMMLTypeLink(import, ZORFmInputLinkMode(each.mode), ZORFmMMLLevel(each.level)), S_OK);
    EXPECT_EQ(access->GetInteger(key), each.stored);
    EXPECT_EQ(Links::GetMMLTypeLink(import, mode, level), S_OK);
    EXPECT_TRUE(mode == each.mode && level == each.level) << each.stored;
  }
  EXPECT_EQ(Links::SetMMLTypeLink(import, ZORFmInputLinkMode_PositionedRepRep, ZORFmMMLLevel_Phase1), E_FAIL);
  // The refused pair has no number of its own. The 6 of the last row must still be there.
  EXPECT_EQ(access->GetInteger(key), 6);
  // The stored numbers run from 0 to 6, so these two lie just outside at either end.
  for (const int damaged : {7, -1}) {
    access->SetInteger(key, damaged);
    EXPECT_EQ(Links::GetMMLTypeLink(import, mode, level), E_FAIL) << damaged;
  }
}

TEST_F(LinksTest, InternalImportFeaturesKeepTheirOldLinks) {
  const std::string flangeFile = File("Flange"), housingFile = File("Housing");
  // Looks up the type in the catalogue and makes a feature "Old" from it in the container of the
  // part. Adopt takes over the reference that Instanciate returns.
  const auto makeFeature = [](const DesignedPart& part) {
    ZORISpecObject_var startup;
    ZOROsmSUHandler("InternalGlobalFuncFeat", "", "TrevalonFeatures.feat").RetrieveSU(startup);
    return ZORISpecObject_var::Adopt(
        startup->Instanciate("Old", TrevalonBasicServices::GetSpecContainer(part.GetPart())));
  };
  {
    DesignedPart flange, housing;
    const ZORISpecObject_var old = makeFeature(housing);
    flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    EXPECT_EQ(flange.Update(), "");
    flange.Save(flangeFile);
    // These features are linked in a mode of their own, unlike the imports in the tests above.
    ASSERT_EQ(Links::CreateMML(old, flange.GetBody(), ZORFmInputLinkMode_ExternalPartInput), S_OK);
    EXPECT_EQ(SourceOf(old), flange.GetBody());
    EXPECT_TRUE(IsInStep(old));
    DesignedPart::SetHeight(flange.Find("Plate"), 20);
    EXPECT_EQ(flange.Update(), "");
    // The source has a new result that the feature hasn't taken over, so the link is out of step,
    // as with other imports.
    EXPECT_FALSE(IsInStep(old));

    const ZORIActivate_var activity(old);
    int status = -1;
    EXPECT_TRUE(activity->Deactivate() == S_OK && activity->ActivateStatus(status) == S_OK && status == 1);
    housing.Save(housingFile);
  }
  DesignedPart housing(housingFile);
  const ZORISpecObject_var old(ContainerOf(housing).Find(std::string("Old")));
  // The document of the source is closed again, yet the link can be handed out as bytes without
  // opening it.
  EXPECT_FALSE(SourceOf(old));
  _SEQUENCE_octet link;
  EXPECT_EQ(ZORIExternalLink_var(old)->GetLink(link), S_OK);
  EXPECT_TRUE(SourceOf(old, TRUE));
  // Counted after the source was loaded, so that the difference comes from breaking the link
  // alone.
  const std::size_t before = ContainerOf(housing).GetFeatureCount();
  EXPECT_EQ(ZORIBreak_var(old)->Break(), S_OK);
  EXPECT_FALSE(Links::HasMML(old) || ZORIBreak_var(old));
  EXPECT_EQ(ContainerOf(housing).GetFeatureCount(), before - 1) << "its input goes with it";
}
