namespace Client;

// Records that others name already. Whoever builds one takes its line away.
