namespace Client;

/// <summary>The shops of <see cref="reTreasureShopBuyRqst"/>.</summary>
public enum TreausureShopType { Guild_Shop = 8 }
