import type {Env} from '@lmco/core-runtime';
import {defineModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';
import {init, onDispose, update} from './update';

export const moduleDefinition = defineModule<State, Msg, Env>({id: 'profile-edit', init, update, onDispose});
