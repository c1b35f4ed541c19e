import './handlers';
import {bmplSnackbar} from './ids';
import {init, update} from './update';

export const moduleDefinition = bmplSnackbar.define({init, update});
