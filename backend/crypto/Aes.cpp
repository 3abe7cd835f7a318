#include "backend/crypto/Aes.h"

#include <memory>
#include <openssl/evp.h>
#include <stdexcept>

namespace
{
std::vector<uint8_t> Run(Aes::Bytes in, Aes::Bytes key, Aes::Bytes iv, bool isEncryption)
{
    if (key.size() != 32 || iv.size() != 16)
        throw std::runtime_error("AES needs a key of 32 bytes and an initialisation vector of 16");

    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    std::vector<uint8_t> out(in.size() + 16);
    int length = 0;
    int rest = 0;
    if (!EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, key.data(), iv.data(), isEncryption) ||
        !EVP_CipherUpdate(context.get(), out.data(), &length, in.data(), static_cast<int>(in.size())) ||
        !EVP_CipherFinal_ex(context.get(), out.data() + length, &rest))
        throw std::runtime_error("the text was not enciphered with this key");
    out.resize(length + rest);
    return out;
}
}

std::vector<uint8_t> Aes::Encrypt(Bytes plain, Bytes key, Bytes iv)
{
    return Run(plain, key, iv, true);
}

std::vector<uint8_t> Aes::Decrypt(Bytes enciphered, Bytes key, Bytes iv)
{
    return Run(enciphered, key, iv, false);
}
