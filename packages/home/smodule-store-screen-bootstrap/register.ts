import {regModuleDefinition} from '@lmco/core-runtime';
import {bootstrap} from './src/messages';
import {init, update} from './src/update';

regModuleDefinition(bootstrap.define({init, update}));
