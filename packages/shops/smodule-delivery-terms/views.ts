export {useIsCartButtonDisabled} from './src/use-is-cart-button-disabled';
