export {BenefitItem, Intro} from './src/views/blocks';
export {OfferFrame} from './src/views/offer-frame';
