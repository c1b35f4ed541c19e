import {brandPage} from './ids';
import {init, update} from './update';

export const moduleDefinition = brandPage.define({init, update});
