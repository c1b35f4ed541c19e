import {productsFilters} from './ids';
import {init, update} from './update';

export const moduleDefinition = productsFilters.define({init, update});
