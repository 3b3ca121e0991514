#pragma once
#include "DynamicConfiguration.h"
#include "RecordNumbers.h"

namespace Radaz::Configurations
{

// A configuration whose whole document is one record: what makes a game hard or easy.
//
//     struct HoopValues { float Gravity = 0; FIELDS(Gravity) };
//     class HoopConfig : public RecordConfiguration<HoopConfig, HoopValues>
//     {
//     public:
//         std::string Key() const override { return "HoopConfig"; }         // assets/Configs/HoopConfig.json
//     };
//
//     HoopConfig::Values().Gravity                                          // anywhere, at any time
//
// Read values where they are used, and edited documents and the TuningMenu count at once; who works something out of them
// listens to HoopConfig::Document().Updated.
template <class TSelf, class T> class RecordConfiguration : public DynamicConfiguration
{
public:
	static TSelf& Document() // is read when it is first asked for, and stays
	{
		static PerRun<Ref<TSelf>> s_Document;
		if (!*s_Document) *s_Document = Loaded<TSelf>();
		return **s_Document;
	}
	static const T& Values() { return Document().Data(); }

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
