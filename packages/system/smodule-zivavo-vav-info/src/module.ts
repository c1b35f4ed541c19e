import {zivavoVavInfo} from './api';
import {init, update} from './update';

export const moduleDefinition = zivavoVavInfo.define({init, update});
