export {publicOlvaLoyaltyEntryApi} from './src/api';
export type {EntryIntent, EntrySource} from './src/entry';
export {OLVA_LOYALTY_ENTRY_POINT} from './src/entry';
