/*
 * Reads a list of weighted variants and picks one of them by chance. CalculateWeightedCreative
 * draws a share from the random source, CreativeAt turns it into a variant, and the path is kept
 * in WeightSelectedURI.
 */
#include "ConfigURIs.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/Whims.h>

using Radaz::Extensions::IDictionaryExtensions;

std::shared_ptr<ConfigURIs> ConfigURIs::FromArrayList(const std::vector<JsonValue>& entries)
{
	const auto read = std::make_shared<ConfigURIs>();
	for (const JsonValue& entry : entries)
		if (entry.IsTable())
			read->Creatives.push_back({IDictionaryExtensions::GetValue(entry.Table(), "URI", ""), float(IDictionaryExtensions::GetValue(entry.Table(), "Weight", 100))});
	return read;
}

void ConfigURIs::CalculateWeightedCreative()
{
	// When nothing can be chosen, the earlier choice stays.
	if (const CreativeInfo* chosen = GetRandomWeightedIndex()) WeightSelectedURI = chosen->URI;
}

const ConfigURIs::CreativeInfo* ConfigURIs::GetRandomWeightedIndex() const { return CreativeAt(Whims().Value()); }

const ConfigURIs::CreativeInfo* ConfigURIs::CreativeAt(float share) const
{
	float total = 0, passed = 0;
	for (const CreativeInfo& each : Creatives) total += each.Weight;
	if (total <= 0) return nullptr;
	// Weights 3 and 1 end at 0.75 and 1: a share of 0.5 picks the first, 0.8 the second.
	for (const CreativeInfo& each : Creatives)
		if (each.Weight > 0 && (passed += each.Weight / total) >= share) return &each;
	return nullptr;
}
