import type {BoundModel} from '@lmco/core-models/views';
import type {ComponentType} from 'react';
import type {DebugPanelAction, State, TesterEffects} from './panel/model';
import type {CreatePersistedChanel} from './panel/repository';

/** What only the builds for developers and testers contain. */
export type Tools = {
  readonly effects: TesterEffects;
  readonly PanelContent: ComponentType<BoundModel<State, DebugPanelAction>>;
  /** Everything that is shown over the screens. */
  readonly Overlay: ComponentType;
  readonly createPersistedChanel: CreatePersistedChanel;
};

let tools: Tools | undefined;
let toolsLoading: Promise<unknown> | undefined;

export const installTools = (installed: Tools): void => {
  tools = installed;
};

export const expectTools = (coming: Promise<unknown>): void => {
  toolsLoading = coming;
};

export const areToolsExpected = (): boolean => toolsLoading !== undefined;

/**
 * Resolves when the tools have loaded. The app starts after that, so that a tester's settings apply from the
 * first request on.
 */
export const waitForTools = async (): Promise<void> => {
  await toolsLoading;
};

/** Returns `undefined` in a customer's app. */
export const getTools = (): Tools | undefined => tools;
