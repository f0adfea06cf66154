#include <fstream>

#include "TestFeatures.h"
#include "ZORDocumentSection.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureSection.h"
#include "ZORIAlias.h"
#include "ZORIProperty.h"
#include "ZORIUuid.h"

namespace {

// What another area of the host keeps: here one text for the whole document.
class NoteSection : public ZORDocumentSection {
 public:
  NoteSection() : ZORDocumentSection("note") {}
  void Write(ZORDocument&, ZORByteWriter& stream) override {
    if (!note.empty()) stream.WriteText(note);
  }
  void Read(ZORDocument& document, ZORByteReader& stream) override {
    note = stream.ReadText();
    EXPECT_TRUE(document.GetPart());
  }
  std::string note;
};
NoteSection s_note;

std::string ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// A part with something of everything.
void Fill(const Part& part) {
  const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate, plate}),
                result = part.Make("result");
  plate.Point("Result", result);
  boss.Follow("Input", plate, "Result");
  ZORISpecAttrAccess& access = *plate.access;
  access.SetBoolean(plate.Key("Flag"), TRUE);
  access.SetInteger(plate.Key("Count"), -300);
  access.SetDouble(plate.Key("Size"), 1e-9);
  access.SetString(plate.Key("Text"), "Größe");
  access.SetInteger(plate.Key("Numbers"), 70000);
  access.SetListDouble(plate.Key("Sizes"), {});
  access.SetString(plate.Key("Texts"), "");
  access.SetOctetSequence(plate.Key("Bytes"), _SEQUENCE_octet({0, 255, 0}));
  access.SetQuality(plate.Key("Count"), sp_IN);
  ZORISpecAttribute_var added;
  boss->AddAttribute("FRTC_a", tk_specobject, sp_NEUTRAL, added.Receive());
  boss.Point("FRTC_a", result);
  ZORIAlias_var(boss.object)->SetAlias("The boss");
  CORBAAny text, number;
  text.SetString("");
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
  unsigned int removed = 0;
  s_note.note = "kept by another area";
  {
    const Part part;
    Fill(part);
    const Feature gone = part.Add("gone");
    removed = ZORGetUniqueIdentifier(gone);
    part.body->Remove(gone.object, 0);
    part.Update();
    uuid = *ZORIUuid_var(part.Find("boss").object)->GetUuid();
    ZORUnicodeString reason;
    EXPECT_TRUE(part.document->IsDirty());
    EXPECT_EQ(part.document->SaveAs(path.string(), reason), S_OK) << reason.GetText();
    EXPECT_FALSE(part.document->IsDirty());
    saved = FeaturesOf(*part.document);
  }
  s_note.note.clear();

  ZORDocument* opened = nullptr;
  ZORUnicodeString reason;
  ASSERT_EQ(ZORDocument::Open(path.string(), opened, reason), S_OK) << reason.GetText();
  const Part part(opened);
  EXPECT_EQ(FeaturesOf(*opened), saved);
  EXPECT_FALSE(opened->IsDirty());
  EXPECT_EQ(opened->GetType(), ZORDocument::PartType);
  EXPECT_EQ(s_note.note, "kept by another area");
  s_note.note.clear();

  const Feature plate = part.Find("plate"), boss = part.Find("boss");
  EXPECT_EQ(part.body.Names("_FtrList"), "plate boss");
  EXPECT_EQ(boss.Names("Inputs"), "plate plate");
  EXPECT_EQ(boss.Get("Input")->GetName(), "result");
  EXPECT_EQ(plate.access->GetString(plate.Key("Text")), "Größe");
  EXPECT_TRUE(plate.access->IsValued(plate.Key("Sizes")));
  EXPECT_EQ(plate.access->GetQuality(plate.Key("Count")), sp_IN);
  EXPECT_EQ(ZORIAlias_var(boss.object)->GetAlias(), "The boss");
  CORBAAny number;
  ZORIProperty_var(boss.object)->GetProperty("number", number);
  EXPECT_EQ(number.GetUnsignedInteger(), 4000000000u);
  EXPECT_EQ(*ZORIUuid_var(boss.object)->GetUuid(), uuid);
  EXPECT_TRUE(part.part.IsUpToDate());
  part.Update();
  EXPECT_EQ(boss.Builds(), 0) << "nothing was out of date";
  EXPECT_FALSE(opened->IsDirty());
  EXPECT_GT(ZORGetUniqueIdentifier(part.Make("")), removed);
}

TEST(Documents, WhatLostAnObjectOfMemoryIsOutOfDate) {
  const std::filesystem::path path = TestFolder() / "outside.doc";
  ZORUnicodeString reason;
  {
    const Part part;
    const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate});
    plate.access->SetExternalObject(plate.Key("Outside"), ZORBaseUnknown_var::Adopt(new ZORBaseUnknown));
    part.Update();
    part.document->SaveAs(path.string(), reason);
  }
  ZORDocument* opened = nullptr;
  ASSERT_EQ(ZORDocument::Open(path.string(), opened, reason), S_OK) << reason.GetText();
  const Part part(opened);
  EXPECT_FALSE(part.Find("plate").IsUpToDate());
  EXPECT_FALSE(part.Find("boss").IsUpToDate());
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
    reason = "";
    return Failed(ZORDocument::Open(damaged.string(), opened, reason)) && !opened && !reason.IsEmpty();
  };
  for (std::size_t offset = 0; offset < bytes.size(); ++offset) {
    EXPECT_TRUE(isRefused(bytes.substr(0, offset))) << "cut at " << offset;
    std::string changed = bytes;
    changed[offset] = static_cast<char>(changed[offset] ^ (1 << offset % 8));
    EXPECT_TRUE(isRefused(changed)) << "changed at " << offset;
  }
  EXPECT_TRUE(isRefused(bytes + "x"));

  // Behind the sums: whatever the bytes say, reading ends, well or with a reason.
  int refused = 0;
  for (std::size_t offset = 0; offset < features.size(); ++offset) {
    for (const int change : {0x01, 0x02, 0x10, 0x80, 0xff}) {
      std::string changed = features;
      changed[offset] = static_cast<char>(changed[offset] ^ change);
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
  EXPECT_GT(refused, 0);
}

}  // namespace
