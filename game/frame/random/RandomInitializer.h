#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::SeededRandom
{

// Seeds the root of all streams: with the "Seed" of the document "SeededRandom", so that everybody gets the same levels, and
// by the clock where there is none.
class RandomInitializer : public Configurations::FilterableConfiguration
{
public:
	std::string Key() const override { return "SeededRandom"; }
	virtual void Initialize(int seed, bool useSeed);
	bool IsInitialized() const;

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

	FIELDS()
};

}
