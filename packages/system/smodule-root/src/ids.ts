import {singleModule} from '@lmco/core-runtime';
import type {RootFlags} from './env';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const rootModule = singleModule<Msg, PublicState, RootFlags, State>('smodule-root', 'root');
export const rootModuleInstanceId = rootModule.id;
