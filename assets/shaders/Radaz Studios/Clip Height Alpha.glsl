// Cut off at two heights, as in lists.
property float _PositionTop 100000
property float _PositionBottom -100000
keep y between _PositionBottom _PositionTop
