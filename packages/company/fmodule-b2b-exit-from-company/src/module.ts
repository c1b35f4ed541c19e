import {exitFromCompany} from './ids';
import {init, update} from './update';

export const moduleDefinition = exitFromCompany.define({init, update});
