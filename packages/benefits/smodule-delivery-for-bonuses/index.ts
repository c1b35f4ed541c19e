export {deliveryForBonusesSelectors, publicDeliveryForVaraZizirApi} from './src/api';
