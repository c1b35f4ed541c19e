export type {PositionCheck} from './src/effects';
export {
  makeCheckPositionInRadiusEffect,
  makeCurrentPositionEffect,
  makeKnownPositionEffect,
  makeRequestAccessEffect,
} from './src/effects';
export {getLocationDistance, isPointsEquals} from './src/points';
export type {LocationAccess, PositionResult} from './src/position.types';
export {getCurrentPosition} from './src/read-position';
export {canOpenLocationSetting, openLocationSetting} from './src/settings';
export type {PositionCheckState} from './src/state';
export {makeState} from './src/state';
