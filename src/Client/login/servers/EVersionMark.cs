namespace Client;

/// <summary>Marks of a build in "goodversion"; other values are ordinary live editions.</summary>
public enum EVersionMark { ETest = 100, ETestYW = 101, QuorvinTest = 200, Quorvin = 300 }
