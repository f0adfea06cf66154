#include "ZORFeatureSection.h"

#include <unordered_map>
#include <unordered_set>

#include "ZORByteStream.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureLink.h"

namespace {

using Slot = ZORFeature::Slot;

// The kinds of values, as documents store them: their numbers must stay. Up to References, they are the
// indices of the types in the variant ZORAttributeValue.
enum Tag : unsigned char {
  None,
  Boolean,
  Integer,
  Double,
  Text,
  Octets,
  Integers,
  Doubles,
  Texts,
  Reference,
  References,
  Link,     // a link to another attribute
  Outside,  // a link to a feature of any document
  Outsides
};

// Written in place of a quality that is the same as in the attribute's declaration. So an attribute that a
// catalog declares follows a later version of the catalog, which may correct the quality.
constexpr unsigned char AsDeclared = sp_OUT + 1;

// Incomplete: the feature had a value that can't be stored.
enum Flag : unsigned char { UpToDate = 1, MarksLate = 2, Incomplete = 4 };

// Names that features have in common are written once, in a list. Elsewhere, their number in this list stands
// for them.
class NumberedNames {
 public:
  std::uint64_t NumberOf(const std::string& name) {
    const auto [place, isNew] = m_numbers.try_emplace(name, m_names.size());
    if (isNew) m_names.push_back(name);
    return place->second;
  }
  const std::vector<std::string>& GetAll() const { return m_names; }

 private:
  std::unordered_map<std::string, std::uint64_t> m_numbers;
  std::vector<std::string> m_names;
};

class Writer {
 public:
  explicit Writer(const ZORFeatureContainer& container) : m_container(container) {}

  void Write(ZORByteWriter& stream) {
    const std::vector<ZORFeature*> features = m_container.GetFeatures();
    for (const ZORFeature* feature : features) WriteHead(*feature);
    for (const ZORFeature* feature : features) WriteContent(*feature);
    stream.WriteNumber(m_names.GetAll().size());
    for (const std::string& name : m_names.GetAll()) stream.WriteText(name);
    stream.WriteNumber(m_container.GetLastIdentifier());
    stream.WriteNumber(features.size());
    stream.WriteBytes(m_heads.GetBytes().data(), m_heads.GetBytes().size());
    stream.WriteBytes(m_contents.GetBytes().data(), m_contents.GetBytes().size());
    // The last bytes are the marks of the feature numbers: numbers that were given in the same opening of the
    // document share a random mark.
    for (const auto& [first, mark] : m_container.GetStretches()) {
      stream.WriteNumber(first);
      stream.WriteNumber(mark);
    }
  }

 private:
  void WriteHead(const ZORFeature& feature) {
    m_heads.WriteNumber(feature.GetIdentifier());
    m_heads.WriteNumber(m_names.NumberOf(feature.GetType().GetCatalog()));
    m_heads.WriteNumber(m_names.NumberOf(feature.GetType().GetName()));
    m_heads.WriteText(feature.GetName());
  }

  void WriteContent(const ZORFeature& feature) {
    std::vector<Slot> writtenSlots;
    std::vector<Slot> addedSlots;
    bool isComplete = true;
    for (Slot slot = 0; slot < feature.GetSlotCount(); ++slot) {
      const ZORAttributeDeclaration* const attribute = feature.GetDeclaration(slot);
      if (!attribute) continue;
      if (feature.IsAdded(slot)) addedSlots.push_back(slot);
      const bool isKept = IsKept(feature.GetOwnValue(slot));
      isComplete = isComplete && (isKept || feature.GetOwnValue(slot).index() == 0);
      if (isKept || feature.GetQuality(slot) != attribute->quality) writtenSlots.push_back(slot);
    }

    const ZORFeature::Stamps stamps = feature.GetStamps();
    m_contents.WriteByte(static_cast<unsigned char>((stamps.upToDate ? UpToDate : 0) |
                                                    (stamps.marksLate ? MarksLate : 0) |
                                                    (isComplete ? 0 : Incomplete)));
    m_contents.WriteInteger(stamps.update);
    m_contents.WriteInteger(stamps.modified.GetMicroseconds());
    m_contents.WriteNumber(feature.GetAutoNameFather() ? feature.GetAutoNameFather()->GetIdentifier() : 0);
    m_contents.WriteNumber(feature.GetProperties().size());
    for (const ZORProperty& property : feature.GetProperties()) WriteProperty(property);
    m_contents.WriteNumber(addedSlots.size());
    for (const Slot slot : addedSlots) {
      const ZORAttributeDeclaration& attribute = *feature.GetDeclaration(slot);
      m_contents.WriteNumber(m_names.NumberOf(*attribute.name));
      m_contents.WriteByte(static_cast<unsigned char>(attribute.kind));
      m_contents.WriteByte(static_cast<unsigned char>(attribute.elementKind));
      m_contents.WriteByte(static_cast<unsigned char>(attribute.quality));
    }
    m_contents.WriteNumber(writtenSlots.size());
    for (const Slot slot : writtenSlots) {
      const ZORAttributeDeclaration& attribute = *feature.GetDeclaration(slot);
      const ZORAttrInOut quality = feature.GetQuality(slot);
      m_contents.WriteNumber(m_names.NumberOf(*attribute.name));
      m_contents.WriteByte(quality == attribute.quality ? AsDeclared : static_cast<unsigned char>(quality));
      WriteValue(feature.GetOwnValue(slot));
    }
  }

  void WriteProperty(const ZORProperty& property) {
    m_contents.WriteText(property.name.GetText());
    m_contents.WriteByte(property.value.IsString() ? Text : Integer);
    if (property.value.IsString()) {
      m_contents.WriteText(property.value.GetString().GetText());
    } else {
      m_contents.WriteNumber(property.value.GetUnsignedInteger());
    }
  }

  bool IsInContainer(const ZORReferenceBox& reference) const {
    return reference->Target().GetContainer() == &m_container;
  }

  static bool IsLink(const ZORBaseUnknown_var& object) { return ZORFeatureLink::Behind(object) != nullptr; }

  static unsigned char TagOf(const ZORAttributeValue& value) {
    const auto* const single = std::get_if<ZORReferenceBox>(&value);
    if (single && (*single)->IsAttributeLink()) return Link;
    if (std::holds_alternative<ZORBaseUnknown_var>(value)) return Outside;
    if (std::holds_alternative<ZORBox<std::vector<ZORBaseUnknown_var>>>(value)) return Outsides;
    return static_cast<unsigned char>(value.index());
  }

  // Whether the value can be stored. A reference into another container can't, nor an object outside the
  // feature model, nor a list with such an object. A list of references can be stored, but without those into
  // other containers.
  bool IsKept(const ZORAttributeValue& value) const {
    if (const auto* const single = std::get_if<ZORReferenceBox>(&value)) return IsInContainer(*single);
    if (const auto* const object = std::get_if<ZORBaseUnknown_var>(&value)) return IsLink(*object);
    if (const auto* const objects = std::get_if<ZORBox<std::vector<ZORBaseUnknown_var>>>(&value))
      return std::ranges::all_of(**objects, IsLink);
    return value.index() != 0;
  }

  void WriteValue(const ZORAttributeValue& value) {
    if (!IsKept(value)) {
      m_contents.WriteByte(None);
      return;
    }
    m_contents.WriteByte(TagOf(value));
    std::visit([this](const auto& held) { WriteHeld(held); }, value);
  }

  void WriteHeld(std::monostate) {}
  void WriteHeld(unsigned char value) { m_contents.WriteByte(value); }
  void WriteHeld(int value) { m_contents.WriteInteger(value); }
  void WriteHeld(double value) { m_contents.WriteDouble(value); }
  void WriteHeld(const std::string& value) { m_contents.WriteText(value); }
  void WriteHeld(const ZORReferenceBox& reference) {
    const ZORFeature& target = reference->Target();
    m_contents.WriteNumber(target.GetIdentifier());
    if (reference->IsAttributeLink())
      m_contents.WriteNumber(m_names.NumberOf(*target.GetDeclaration(reference->TargetSlot())->name));
  }
  template <class T>
  void WriteHeld(const ZORBox<T>& boxed) {
    WriteHeld(*boxed);
  }
  template <class T>
  void WriteHeld(const std::vector<T>& items) {
    m_contents.WriteNumber(items.size());
    for (const T& item : items) WriteHeld(item);
  }
  void WriteHeld(const ZORReferenceList& references) {
    m_contents.WriteNumber(static_cast<std::size_t>(
        std::ranges::count_if(references, [this](const auto& each) { return IsInContainer(each); })));
    for (const ZORReferenceBox& reference : references) {
      if (IsInContainer(reference)) WriteHeld(reference);
    }
  }
  // Writes a link to a feature of any document. Looks for that document first, as its path may have changed
  // since the link was made.
  void WriteHeld(const ZORBaseUnknown_var& object) {
    ZORFeatureLink& link = *ZORFeatureLink::Behind(object);
    link.FindDocument(m_container.GetDocument());
    WriteHeld(link.GetBytes().GetItems());
  }

  const ZORFeatureContainer& m_container;
  NumberedNames m_names;
  ZORByteWriter m_heads;
  ZORByteWriter m_contents;
};

class Reader {
  // The highest feature number that a file may have. Links can't lead to numbers above INT32_MAX. The numbers
  // between these two limits are left for new features.
  static constexpr unsigned int HighestIdentifier = 2'000'000'000;

 public:
  Reader(ZORFeatureContainer& container, ZORByteReader& stream) : m_container(container), m_stream(stream) {}

  void Read() {
    m_names.resize(m_stream.ReadCount());
    for (std::string& name : m_names) name = m_stream.ReadText();
    m_container.SetLastIdentifier(m_stream.ReadNumberUpTo(HighestIdentifier));
    m_features.resize(m_stream.ReadCount(4));  // 4: the bytes that ReadHead reads at least
    for (ZORFeature*& feature : m_features) feature = &ReadHead();
    for (ZORFeature* feature : m_features) ReadContent(*feature);
    for (const LinkToMake& link : m_links) MakeLink(link);
    CheckLoops();
    ReadStretches();
    for (ZORFeature* feature : m_incomplete) feature->MarkNotUpToDate();
  }

 private:
  // A link to another attribute. It is made when all features have been read: the target attribute may have
  // been added to a feature that comes later in the file.
  struct LinkToMake {
    ZORFeature& feature;
    Slot slot;
    ZORFeature& target;
    const std::string& attribute;
  };

  const std::string& ReadName() {
    const std::uint64_t number = m_stream.ReadNumber();
    if (number >= m_names.size()) m_stream.Fail("a name is missing");
    return m_names[static_cast<std::size_t>(number)];
  }

  // Reads the number of a feature, and refuses one beyond the last that the document has given out.
  unsigned int ReadIdentifier() { return m_stream.ReadNumberUpTo(m_container.GetLastIdentifier()); }

  // Reads the marks of the feature numbers: numbers that were given in the same opening of the document share
  // a random mark. Older documents have no marks.
  void ReadStretches() {
    std::vector<ZORFeatureContainer::Stretch> stretches;
    for (unsigned int last = 0; !m_stream.IsAtEnd(); last = stretches.back().first) {
      const unsigned int first = ReadIdentifier(), mark = m_stream.ReadNumberUpTo(~0u);
      if (first <= last) m_stream.Fail("the marks of numbers are out of order");
      stretches.push_back({first, mark});
    }
    m_container.SetStretches(std::move(stretches));
  }

  ZORFeature& ReadHead() {
    const unsigned int identifier = ReadIdentifier();
    const std::string& catalog = ReadName();
    const std::string& typeName = ReadName();
    ZORUnicodeString reason;
    if (Failed(ZORFeatureCatalog::Load(catalog, reason))) m_stream.Fail(reason.GetText());
    const ZORFeatureType* const type = ZORFeatureCatalog::FindType(typeName);
    if (!type) m_stream.Fail("the feature type " + typeName + " is unknown");
    const std::string name = m_stream.ReadText();
    ZORFeature* const feature = identifier ? m_container.Restore(*type, identifier, name) : nullptr;
    if (!feature) m_stream.Fail("the number or name of a feature is taken");
    return *feature;
  }

  ZORFeature& ReadTarget() {
    ZORFeature* const target = m_container.Find(ReadIdentifier());
    if (!target) m_stream.Fail("a feature that is referred to is missing");
    return *target;
  }

  Slot FindSlot(const ZORFeature& feature, const std::string& name) const {
    const Slot slot = feature.FindSlot(ZORInternAttributeName(name));
    if (slot == ZORFeature::NoSlot) m_stream.Fail(feature.GetName() + " has no attribute " + name);
    return slot;
  }

  void ReadContent(ZORFeature& feature) {
    const unsigned char flags = m_stream.ReadByte();
    ZORFeature::Stamps stamps;
    stamps.update = static_cast<int>(m_stream.ReadInteger());
    stamps.modified = ZORTime(m_stream.ReadInteger());
    stamps.upToDate = flags & UpToDate;
    stamps.marksLate = flags & MarksLate;
    if (const unsigned int autoNameFather = ReadIdentifier())
      feature.SetAutoNameFather(m_container.Find(autoNameFather));
    for (std::size_t count = m_stream.ReadCount(3); count > 0; --count)
      feature.EditProperties().push_back(ReadProperty());
    for (std::size_t count = m_stream.ReadCount(4); count > 0; --count) ReadAddedAttribute(feature);
    for (std::size_t count = m_stream.ReadCount(3); count > 0; --count) {
      const Slot slot = FindSlot(feature, ReadName());
      const unsigned char quality = m_stream.ReadByte();
      if (quality > AsDeclared) m_stream.Fail("an attribute has an unknown quality");
      if (quality != AsDeclared) feature.SetQuality(slot, static_cast<ZORAttrInOut>(quality));
      ReadValue(feature, slot);
    }
    // The stamps are restored last, as some of the changes above give the feature a new time.
    feature.Restore(stamps);
    if (flags & Incomplete) m_incomplete.push_back(&feature);
  }

  ZORProperty ReadProperty() {
    ZORProperty property{m_stream.ReadText(), {}};
    if (m_stream.ReadByte() == Text) {
      property.value.SetString(m_stream.ReadText());
    } else {
      property.value.SetUnsignedInteger(m_stream.ReadNumberUpTo(~0u));
    }
    return property;
  }

  void ReadAddedAttribute(ZORFeature& feature) {
    const ZORAttributeName name = ZORInternAttributeName(ReadName());
    const auto kind = static_cast<TCKind>(m_stream.ReadByte());
    const auto elementKind = static_cast<TCKind>(m_stream.ReadByte());
    const auto quality = static_cast<ZORAttrInOut>(m_stream.ReadByte());
    const ZORAttributeDeclaration attribute{name, kind, elementKind, quality};
    const Slot slot = feature.FindSlot(name);
    // A newer catalog may declare an attribute that had to be added to the features of older documents.
    const bool isDeclaredByNow = slot != ZORFeature::NoSlot && !feature.IsAdded(slot) &&
                                 feature.GetDeclaration(slot)->HasKindOf(attribute);
    if (isDeclaredByNow) return;
    if (!attribute.IsValid() || feature.AddAttribute(attribute) == ZORFeature::NoSlot)
      m_stream.Fail("the attribute " + *name + " can't be added");
  }

  void ReadValue(ZORFeature& feature, Slot slot) {
    const unsigned char tag = m_stream.ReadByte();
    if (tag == None) return;
    const ZORAttributeDeclaration& attribute = *feature.GetDeclaration(slot);
    if (tag != Link && tag != TagOf(attribute))
      m_stream.Fail("the value of " + *attribute.name + " has another kind");
    if (tag == Link) {
      m_links.push_back({feature, slot, ReadTarget(), ReadName()});
    } else {
      SetValue(feature, slot, ReadHeld(tag, feature, slot));
    }
  }

  void MakeLink(const LinkToMake& link) const {
    const auto& [feature, slot, target, attribute] = link;
    SetValue(feature, slot,
             std::make_unique<ZORReference>(feature, slot, target, FindSlot(target, attribute)));
  }

  void SetValue(ZORFeature& feature, Slot slot, ZORAttributeValue value) const {
    if (feature.GetOwnValue(slot).index() != 0)
      m_stream.Fail(*feature.GetDeclaration(slot)->name + " is told twice");
    feature.EditValue(slot) = std::move(value);
  }

  static unsigned char TagOf(const ZORAttributeDeclaration& attribute) {
    const bool isList = attribute.kind == tk_list;
    switch (isList ? attribute.elementKind : attribute.kind) {
      case tk_boolean:
        return Boolean;
      case tk_octet:
        return Octets;
      case tk_integer:
        return isList ? Integers : Integer;
      case tk_double:
        return isList ? Doubles : Double;
      case tk_string:
        return isList ? Texts : Text;
      case tk_specobject:
      case tk_component:
        return isList ? References : Reference;
      case tk_external:
        return isList ? Outsides : Outside;
      default:
        return None;
    }
  }

  ZORAttributeValue ReadHeld(unsigned char tag, ZORFeature& feature, Slot slot) {
    switch (tag) {
      case Boolean:
        return m_stream.ReadByte();
      case Integer:
        return static_cast<int>(m_stream.ReadInteger());
      case Double:
        return m_stream.ReadDouble();
      case Text:
        return std::make_unique<std::string>(m_stream.ReadText());
      case Octets:
        return ReadList<unsigned char>(1, [&] { return m_stream.ReadByte(); });
      case Integers:
        return ReadList<int>(1, [&] { return static_cast<int>(m_stream.ReadInteger()); });
      case Doubles:
        return ReadList<double>(8, [&] { return m_stream.ReadDouble(); });
      case Texts:
        return ReadList<std::string>(1, [&] { return m_stream.ReadText(); });
      case Reference:
        return ReadReference(feature, slot);
      case References:
        return ReadList<ZORReferenceBox>(1, [&] { return ReadReference(feature, slot); });
      case Outside:
        return ReadOutside();
      case Outsides:
        return ReadList<ZORBaseUnknown_var>(1, [&] { return ReadOutside(); });
      default:
        return {};
    }
  }

  template <class T, class ReadItem>
  ZORAttributeValue ReadList(std::size_t itemSize, ReadItem readItem) {
    auto items = std::make_unique<std::vector<T>>();
    std::size_t count = m_stream.ReadCount(itemSize);
    items->reserve(count);
    for (; count > 0; --count) items->push_back(readItem());
    return items;
  }

  ZORBaseUnknown_var ReadOutside() {
    std::vector<unsigned char> bytes(m_stream.ReadCount());
    for (unsigned char& byte : bytes) byte = m_stream.ReadByte();
    ZORFeatureLink::Handle link = ZORFeatureLink::Read(_SEQUENCE_octet(std::move(bytes)));
    if (!link) m_stream.Fail("a link to another document is damaged");
    return ZORBaseUnknown_var::Adopt(link.Detach());
  }

  ZORReferenceBox ReadReference(ZORFeature& feature, Slot slot) {
    ZORFeature& target = ReadTarget();
    if (target.GetHolder() && feature.GetDeclaration(slot)->HoldsFeatures())
      m_stream.Fail(target.GetName() + " has two fathers");
    return std::make_unique<ZORReference>(feature, slot, target);
  }

  // Neither fathers nor attribute links may lead back to where they started.
  void CheckLoops() const {
    const auto father = [](const ZORFeature* feature) -> const ZORFeature* { return feature->GetFather(); };
    std::vector<const ZORReference*> links;
    for (const ZORFeature* feature : m_features) {
      for (auto* link = feature->GetFirstAttributeLink(); link; link = link->Next()) links.push_back(link);
    }
    const auto nextLink = [](const ZORReference* link) -> const ZORReference* {
      const auto* const next = std::get_if<ZORReferenceBox>(&link->Target().GetOwnValue(link->TargetSlot()));
      return next && (*next)->IsAttributeLink() ? next->get() : nullptr;
    };
    if (HasLoop(std::vector<const ZORFeature*>(m_features.begin(), m_features.end()), father))
      m_stream.Fail("a feature is its own ancestor");
    if (HasLoop(links, nextLink)) m_stream.Fail("an attribute link leads back to itself");
    for (const ZORFeature* feature : m_features) {
      if (feature->CountLevelsAbove() >= ZORFeature::MostLevels)
        m_stream.Fail("a feature lies too deep in others");
    }
  }

  // Follows the nodes from each start, up to a node that was seen before. There is a loop if that node was
  // seen from the same start.
  template <class Node, class Next>
  static bool HasLoop(const std::vector<Node>& starts, Next next) {
    std::unordered_map<Node, Node> seenFrom;
    for (const Node start : starts) {
      for (Node node = start; node; node = next(node)) {
        const auto [place, isNew] = seenFrom.try_emplace(node, start);
        if (isNew) continue;
        if (place->second == start) return true;
        break;
      }
    }
    return false;
  }

  ZORFeatureContainer& m_container;
  ZORByteReader& m_stream;
  std::vector<std::string> m_names;
  std::vector<ZORFeature*> m_features;
  std::vector<ZORFeature*> m_incomplete;
  std::vector<LinkToMake> m_links;
};

}  // namespace

void ZORWriteFeatures(const ZORFeatureContainer& container, ZORByteWriter& stream) {
  Writer(container).Write(stream);
}

void ZORReadFeatures(ZORFeatureContainer& container, ZORByteReader& stream) {
  Reader(container, stream).Read();
}
