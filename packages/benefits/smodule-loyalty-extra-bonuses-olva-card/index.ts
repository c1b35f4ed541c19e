export {publicLoyaltyExtraBonusesOlvaCardApi, selectLoyaltyExtraBonusesAmountFrom} from './src/api';
