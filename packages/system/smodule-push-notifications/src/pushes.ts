import type {PushNotification} from '@lmco/smodule-root';
import {pushPlatform} from './platform';
import type {PushStage, ReportPush} from './platform.types';

type Listener = {readonly stage: PushStage; readonly onPush: (push: PushNotification) => void};

const listeners = new Map<string, Listener[]>();

/** Adds a listener for a module instance, which may have several for different stages. */
export const listenToPushes = (instanceId: string, listener: Listener): void => {
  listeners.set(instanceId, [...(listeners.get(instanceId) ?? []), listener]);
};
export const stopListening = (instanceId: string): void => void listeners.delete(instanceId);

export const reportPush: ReportPush = (stage, push) => {
  for (const listener of [...listeners.values()].flat()) if (listener.stage === stage) listener.onPush(push);
};

export const pressedPushClient = pushPlatform.makePressClient(reportPush);
