import './handlers';
import {shippingSwitcher} from './ids';
import {init, update} from './update';

export const moduleDefinition = shippingSwitcher.define({init, update});
