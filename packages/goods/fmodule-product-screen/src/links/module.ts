import './handlers';
import {ProductDeeplinkModule} from './ids';
import {init, update} from './update';

export const moduleDefinition = ProductDeeplinkModule.define({init, update});
