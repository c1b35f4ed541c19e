export type {BoundCard, Flags as NewCardFlags} from './src/ids';
export {
  NEW_CARD_ADDING_SCREEN,
  newCard,
  PAYMENT_TOOLS_ERROR_MODAL,
  TIPS_NEW_CARD_ADDING,
} from './src/ids';
export type {BoundCardsHttpSchema, CardSessionHttpSchema} from './src/server';
export {selector} from './src/state';
