export {publicComplementaryRecsApi} from './src/api';
export type {RecsData} from './src/ids';
export {COMPLEMENTARY_RECS_HEIGHT, complementaryRecs, definitionID} from './src/ids';
export {
  complementaryRecsUpdater,
  isComplementaryRecsMsg,
  offerComplementaryRecs,
} from './src/product-list';
