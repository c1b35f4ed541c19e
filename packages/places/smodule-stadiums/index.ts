export {
  isAtStadium,
  makeSpawnStadiumsModule,
  publicStadiumsApi,
  spawnStadiumsModule,
} from './src/api';
export {stadiumsInstanceModuleId, stadiumsModuleId} from './src/ids';
export {FOOD_AT_THE_STADIUM_HEIGHT} from './src/measures';
export {formatSeat, parseSeat} from './src/seat';
export {
  getStadiumAddress,
  getStadiumName,
  getStadiumStoryId,
  getStadiumsState,
  isStadium,
  shouldShowStadiumBanner,
} from './src/stadium';
