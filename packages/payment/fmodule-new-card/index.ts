export type {BoundCard} from './src/ids';
export {
  NEW_CARD_ADDING_SCREEN,
  newCard,
  PAYMENT_TOOLS_ERROR_MODAL,
  TIPS_NEW_CARD_ADDING,
} from './src/ids';
export {selector} from './src/state';
