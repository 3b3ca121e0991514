/*
 * Checks containers that are filled from scene files, carried into copies or read from JSON, and a
 * queue with a limit. The three dictionaries differ in how they meet duplicate or unpaired input
 * and entries added by code, and the checks pin down these differences.
 */
#include "TestRun.h"
#include <Radaz.Types/FixedSizedQueue.h>
#include <Radaz.Types/MinMax.h>
#include <Radaz.Types/SerializableContainers.h>
#include <engine/core/JsonMapper.h>

using namespace Radaz::Types;

namespace
{

class Doors : public Component
{
public:
	StringDictionary<int> m_Rooms;
	EditableSerializableDictionary<SerializableKeyValuePair<int, std::string>> m_Names;
	SerializableDictionary<std::string, int> m_Parallel;
	MinMaxFloat m_Delay;
	FIELDS(m_Rooms, m_Names, m_Parallel, m_Delay)
};
REGISTER(Doors)

}

TEST_CASE("Dictionaries come from files as pairs, and go into copies")
{
	TestRun run;
	run.AddFile("scenes/doors.xml", "<scene><object name='Doors'><Doors m_Delay='2 4'>"
		"<m_Rooms><KeyValuePairList><a _key='a' _value='1'/><b _key='a' _value='2'/><c _value='3'/></KeyValuePairList></m_Rooms>"
		"<m_Names><KeyValuePairList><a _key='1' _value='A'/><b _key='1' _value='B'/></KeyValuePairList></m_Names>"
		"<m_Parallel _values='5 6'><_keys><k>x</k></_keys></m_Parallel></Doors></object></scene>");
	Scenes::Load("doors");
	auto* doors = Scenes::FindOne<Doors>();
	// The second a is renamed a1, and the third pair, without a key, becomes 2. The next
	// dictionary, with int keys, keeps the first of two equal ones instead.
	CHECK(doors->m_Rooms == std::map<std::string, int>{{"a", 1}, {"a1", 2}, {"2", 3}});
	CHECK(doors->m_Names == std::map<int, std::string>{{1, "A"}});
	// Two values stand against one key; the surplus 6 is dropped.
	CHECK(doors->m_Parallel == std::map<std::string, int>{{"x", 5}});
	CHECK(doors->m_Delay.Lerp(0.25f) == 2.5f);
	CHECK(doors->m_Delay.Lerp(1.5f) == 4);

	doors->m_Rooms["hall"] = 7;
	// Unlike the entry in m_Rooms, one that code puts in here doesn't reach a copy.
	doors->m_Parallel["lost"] = 7;
	auto* copy = Copy(*doors);
	CHECK(copy->m_Rooms.at("hall") == 7);
	CHECK_FALSE(copy->m_Parallel.contains("lost"));
	CHECK(FromJson<MinMaxInt>(JsonValue::Read(R"({"Min":3, "Max":3})")).GetRandomValue() == 3);
}

TEST_CASE("A full queue drops its oldest")
{
	FixedSizedQueue<int> queue(5);
	for (int i = 1; i <= 7; ++i) queue.Enqueue(i);
	CHECK(queue.ToArray() == std::vector{3, 4, 5, 6, 7});
	// Shrinking drops 3, 4 and 5, and raising the limit brings none of them back, so 6 is next.
	queue.SetLimit(2);
	queue.SetLimit(5);
	CHECK(queue.Dequeue() == 6);
	CHECK(queue.Count() == 1);
	queue.Clear();
	CHECK_THROWS(queue.Dequeue());
}
