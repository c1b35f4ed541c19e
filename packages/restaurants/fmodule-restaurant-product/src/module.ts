import {defineModule} from '@lmco/core-runtime';
import './handlers';
import {init, onDispose, update} from './update';

export const moduleDefinition = defineModule({id: 'fmodule-restaurant-product', init, update, onDispose});
