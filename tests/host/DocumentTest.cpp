/*
 * Saves documents to files and opens them again, and checks that content, links, states and
 * numbers survive, that a failed save leaves the old file as it was, and that damaged files are
 * refused with a reason. FeaturesOf gives the saved bytes of the features, which serve to compare
 * two documents. Renamed alters such bytes and WrittenWith wraps them into a file that is sound in
 * itself, so that the trouble reaches the code that reads features. The tests share the section
 * s_note and one test folder, so a test that changes the section must set it back.
 */
#include <fcntl.h>
#include <sys/file.h>
#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <fstream>

#include "ScratchFolder.h"
#include "TestFeatures.h"
#include "ZORDocumentFile.h"
#include "ZORDocumentSection.h"
#include "ZORDocumentSections.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureSection.h"
#include "ZORIAlias.h"
#include "ZORIProperty.h"
#include "ZORIUuid.h"

namespace {

// A section of the document file that holds one text. Areas of the host keep their data in such sections.
class NoteSection : public ZORDocumentSection {
 public:
  // Nothing in the tests hands s_note to a document. Creating it under its name is enough to make
  // it take part when documents are saved and opened.
  NoteSection() : ZORDocumentSection("note") {}
  void Write(ZORDocument&, ZORByteWriter& stream) override {
    if (hasNoMemory) throw std::bad_alloc();
    // An empty note writes nothing, so the section has no content in tests that don't use it.
    if (!note.empty()) stream.WriteText(note);
  }
  void Read(ZORDocument& document, ZORByteReader& stream) override {
    if (hasNoMemory) throw std::bad_alloc();
    note = stream.ReadText();
    // The features must have been read before this section, since a section may need the part.
    EXPECT_TRUE(document.GetPart());
  }
  std::string note;
  bool hasNoMemory = false;
};
NoteSection s_note;

// Reads in binary mode, so that the bytes can be compared with what was saved.
std::string ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// Gives the part features with many kinds of values, with links, properties and added attributes.
void Fill(const Part& part) {
  // The plate stands twice among the inputs of "boss", and a file must keep both entries.
  const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate, plate}),
                result = part.Make("result");
  plate.Point("Result", result);
  // "boss" follows an attribute that itself points at "result", so its input is found over two
  // steps.
  boss.Follow("Input", plate, "Result");
  ZORISpecAttrAccess& access = *plate.access;
  access.SetBoolean(plate.Key("Flag"), TRUE);
  // The values lie where a format may go wrong: a negative number, a tiny one, letters beyond
  // ASCII, a number above 16 bits, an empty list, an empty text, and a zero byte between others.
  access.SetInteger(plate.Key("Count"), -300);
  access.SetDouble(plate.Key("Size"), 1e-9);
  access.SetString(plate.Key("Text"), "Größe");
  access.SetInteger(plate.Key("Numbers"), 70000);
  access.SetListDouble(plate.Key("Sizes"), {});
  access.SetString(plate.Key("Texts"), "");
  access.SetOctetSequence(plate.Key("Bytes"), _SEQUENCE_octet({0, 255, 0}));
  access.SetQuality(plate.Key("Count"), sp_IN);
  access.SetExternalObject(plate.Key("Outside"), boss);
  // Added attributes belong to single features and not to their type, so the file has to tell
  // their kind as well as their value.
  ZORISpecAttribute_var added;
  for (const Feature& each : {plate, boss})
    each->AddAttribute("FRTC_a", tk_specobject, sp_NEUTRAL, added.Receive());
  boss.Point("FRTC_a", result);
  plate.Follow("FRTC_a", boss, "FRTC_a");  // an earlier feature follows what was added to a later one
  ZORIAlias_var(boss.object)->SetAlias("The boss");
  CORBAAny text, number;
  text.SetString("");
  // This is more than 2147483647, the highest signed number of 32 bits. Read as a signed one, it
  // would come back negative.
  number.SetUnsignedInteger(4000000000u);
  ZORIProperty_var(boss.object)->SetProperty("mark", text);
  ZORIProperty_var(boss.object)->SetProperty("number", number);
}

std::string FeaturesOf(const ZORDocument& document) {
  ZORByteWriter stream;
  ZORWriteFeatures(*document.GetContainer(), stream);
  return stream.GetBytes();
}

TEST(Documents, ComeBackAsTheyWere) {
  const std::filesystem::path path = TestFolder() / "part.doc";
  std::string saved;
  ZORUuid uuid;
  unsigned int removedIdentifier = 0;
  s_note.note = "kept by another area";
  {
    const Part part;
    Fill(part);
    const Feature gone = part.Add("gone");
    // "gone" is made last, so it has the highest number so far. It is removed before saving, yet
    // its number must not be given to a new feature after opening.
    removedIdentifier = ZORGetUniqueIdentifier(gone);
    part.body->Remove(gone.object, 0);
    part.Update();
    uuid = *ZORIUuid_var(part.Find("boss").object)->GetUuid();
    ZORUnicodeString reason;
    EXPECT_TRUE(part.document->IsDirty());
    EXPECT_EQ(part.document->SaveAs(path.string(), reason), S_OK) << reason.GetText();
    EXPECT_FALSE(part.document->IsDirty());
    saved = FeaturesOf(*part.document);
  }
  // Emptied here, so that the text found after opening can only come from the file.
  s_note.note.clear();

  ZORDocument* opened = nullptr;
  ZORUnicodeString reason;
  ASSERT_EQ(ZORDocument::Open(path.string(), opened, reason), S_OK) << reason.GetText();
  const Part part(opened);
  // Writing the opened document again must give the same bytes, which covers the values that
  // aren't looked at one by one below.
  EXPECT_EQ(FeaturesOf(*opened), saved);
  EXPECT_FALSE(opened->IsDirty());
  EXPECT_EQ(opened->GetType(), ZORDocument::PartType);
  EXPECT_EQ(s_note.note, "kept by another area");
  s_note.note.clear();

  const Feature plate = part.Find("plate"), boss = part.Find("boss");
  // "result" is missing because it was never put into the body, and "gone" because it was removed.
  EXPECT_EQ(part.body.Names("_FtrList"), "plate boss");
  EXPECT_EQ(boss.Names("Inputs"), "plate plate");
  EXPECT_EQ(boss.Get("Input")->GetName(), "result");
  EXPECT_EQ(plate.access->GetString(plate.Key("Text")), "Größe");
  // A list that was set to nothing is still valued, unlike one that was never set.
  EXPECT_TRUE(plate.access->IsValued(plate.Key("Sizes")));
  EXPECT_EQ(plate.access->GetQuality(plate.Key("Count")), sp_IN);
  EXPECT_EQ(ZORIAlias_var(boss.object)->GetAlias(), "The boss");
  CORBAAny number;
  ZORIProperty_var(boss.object)->GetProperty("number", number);
  EXPECT_EQ(number.GetUnsignedInteger(), 4000000000u);
  EXPECT_EQ(*ZORIUuid_var(boss.object)->GetUuid(), uuid);
  EXPECT_TRUE(part.part.IsUpToDate());
  part.Update();
  // The file keeps which features are up to date, so updating right after opening builds nothing
  // and leaves the document clean.
  EXPECT_EQ(boss.Builds(), 0) << "nothing was out of date";
  EXPECT_FALSE(opened->IsDirty());
  EXPECT_GT(ZORGetUniqueIdentifier(part.Make("")), removedIdentifier);
}

TEST(Documents, LinksToOtherDocumentsAreKept) {
  const std::filesystem::path path = TestFolder() / "linking.doc", otherPath = TestFolder() / "linked.doc";
  ZORUnicodeString reason;
  ZORISpecAttribute_var added;
  {
    const Part part, other;
    const Feature plate = part.Add("plate");
    plate->AddAttribute("Several", tk_list, tk_external, sp_NEUTRAL, added.Receive());
    for (const char* name : {"rib", "boss"})
      plate.access->SetExternalObject(plate.Key("Several"), other.Add(name));
    // The part is updated before it is saved, because the opened plate is expected to be up to
    // date further down.
    part.Update();
    // At this time the other document has no file, so the link can't tell where it lies. Saving
    // the other one makes the part dirty again, and only the second save of the part writes the
    // full link.
    EXPECT_EQ(part.document->SaveAs(path.string(), reason), S_OK);
    EXPECT_FALSE(part.document->IsDirty());
    EXPECT_EQ(other.document->SaveAs(otherPath.string(), reason), S_OK);
    EXPECT_TRUE(part.document->IsDirty()) << "its file doesn't know where the other one lies";
    EXPECT_EQ(part.document->Save(reason), S_OK);
  }
  // Both documents were closed at the end of the block, so following the link has to open the
  // other file.
  ZORDocument* opened = nullptr;
  ASSERT_EQ(ZORDocument::Open(path.string(), opened, reason), S_OK) << reason.GetText();
  const Part part(opened);
  const Feature plate = part.Find("plate");
  EXPECT_TRUE(plate.IsUpToDate());
  constexpr int mayLoad = 0, mayNotLoad = 2;
  ZORBaseUnknown_var object;
  // This must come first. Once the next call has loaded the other document, the object could be
  // found without loading.
  EXPECT_EQ(plate.access->GetExternalObject(plate.Key("Several"), 2, mayNotLoad, object.Receive()), E_FAIL);
  ASSERT_EQ(plate.access->GetExternalObject(plate.Key("Several"), 2, mayLoad, object.Receive()), S_OK);
  EXPECT_EQ(ZORISpecObject_var(object)->GetName(), "boss");
}

// An attribute may hold an object that exists only in memory. No file keeps such an object.
TEST(Documents, FeaturesThatLostAnUnsavedObjectAreLate) {
  const std::filesystem::path path = TestFolder() / "outside.doc";
  ZORUnicodeString reason;
  {
    const Part part;
    const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate});
    // The attribute takes a bare object that belongs to no document, so there is nothing a link
    // could name.
    plate.access->SetExternalObject(plate.Key("Outside"), ZORBaseUnknown_var::Adopt(new ZORBaseUnknown));
    part.Update();
    part.document->SaveAs(path.string(), reason);
  }
  ZORDocument* opened = nullptr;
  ASSERT_EQ(ZORDocument::Open(path.string(), opened, reason), S_OK) << reason.GetText();
  const Part part(opened);
  EXPECT_FALSE(part.Find("plate").IsUpToDate());
  // "boss" has the plate as input, so it is late as soon as the plate is.
  EXPECT_FALSE(part.Find("boss").IsUpToDate());
}

ZORDocument* OpenedFrom(const std::filesystem::path& path) {
  ZORDocument* opened = nullptr;
  ZORUnicodeString reason;
  // A failure is reported but doesn't stop the test, and the answer is null then.
  EXPECT_EQ(ZORDocument::Open(path.string(), opened, reason), S_OK) << reason.GetText();
  return opened;
}

// The reason why the part wasn't saved; empty when it was.
std::string TroubleSaving(const Part& part, const std::filesystem::path& path) {
  ZORUnicodeString reason;
  const HRESULT result = part.document->SaveAs(path.string(), reason);
  // The result and the reason must agree: a reason exactly when saving failed.
  EXPECT_EQ(result, reason.IsEmpty() ? S_OK : E_FAIL);
  return reason.GetText();
}

std::string TroubleOpening(const std::filesystem::path& path) {
  ZORDocument* opened = nullptr;
  ZORUnicodeString reason;
  // A refused file must not hand out a document, not even a partly filled one.
  EXPECT_TRUE(Failed(ZORDocument::Open(path.string(), opened, reason)) && !opened);
  return reason.GetText();
}

// An empty folder, for tests in which several files lie beside each other.
std::filesystem::path EmptyFolder() {
  const std::filesystem::path folder = TestFolder() / "files";
  // Removes what an earlier test has left, since tests count the entries of this folder.
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder);
  return folder;
}

// Opening a file by another path or a symbolic link gives the document that is open already. Once the part
// was saved under another name, the old file opens as a document of its own. While this second document is
// open, the part can't be saved into the old file.
TEST(Documents, AnOpenFileIsOpenOnce) {
  const std::filesystem::path folder = EmptyFolder(), first = folder / "first", second = folder / "second";
  std::filesystem::create_symlink("first", folder / "link");
  const Part part;
  const Feature plate = part.Add("plate");
  EXPECT_EQ(TroubleSaving(part, first), "");
  for (const auto& path :
       {first, folder / "link", folder / ".." / "files" / "first", std::filesystem::relative(first)}) {
    EXPECT_EQ(OpenedFrom(path), part.document) << path;
    // Ends the opening of the line before and not the document. The part has an opening of its
    // own, which keeps the document alive through all four rounds.
    part.document->Close();
  }
  EXPECT_FALSE(plate->IsNull()) << "its own opening hasn't ended";

  EXPECT_EQ(TroubleSaving(part, second), "");
  EXPECT_EQ(OpenedFrom(second), part.document);
  part.document->Close();
  // The document has moved on to the second file, so the first one no longer belongs to it and
  // opens as another document.
  const Part old(OpenedFrom(first));
  EXPECT_NE(old.document, part.document);
  const std::string before = ReadFile(first);
  part.Add("boss");
  // The link leads to the first file, which is open as "old". The file behind the path counts, not
  // the path itself.
  EXPECT_NE(TroubleSaving(part, folder / "link").find("open as another document"), std::string::npos);
  EXPECT_EQ(ReadFile(first), before);
  // After the refused save the document still belongs to the second file.
  EXPECT_EQ(part.document->StorageName(), second.string());
}

TEST(Documents, SavingChangesNothingButTheContent) {
  using std::filesystem::perms;
  const std::filesystem::path folder = EmptyFolder(), real = folder / "real", link = folder / "link";
  const auto modeOf = [](const auto& path) { return std::filesystem::status(path).permissions(); };
  const Part part;
  std::filesystem::create_symlink("real", link);
  EXPECT_EQ(TroubleSaving(part, link), "") << "the file behind the link is made";
  // A save may write a new file beside the old one before it takes its place. The two files made
  // here have names that such a file could get, and they must survive.
  std::ofstream(folder / "real.new") << "the designer's";
  std::ofstream(folder / ".saving-1") << "somebody's";
  // Files are commonly made readable for others too. With rights for the owner alone, a file that
  // was replaced without keeping its mode would show.
  const perms mode = perms::owner_read | perms::owner_write;
  std::filesystem::permissions(real, mode);
  part.Add("plate");
  EXPECT_EQ(TroubleSaving(part, link), "");
  EXPECT_TRUE(std::filesystem::is_symlink(link));
  EXPECT_EQ(modeOf(real), mode);

  // A save that fails keeps the old file, and adds no other.
  const std::string saved = ReadFile(real);
  part.Add("boss");
  // Replacing a file by renaming needs rights on the folder only. The save must still respect that
  // this file is read-only.
  std::filesystem::permissions(real, perms::owner_read);
  EXPECT_NE(TroubleSaving(part, real).find("Permission denied"), std::string::npos);
  std::filesystem::permissions(real, mode);
  EXPECT_NE(TroubleSaving(part, folder).find("Is a directory"), std::string::npos);
  EXPECT_NE(TroubleSaving(part, folder / "missing" / "x").find("No such file"), std::string::npos);
  rlimit limit{};
  getrlimit(RLIMIT_FSIZE, &limit);
  // Only the soft limit is lowered, to 100 bytes, so that it can be raised again afterwards.
  const rlimit small{100, limit.rlim_max};
  // By default this signal ends the process when a file grows beyond the limit. Ignored, it lets
  // the write fail with "File too large", as the save should report.
  const auto handler = std::signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &small);
  const std::string trouble = TroubleSaving(part, real);
  // The limit holds for the whole process, so it is lifted before anything else is written or
  // checked.
  setrlimit(RLIMIT_FSIZE, &limit);
  std::signal(SIGXFSZ, handler);
  EXPECT_NE(trouble.find("File too large"), std::string::npos) << trouble;

  EXPECT_EQ(ReadFile(real), saved);
  EXPECT_EQ(ReadFile(folder / "real.new"), "the designer's");
  EXPECT_EQ(ReadFile(folder / ".saving-1"), "somebody's");
  // The four entries are real, link, real.new and .saving-1. A fifth would be a leftover of a
  // failed save.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 4);
  EXPECT_TRUE(part.document->IsDirty());
}

// The file changes as when two designers have it open, each in a process of their own.
TEST(Documents, WhatOthersSavedMeanwhileIsKept) {
  const std::filesystem::path folder = EmptyFolder(), file = folder / "shared", other = folder / "other";
  const auto change = [&] { std::ofstream(file, std::ios::app) << "somebody's work"; };
  const Part part;
  std::ofstream(file) << "never seen by this document";
  // The document has never read or written this file, so replacing it is taken as the designer's
  // wish. Only a file that it knows is checked for changes.
  EXPECT_EQ(TroubleSaving(part, file), "");
  part.Add("plate");
  EXPECT_EQ(TroubleSaving(part, file), "");
  const std::string own = ReadFile(file);

  change();
  const std::string changed = ReadFile(file);
  EXPECT_NE(TroubleSaving(part, file).find("Save under another name"), std::string::npos);
  EXPECT_EQ(TroubleSaving(part, other), "");
  // Saving under another name doesn't make the document forget what it wrote here, so going back
  // is refused as well.
  EXPECT_NE(TroubleSaving(part, file), "") << "it has saved this one before";
  EXPECT_EQ(ReadFile(file), changed);
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 2);

  std::ofstream(file) << own;
  // The file was written anew but has the same bytes as after the last save. So it is the content
  // that decides.
  EXPECT_EQ(TroubleSaving(part, file), "") << "the other work was taken back";
  std::filesystem::remove(file);
  EXPECT_EQ(TroubleSaving(part, file), "") << "nothing is there to be lost";
  {
    const Part opened(OpenedFrom(other));
    std::ofstream(other, std::ios::app) << "somebody's work";
    // Opening counts like saving: the document remembers what it read and notices that the file
    // has grown since.
    EXPECT_NE(TroubleSaving(opened, other), "");
  }

  const Part theirs;
  theirs.Add("rudder");
  ASSERT_EQ(TroubleSaving(theirs, folder / "theirs"), "");
  std::filesystem::copy_file(folder / "theirs", file, std::filesystem::copy_options::overwrite_existing);
  EXPECT_NE(TroubleSaving(part, file), "");
  // The part still has this path as its own, but the file now holds other work. Opening it must
  // give that work, not the part that is open already.
  const Part seen(OpenedFrom(file));
  EXPECT_EQ(FeaturesOf(*seen.document), FeaturesOf(*theirs.document));
  // The part has to leave the path first, because a file that is open as another document can't be
  // saved into.
  EXPECT_EQ(TroubleSaving(part, folder / "mine"), "");
  EXPECT_EQ(TroubleSaving(seen, file), "");
}

// While a part is open, a link takes the place of its file or folder.
TEST(Documents, WhatOthersSavedBehindANewLinkIsKept) {
  constexpr struct {
    // The path that is opened and saved, the entry on it that a link replaces, and where this link
    // leads. In the last case the target is relative to the folder June, so it begins with "..".
    const char *opened, *replaced, *leadsTo;
  } cases[] = {{"Newest/cup", "Newest", "July"},
               {"June/cup", "June", "July"},
               {"June/cup", "June/cup", "../July/cup"}};
  for (const auto& [opened, replaced, leadsTo] : cases) {
    for (const bool isChanged : {false, true}) {
      const ScratchFolder folder;
      std::filesystem::create_directory(folder / "June");
      std::filesystem::create_symlink("June", folder / "Newest");
      // The part lives for this call only, so its file isn't open any more when it is opened
      // below.
      EXPECT_EQ(TroubleSaving(Part(), folder / "June" / "cup"), "");
      // Both files have the same bytes at first. If July stays unchanged, saving over it loses
      // nothing and succeeds, although it isn't the file that was opened.
      std::filesystem::copy(folder / "June", folder / "July");

      const Part part(OpenedFrom(folder / opened));
      // If the entry is a link, such as Newest, only the link is removed and the folder June
      // stays.
      std::filesystem::remove_all(folder / replaced);
      std::filesystem::create_symlink(leadsTo, folder / replaced);
      if (isChanged) std::ofstream(folder / "July" / "cup", std::ios::app) << "somebody's work";
      EXPECT_EQ(TroubleSaving(part, folder / opened).empty(), !isChanged) << opened << ", " << replaced;
    }
  }
}

// A save that lacks memory, the lock or room for open files is refused. Once nothing is missing, the part can
// be saved.
TEST(Documents, ASaveWithoutWhatItNeedsLeavesNoTrace) {
  const ScratchFolder folder;
  const std::filesystem::path file = folder / "file";
  const Part part;
  ASSERT_EQ(TroubleSaving(part, file), "");
  const std::string own = ReadFile(file);

  s_note.hasNoMemory = true;
  EXPECT_NE(TroubleSaving(part, file).find("memory"), std::string::npos);
  s_note.hasNoMemory = false;

  // Takes the lock on the folder that a save needs. A lock by flock belongs to an opening and not
  // to a process, so it also stops a save made by this same process.
  const int lock = open(folder.GetPath().c_str(), O_RDONLY | O_DIRECTORY);
  flock(lock, LOCK_EX);
  EXPECT_NE(TroubleSaving(part, file).find("Try again later"), std::string::npos);
  // Closing the folder gives the lock back.
  close(lock);

  // Somebody else has changed the file. A save notices this when it opens the file. If too many files are
  // open for that, the save must fail, and leave the file as it is.
  std::ofstream(file, std::ios::app) << "somebody's work";
  const std::string changed = ReadFile(file);
  rlimit limit{};
  getrlimit(RLIMIT_NOFILE, &limit);
  // dup answers the lowest free number for an open file. It is closed at once, so the next file
  // that is opened gets this number.
  const int next = dup(0);
  close(next);
  for (int left = 0; left < 3; ++left) {
    // The limit is one above the highest number allowed. If next is 5 and left is 2, the limit is
    // 7, so files 5 and 6 can still be opened.
    const rlimit few{static_cast<rlim_t>(next + left), limit.rlim_max};
    setrlimit(RLIMIT_NOFILE, &few);
    EXPECT_NE(TroubleSaving(part, file), "") << "room for " << left << " open files";
    // Must come before ReadFile, which needs a free number itself.
    setrlimit(RLIMIT_NOFILE, &limit);
    EXPECT_EQ(ReadFile(file), changed);
  }
  std::ofstream(file) << own;
  EXPECT_EQ(TroubleSaving(part, file), "");
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.GetPath()), {}), 1);
}

TEST(Documents, WhatDoesNotFitIntoMemoryIsRefused) {
  const ScratchFolder folder;
  const std::filesystem::path film = folder / "film", large = folder / "large";
  std::ofstream(film) << "a film";
  // Makes the file seem one tebibyte long without filling the disk. It must be refused by its
  // beginning, before anybody tries to read it whole.
  std::filesystem::resize_file(film, std::uintmax_t{1} << 40);
  EXPECT_NE(TroubleOpening(film).find("this is no document"), std::string::npos);

  // An empty note wouldn't be written. With a text in it, the section is read when the file is
  // opened, and can run out of memory there.
  s_note.note = "long";
  EXPECT_EQ(TroubleSaving(Part(), large), "");
  s_note.hasNoMemory = true;
  EXPECT_NE(TroubleOpening(large).find("memory"), std::string::npos);
  s_note.hasNoMemory = false;
  s_note.note.clear();
}

// Writes a document file with these bytes as features, even if no program would make them.
std::filesystem::path WrittenWith(const std::string& features) {
  ZORByteWriter head;
  head.WriteText(ZORDocument::PartType);
  // Each file gets a new identifier, so no two of them pass for the same document.
  head.WriteBytes(ZORUuid::Make().bytes.data(), sizeof(ZORUuid::bytes));
  ZORDocumentFileWriter file;
  file.Add("document", head.GetBytes());
  file.Add("features", features);
  // Left empty, as for a file that the saver has never seen, so the file of an earlier call is
  // replaced.
  std::optional<std::size_t> known;
  std::string reason;
  const std::filesystem::path path = TestFolder() / "from anywhere.doc";
  EXPECT_TRUE(file.Save(path.string(), known, reason)) << reason;
  return path;
}

// Answers the saved bytes of features, after replacing the name of one catalog, type or attribute by `other`.
std::string Renamed(std::string features, const std::string& name, const std::string& other) {
  ZORByteWriter before, after;
  before.WriteText(name);
  after.WriteText(other);
  // Replaces the name in its written form, so that the bytes around it still fit when the length
  // changes. Only the first occurrence is replaced, and the name must occur: otherwise replace
  // throws std::out_of_range.
  return features.replace(features.find(before.GetBytes()), before.GetBytes().size(), after.GetBytes());
}

TEST(Documents, WhoseNumbersAreUsedUpAreRefused) {
  constexpr const char* reason = "a number is too large";
  const Part part;
  const std::string features = FeaturesOf(*part.document);
  ZORByteReader names(features);
  // The names have no fixed length, so they are read one by one to find where they end.
  for (std::size_t left = names.ReadCount(); left > 0; --left) names.ReadText();
  const std::size_t last = names.GetOffset();  // behind the names stands the highest number of a feature
  ASSERT_EQ(features[last], 2) << "the part and its body";
  // The highest signed and the highest unsigned number of 32 bits. After either of them, there is
  // no number left for the next feature.
  for (const std::uint64_t number : {0x7fffffffu, 0xffffffffu}) {
    // All features that are made between opening and closing a document share a mark. `opening` has the
    // lowest number of such features, and their mark.
    ZORByteWriter bytes, opening;
    bytes.WriteNumber(number);
    // The old number, 2, takes one byte, so exactly one byte is replaced, even though the new
    // number takes more.
    const std::string changed = std::string(features).replace(last, 1, bytes.GetBytes());
    EXPECT_NE(TroubleOpening(WrittenWith(changed)).find(reason), std::string::npos) << number;
    opening.WriteNumber(number);
    opening.WriteNumber(7);
    EXPECT_NE(TroubleOpening(WrittenWith(features + opening.GetBytes())).find(reason), std::string::npos);
  }
  // The section "bodies" begins with the highest number of a result, and the highest tag of a body or cell.
  for (const std::pair<std::uint64_t, std::uint64_t> lastOnes : {std::pair(~0u, 0u), {1u, ~0u}}) {
    ZORByteWriter bytes;
    bytes.WriteNumber(lastOnes.first);
    bytes.WriteNumber(lastOnes.second);
    ZORByteReader stream(bytes.GetBytes());
    try {
      // Calls the section directly, without a file around it, so the damage must arrive here as an
      // exception.
      ZORDocumentSections().at("bodies")->Read(*part.document, stream);
      ADD_FAILURE() << "there is nothing behind these numbers";
    } catch (const ZORDamagedData& damage) {
      EXPECT_EQ(damage.reason, reason);
    }
  }
}

// Features can lie in each other only as deep as they can be saved and opened.
TEST(Documents, HoldFeaturesInEachOtherUpToADepth) {
  // Wraps the innermost feature until the chain has the given number of levels. With 3 levels, two
  // more features are made around it, and the outer one is the answer.
  const auto makeChain = [](const Part& part, const char* attribute, int levels) {
    Feature outermost = part.Make("innermost");
    while (--levels > 0) {
      const Feature next = part.Make("");
      EXPECT_EQ(next.Point(attribute, outermost), S_OK) << levels;
      outermost = next;
    }
    return outermost;
  };
  const std::filesystem::path path = TestFolder() / "deep.doc";
  {
    const Part part;
    const Feature outermost = makeChain(part, "Single", ZORFeature::MostLevels), more = part.Make("more");
    // The chain is as deep as allowed. Putting it into "more" would add a level at the top, and
    // the next line would add one at the bottom, so the check has to count in both directions.
    EXPECT_EQ(more.Point("Single", outermost), E_FAIL);
    EXPECT_EQ(part.Find("innermost").Point("Single", more), E_FAIL);
    EXPECT_EQ(TroubleSaving(part, path), "");
  }
  EXPECT_TRUE(Part(OpenedFrom(path)).Find("innermost").Father());
  const Part part;
  // Features that are referred to by "Note" don't lie in each other, so this chain may be one
  // level too long. Renaming the attribute to "Single" then makes bytes that no document could
  // have saved.
  makeChain(part, "Note", ZORFeature::MostLevels + 1);
  const std::string tooDeep = Renamed(FeaturesOf(*part.document), "Note", "Single");
  EXPECT_NE(TroubleOpening(WrittenWith(tooDeep)).find("too deep"), std::string::npos);
}

// The next version of a catalog may declare an attribute that the application has added to features before.
TEST(Documents, KeepAddedAttributesThatAreDeclaredByNow) {
  std::string features;
  {
    const Part part;
    const Feature plate = part.Add("plate");
    ZORISpecAttribute_var added;
    plate->AddAttribute("Added", tk_integer, sp_NEUTRAL, added.Receive());
    plate.access->SetInteger(plate.Key("Added"), 7);
    features = FeaturesOf(*part.document);
  }
  // "Size" is a double and the saved value an integer, so the file is refused. "Count" is an
  // integer too, and takes the 7 over.
  EXPECT_NE(TroubleOpening(WrittenWith(Renamed(features, "Added", "Size"))), "") << "of another kind";
  const Part part(OpenedFrom(WrittenWith(Renamed(features, "Added", "Count"))));
  const Feature plate = part.Find("plate");
  EXPECT_EQ(plate.access->GetInteger(plate.Key("Count")), 7);
}

// The next version of a catalog may also give an attribute another quality, such as `in`.
TEST(Documents, TakeTheQualitiesThatAreDeclaredByNow) {
  // Corrected inherits from TestShape and changes only the quality of Count. The renamed bytes
  // make the saved plate a Corrected.
  WriteCatalog("Corrected.feat", "uses Test.feat\ntype Corrected : TestShape\n  Count integer in\nend\n");
  std::string features;
  {
    const Part part;
    const Feature plate = part.Add("plate");
    plate.access->SetInteger(plate.Key("Count"), 7);
    // This quality is set on the feature itself, so it must win over the declared one. The quality
    // of Count was never set, so it follows the catalog.
    plate.access->SetQuality(plate.Key("Size"), sp_OUT);
    features = Renamed(FeaturesOf(*part.document), "TestShape", "Corrected");
  }
  const Part part(OpenedFrom(WrittenWith(Renamed(features, "Test.feat", "Corrected.feat"))));
  const Feature plate = part.Find("plate");
  EXPECT_EQ(plate.access->GetQuality(plate.Key("Count")), sp_IN);
  EXPECT_EQ(plate.access->GetQuality(plate.Key("Size")), sp_OUT) << "of this feature only";
}

TEST(Documents, NameOnlyInstalledCatalogs) {
  WriteCatalog("Stray.feat", "type Stray : MechanicalFeature\nend\n");
  const std::filesystem::path stray = TestFolder() / "Stray.feat";
  std::string features;
  {
    const Part part;
    part.Add("plate");
    features = Renamed(FeaturesOf(*part.document), "TestShape", "Stray");
  }
  using namespace std::string_literals;
  // The first three lead to the existing file, but by a path and not by its plain name. The fourth
  // has a zero behind the name, which would go unnoticed if it were compared as a C string.
  for (const std::string& name : {stray.string(), "../" + TestFolder().filename().string() + "/Stray.feat",
                                  "./Stray.feat"s, "Stray.feat\0"s, ""s}) {
    const std::string reason = TroubleOpening(WrittenWith(Renamed(features, "Test.feat", name)));
    EXPECT_NE(reason.find("can't be opened"), std::string::npos) << reason;
  }
  const std::string sound = Renamed(features, "Test.feat", "Stray.feat");
  // The extra byte is found only at the end, when the catalog may be loaded already. So the
  // refusal has to take back its types too.
  EXPECT_NE(TroubleOpening(WrittenWith(sound + "x")), "");
  EXPECT_FALSE(ZORFeatureCatalog::FindType("Stray")) << "a refused document leaves no trace";
  EXPECT_TRUE(Part(OpenedFrom(WrittenWith(sound))).Find("plate"));
}

TEST(Documents, DamagedFilesAreRefused) {
  const std::filesystem::path path = TestFolder() / "sound.doc", damaged = TestFolder() / "damaged.doc";
  ZORUnicodeString reason;
  std::string bytes, features;
  {
    const Part part;
    Fill(part);
    ASSERT_EQ(part.document->SaveAs(path.string(), reason), S_OK);
    bytes = ReadFile(path);
    features = FeaturesOf(*part.document);
    EXPECT_EQ(part.document->SaveAs((TestFolder() / "missing" / "x").string(), reason), E_FAIL);
    EXPECT_EQ(part.document->StorageName(), path.string()) << "it stays where it was saved";
  }
  const auto isRefused = [&](const std::string& content) {
    std::ofstream(damaged, std::ios::binary) << content;
    ZORDocument* opened = nullptr;
    // Emptied, so that a reason left by an earlier opening isn't taken for one of this opening.
    reason = "";
    return Failed(ZORDocument::Open(damaged.string(), opened, reason)) && !opened && !reason.IsEmpty();
  };
  for (std::size_t offset = 0; offset < bytes.size(); ++offset) {
    EXPECT_TRUE(isRefused(bytes.substr(0, offset))) << "cut at " << offset;
    std::string changed = bytes;
    // Flips one bit, and another one at each offset: at offset 10, 10 % 8 is 2, so the bit of
    // value 4 changes. Over the file, all eight places get their turn.
    changed[offset] = static_cast<char>(changed[offset] ^ (1 << offset % 8));
    EXPECT_TRUE(isRefused(changed)) << "changed at " << offset;
  }
  EXPECT_TRUE(isRefused(bytes + "x"));

  // Reads changed bytes without checking their checksums. Whatever they say, reading ends, with success or
  // with a reason.
  int refused = 0;
  for (std::size_t offset = 0; offset < features.size(); ++offset) {
    for (const int change : {0x01, 0x02, 0x10, 0x80, 0xff}) {
      std::string changed = features;
      changed[offset] = static_cast<char>(changed[offset] ^ change);
      // Every try gets a new container, since a refused one may be partly filled.
      const auto container = ZORHandle<ZORFeatureContainer>::Adopt(new ZORFeatureContainer("PartContainer"));
      try {
        ZORByteReader stream(changed);
        ZORReadFeatures(*container, stream);
      } catch (const ZORDamagedData& damage) {
        EXPECT_FALSE(damage.reason.empty());
        ++refused;
      }
    }
  }
  // Without this, the loops would also pass if reading noticed no damage at all.
  EXPECT_GT(refused, 0);
}

}  // namespace
