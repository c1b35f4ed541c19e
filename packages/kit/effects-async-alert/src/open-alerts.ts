import {createSignal} from '@lmco/core-runtime';
import type {AlertButton, AlertRequest} from './alert.types';

export type OpenAlert = {
  readonly id: number;
  readonly request: AlertRequest;
  readonly onPress: (button: AlertButton) => void;
};

/** The first one is on the screen, the others are queued. */
export const openAlerts = createSignal<readonly OpenAlert[]>([]);

let count = 0;

export const openAlert = (alert: Omit<OpenAlert, 'id'>): void =>
  openAlerts.update(alerts => [...alerts, {...alert, id: ++count}]);

export const closeAlert = (alert: OpenAlert): void =>
  openAlerts.update(alerts => alerts.filter(open => open !== alert));
