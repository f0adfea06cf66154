// Bodies as bytes.
//
// Each point, origin, plane, loop and cell of a tree is written where the first one needs it, and its parts
// within it. After that it is told by how many of its kind have come since. Boxes and integrals are found
// again. A check sum at the end finds damage that still makes sense.
//
//   "modeler2"  bodies  check sum
//
// Numbers are written seven bits a byte, the lowest first; doubles as their eight bytes, the lowest first.
#include <bit>
#include <unordered_map>

#include "Plane.h"

namespace modeler {

namespace {

constexpr std::string_view Mark = "modeler2";

std::uint64_t CheckSum(std::string_view bytes) {
  std::uint64_t sum = 0xCBF29CE484222325u;
  for (const char byte : bytes) sum = (sum ^ static_cast<unsigned char>(byte)) * 0x100000001B3u;
  return sum;
}

struct PointHash {  // of points that are equal to the last bit
  std::size_t operator()(const Vector& point) const {
    std::uint64_t hash = 0;
    for (const double coordinate : {point.x, point.y, point.z}) {
      hash = (hash ^ std::bit_cast<std::uint64_t>(coordinate)) * 0x9E3779B97F4A7C15u;
      hash ^= hash >> 32;
    }
    return hash;
  }
};

template <class Item, class Hash = std::hash<Item>>
using Numbers = std::unordered_map<Item, std::size_t, Hash>;

class Writer {
 public:
  std::string Write(const std::vector<BodyRef>& bodies) {
    m_text = Mark;
    Number(bodies.size());
    for (const BodyRef& body : bodies) {
      Number(body->solid | body->sound << 1);
      Number(static_cast<std::uint64_t>(body->lumps));
      Write(body->loops.GetRoot());
    }
    Fixed(CheckSum(m_text));
    return std::move(m_text);
  }

 private:
  void Number(std::uint64_t number) {
    for (; number >= 0x80; number >>= 7) m_text += static_cast<char>(number | 0x80);
    m_text += static_cast<char>(number);
  }
  void Fixed(std::uint64_t number) {
    for (int i = 0; i < 8; ++i) m_text += static_cast<char>(number >> 8 * i);
  }
  void Real(double number) { Fixed(std::bit_cast<std::uint64_t>(number)); }
  void Place(const Vector& v) {
    for (const double coordinate : {v.x, v.y, v.z}) Real(coordinate);
  }

  template <class Item, class Hash, class WriteNew>
  void Once(Numbers<Item, Hash>& known, const std::type_identity_t<Item>& item, WriteNew writeNew) {
    if (const auto found = known.find(item); found != known.end())
      return Number(known.size() - found->second);
    Number(0);
    writeNew();
    known.emplace(item, known.size());
  }

  void Write(const Tree::NodeRef& node) {
    Once(m_nodes, node.get(), [&] {
      Number(node->parts.size());
      for (const Tree::NodeRef& part : node->parts) Write(part);
      if (!node->parts.empty()) return;
      Number(node->loops.size());
      for (const LoopRef& loop : node->loops) Write(loop);
    });
  }

  void Write(const LoopRef& loop) {
    Once(m_loops, loop.get(), [&] {
      Write(loop->plane);
      Number(loop->points.size());
      for (const Vector& point : loop->points) Once(m_points, point, [&] { Place(point); });
    });
  }

  void Write(const PlaneRef& plane) {
    Once(m_planes, plane.get(), [&] {
      Place(plane->normal);
      Real(plane->offset);
      Once(m_origins, plane->origin.get(), [&] {
        Number(plane->origin->key.size());
        m_text += plane->origin->key;
        Number(plane->origin->generator);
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
    if (m_bytes.substr(0, Mark.size()) != Mark) Fail("these are no bodies");
    m_at = Mark.size();
    std::vector<BodyRef> bodies;
    for (std::size_t count = Count(); count > 0; --count) bodies.push_back(ReadBody());
    const std::string_view read = m_bytes.substr(0, m_at);
    if (Fixed() != CheckSum(read)) Fail("the check sum is wrong");
    if (m_at != m_bytes.size()) Fail("something follows the end");
    return bodies;
  }

 private:
  [[noreturn]] void Fail(const std::string& reason) const {
    throw Fault("The stored bodies can't be read: at byte " + std::to_string(m_at) + ", " + reason + ".");
  }
  void Need(std::size_t count) const {
    if (count > m_bytes.size() - m_at) Fail("the data ends too early");
  }

  std::uint64_t Number() {
    std::uint64_t number = 0;
    for (int shift = 0; shift < 64; shift += 7) {
      Need(1);
      const auto byte = static_cast<unsigned char>(m_bytes[m_at++]);
      number |= std::uint64_t(byte & 0x7F) << shift;
      if (byte < 0x80) return number;
    }
    Fail("a number is too long");
  }
  // How many things follow, each at least a byte long.
  std::size_t Count() {
    const std::uint64_t count = Number();
    Need(count);
    return count;
  }
  std::uint64_t Fixed() {
    Need(8);
    std::uint64_t number = 0;
    for (int i = 0; i < 8; ++i) number |= std::uint64_t(static_cast<unsigned char>(m_bytes[m_at++])) << 8 * i;
    return number;
  }
  double Real() {
    const double number = std::bit_cast<double>(Fixed());
    if (!std::isfinite(number)) Fail("a number is not finite");
    return number;
  }
  Vector Place() {
    const double x = Real(), y = Real(), z = Real();
    return {x, y, z};
  }

  template <class Item, class ReadNew>
  Item Once(std::vector<Item>& known, ReadNew readNew) {
    const std::uint64_t ago = Number();
    if (ago > known.size()) Fail("something is named that was not there");
    return ago ? known[known.size() - ago] : known.emplace_back(readNew());
  }

  // Reads several items, whose number comes first.
  template <class ReadItem>
  auto Several(ReadItem readItem) {
    const std::size_t count = Count();
    std::vector<decltype(readItem())> items;
    items.reserve(std::min<std::size_t>(count, 8));  // most have no more, and the data may be damaged
    while (items.size() < count) items.push_back(readItem());
    return items;
  }

  BodyRef ReadBody() {
    const std::uint64_t kind = Number();
    if (kind > 3) Fail("a body is of no known kind");
    const std::uint64_t lumps = Number();
    if (lumps > std::numeric_limits<int>::max()) Fail("a count is too large");
    const Ref<Body> body = Make<Body>(Tree(ReadNode(0)), (kind & 1) != 0, (kind & 2) != 0);
    body->lumps = static_cast<int>(lumps);
    return body;
  }

  Tree::NodeRef ReadNode(int depth) {
    if (depth > 32) Fail("cells lie too deep in each other");
    return Once(m_nodes, [&] {
      std::vector<Tree::NodeRef> parts = Several([&] { return ReadNode(depth + 1); });
      if (parts.empty()) return ReadLeaf();
      Tree::NodeRef node = Tree::Join(std::move(parts));
      if (!node) Fail("the cells are out of order");
      return node;
    });
  }

  Tree::NodeRef ReadLeaf() {
    Loops loops = Several([&] { return ReadLoop(); });
    if (loops.empty()) Fail("a cell is empty");
    return Tree(std::move(loops)).GetRoot();
  }

  LoopRef ReadLoop() {
    return Once(m_loops, [&] {
      const PlaneRef plane = ReadPlane();
      std::vector<Vector> points(Count());
      if (points.size() < 3) Fail("a loop has less than three points");
      for (Vector& point : points) point = Once(m_points, [&] { return Place(); });
      return MakeLoop(std::move(points), plane);
    });
  }

  PlaneRef ReadPlane() {
    return Once(m_planes, [&] {
      auto plane = std::make_shared<Plane>();
      plane->normal = Place();
      if (std::abs(SquareLength(plane->normal) - 1) > 1e-6) Fail("a normal has not the length 1");
      plane->offset = Real();
      plane->origin = Once(m_origins, [&] { return ReadOrigin(); });
      return plane;
    });
  }

  OriginRef ReadOrigin() {
    const std::size_t length = Count();
    auto origin = std::make_shared<Origin>();
    origin->key = m_bytes.substr(m_at, length);
    m_at += length;
    origin->generator = Number();
    return origin;
  }

  std::string_view m_bytes;
  std::size_t m_at = 0;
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
