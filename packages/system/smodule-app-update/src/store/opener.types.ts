import type {MarketLinksOptions} from './market-links';

export type Opener = Pick<MarketLinksOptions, 'canOpenURL' | 'openURL'>;
