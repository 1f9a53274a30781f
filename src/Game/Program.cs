using Game;

return GameProgram.Run(GameOptions.Parse(args));
