/*
 * Keeps pairs in a sorted map for lookup and mirrors them in two lists for storage.
 * OnBeforeSerialize fills the lists from the map, and OnAfterDeserialize fills the map from the
 * lists; changes in between touch the map alone. The reader and writer at the end call these two
 * at the right moments.
 */
#pragma once
#include <engine/core/Class.h>
#include <fmt/format.h>
#include <map>

namespace Radaz::Sprites
{

// A dictionary whose pairs are stored as two lists, which files can hold side by side.
template <class TKey, class TValue>
class RadazSpriteDictionary
{
public:
	TValue& operator[](const TKey& key) { return m_Dictionary.at(key); } // an error when it is missing
	const TValue& operator[](const TKey& key) const { return m_Dictionary.at(key); }
	void Set(const TKey& key, TValue value) { m_Dictionary.insert_or_assign(key, std::move(value)); }
	// Unlike Set, refuses a key that is already there and leaves its old value in place.
	void Add(const TKey& key, TValue value)
	{
		if (!m_Dictionary.emplace(key, std::move(value)).second) throw std::invalid_argument(fmt::format("the key {} stands twice", key));
	}
	void Clear() { m_Dictionary.clear(); }
	bool ContainsKey(const TKey& key) const { return m_Dictionary.contains(key); }

	// As they were when last stored or loaded.
	const std::vector<TKey>& Keys() const { return _keys; }
	const std::vector<TValue>& Values() const { return _values; }

	const std::map<TKey, TValue, std::less<>>& RadazSpriteDictionaryData() const { return m_Dictionary; }

	void OnBeforeSerialize()
	{
		_keys.clear();
		_values.clear();
		// Both lists are filled in one pass, so equal positions make a pair.
		for (const auto& [key, value] : m_Dictionary) _keys.push_back(key), _values.push_back(value);
	}

	void OnAfterDeserialize()
	{
		m_Dictionary.clear();
		if (_keys.size() != _values.size())
			throw std::runtime_error(fmt::format("There are {} keys and {} values after deserialization. Make sure that both key and value types are serializable.",
				_keys.size(), _values.size()));
		// Add rather than Set, so that a key standing twice in a file is an error instead of the
		// last one winning.
		for (size_t i = 0; i < _keys.size(); ++i) Add(_keys[i], _values[i]);
	}

private:
	std::vector<TKey> _keys;
	std::vector<TValue> _values;
	std::map<TKey, TValue, std::less<>> m_Dictionary;

	FIELDS(_keys, _values)
};

}

// Shared by the specialization below and by classes derived from the dictionary, which need one of
// their own because a partial specialization doesn't match derived types.
template <class TDictionary> struct SpriteDictionaryValue
{
	static void Read(TDictionary& value, const ValueSource& source)
	{
		ReadRecord(&value, ClassOf<TDictionary>(), source);
		// Turns a mismatch of the lists or a double key into a failure of the source being read.
		try { value.OnAfterDeserialize(); }
		catch (const std::exception& error) { source.Fail(error.what()); }
	}

	static std::string Write(const TDictionary& value)
	{
		// Works on a copy, since filling the lists changes the object and the value is const.
		TDictionary stored = value;
		stored.OnBeforeSerialize();
		return WriteRecord(&stored, ClassOf<TDictionary>());
	}

	// Where the values are shared pointers, both dictionaries then point to the same objects.
	static void Copy(TDictionary& to, const TDictionary& from, const CopiedObjects&) { to = from; }
};

template <class TKey, class TValue> struct Engine::Value<Radaz::Sprites::RadazSpriteDictionary<TKey, TValue>>
	: SpriteDictionaryValue<Radaz::Sprites::RadazSpriteDictionary<TKey, TValue>> {};
