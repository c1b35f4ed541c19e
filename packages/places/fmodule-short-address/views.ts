export {ShortAddressConnected} from './src/views/short-address';
