import {defineModule} from '@lmco/core-runtime';
import {init, onDispose, update} from './update';

export const taxonModuleDefinition = defineModule({id: 'fmodule-catalog/taxon', init, update, onDispose});
