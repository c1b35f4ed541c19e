import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

export const moduleDefinition = defineModule({id: 'smodule-pickup-point-screen', init, update});
