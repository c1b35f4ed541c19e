export type {ActiveClaimCardProps} from './src/active-claim-card';
