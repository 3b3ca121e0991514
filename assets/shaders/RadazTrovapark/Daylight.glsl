// What is seen by day, and fades in the evening. What there is by night lies behind it.
property float _RampIndex 1                   // 1 is day, 0 night
opacity _RampIndex
