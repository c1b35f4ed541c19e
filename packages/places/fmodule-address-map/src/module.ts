import {defineModule} from '@lmco/core-runtime';
import './handlers';
import {init, update} from './update';

export const moduleDefinition = defineModule({id: 'fmodule-address-map', init, update});
