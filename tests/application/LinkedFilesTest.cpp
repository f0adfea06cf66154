// Which file a link means after designers have copied, moved, renamed and saved documents: imports and
// assemblies go by the same rule.
#include <gtest/gtest.h>

#include <functional>

#include "Attribute.h"
#include "DesignedAssembly.h"
#include "ScratchFolder.h"
#include "TrevalonMMLServices.h"
#include "ZORLastError.h"

namespace {

namespace fs = std::filesystem;

// A null feature gives an empty string, which the tests below read as "no file was found".
std::string FileOf(const ZORBaseUnknown_var& feature) {
  return feature ? ZORSpecGetObjectDocument(feature)->StorageName().GetText() : "";
}

// Has the same `LinkTo`, `LoadSource` and `ReadWarning` as `Assembly`, since the typed tests call
// these on either type. Links are numbered from 1 in both, in the order in which they were added.
struct ImportingPart : DesignedPart {
  using DesignedPart::DesignedPart;

  void LinkTo(const DesignedPart& wheel) { Import(wheel.GetBody()); }
  // The result code of the call is ignored. When no source is found, `source` stays null and
  // `FileOf` turns that into an empty string.
  std::string LoadSource(int link = 1) const {
    ZORISpecObject_var source;
    TrevalonMMLServices::GetSourceMML(ListSpecifications()[link], &source.Receive(), TRUE);
    return FileOf(source);
  }
  // What the update reports while another file stands in for the source. The import can't be copied then.
  std::string ReadWarning() {
    EXPECT_EQ(Update(), "");
    const std::vector<std::string> told = TakeFailures();
    if (told.empty()) return "";
    EXPECT_THROW(Copy({ListSpecifications()[1]}), std::runtime_error) << "the copy would never go back";
    return told[0];
  }
};

struct Assembly : DesignedAssembly {
  using DesignedAssembly::DesignedAssembly;

  void LinkTo(const DesignedPart& wheel) const { Add(wheel, {0, 0, 0}); }
  // Instances are counted from 0 here but links from 1, so link 1 is `ListInstances()[0]`.
  std::string LoadSource(std::size_t link = 1) const {
    return FileOf(Attribute(ListInstances()[link - 1], "Part").GetExternal(true));
  }
  // The warning that came when the assembly was opened.
  static std::string ReadWarning() {
    // The warning is read from the global last error and not from the assembly, so this method can
    // be static. Whatever an earlier step left there would be taken for the warning too, so a test
    // has to clear the last error before it opens the assembly.
    const auto warning = ZORLastError::Take(S_FALSE);
    return warning ? warning->GetNLSMessage().GetText() : "";
  }
};

// Each `TYPED_TEST` on this suite runs once with `ImportingPart` and once with `Assembly`.
// `TypeParam` stands for the cart's type, while the wheel is a `DesignedPart` in both runs.
template <class Linking>
class LinkedFilesTest : public testing::Test {};
using LinkingDocuments = testing::Types<ImportingPart, Assembly>;
TYPED_TEST_SUITE(LinkedFilesTest, LinkingDocuments);

}  // namespace

// In each case, files of a cart and its wheel are copied, moved or saved anew. Then the cart must find the
// file that `meant` names, or none when that is empty.
TYPED_TEST(LinkedFilesTest, ALinkMeansOneFile) {
  const ScratchFolder folder;
  // The lambdas capture this by reference, and the loop sets it anew for each case. The table of
  // cases can therefore be built while the path is still empty, because `at` is only called once a
  // case runs.
  fs::path project;
  const auto at = [&](const char* file) { return (project / file).string(); };
  const auto copy = [&](const char* file, const char* to) {
    // `recursive` lets one helper copy a single file as well as a whole tree such as "Old". A copy
    // leaves two files with the same content, whereas `move` leaves one file under a new path.
    fs::copy(at(file), at(to), fs::copy_options::recursive);
  };
  const auto move = [&](const char* file, const char* to) { fs::rename(at(file), at(to)); };
  // The wheel is a temporary that is closed again at the end of the statement. Its old file stays
  // on the disk, so afterwards there are two files, unless the case removes one.
  const auto saveWheelAs = [&](const char* to) { DesignedPart(at("Old/Wheels/Wheel")).Save(at(to)); };
  const auto saveCartAs = [&](const char* to) { TypeParam(at("Old/Carts/Cart")).Save(at(to)); };
  // Saves the wheel as `file` and deletes its old file, so `file` stands in for that. Then opens `file` and
  // the cart, calls `then` with both, and saves the cart.
  const auto replaceWheelBy = [&](const char* file,
                                  const std::function<void(TypeParam&, DesignedPart&)>& then) {
    // The order matters: `saveWheelAs` reads the old file, so that can only be deleted afterwards.
    saveWheelAs(file), fs::remove(at("Old/Wheels/Wheel"));
    DesignedPart other(at(file));
    TypeParam cart(at("Old/Carts/Cart"));
    EXPECT_EQ(cart.LoadSource(), at(file));
    then(cart, other);
    cart.Save(at("Old/Carts/Cart"));
  };

  const struct {
    const char* situation;
    // Runs with all documents closed, after the wheel and the cart have been saved under "Old".
    // Documents that it opens itself are closed when it returns.
    std::function<void()> happens;
    // These are opened after `happens` and before the cart, in this order, and stay open while the
    // cart looks for its wheel. They may tempt the cart to take an open file that isn't meant.
    std::vector<const char*> open;
    const char *cart, *meant;  // the cart's file, and that of the wheel that it must find
  } cases[] = {
      {"the whole project was copied, and the original is open",
       [&] { copy("Old", "New"); },
       {"Old/Wheels/Wheel"},
       "New/Carts/Cart",
       "New/Wheels/Wheel"},
      {"only the cart was copied",
       [&] { copy("Old/Carts/Cart", "Away/Cart"); },
       {},
       "Away/Cart",
       "Old/Wheels/Wheel"},
      {"a backup lies beside the cart, and is open",
       [&] { copy("Old/Wheels/Wheel", "Old/Carts/Wheel"); },
       {"Old/Carts/Wheel"},
       "Old/Carts/Cart",
       "Old/Wheels/Wheel"},
      {"the cart was saved beside a backup, which is open",
       [&] { copy("Old/Wheels/Wheel", "Away/Wheel"), saveCartAs("Away/Cart"); },
       {"Away/Wheel"},
       "Away/Cart",
       "Old/Wheels/Wheel"},
      {"all was collected in one folder, and the original is open",
       [&] { copy("Old/Wheels/Wheel", "Away/Wheel"), copy("Old/Carts/Cart", "Away/Cart"); },
       {"Old/Wheels/Wheel"},
       "Away/Cart",
       "Away/Wheel"},
      {"the project was moved, and a link at the old place leads there",
       [&] { move("Old", "New"), fs::create_directory_symlink("New", at("Old")); },
       {"Old/Wheels/Wheel"},
       "Old/Carts/Cart",
       "New/Wheels/Wheel"},
      {"the wheel was moved, and a link at its old place leads there",
       [&] { move("Old/Wheels", "New"), fs::create_directory_symlink(at("New"), at("Old/Wheels")); },
       {"New/Wheel"},
       "Old/Carts/Cart",
       "New/Wheel"},
      {"the wheel was renamed and is open, and a stranger has its old name",
       [&] { move("Old/Wheels/Wheel", "Away/Renamed"), DesignedPart().Save(at("Old/Wheels/Wheel")); },
       {"Old/Wheels/Wheel", "Away/Renamed"},
       "Old/Carts/Cart",
       "Away/Renamed"},
      {"the wheel was moved beside the cart, and a copy is open",
       [&] { copy("Old/Wheels/Wheel", "Away/Wheel"), move("Old/Wheels/Wheel", "Old/Carts/Wheel"); },
       {"Away/Wheel"},
       "Old/Carts/Cart",
       "Old/Carts/Wheel"},
      {"the wheel was moved beside the cart, which was saved elsewhere since",
       [&] { move("Old/Wheels/Wheel", "Old/Carts/Wheel"), saveCartAs("Away/Cart"); },
       {},
       "Away/Cart",
       "Old/Carts/Wheel"},
      {"the wheel was saved as another file while the cart was open",
       [&] {
         // The cart must be open before the wheel is saved anew. The next case does the same with
         // the cart closed, and there the link keeps to the old file.
         const TypeParam cart(at("Old/Carts/Cart"));
         saveWheelAs("Away/Newer");
         // Only this save brings the change into the cart's file. Without it, the cart would be
         // opened below from the same file as in the next case, which expects "Old/Wheels/Wheel".
         cart.Save(at("Old/Carts/Cart"));
       },
       {"Old/Wheels/Wheel"},
       "Old/Carts/Cart",
       "Away/Newer"},
      {"the wheel was saved as another file while the cart was closed",
       [&] { saveWheelAs("Away/Newer"); },
       {"Away/Newer"},
       "Old/Carts/Cart",
       "Old/Wheels/Wheel"},
      {"the wheel was saved as another file while the cart was closed, and the old one was lost",
       [&] { saveWheelAs("Away/Newer"), fs::remove(at("Old/Wheels/Wheel")); },
       {"Away/Newer"},
       "Old/Carts/Cart",
       "Away/Newer"},
      {"the project was renamed while the cart was open, and saved there",
       [&] {
         const TypeParam cart(at("Old/Carts/Cart"));
         move("Old", "New");
         // The first save takes the cart from its old path to the new one, while the second starts
         // from the new path already. The link has to survive both.
         for (int i = 0; i < 2; ++i) cart.Save(at("New/Carts/Cart"));
       },
       {},
       "New/Carts/Cart",
       "New/Wheels/Wheel"},
      {"the project was renamed while both were open, both were saved there, and all was copied",
       [&] {
         const DesignedPart wheel(at("Old/Wheels/Wheel"));
         const TypeParam cart(at("Old/Carts/Cart"));
         move("Old", "New");
         // The wheel is saved first, so it has its new path by the time the cart is saved. Copying
         // the project afterwards must lead the copied cart to the wheel in "Trial", though the
         // one in "New" still exists.
         wheel.Save(at("New/Wheels/Wheel")), cart.Save(at("New/Carts/Cart"));
         copy("New", "Trial");
       },
       {},
       "Trial/Carts/Cart",
       "Trial/Wheels/Wheel"},
      {"the project was renamed twice while both were open, and the wheel saved between",
       [&] {
         const DesignedPart wheel(at("Old/Wheels/Wheel"));
         const TypeParam cart(at("Old/Carts/Cart"));
         move("Old", "New");
         wheel.Save(at("New/Wheels/Wheel")), cart.Save(at("New/Carts/Cart"));
         move("New", "Newest");
         // The wheel isn't saved after the second renaming. The path it was last saved under,
         // "New/Wheels/Wheel", is gone when the cart is saved here, and yet the cart must find the
         // file in "Newest".
         cart.Save(at("Newest/Carts/Cart"));
       },
       {},
       "Newest/Carts/Cart",
       "Newest/Wheels/Wheel"},
      {"the project was copied, and the copy renamed while its cart and the original were open",
       [&] {
         copy("Old", "New");
         // The original has the same content as the wheel in the copied project and is open while
         // the cart is saved. The cart must still keep to its own project's wheel.
         const DesignedPart original(at("Old/Wheels/Wheel"));
         const TypeParam cart(at("New/Carts/Cart"));
         move("New", "Newest");
         cart.Save(at("Newest/Carts/Cart"));
       },
       {},
       "Newest/Carts/Cart",
       "Newest/Wheels/Wheel"},
      {"another file stood in for the wheel",
       [&] { replaceWheelBy("Away/Other", [](auto&, auto&) {}); },
       {},
       "Old/Carts/Cart",
       "Away/Other"},
      {"another file stood in for the wheel, and the cart got that as well",
       [&] { replaceWheelBy("Away/Other", [](auto& cart, auto& other) { cart.LinkTo(other); }); },
       {"Away/Other"},
       "Old/Carts/Cart",
       "Away/Other"},
      {"what stood in for the wheel and was linked to as well has been renamed",
       [&] {
         replaceWheelBy("Away/Other", [](auto& cart, auto& other) { cart.LinkTo(other); });
         move("Away/Other", "Away/Renamed");
       },
       {"Away/Renamed"},
       "Old/Carts/Cart",
       "Away/Renamed"},
      {"what stood in for the wheel was saved as another file while the cart was open",
       [&] { replaceWheelBy("Away/Other", [&](auto&, auto& other) { other.Save(at("Away/Newer")); }); },
       {},
       "Old/Carts/Cart",
       "Away/Newer"},
      {"another file stood in for the wheel, and a third one is open",
       [&] {
         // This has to come first, because `replaceWheelBy` deletes the file from which the third
         // one is made.
         saveWheelAs("Away/Third");
         replaceWheelBy("Away/Other", [](auto&, auto&) {});
       },
       {"Away/Third"},
       "Old/Carts/Cart",
       "Away/Other"},
      {"another file stood in for the wheel, and lies in the project that was copied",
       [&] { replaceWheelBy("Old/Wheels/Other", [](auto&, auto&) {}), copy("Old", "New"); },
       {"Old/Wheels/Other"},
       "New/Carts/Cart",
       "New/Wheels/Other"},
      {"the wheel can't be read, and a copy is open",
       [&] { copy("Old/Wheels/Wheel", "Away/Wheel"), fs::resize_file(at("Old/Wheels/Wheel"), 30); },
       {"Away/Wheel"},
       "Old/Carts/Cart",
       ""},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.situation);
    // The index of the case names its folder: the first case works in "0", the second in "1". So
    // no case meets the files of another, though all share one scratch folder.
    project = folder / std::to_string(&each - cases);
    // "New", "Newest" and "Trial" aren't created here, since the cases make them by copying or
    // renaming.
    for (const char* place : {"Old/Wheels", "Old/Carts", "Away"}) fs::create_directories(at(place));
    {
      // The wheel is saved before the cart links to it, so the link starts out with a file. The
      // end of the block closes both documents, and the case begins with nothing open.
      const DesignedPart wheel;
      wheel.Save(at("Old/Wheels/Wheel"));
      TypeParam cart;
      cart.LinkTo(wheel);
      cart.Save(at("Old/Carts/Cart"));
    }
    each.happens();
    std::vector<std::unique_ptr<DesignedPart>> open;
    for (const char* file : each.open) open.push_back(std::make_unique<DesignedPart>(at(file)));
    const std::string meant = TypeParam(at(each.cart)).LoadSource();
    // `canonical` follows symbolic links, so where a link lies at the old place, the real path
    // such as "New/Wheels/Wheel" is expected. It throws if the file doesn't exist, so a mistyped
    // entry in the table can't pass unnoticed. An empty `meant` skips it.
    EXPECT_EQ(meant, *each.meant ? fs::canonical(at(each.meant)).string() : "");
  }
}

// The wheel's file is away while the cart is opened, and saved.
TYPED_TEST(LinkedFilesTest, ALostFileIsOnlyReplacedUntilItIsBack) {
  // `Renamed` and `Copied` make the other file in the same way, as a plain copy. What differs is
  // whether the cart links to it as well. If not, the copy can't be told from the renamed wheel
  // and takes its place for good.
  enum Other { Renamed, Variant, Copied };
  const struct {
    const char* situation;
    Other other;
    // With a link of its own, the other file is known to be a different document and may not stand
    // in for the lost wheel. So `meant` is empty in these cases.
    bool isLinkedAsWell;
    const char *meant, *meantOnceBack;
  } cases[] = {
      {"the wheel was renamed", Renamed, false, "Other", "Other"},
      {"the wheel was saved under another name before", Variant, false, "Other", "Wheel"},
      {"the cart has both", Variant, true, "", "Wheel"},
      {"the cart has a copy of the wheel as well", Copied, true, "", "Wheel"},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.situation);
    const ScratchFolder folder;
    const std::string wheelFile = folder / "Wheel", otherFile = folder / "Other", cartFile = folder / "Cart";
    {
      DesignedPart wheel;
      wheel.AddBlock("Rim", {10, 10, 10}, {0, 0, 0});
      wheel.Update();
      wheel.Save(wheelFile);
      TypeParam cart;
      cart.LinkTo(wheel);
      cart.Save(cartFile);
    }
    if (each.other == Variant) {
      DesignedPart variant(wheelFile);
      // From here on the document belongs to the other file. The new height is saved there as
      // well, so the two files differ in content while the wheel keeps its height of 10.
      variant.Save(otherFile);
      DesignedPart::SetHeight(variant.Find("Rim"), 20);
      variant.Update();
      variant.Save(otherFile);
    } else {
      fs::copy(wheelFile, otherFile);
    }
    if (each.isLinkedAsWell) {
      const DesignedPart other(otherFile);
      TypeParam cart(cartFile);
      // This becomes link 2. `LoadSource()` below asks for link 1, the one to the wheel.
      cart.LinkTo(other);
      cart.Save(cartFile);
    }
    fs::rename(wheelFile, folder / "Away");
    {
      const DesignedPart other(otherFile);
      // `Assembly::ReadWarning` takes the last error, so anything left from the steps above must
      // go before the cart is opened.
      ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
      TypeParam cart(cartFile);
      EXPECT_EQ(cart.LoadSource(), *each.meant ? folder / each.meant : "");
      const bool standsIn = *each.meant && each.meant != std::string(each.meantOnceBack);
      EXPECT_EQ(cart.ReadWarning().find(wheelFile) != std::string::npos, standsIn);
      // Saving while another file stands in mustn't make the replacement final: the cart opened at
      // the end has to return to the wheel.
      cart.Save(cartFile);
    }
    fs::rename(folder / "Away", wheelFile);
    EXPECT_EQ(TypeParam(cartFile).LoadSource(), folder / each.meantOnceBack);
  }
}

// The wheel's file was renamed. Then the cart gets a second link to it.
TYPED_TEST(LinkedFilesTest, ALinkStaysThoughMoreLeadsToItsDocument) {
  for (const bool isSavedAfterTheCart : {false, true}) {
    SCOPED_TRACE(isSavedAfterTheCart);
    const ScratchFolder folder;
    {
      const DesignedPart wheel;
      if (!isSavedAfterTheCart) wheel.Save(folder / "Wheel");
      TypeParam cart;
      cart.LinkTo(wheel);
      // If the wheel wasn't saved above, the cart is saved here with a link to a document without
      // a file, and the wheel gets its file only afterwards.
      cart.Save(folder / "Cart"), wheel.Save(folder / "Wheel");
    }
    fs::rename(folder / "Wheel", folder / "Renamed");
    TypeParam cart(folder / "Cart");
    const DesignedPart wheel(folder / "Renamed");
    cart.LinkTo(wheel);
    for (const int link : {1, 2}) EXPECT_EQ(cart.LoadSource(link), folder / "Renamed");
  }
}

// Only their names tell the copies apart.
TYPED_TEST(LinkedFilesTest, CopiesOfAFileKeepTheirPlacesWhenTheirFolderIsRenamed) {
  // One name is the end of the other, so comparing just the last letters of the paths would
  // confuse them. Both orders of opening are tried, because the first open document that seems to
  // fit mustn't win.
  const std::pair<const char*, const char*> orders[] = {{"Leg", "LongLeg"}, {"LongLeg", "Leg"}};
  for (const auto& [first, second] : orders) {
    SCOPED_TRACE(first);
    const ScratchFolder folder;
    fs::create_directory(folder / "Parts");
    DesignedPart().Save(folder / "Parts/Leg");
    fs::copy(folder / "Parts/Leg", folder / "Parts/LongLeg");
    {
      const DesignedPart leg(folder / "Parts/Leg"), longLeg(folder / "Parts/LongLeg");
      TypeParam table;
      // The order of the links is the same in both rounds, whatever `first` is: link 1 means
      // "Leg", link 2 "LongLeg".
      table.LinkTo(leg), table.LinkTo(longLeg);
      table.Save(folder / "Table");
    }
    fs::rename(folder / "Parts", folder / "Stock");
    const DesignedPart one(folder / "Stock" / first), other(folder / "Stock" / second);
    const TypeParam table(folder / "Table");
    EXPECT_EQ(table.LoadSource(1), folder / "Stock/Leg");
    EXPECT_EQ(table.LoadSource(2), folder / "Stock/LongLeg");
  }
}

// While the source's file is away, the import follows the open variant that was saved from it. Once the file
// is back, the import follows that again: the update opens the file if necessary. When the file can't be
// read, the import keeps its shape, and the designer is told.
TEST(LinkedFiles, AnImportFollowsItsSourceAgainOnceThatIsBack) {
  enum Back { Closed, Open, Damaged };
  for (const Back back : {Closed, Open, Damaged}) {
    SCOPED_TRACE(back);
    const ScratchFolder folder;
    DesignedPart wheel;
    const ZORISpecObject_var rim = wheel.AddBlock("Rim", {10, 10, 10}, {0, 0, 0});
    EXPECT_EQ(wheel.Update(), "");
    wheel.Save(folder / "Wheel");
    {
      DesignedPart cart;
      cart.Import(wheel.GetBody());
      EXPECT_EQ(cart.Update(), "");
      cart.Save(folder / "Cart");
    }
    fs::rename(folder / "Wheel", folder / "Away");
    wheel.Save(folder / "Variant");
    // The new height isn't saved, so the file "Variant" still has 10. A volume of 10 * 10 * 20 =
    // 2000 in the cart thus shows that the import follows the open document and not its file.
    DesignedPart::SetHeight(rim, 20);
    EXPECT_EQ(wheel.Update(), "");
    {
      DesignedPart cart(folder / "Cart");
      EXPECT_EQ(cart.Update(), "");
      EXPECT_NEAR(cart.GetVolume(), 2000, 1e-6);
      cart.Save(folder / "Cart");
    }
    fs::rename(folder / "Away", folder / "Wheel");
    if (back == Damaged) fs::resize_file(folder / "Wheel", 100);
    // The variant in `wheel` stays open in all three rounds. So the cart has to prefer the
    // returned file to an open document that it followed until now.
    const auto open = back == Open ? std::make_unique<DesignedPart>(folder / "Wheel") : nullptr;
    DesignedPart cart(folder / "Cart");
    // Nothing was changed in the cart since it was saved. The return of the file alone must make
    // it out of date, even if that file turns out to be unreadable.
    EXPECT_FALSE(cart.IsUpToDate());
    EXPECT_EQ(cart.Update(), "");
    // The returned file still has the height of 10, hence 1000. If it is damaged, the shape taken
    // from the variant remains, hence 2000 and one message.
    EXPECT_NEAR(cart.GetVolume(), back == Damaged ? 2000 : 1000, 1e-6);
    EXPECT_EQ(cart.TakeFailures().size(), back == Damaged ? 1 : 0);
  }
}

// The wheel is open while its folder is renamed, so it is known by its old path. The cart's update mustn't
// open the file once more by its new path.
TEST(LinkedFiles, ASourceThatIsBackIsntOpenedAgainInARenamedFolder) {
  for (const bool hadOtherNames : {false, true}) {
    SCOPED_TRACE(hadOtherNames);
    const ScratchFolder folder;
    fs::create_directory(folder / "Project");
    {
      DesignedPart wheel;
      wheel.AddBlock("Rim", {10, 10, 10}, {0, 0, 0});
      EXPECT_EQ(wheel.Update(), "");
      wheel.Save(folder / "Project/Wheel");
      {
        DesignedPart cart;
        cart.Import(wheel.GetBody());
        EXPECT_EQ(cart.Update(), "");
        cart.Save(folder / "Project/Cart");
      }
      // Saves the wheel under another name and back again, so that the file has a history of
      // several names when it is lost.
      if (hadOtherNames) wheel.Save(folder / "Trial"), wheel.Save(folder / "Project/Wheel");
      fs::rename(folder / "Project/Wheel", folder / "Away");
      DesignedPart::SetHeight(wheel.Find("Rim"), 15);
      EXPECT_EQ(wheel.Update(), "");
      wheel.Save(folder / "Variant");
    }
    {
      const DesignedPart variant(folder / "Variant");
      DesignedPart cart(folder / "Project/Cart");
      EXPECT_EQ(cart.Update(), "");
      // The one message tells of the variant that stands in, which has a height of 15.
      EXPECT_EQ(cart.TakeFailures().size(), 1);
      cart.Save(folder / "Project/Cart");
    }
    fs::rename(folder / "Away", folder / "Project/Wheel");
    // The wheel must be opened before the folder is renamed, or it would be known by its new path
    // at once.
    DesignedPart wheel(folder / "Project/Wheel");
    fs::rename(folder / "Project", folder / "Renamed");
    DesignedPart cart(folder / "Renamed/Cart");
    EXPECT_EQ(cart.Update(), "");
    DesignedPart::SetHeight(wheel.Find("Rim"), 20);
    EXPECT_EQ(wheel.Update(), "");
    wheel.Save(folder / "Renamed/Wheel");
    EXPECT_EQ(cart.Update(), "");
    // Had the first update opened the file by its new path, the cart would follow a second
    // document with a height of 10, and the volume would be 1000.
    EXPECT_NEAR(cart.GetVolume(), 2000, 1e-6);
  }
}

// The source was moved and renamed. It gets its old name back before the import is updated.
TEST(LinkedFiles, ASourceThatGetsItsOldNameAgainIsNoOther) {
  const ScratchFolder folder;
  fs::create_directory(folder / "New");
  {
    const DesignedPart wheel;
    wheel.Save(folder / "Wheel");
    DesignedPart cart;
    cart.Import(wheel.GetBody());
    fs::create_directory(folder / "Carts");
    cart.Save(folder / "Carts/Cart");
  }
  fs::rename(folder / "Wheel", folder / "New/Disk");
  // The cart is opened first, when no file has the name "Wheel" and the moved one isn't open yet.
  DesignedPart cart(folder / "Carts/Cart"), wheel(folder / "New/Disk");
  wheel.Save(folder / "New/Wheel");
  // The block is added after the last save, so only the open document has it. The volume of 1000
  // proves that the import found that document.
  wheel.AddBlock("Rim", {10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(wheel.Update(), "");
  EXPECT_EQ(cart.Update(), "");
  EXPECT_TRUE(cart.TakeFailures().empty());
  EXPECT_NEAR(cart.GetVolume(), 1000, 1e-6);
}

// Another wheel is saved in place of the cart's wheel. The cart keeps its shape, and reports that once.
TEST(LinkedFiles, ADesignerReadsOnceThatAnotherPartHasThePlaceOfASource) {
  const ScratchFolder folder;
  // Each call makes a new part, so the second wheel is a stranger to the first, even though the
  // file name and the block's name are the same.
  const auto saveWheel = [&](double height) {
    DesignedPart wheel;
    wheel.AddBlock("Rim", {10, 10, height}, {0, 0, 0});
    EXPECT_EQ(wheel.Update(), "");
    wheel.Save(folder / "Wheel");
  };
  saveWheel(10);
  DesignedPart cart;
  // The wheel is a temporary and is closed at the end of this statement, before the cart is
  // updated.
  cart.Import(DesignedPart(folder / "Wheel").GetBody());
  EXPECT_EQ(cart.Update(), "");
  cart.Save(folder / "Cart");
  fs::rename(folder / "Wheel", folder / "Away");
  saveWheel(50);
  {
    const DesignedPart another(folder / "Wheel");
    // The number of messages expected from each update. In the first round the cart is out of date
    // and reports the stranger. In the second it counts as up to date and is silent. The volume
    // stays 1000 and doesn't become the stranger's 5000.
    for (const std::size_t told : {1, 0}) {
      EXPECT_EQ(cart.IsUpToDate(), !told);
      EXPECT_EQ(cart.Update(), "");
      EXPECT_NEAR(cart.GetVolume(), 1000, 1e-6);
      EXPECT_EQ(cart.TakeFailures().size(), told);
    }
  }
  // This replaces the stranger's file. The cart has been open all the time and must follow its own
  // wheel again, although it has already reported the other one.
  fs::rename(folder / "Away", folder / "Wheel");
  DesignedPart wheel(folder / "Wheel");
  DesignedPart::SetHeight(wheel.Find("Rim"), 20);
  EXPECT_EQ(wheel.Update(), "");
  EXPECT_EQ(cart.Update(), "");
  EXPECT_NEAR(cart.GetVolume(), 2000, 1e-6);
}

// The cart links to the lost file and to the renamed one. The order of these links makes no difference.
TEST(LinkedFiles, ALostFileIsntReplacedByOneThatWasRenamedAndIsLinkedAsWell) {
  for (const bool isLostFirst : {true, false}) {
    SCOPED_TRACE(isLostFirst);
    const ScratchFolder folder;
    DesignedPart().Save(folder / "Wheel");
    {
      const DesignedPart variant(folder / "Wheel");
      // Takes this document away from the file "Wheel", so that the file can be opened as a second
      // document beside it.
      variant.Save(folder / "Variant");
      const DesignedPart wheel(folder / "Wheel");
      const Assembly cart;
      for (const bool isLost : {isLostFirst, !isLostFirst}) cart.LinkTo(isLost ? wheel : variant);
      cart.Save(folder / "Cart");
    }
    fs::remove(folder / "Wheel");
    fs::rename(folder / "Variant", folder / "Renamed");
    const DesignedPart renamed(folder / "Renamed");
    const Assembly cart(folder / "Cart");
    std::vector<std::string> shown;
    for (const ZORIProduct_var& instance : cart.ListInstances())
      shown.push_back(FileOf(Attribute(instance, "Part").GetExternal()));
    // The instances come in the order in which they were added, so the lost link is at index 0 if
    // it was made first, and at 1 otherwise. It must show nothing, because the renamed file
    // already belongs to the other link.
    EXPECT_EQ(shown[isLostFirst ? 0 : 1], "");
    EXPECT_EQ(shown[isLostFirst ? 1 : 0], folder / "Renamed");
  }
}

TEST(LinkedFiles, ASourceThatWasNeverSavedIsFoundWithoutChangingWhatLinksToIt) {
  const ScratchFolder folder;
  DesignedPart wheel, cart;
  wheel.AddBlock("Rim", {10, 10, 10}, {0, 0, 0});
  cart.Import(wheel.GetBody());
  EXPECT_EQ(cart.Update(), "");
  cart.Save(folder / "Cart");
  // Asking whether the cart is up to date makes it look for its source. The next check comes after
  // this on purpose: the search mustn't mark the saved cart as changed.
  EXPECT_TRUE(cart.IsUpToDate());
  EXPECT_FALSE(ZORSpecGetObjectDocument(cart.GetPart())->IsDirty());
}

// When the cart was linked to the wheel, the wheel had no file yet. It was saved as "Wheel" first, and then
// as "Disk", which is open now.
TEST(LinkedFiles, WhatStandsInForASourceWithoutFileIsTold) {
  const ScratchFolder folder;
  DesignedPart wheel;
  wheel.AddBlock("Rim", {10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(wheel.Update(), "");
  {
    DesignedPart cart;
    cart.Import(wheel.GetBody());
    EXPECT_EQ(cart.Update(), "");
    cart.Save(folder / "Cart");
  }
  // Both files exist afterwards, but the open document belongs to "Disk". The cart was saved
  // before either, so its file can't hold the name "Wheel".
  for (const char* file : {"Wheel", "Disk"}) wheel.Save(folder / file);
  DesignedPart::SetHeight(wheel.Find("Rim"), 20);
  EXPECT_EQ(wheel.Update(), "");
  DesignedPart cart(folder / "Cart");
  EXPECT_EQ(cart.Update(), "");
  const std::string disk = folder / "Disk";
  const std::vector<std::string> told = {"The linked document was first saved under another name. \"" + disk +
                                         "\" stands in until that file is opened."};
  EXPECT_EQ(cart.TakeFailures(), told);
}
