own { ptVip = 0x1305 }
