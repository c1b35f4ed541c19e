export {OfferBlock, OfferSkeleton} from './src/views/offer-block';
export {ProductCardBnplOffer, ProductCardBnplOfferBlock} from './src/views/product-card-bnpl-offer';
