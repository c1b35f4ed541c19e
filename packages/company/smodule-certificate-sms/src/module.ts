import {certificateSms} from './ids';
import {init, update} from './update';

export const moduleDefinition = certificateSms.define({init, update});
