#include "Store/PictureDownload.h"

#include "App/WebPages.h"
#include "files/Files.h"
#include "graphics/TextureCache.h"
#include "net/HttpClient.h"
#include "render/Image.h"

static constexpr size_t mostBytes = 1 << 20;
static constexpr int longestSide = 1024;

Ref<Texture> takePicture(const std::string& file, std::span<const uint8_t> bytes) {
    const auto image = bytes.size() <= mostBytes ? Image::decode(bytes) : std::nullopt;
    if (!image || image->width > longestSide || image->height > longestSide) return nullptr;
    if (!saveImage(*image, files().writableFolder() / file)) return nullptr;
    textureCache().remove(file);  // an older one of that name
    return Texture::create(*image);
}

void fetchPicture(const std::string& address, const std::string& file, const Ref<Object>& requester,
                  std::function<void(const Ref<Texture>&)> arrived) {
    if (!isWebPage(address)) return;
    httpClient().get({.url = address, .sizeLimit = mostBytes}, requester,
                     [file, arrived = std::move(arrived)](const HttpResponse& response) {
                         const Ref<Texture> picture =
                             response.success ? takePicture(file, response.body) : nullptr;
                         if (picture) arrived(picture);
                     });
}
