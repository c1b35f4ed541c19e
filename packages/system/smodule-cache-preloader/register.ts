import {regModuleDefinition} from '@lmco/core-runtime';
import {cachePreloader} from './src/api';
import {init, update} from './src/update';

regModuleDefinition(cachePreloader.define({init, update}));
