import {form} from './api';
import {init, update} from './update';

export const moduleDefinition = form.define({init, update});
