import './handlers';
import {regModuleDefinition} from '@lmco/core-runtime';
import {productOperations} from './ids';
import {init, update} from './update';

export const moduleDefinition = productOperations.define({init, update});

// Loaded together with the cards, so that a press on the plus doesn't have to wait.
regModuleDefinition(moduleDefinition);
