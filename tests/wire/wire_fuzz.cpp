// Feeds damaged messages to the wire reader: wire_fuzz [how many] [seed]. Built with the address and undefined-behaviour
// sanitizers (ninja wire_fuzz), so a bad access ends it; so does a message that makes the reader take too much memory.

#include "wire_samples.h"

#include <cstdio>
#include <cstdlib>

// From the sanitizer's interface; Debian's compiler comes without that header.
extern "C" int __sanitizer_install_malloc_and_free_hooks(
    void (*onTake)(const volatile void*, size_t), void (*onFree)(const volatile void*));
extern "C" size_t __sanitizer_get_allocated_size(const volatile void* memory);

static size_t taken = 0;
static size_t peak = 0;

static void onTake(const volatile void*, size_t size)
{
    taken += size;
    peak = std::max(peak, taken);
}

static void onFree(const volatile void* memory)
{
    if (memory) taken -= __sanitizer_get_allocated_size(memory);
}

static bool staysSmall(const QByteArray& bytes)
{
    const size_t before = peak = taken;
    Wire::decode(bytes);
    return peak - before < 1000 + 100 * size_t(bytes.size()); // a value of one byte becomes one of 40, in a growing list
}

int main(int count, char** arguments)
{
    const long messages = count > 1 ? std::atol(arguments[1]) : 1'000'000;
    const quint32 seed = count > 2 ? quint32(std::atol(arguments[2])) : 1;
    __sanitizer_install_malloc_and_free_hooks(onTake, onFree);

    WireMutations mutations(seed);
    for (long i = 0; i < messages; ++i) {
        const QByteArray bytes = mutations.next();
        const char* fault = !staysSmall(bytes) ? "takes too much memory" : !survives(bytes) ? "changes on its way" : nullptr;
        if (!fault) continue;
        std::printf("message %ld of seed %u %s: %s\n", i, seed, fault, bytes.toHex().constData());
        return 1;
    }
    std::printf("%ld messages of seed %u: nothing found\n", messages, seed);
}
