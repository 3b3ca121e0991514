#pragma once
#include "../Locales/Locale.h"

namespace Radaz::Localization::Processors
{

// Changes texts of some languages before they are shown.
class ITextProcessor
{
public:
	virtual ~ITextProcessor() = default;
	virtual bool IsSupported(const Locales::Locale& locale) const = 0;
	virtual std::string Process(std::string value) const = 0;
};

// Languages without blanks show writers a sign where a line may break, "␠". Players get a space of no width there.
class SegmentationProcessor : public ITextProcessor
{
public:
	bool IsSupported(const Locales::Locale& locale) const override;
	std::string Process(std::string value) const override;
};

}
