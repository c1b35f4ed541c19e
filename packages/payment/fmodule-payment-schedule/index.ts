export {bnplPaymentSchedulePublicApi} from './src/api';
export type {OfferAnalytics} from './src/state';
