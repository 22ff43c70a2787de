Game.Reset();
