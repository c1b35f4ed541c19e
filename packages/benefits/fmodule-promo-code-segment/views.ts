export {PromoCodeSegmentBanner} from './src/views/promo-code-segment-banner';
