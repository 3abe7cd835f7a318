// Only in tests that look for leaks: what a graphics driver keeps for good would count as lost
// once the driver itself is unloaded.
extern "C" int dlclose(void*)
{
    return 0;
}
