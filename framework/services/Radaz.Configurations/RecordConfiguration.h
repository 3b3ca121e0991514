#pragma once
#include "DynamicConfiguration.h"
#include <engine/core/JsonMapper.h>

namespace Radaz::Configurations
{

// A configuration whose whole document is one record.
//
//     struct HoopValues { float Gravity = 1; FIELDS(Gravity) };
//     class HoopConfig : public RecordConfiguration<HoopValues>
//     {
//     public:
//         std::string Key() const override { return "Hoop"; }               // assets/Configs/Hoop.json
//     };
//
//     m_Config->Data().Gravity
template <class T> class RecordConfiguration : public DynamicConfiguration
{
public:
	const T& Data() const { return m_Data; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override { m_Data = FromJson<T>(document.Values()); }

	T m_Data;
};

}
