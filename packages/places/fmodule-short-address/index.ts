export {shortAddressApi, spawnShortAddressModule} from './src/api';
export {isReadyState as isReadyShortAddressStateZerp2} from './src/state';
