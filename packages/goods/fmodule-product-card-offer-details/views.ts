export type {OfferDetailsProps} from './src/views/offer-details-modal';
export {
  ProductCardBnplOfferDetailsModal,
  ProductCardBnplOfferDetailsModalConnected,
} from './src/views/offer-details-modal';
export {ProgressBar} from './src/views/progress-bar';
