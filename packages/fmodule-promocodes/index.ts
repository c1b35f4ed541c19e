export {msgs as promotionsCountMsgs, publicPromoCodesBadgeApi} from './src/badge-api';
