import './handlers';
import {dcsStorage} from './ids';
import {handleInit, update} from './update';

export const moduleDefinition = dcsStorage.define({init: handleInit, update});
