import './handlers';
import {askAppReview} from './ids';
import {init, update} from './update';

export const moduleDefinition = askAppReview.define({init, update});
