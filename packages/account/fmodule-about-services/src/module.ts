import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

export const moduleDefinition = defineModule({id: 'fmodule-about-services', init, update});
