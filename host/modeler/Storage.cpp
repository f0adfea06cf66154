// Writes bodies as bytes, and reads them.
//
// Each point, origin, plane, loop and cell of a tree is written in full where it first occurs, after a 0.
// Later, a number takes its place: 1 means the newest thing of its kind, 2 the one before, and so on. Boxes
// and integrals aren't written, but computed again. A check sum at the end finds damage that would go
// unnoticed otherwise.
//
//   "modeler2"  bodies  check sum
//
// Whole numbers are written seven bits a byte, the lowest first; doubles and the check sum as their eight
// bytes, the lowest first.
#include <bit>
#include <unordered_map>

#include "Plane.h"

namespace modeler {

namespace {

constexpr std::string_view FormatMark = "modeler2";

std::uint64_t CheckSum(std::string_view bytes) {
  std::uint64_t sum = 0xCBF29CE484222325u;
  for (const char byte : bytes) sum = (sum ^ static_cast<unsigned char>(byte)) * 0x100000001B3u;
  return sum;
}

struct PointHash {  // uses all bits of the coordinates
  std::size_t operator()(const Vector& point) const {
    std::uint64_t hash = 0;
    for (const double coordinate : {point.x, point.y, point.z}) {
      hash = (hash ^ std::bit_cast<std::uint64_t>(coordinate)) * 0x9E3779B97F4A7C15u;
      hash ^= hash >> 32;
    }
    return hash;
  }
};

// For each item that was written in full, how many of its kind came before it.
template <class Item, class Hash = std::hash<Item>>
using Numbers = std::unordered_map<Item, std::size_t, Hash>;

class Writer {
 public:
  std::string Write(const std::vector<BodyRef>& bodies) {
    m_text = FormatMark;
    WriteNumber(bodies.size());
    for (const BodyRef& body : bodies) {
      WriteNumber(body->solid | body->sound << 1);
      WriteNumber(static_cast<std::uint64_t>(body->lumps));
      Write(body->loops.GetRoot());
    }
    WriteFixed(CheckSum(m_text));
    return std::move(m_text);
  }

 private:
  void WriteNumber(std::uint64_t number) {
    for (; number >= 0x80; number >>= 7) m_text += static_cast<char>(number | 0x80);
    m_text += static_cast<char>(number);
  }
  void WriteFixed(std::uint64_t number) {
    for (int i = 0; i < 8; ++i) m_text += static_cast<char>(number >> 8 * i);
  }
  void WriteReal(double number) { WriteFixed(std::bit_cast<std::uint64_t>(number)); }
  void WritePoint(const Vector& v) {
    for (const double coordinate : {v.x, v.y, v.z}) WriteReal(coordinate);
  }

  // Writes an item in full only the first time. The item is added to `knownItems` only after those that it
  // holds, as in ReadOnce.
  template <class Item, class Hash, class WriteNew>
  void WriteOnce(Numbers<Item, Hash>& knownItems, const std::type_identity_t<Item>& item, WriteNew writeNew) {
    if (const auto found = knownItems.find(item); found != knownItems.end())
      return WriteNumber(knownItems.size() - found->second);
    WriteNumber(0);
    writeNew();
    knownItems.emplace(item, knownItems.size());
  }

  void Write(const Tree::NodeRef& node) {
    WriteOnce(m_nodes, node.get(), [&] {
      WriteNumber(node->parts.size());
      for (const Tree::NodeRef& part : node->parts) Write(part);
      if (!node->parts.empty()) return;  // only a node without parts has loops
      WriteNumber(node->loops.size());
      for (const LoopRef& loop : node->loops) Write(loop);
    });
  }

  void Write(const LoopRef& loop) {
    WriteOnce(m_loops, loop.get(), [&] {
      Write(loop->plane);
      WriteNumber(loop->points.size());
      for (const Vector& point : loop->points) WriteOnce(m_points, point, [&] { WritePoint(point); });
    });
  }

  void Write(const PlaneRef& plane) {
    WriteOnce(m_planes, plane.get(), [&] {
      WritePoint(plane->normal);
      WriteReal(plane->offset);
      WriteOnce(m_origins, plane->origin.get(), [&] {
        WriteNumber(plane->origin->key.size());
        m_text += plane->origin->key;
        WriteNumber(plane->origin->generator);
      });
    });
  }

  std::string m_text;
  Numbers<const void*> m_nodes, m_loops, m_planes, m_origins;
  Numbers<Vector, PointHash> m_points;
};

class Reader {
 public:
  explicit Reader(std::string_view bytes) : m_bytes(bytes) {}

  std::vector<BodyRef> Read() {
    if (m_bytes.substr(0, FormatMark.size()) != FormatMark) Fail("these are no bodies");
    m_position = FormatMark.size();
    std::vector<BodyRef> bodies;
    for (std::size_t count = ReadCount(); count > 0; --count) bodies.push_back(ReadBody());
    const std::string_view readBytes = m_bytes.substr(0, m_position);
    if (ReadFixed() != CheckSum(readBytes)) Fail("the check sum is wrong");
    if (m_position != m_bytes.size()) Fail("something follows the end");
    return bodies;
  }

 private:
  [[noreturn]] void Fail(const std::string& reason) const {
    throw Fault("The stored bodies can't be read: at byte " + std::to_string(m_position) + ", " + reason +
                ".");
  }
  void NeedBytes(std::size_t count) const {
    if (count > m_bytes.size() - m_position) Fail("the data ends too early");
  }

  std::uint64_t ReadNumber() {
    std::uint64_t number = 0;
    for (int shift = 0; shift < 64; shift += 7) {
      NeedBytes(1);
      const auto byte = static_cast<unsigned char>(m_bytes[m_position++]);
      number |= std::uint64_t(byte & 0x7F) << shift;
      if (byte < 0x80) return number;
    }
    Fail("a number is too long");
  }
  // Reads how many things follow. Each takes at least a byte, so there can't be more than bytes are left.
  std::size_t ReadCount() {
    const std::uint64_t count = ReadNumber();
    NeedBytes(count);
    return count;
  }
  std::uint64_t ReadFixed() {
    NeedBytes(8);
    std::uint64_t number = 0;
    for (int i = 0; i < 8; ++i)
      number |= std::uint64_t(static_cast<unsigned char>(m_bytes[m_position++])) << 8 * i;
    return number;
  }
  double ReadReal() {
    const double number = std::bit_cast<double>(ReadFixed());
    if (!std::isfinite(number)) Fail("a number is not finite");
    return number;
  }
  Vector ReadPoint() {
    const double x = ReadReal(), y = ReadReal(), z = ReadReal();
    return {x, y, z};
  }

  // Reads an item that WriteOnce wrote: in full, or as the number of a known one.
  template <class Item, class ReadNew>
  Item ReadOnce(std::vector<Item>& knownItems, ReadNew readNew) {
    const std::uint64_t age = ReadNumber();
    if (age > knownItems.size()) Fail("something is named that was not there");
    return age ? knownItems[knownItems.size() - age] : knownItems.emplace_back(readNew());
  }

  // Reads several items, whose number comes first.
  template <class ReadItem>
  auto ReadSeveral(ReadItem readItem) {
    const std::size_t count = ReadCount();
    std::vector<decltype(readItem())> items;
    // Reserves room for a few items only: most lists are short, and a damaged one may claim to be longer than
    // it is.
    items.reserve(std::min<std::size_t>(count, 8));
    while (items.size() < count) items.push_back(readItem());
    return items;
  }

  BodyRef ReadBody() {
    const std::uint64_t flags = ReadNumber();  // 1: solid, 2: sound
    if (flags > 3) Fail("a body is of no known kind");
    const std::uint64_t lumps = ReadNumber();
    if (lumps > std::numeric_limits<int>::max()) Fail("a count is too large");
    const Ref<Body> body = Make<Body>(Tree(ReadNode(0)), (flags & 1) != 0, (flags & 2) != 0);
    body->lumps = static_cast<int>(lumps);
    return body;
  }

  Tree::NodeRef ReadNode(int depth) {
    // Cells are divided at most 32 times: each coordinate of a place has 32 bits, and each level takes one of
    // them.
    if (depth > 32) Fail("cells lie too deep in each other");
    return ReadOnce(m_nodes, [&] {
      std::vector<Tree::NodeRef> parts = ReadSeveral([&] { return ReadNode(depth + 1); });
      if (parts.empty()) return ReadLeaf();
      Tree::NodeRef node = Tree::Join(std::move(parts));
      if (!node) Fail("the cells are out of order");
      return node;
    });
  }

  Tree::NodeRef ReadLeaf() {
    Loops loops = ReadSeveral([&] { return ReadLoop(); });
    if (loops.empty()) Fail("a cell is empty");
    return Tree(std::move(loops)).GetRoot();
  }

  LoopRef ReadLoop() {
    return ReadOnce(m_loops, [&] {
      const PlaneRef plane = ReadPlane();
      std::vector<Vector> points(ReadCount());
      if (points.size() < 3) Fail("a loop has less than three points");
      for (Vector& point : points) point = ReadOnce(m_points, [&] { return ReadPoint(); });
      return MakeLoop(std::move(points), plane);
    });
  }

  PlaneRef ReadPlane() {
    return ReadOnce(m_planes, [&] {
      auto plane = std::make_shared<Plane>();
      plane->normal = ReadPoint();
      if (std::abs(SquareLength(plane->normal) - 1) > 1e-6) Fail("a normal has not the length 1");
      plane->offset = ReadReal();
      plane->origin = ReadOnce(m_origins, [&] { return ReadOrigin(); });
      return plane;
    });
  }

  OriginRef ReadOrigin() {
    const std::size_t length = ReadCount();
    auto origin = std::make_shared<Origin>();
    origin->key = m_bytes.substr(m_position, length);
    m_position += length;
    origin->generator = ReadNumber();
    return origin;
  }

  std::string_view m_bytes;
  std::size_t m_position = 0;
  std::vector<Tree::NodeRef> m_nodes;
  Loops m_loops;
  std::vector<PlaneRef> m_planes;
  std::vector<OriginRef> m_origins;
  std::vector<Vector> m_points;
};

}  // namespace

std::string Write(const std::vector<BodyRef>& bodies) { return Writer().Write(bodies); }

std::vector<BodyRef> Read(std::string_view bytes) { return Reader(bytes).Read(); }

}  // namespace modeler
