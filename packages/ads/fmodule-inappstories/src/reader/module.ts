import {defineModule} from '@lmco/core-runtime';
import {init, onDispose, update} from './update';

export const moduleDefinition = defineModule({id: 'fmodule-inappstories/reader', init, update, onDispose});
