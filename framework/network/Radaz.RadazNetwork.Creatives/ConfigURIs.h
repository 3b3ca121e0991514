#pragma once
#include <engine/files/Json.h>
#include <memory>
#include <string>
#include <vector>

// The variants of one picture or film, by their paths on the content server. Now and then another one is shown:
//
//     [{"URI": "ZUP_Promo_EN_1024.png", "Weight": 3}, {"URI": "ZUP_Promo2_EN_1024.png", "Weight": 1}]
struct ConfigURIs
{
	struct CreativeInfo
	{
		std::string URI;
		float Weight = 100;
	};

	std::vector<CreativeInfo> Creatives;
	std::string WeightSelectedURI; // the one that was chosen last; empty before

	static std::shared_ptr<ConfigURIs> FromArrayList(const std::vector<JsonValue>& entries);

	void CalculateWeightedCreative();
	const CreativeInfo* GetRandomWeightedIndex() const;  // none when nothing weighs anything
	const CreativeInfo* CreativeAt(float share) const;   // 0 is the first one's beginning, 1 the last one's end
};
