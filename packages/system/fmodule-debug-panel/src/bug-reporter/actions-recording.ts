import {atom} from '@lmco/core-models';
import {service} from '@lmco/smodule-navigation';

/** A screen that the tester has opened, with the time. */
export type RecordedAction = {readonly time: number; readonly screen: string};

const MAX_ACTIONS = 200;

/** Stays on when the panel closes, but not when the app ends. */
export const isRecordingActions = atom(false);

let actions: readonly RecordedAction[] = [];

const addScreen = (): void => {
  const screen = service.ref.getCurrentRoute()?.name;
  if (screen !== undefined && screen !== actions.at(-1)?.screen)
    actions = [...actions.slice(1 - MAX_ACTIONS), {time: Date.now(), screen}];
};

let stop = (): void => {};

isRecordingActions.subscribe(isOn => {
  stop();
  if (!isOn) return;
  actions = [];
  addScreen();
  stop = service.ref.addListener('state', addScreen);
});

/** Returns the recorded actions, which are sent with the next bug report. */
export const getRecordedActions = (): readonly RecordedAction[] => actions;
