#pragma once
#include <engine/core/Class.h>
#include <engine/core/SceneObject.h>
#include <engine/drawing/Color.h>
#include <map>
#include <vector>

// Dictionaries and lists that files store in a form of their own. The engine calls the two hooks round reading, copying
// and writing.
namespace Radaz::Types
{

template <class TKey, class TValue>
class SerializableKeyValuePair
{
public:
	using KeyType = TKey;
	using ValueType = TValue;

	const TKey& Key() const { return _key; }
	const TValue& Value() const { return _value; }
	void SetKey(TKey key) { _key = std::move(key); }
	void SetValue(TValue value) { _value = std::move(value); }

private:
	TKey _key{};
	TValue _value{};

	FIELDS(_key, _value)
};

// A dictionary that is written by hand as a list of pairs. Of two pairs with one key the first counts.
template <class Pair>
class EditableSerializableDictionary : public std::map<typename Pair::KeyType, typename Pair::ValueType>
{
public:
	virtual ~EditableSerializableDictionary() = default;

	void OnBeforeSerialize()
	{
		KeyValuePairList.clear();
		for (const auto& [key, value] : *this)
		{
			Pair& pair = KeyValuePairList.emplace_back();
			pair.SetKey(key);
			pair.SetValue(value);
		}
	}

	virtual void OnAfterDeserialize()
	{
		this->clear();
		for (const Pair& pair : KeyValuePairList) this->emplace(pair.Key(), pair.Value());
	}

protected:
	std::vector<Pair> KeyValuePairList;

	FIELDS(KeyValuePairList)
};

// With texts as keys nothing gets lost: a key that is empty or there already gets the pair's number added, "door3".
template <class TValue>
class StringDictionary : public EditableSerializableDictionary<SerializableKeyValuePair<std::string, TValue>>
{
public:
	void OnAfterDeserialize() override
	{
		this->clear();
		for (size_t i = 0; i < this->KeyValuePairList.size(); ++i)
		{
			std::string key = this->KeyValuePairList[i].Key();
			while (key.empty() || this->contains(key)) key += std::to_string(i);
			this->emplace(std::move(key), this->KeyValuePairList[i].Value());
		}
	}
};

using StringSceneObjectPair = SerializableKeyValuePair<std::string, Ref<SceneObject>>;
using StringSceneObjectDictionary = StringDictionary<Ref<SceneObject>>;
using StringColorDictionary = StringDictionary<Color>;

// A dictionary stored as a list of keys and one of values. These are what counts: what is added while the app runs is
// gone after the next reading or writing.
template <class Key, class Value>
class SerializableDictionary : public std::map<Key, Value>
{
public:
	void OnBeforeSerialize() { UpdateDictionaryValues(); }
	void OnAfterDeserialize() { UpdateDictionaryValues(); }

private:
	void UpdateDictionaryValues()
	{
		this->clear();
		for (size_t i = 0; i < std::min(_keys.size(), _values.size()); ++i) this->emplace(_keys[i], _values[i]);
	}

	std::vector<Key> _keys;
	std::vector<Value> _values;

	FIELDS(_keys, _values)
};

template <class Element>
class SerializableList : public std::vector<Element>
{
public:
	void OnBeforeSerialize() { _elements = *this; }
	void OnAfterDeserialize() { static_cast<std::vector<Element>&>(*this) = _elements; }

private:
	std::vector<Element> _elements;

	FIELDS(_elements)
};

}
