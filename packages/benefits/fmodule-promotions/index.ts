export {PROMOTIONS_SCREEN_NAME as PROMOTIONS_NEW_SCREEN_NAME, promotionsModuleIdNew} from './src/ids';
export {makeOpenPageEffect} from './src/open-page';
export type {Place as PromotionsPlace} from './src/place';
export {getPromotionsPlace} from './src/place';
export type {PromotionItem} from './src/server';
export {PromotionItemDTOSchema, url as urlSchema} from './src/server';
export {getBannerSizes} from './src/sizes';
