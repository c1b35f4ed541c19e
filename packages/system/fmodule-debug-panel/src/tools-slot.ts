import type {Bound} from '@lmco/core-models/views';
import type {ComponentType} from 'react';
import type {DebugPanelAction, State, TesterEffects} from './panel/model';
import type {CreatePersistedChanel} from './panel/repository';

/** What only the builds of developers and testers have. */
export type Tools = {
  readonly effects: TesterEffects;
  /** The pages of the panel. */
  readonly PanelContent: ComponentType<Bound<State, DebugPanelAction>>;
  /** What lies over the screens. */
  readonly Overlay: ComponentType;
  readonly createPersistedChanel: CreatePersistedChanel;
};

let tools: Tools | undefined;
let arrival: Promise<unknown> | undefined;

export const installTools = (installed: Tools): void => {
  tools = installed;
};

export const expectTools = (coming: Promise<unknown>): void => {
  arrival = coming;
};

export const areToolsExpected = (): boolean => arrival !== undefined;

/** The app begins after that: a tester's settings hold from the first request on. */
export const whenToolsAreHere = async (): Promise<void> => {
  await arrival;
};

/** Nothing in a customer's app. */
export const getTools = (): Tools | undefined => tools;
