import './handlers';
import {codePush} from './api';
import {init, update} from './update';

export const moduleDefinition = codePush.define({init, update});
