export {useClosingSoonLabel} from './src/schedule/use-closing-soon-label';
export type {BonusPriceProps, DeliveryDetailsProps, DetailsSize} from './src/views/delivery-details';
export {DeliveryDetails} from './src/views/delivery-details';
export {DeliveryDetailsError} from './src/views/delivery-details-error';
