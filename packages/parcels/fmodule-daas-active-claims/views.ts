export {ActiveClaimCard} from './src/active-claim-card';
