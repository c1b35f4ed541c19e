import './handlers';
import {regModuleDefinition} from '@lmco/core-runtime';
import {productOperations} from './ids';
import {init, update} from './update';

export const moduleDefinition = productOperations.define({init, update});

// The cards bring it along: a plus that is pressed as soon as they show waits for nothing.
regModuleDefinition(moduleDefinition);
