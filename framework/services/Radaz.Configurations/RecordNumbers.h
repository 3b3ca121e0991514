#pragma once
#include <engine/core/JsonMapper.h>

namespace Radaz::Configurations
{

// One number of a record, wherever it stands in it: "Gates.0.Height".
class RecordNumber
{
public:
	RecordNumber(std::string path, float& number) : path(std::move(path)), m_Real(&number) {}
	RecordNumber(std::string path, int& number) : path(std::move(path)), m_Whole(&number) {}

	std::string path;

	float Value() const { return m_Real ? *m_Real : float(*m_Whole); }
	void SetValue(float value) const
	{
		if (m_Real) *m_Real = value;
		else *m_Whole = int(std::round(value));
	}

private:
	float* m_Real = nullptr;
	int* m_Whole = nullptr;
};

template <class T> void ListNumbers(T& value, const std::string& path, std::vector<RecordNumber>& numbers)
{
	if constexpr (std::is_same_v<T, float> || std::is_same_v<T, int>) numbers.emplace_back(path, value);
	else if constexpr (requires { &T::HasFields; })
		ForEachField(value, [&](std::string_view name, auto& field) { ListNumbers(field, (path.empty() ? path : path + ".") + std::string(name), numbers); });
	else if constexpr (requires { value.data(); } && !std::is_same_v<T, std::string>)
		for (size_t i = 0; i < value.size(); ++i) ListNumbers(value[i], path + "." + std::to_string(i), numbers);
}

}
