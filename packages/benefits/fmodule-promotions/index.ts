export {PROMOTIONS_SCREEN_NAME as PROMOTIONS_NEW_SCREEN_NAME, promotionsModuleIdNew} from './src/ids';
export {getPromotionConditions} from './src/place';
export {PromotionItemDTOSchema, url as urlSchema} from './src/server';
export {getBannerSizes} from './src/sizes';
