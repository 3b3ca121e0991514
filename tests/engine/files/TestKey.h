#pragma once
#include <string_view>

// A key pair for tests alone.
inline constexpr std::string_view TestKeyPem = R"(
-----BEGIN PRIVATE KEY-----
MIIBVAIBADANBgkqhkiG9w0BAQEFAASCAT4wggE6AgEAAkEA08SXCF9eGL0IKmOT
qR0rDTWeg90+m1mQYzlV12r8KHzYLrYG5RaqOuSRr/Bmc3PviP+TkD2LPYb8CZ/J
ZdHyzQIDAQABAkEAyMTH/+sSdde5hx6S3rFFoKdmGlRGR9g4+KliBfJrECHZ9ldt
O2cXLxh3JOSNlwzGBonTHo/Y8HgARDobn78LTQIhAPlmAcx0/oBC4+BUKJ/KlsU5
6qCYaKG5bY36A5hW7YD/AiEA2V+WiSnB2glGqCX+FAOG/KsR5LClsVPfaiEekUo+
wDMCIGo/muSPsxzRYmNfdy8cD79WPS7Nv0WmyZWCvaVY4zXhAiBiURO7UkG1poBo
yVZUIwxI9+8N6r/mprLkQ7qZqGUddQIgB3+EsWRvR7O0XFaQiT8C9dON+hfN9aVO
4quOeFMmIuc=
-----END PRIVATE KEY-----
)";
