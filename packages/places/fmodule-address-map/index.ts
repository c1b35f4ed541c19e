export type {Flags as AddressEntryFlags, MapScreenParams} from './src/ids';
export {MapScreenName} from './src/ids';
