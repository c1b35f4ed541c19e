import {defineModule} from '@lmco/core-runtime';
import './handlers';
import {init, update} from './update';

export const moduleDefinition = defineModule({id: 'cart-stock-changes', init, update});
