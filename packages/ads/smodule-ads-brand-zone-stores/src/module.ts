import './handlers';
import {brandZoneStores} from './ids';
import {selector} from './state';
import {init, update} from './update';

export const moduleDefinition = brandZoneStores.define({init, update, selector});
