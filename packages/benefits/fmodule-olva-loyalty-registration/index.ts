export {publicOlvaLoyaltyEntryApi} from './src/api';
