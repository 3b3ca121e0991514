// Bodies with a colour of their own on each face. They hide what is behind them, and their edges are soft.
blend solid
