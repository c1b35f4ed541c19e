import {type KeptPushes, makeKeptPushes} from './pushes';
import type {Foreign, Realm} from './realm';

export const SYSTEMS = ['android', 'ios'] as const;
export type Os = (typeof SYSTEMS)[number];

/** What a phone keeps from one start of the app to the next. */
export interface Kept {
  stored: Map<string, string>;
  /** What is damaged can neither be read nor written over. */
  credentials: Map<string, {username: string; password: string} | 'damaged'>;
  settings: Record<string, unknown>;
  pushes: KeptPushes;
}

export const makeKept = (): Kept => ({
  stored: new Map(),
  credentials: new Map(),
  settings: {},
  pushes: makeKeptPushes(),
});

/** A dialog of the system's. */
export interface Dialog {
  text: string;
  buttons: string[];
  press: (button: string) => void;
}

export interface Network {
  type: string;
  isConnected: boolean;
  isInternetReachable: boolean;
  isWifiEnabled: boolean;
  details: {isConnectionExpensive: boolean};
}

/** What native code of all kinds has in common: the phone that it runs on and the way to the app. */
export interface Device {
  os: Os;
  isAndroid: boolean;
  /** The engine that the app runs in. */
  app: Realm;
  kept: Kept;
  /** The link that started the app. */
  link?: string;
  network: Network;
  dialog?: Dialog;
  /** The numbers of the person whom the customer chooses in the address book; without any the app isn't let in. */
  contact?: string[];
  /** The system's picture over the app. It goes with the first thing drawn, unless the app holds it. */
  splash: 'waiting' | 'held' | 'gone';
  hideSplash: () => void;
  /** What the screen reader has been given to say. */
  said: string[];
  browser: {
    /** The addresses of pages that were opened outside the app, and not looked at yet. */
    opened: string[];
    close?: () => void;
    /** Ends a sign-in: with the address that it led to, or without one when the customer gave up. */
    endSignIn?: (address?: string) => void;
  };
  /** What the app has written, and the customer's photos, by their addresses. */
  files: Map<string, Buffer>;
  /** The addresses of the photos that the customer chooses. */
  photos?: string[];
  /** The addresses of what was handed to the system's share sheet. */
  shared: string[];
  /** What native code keeps behind an object of the app. */
  hidden: WeakMap<object, unknown>;
  /** Calls the app: what it throws there ends the app, as on a phone. */
  guard: <Args extends unknown[]>(work: (...args: Args) => unknown) => (...args: Args) => void;
  /** The same a moment later, as the answer of a native call comes. */
  later: (callback: Foreign, ...args: unknown[]) => void;
  emit: (event: string, ...data: unknown[]) => void;
  /** The same by one of Expo's modules. */
  emitFrom: (module: string, event: string, data: unknown) => void;
  appState: 'active' | 'background';
  setAppState: (state: 'active' | 'background') => void;
  /** Everything that is said here fails a journey, unless it expects that. */
  complain: (text: string) => void;
}

export const WINDOW = {width: 390, height: 844, scale: 3, fontScale: 1};
export const INSETS = {top: 47, right: 0, bottom: 34, left: 0};
