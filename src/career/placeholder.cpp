namespace { [[maybe_unused]] const int empty = 0; }
