import type {Env} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type CutleryFlags = {
  /** Id of the restaurant's part of the cart. */
  readonly clusterId: string;
  readonly retailerId: number;
};
export type CutleryEnv = Env<CutleryFlags>;

export const cutlery = multiModule<Msg, State, CutleryFlags>('fmodule-new-cutlery');
export const moduleDefinitionId = cutlery.moduleId;
