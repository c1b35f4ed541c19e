export {ADD_RETAILER_CARD_MODAL, makeOpenAddCardModalEffect, PHONE_AUTH_MODAL} from './src/ids';
