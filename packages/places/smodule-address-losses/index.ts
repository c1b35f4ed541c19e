export type {FoundLosses, LossesAnswer} from './src/effects';
export {makeConfirmLossesEffect, makeFindLossesEffect} from './src/effects';
export type {CheckoutShipment, StoreAtAddress} from './src/losses';
export {detectLossesType, ELossesType} from './src/losses';
export type {OfferDifference} from './src/server';
export {OffersDifferenceHttpSchema} from './src/server';
