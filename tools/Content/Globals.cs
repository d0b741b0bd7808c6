global using StoredAsset = (string Kind, string Name, byte[] Bytes);
