export {PreAssembledCartComponent} from './src/views/pre-assembled-cart-component';
