// Cut off at the left and at the right, as in lists: "top" is the left one.
property float _PositionTop -100000
property float _PositionBottom 100000
keep x between _PositionTop _PositionBottom
