import {optionsRepository} from './ids';
import {init, update} from './update';

export const moduleDefinition = optionsRepository.define({init, update});
