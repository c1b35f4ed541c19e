import {atom} from '@lmco/core-models';
import {service} from '@lmco/smodule-navigation';

/** What the person did, in their order. */
export type RecordedAction = {readonly time: number; readonly screen: string};

const LIMIT = 200;

/** Outlives the panel, not the app. */
export const isRecordingActions = atom(false);

let actions: readonly RecordedAction[] = [];

const addScreen = (): void => {
  const screen = service.ref.getCurrentRoute()?.name;
  if (screen !== undefined && screen !== actions.at(-1)?.screen)
    actions = [...actions.slice(1 - LIMIT), {time: Date.now(), screen}];
};

let stop = (): void => {};

isRecordingActions.subscribe(isOn => {
  stop();
  if (!isOn) return;
  actions = [];
  addScreen();
  stop = service.ref.addListener('state', addScreen);
});

/** They go with the next report of a problem. */
export const getRecordedActions = (): readonly RecordedAction[] => actions;
