import {noop} from '@lmco/core-utils';
import type {PushPlatform} from './platform.types';

const nothing = async () => {};

export const pushPlatform: PushPlatform = {
  isSupported: false,
  readPermission: async () => 'unavailable',
  requestPermission: async () => 'unavailable',
  openSettings: nothing,
  createChannel: nothing,
  getToken: () => Promise.reject(new Error('Browsers do not support push notifications')),
  watchToken: () => noop,
  watchPushes: () => noop,
  dismissAll: nothing,
  makePressClient: () => undefined,
};
