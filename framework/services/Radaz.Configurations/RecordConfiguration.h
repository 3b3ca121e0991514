#pragma once
#include "DynamicConfiguration.h"
#include "RecordNumbers.h"

namespace Radaz::Configurations
{

// A configuration whose whole document is one record: what makes a game hard or easy.
//
//     struct HoopValues { float Gravity = 0; FIELDS(Gravity) };
//     class HoopConfig : public RecordConfiguration<HoopValues>
//     {
//     public:
//         std::string Key() const override { return "HoopConfig"; }         // assets/Configs/HoopConfig.json
//     };
//
//     m_Config = DynamicConfiguration::Loaded<HoopConfig>();                // in whatever component wants it
//     m_Config->Data().Gravity
//
// Read values where they are used, and edited documents and the TuningMenu count at once; who works something out of them
// listens to Updated.
template <class T> class RecordConfiguration : public DynamicConfiguration
{
public:
	const T& Data() const { return m_Data; }
	std::vector<RecordNumber> Numbers() override
	{
		std::vector<RecordNumber> numbers;
		ListNumbers(m_Data, "", numbers);
		return numbers;
	}

protected:
	void LoadFromJsonFile(const JsonFile& document) override { m_Data = FromJson<T>(document.Values()); }

	T m_Data;
};

}
