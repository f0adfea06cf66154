/*
 * Reads and writes one attribute of a feature as a typed value, and keeps settings such as bounds
 * beside it as text properties of the same feature. FindOrMake makes the object on first demand
 * and gives it to the feature. Values aren't cached: getters go through Read to the feature, and
 * SetValue writes there. TellChange, called after a write, compares the value with the one last
 * told and publishes only a real change. Numeric settings go through NumbersIn and SetNumbers,
 * which must agree on order and count.
 */
#include "ZORAttributeParm.h"

#include <charconv>
#include <cmath>
#include <limits>

#include "ZORIAlias.h"
#include "ZORIProperty.h"
#include "ZORNotification.h"
#include "ZORParmDictionary.h"
#include "ZORParmNotification.h"

namespace {

constexpr const char* ValueChanged = "ZORParmValueChanged";
constexpr const char* UserParameter = "KeshParameter";

// Names under which documents store the settings of parameters: never change one.
constexpr const char* Name = "Name";
constexpr const char* ReadOnly = "ReadOnly";
constexpr const char* Visibility = "Visibility";
constexpr const char* FlagB = "FlagB";
constexpr const char* Bounds = "Bounds";
constexpr const char* Tolerance = "Tolerance";

// Where a user parameter has its value; NoSlot for any other feature.
ZORFeature::Slot ValueSlot(const ZORFeature& parameter) {
  static const ZORAttributeName value = ZORInternAttributeName("Value");
  return parameter.IsAKindOf(UserParameter) ? parameter.FindSlot(value) : ZORFeature::NoSlot;
}

// The name itself, without the path of features before it.
ZORUnicodeString LastPart(const ZORUnicodeString& path) {
  const std::string& text = path.GetText();
  // Without a backslash rfind gives npos, and npos + 1 is 0, so the whole text is taken.
  // "Pad\Length" gives "Length".
  return text.substr(text.rfind('\\') + 1);
}

// The number as int, 0 when it is too large: documents may hold any.
int WholeNumber(double number) {
  // The range is tested before the cast, which is undefined for numbers that don't fit. NaN fails
  // the comparison and also gives 0; fractions are cut off, so 2.9 gives 2.
  return std::abs(number) <= std::numeric_limits<int>::max() ? static_cast<int>(number) : 0;
}

}  // namespace

ZORAttributeParm* ZORAttributeParm::Find(const ZORFeature& feature, ZORFeature::Slot slot) {
  const auto& parameters = feature.GetParameters();
  const auto found = std::ranges::find(parameters, slot, [](const auto& each) { return each->GetSlot(); });
  return found == parameters.end() ? nullptr : found->get();
}

ZORAttributeParm* ZORAttributeParm::FindOrMake(ZORFeature& feature, ZORFeature::Slot slot) {
  if (slot == ZORFeature::NoSlot) return nullptr;
  // Keeps one object for each slot: observers and the last told value belong to the object, so a
  // second one would split them.
  if (ZORAttributeParm* const existingParameter = Find(feature, slot)) return existingParameter;
  ZORIType_var type;
  // The type itself isn't used here. The call only tests whether this kind of attribute can be a
  // parameter. The slot must be declared.
  if (ZORParmDictionary::GetBasicType(feature.GetDeclaration(slot)->kind, type.Receive()) != S_OK)
    return nullptr;
  auto made = std::make_unique<ZORAttributeParm>(feature, slot, ValueSlot(feature) == slot);
  return feature.Keep(std::move(made));
}

ZORAttributeParm* ZORAttributeParm::OfValue(ZORFeature& parameter) {
  // For a feature that isn't a user parameter the slot is NoSlot, which FindOrMake answers with
  // null.
  return FindOrMake(parameter, ValueSlot(parameter));
}

ZORAttributeParm::ZORAttributeParm(ZORFeature& feature, ZORFeature::Slot slot, bool isWholeFeature)
    : m_feature(feature), m_slot(slot) {
  // This makes IsLiteral false, so that the name is the feature's own and not a path.
  if (isWholeFeature) SetImpl(&feature);
  // The value at creation counts as known, so the first notification comes with the first change
  // after it.
  m_told = Read();
}

void ZORAttributeParm::TellChange() {
  ZORKeshContent content = Read();
  if (content == m_told) return;
  // Stored before publishing: if an observer causes another TellChange, the comparison is already
  // with the new value, and the same change isn't told twice.
  m_told = std::move(content);
  const auto notification = ZORHandle<ZORNotification>::Adopt(new ZORParmNotification(this));
  ZORPublisher::Behind(this)->Publish(*this, ValueChanged, notification);
}

// A parameter is also null when its attribute is gone. Attributes that were added to a feature can be removed
// again.
ZORBoolean ZORAttributeParm::IsNull() const {
  return m_feature.IsNull() || !m_feature.GetDeclaration(m_slot);
}

std::string ZORAttributeParm::AttributeName() const {
  return IsNull() ? std::string() : *m_feature.GetDeclaration(m_slot)->name;
}

// The name of a parameter that only stands for an attribute is a path: it starts with the feature's name, and
// ends with the name that the parameter was given or, without one, with that of the attribute.
ZORUnicodeString ZORAttributeParm::GetName() const {
  if (!IsLiteral()) return m_feature.GetShownName();
  const ZORUnicodeString givenName = Setting(Name);
  const std::string attribute = AttributeName();
  // A feature shown as "Pad.1" with the attribute "_Length" gives "Pad.1\Length". Here starts_with
  // serves as the start position, 1 or 0. Storing an empty name brings the attribute's name back.
  return m_feature.GetShownName() + '\\' +
         // An underscore before the attribute's name isn't shown.
         (givenName.IsEmpty() ? attribute.substr(attribute.starts_with('_')) : givenName.GetText());
}

void ZORAttributeParm::SetName(const ZORUnicodeString& name) {
  if (IsLiteral()) {
    // Only the last part is stored, so a whole path from GetName can be passed back in without the
    // feature's name being added twice.
    Set(Name, LastPart(name));
  } else if (const ZORIAlias_var alias(&m_feature); alias) {
    alias->SetAlias(LastPart(name));
  }
}

HRESULT ZORAttributeParm::GetType(ZORIType*& type) const {
  return ZORParmDictionary::GetBasicType(IsNull() ? tk_none : m_feature.GetDeclaration(m_slot)->kind, type);
}

ZORKeshContent ZORAttributeParm::Read() const {
  if (IsNull()) return {};
  const ZORAttributeValue& value = m_feature.GetValue(m_slot);
  if (const auto* flag = std::get_if<unsigned char>(&value)) return *flag ? ZORKesh::True : ZORKesh::False;
  if (const auto* integer = std::get_if<int>(&value)) {
    // A real attribute holds an integer when it follows an attribute of whole numbers.
    const bool isReal = m_feature.GetDeclaration(m_slot)->kind == tk_double;
    // An integer 3 is read as 3.0 here, so that the content fits the type that GetType reports.
    return isReal ? ZORKeshContent(static_cast<double>(*integer)) : ZORKeshContent(*integer);
  }
  if (const auto* real = std::get_if<double>(&value)) return *real;
  if (const auto* text = std::get_if<ZORBox<std::string>>(&value)) return ZORUnicodeString(**text);
  return {};
}

HRESULT ZORAttributeParm::GetValue(ZORIValue*& value) const {
  // The parameter is its own value object, so the caller gets no snapshot. The handle needs a
  // non-const pointer, hence the cast. Without a value the handle stays null.
  ZORIValue_var found(IsValuated() ? const_cast<ZORAttributeParm*>(this) : nullptr);
  return HandOut(found, value);
}

void ZORAttributeParm::SetValue(const ZORIValue_var& value) {
  ZORIType_var ownType, otherType;
  // Must come first: the lines below dereference the value and the declaration of the attribute.
  if (!value || IsNull()) return;
  GetType(ownType.Receive());
  value->GetType(otherType.Receive());
  if (!ownType->IsCompatibleWith(otherType)) return;
  // The attribute's kind decides how the value is converted, not the kind of the value passed in.
  // Kinds other than these three are written as text.
  switch (m_feature.GetDeclaration(m_slot)->kind) {
    case tk_boolean:
      return m_feature.SetValue(m_slot, static_cast<unsigned char>(value->AsBoolean()));
    case tk_integer:
      return m_feature.SetValue(m_slot, value->AsInteger());
    case tk_double:
      return m_feature.SetValue(m_slot, value->AsReal());
    default:
      return m_feature.SetValue(m_slot, std::make_unique<std::string>(value->AsString().GetText()));
  }
}

ZORKesh::Boolean ZORAttributeParm::IsValuated() const {
  // Index 0 is the empty content, which Read also gives for a null parameter.
  return Read().index() ? ZORKesh::True : ZORKesh::False;
}
void ZORAttributeParm::Unvaluate() {
  // The test also protects a null parameter, whose slot may no longer be declared.
  if (IsValuated()) m_feature.SetValue(m_slot, {});
}

// ---- Settings

ZORUnicodeString ZORAttributeParm::Setting(const char* name) const {
  CORBAAny value;
  const ZORIProperty_var properties(&m_feature);
  // The attribute's name comes first, as in "Length\Bounds", so that parameters of one feature
  // don't share settings.
  if (properties) properties->GetProperty(AttributeName() + '\\' + name, value);
  return value.GetString();
}

void ZORAttributeParm::Set(const char* name, const ZORUnicodeString& value) {
  const ZORIProperty_var properties(&m_feature);
  // A null parameter has no attribute name, so its settings would all land under a bare backslash.
  // An unchanged text isn't written again.
  if (!properties || IsNull() || Setting(name) == value) return;
  CORBAAny any;
  any.SetString(value);
  properties->SetProperty(AttributeName() + '\\' + name, any);
}

// The numbers of a setting, which are stored as exact texts with blanks between them. The result is empty
// when the setting doesn't have `count` numbers.
ZORAttributeParm::Numbers ZORAttributeParm::NumbersIn(const char* name, std::size_t count) const {
  // This copy must live until the loop ends, because next and end point into it.
  const ZORUnicodeString setting = Setting(name);
  const char* next = setting.GetText().data();
  const char* const end = next + setting.GetText().size();
  Numbers numbers;
  while (next < end) {
    // Each round appends a 0 that from_chars overwrites. It skips no blanks itself, so two blanks
    // in a row make the whole setting count as unreadable.
    const auto [rest, error] = std::from_chars(next, end, numbers.emplace_back());
    if (error != std::errc()) return {};
    // At the end of the text the comparison adds 0, so next never passes end.
    next = rest + (rest < end);  // steps over the blank
  }
  return numbers.size() == count ? numbers : Numbers();
}

void ZORAttributeParm::SetNumbers(const char* name, const Numbers& numbers) {
  std::string text;
  for (const double number : numbers) {
    // The shortest text that reads back as the same double has at most 24 characters, so 32 are
    // enough.
    std::array<char, 32> digits;
    if (!text.empty()) text += ' ';
    text.append(digits.data(), std::to_chars(digits.begin(), digits.end(), number).ptr);
  }
  Set(name, text);
}

ZORKesh::Boolean ZORAttributeParm::Flag(const char* name) const {
  // Only a stored 1 counts as set; a missing or unreadable setting, or another number, is False.
  return NumbersIn(name, 1) == Numbers{1} ? ZORKesh::True : ZORKesh::False;
}
void ZORAttributeParm::SetFlag(const char* name, ZORKesh::Boolean flag) {
  // Clearing a flag that was never set therefore stores nothing.
  if (flag != Flag(name)) SetNumbers(name, {flag ? 1. : 0.});
}

ZORKesh::Boolean ZORAttributeParm::IsReadOnly() const { return Flag(ReadOnly); }
void ZORAttributeParm::SetModifiable(ZORKesh::Boolean modifiable) {
  // Stored the other way round, so a parameter without this setting is modifiable.
  SetFlag(ReadOnly, modifiable ? ZORKesh::False : ZORKesh::True);
}
ZORKesh::Boolean ZORAttributeParm::GetFlagB() const { return Flag(FlagB); }
void ZORAttributeParm::SetFlagB(ZORKesh::Boolean flag) { SetFlag(FlagB, flag); }

int ZORAttributeParm::GetVisibilityLevel() const {
  const Numbers level = NumbersIn(Visibility, 1);
  // Without a setting the level is 1. A stored number too large for int becomes 0, which hides the
  // parameter.
  return level.empty() ? 1 : WholeNumber(level[0]);
}
HRESULT ZORAttributeParm::SetVisibilityLevel(int level) {
  if (IsNull()) return E_FAIL;
  if (level != GetVisibilityLevel()) SetNumbers(Visibility, {static_cast<double>(level)});
  return S_OK;
}

ZORBoolean ZORAttributeParm::GetBounds(double& low, int& lowKind, double& high, int& highKind) const {
  // All four numbers must be readable, or no argument is touched.
  const Numbers bounds = NumbersIn(Bounds, 4);
  if (bounds.empty()) return FALSE;
  low = bounds[0];
  lowKind = WholeNumber(bounds[1]);
  high = bounds[2];
  highKind = WholeNumber(bounds[3]);
  return TRUE;
}
void ZORAttributeParm::SetBounds(double low, int lowKind, double high, int highKind) {
  // GetBounds relies on this order: low 0 of kind 1 and high 20 of kind 2 are stored as "0 1 20
  // 2".
  SetNumbers(Bounds, {low, static_cast<double>(lowKind), high, static_cast<double>(highKind)});
}

int ZORAttributeParm::HasTolerance() { return NumbersIn(Tolerance, 2).empty() ? 0 : 1; }
double ZORAttributeParm::GetMinTolerance() { return HasTolerance() ? NumbersIn(Tolerance, 2)[0] : 0; }
double ZORAttributeParm::GetMaxTolerance() { return HasTolerance() ? NumbersIn(Tolerance, 2)[1] : 0; }
// Both limits share one setting, so the other one is read and written back. With none stored it is
// 0: a minimum of -0.5 alone gives "-0.5 0", and HasTolerance then answers 1.
void ZORAttributeParm::SetMinTolerance(double value) { SetNumbers(Tolerance, {value, GetMaxTolerance()}); }
void ZORAttributeParm::SetMaxTolerance(double value) { SetNumbers(Tolerance, {GetMinTolerance(), value}); }

const char* ZORAttributeParm::GetValueChangedEvent() { return ValueChanged; }
