export {publicComplementaryRecsApi} from './src/api';
export type {ComplementaryRecsFlags, ComplementaryRecsPublicState, RecsData} from './src/ids';
export {COMPLEMENTARY_RECS_HEIGHT, complementaryRecs, definitionID} from './src/ids';
export type {ComplementaryListMsg, ListWithRecs} from './src/list-side';
export {
  complementaryRecsUpdater,
  isComplementaryRecsMsg,
  listMsgs,
  offerComplementaryRecs,
} from './src/list-side';
