// Only in tests that look for leaks: what a graphics driver keeps for good would count as lost
// once the driver itself is unloaded.
extern "C" int dlclose(void*)
{
    return 0;
}

// Or looking for leaks itself crashes, now and then, where a graphics driver has threads.
extern "C" const char* __asan_default_options()
{
    return "intercept_tls_get_addr=0";
}
