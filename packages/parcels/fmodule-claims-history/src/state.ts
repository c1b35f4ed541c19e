import type {ClaimsList} from './claims-list';

export type ClaimsHistoryState = ClaimsList & {readonly load: 'loading' | 'loaded' | 'failed'};
