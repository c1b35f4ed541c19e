import {regModuleDefinition} from '@lmco/core-runtime';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);
