import type {Env} from '@lmco/core-runtime';
import {defineModule} from '@lmco/core-runtime';
import {moduleId, uniqId} from './ids';
import type {Msg} from './messages';
import type {State} from './state';
import {init, update} from './update';

export const moduleDefinition = defineModule<State, Msg, Env>({id: moduleId, uniqId, init, update});
