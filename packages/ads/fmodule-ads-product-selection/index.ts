// Its rows may hold three cards; they keep as many when badges come.
export {badgesUpdate} from '@lmco/smodule-product-list-paginator';
export {AnalyticsEffects, analyticUpdate} from './src/analytics';
export type {ProductSelectionFlags, ProductSelectionState} from './src/state';
