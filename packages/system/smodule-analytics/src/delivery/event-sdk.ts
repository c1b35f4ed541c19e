import {watchAppState} from '@lmco/core-device';
import {Outbox, postJson} from '@lmco/core-outbox';
import {randomUuid} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {deviceStore} from '@lmco/core-storage';
import {delay, whenIdle} from '@lmco/core-utils';
import {redact} from '@lmco/smodule-monitoring';
import type {Traits} from '../state';
import {ANONYMOUS_ID_STORE, EVENTS_STORE} from '../stores';

type Properties = Readonly<Record<string, unknown>>;

/** The customer at the time of the event. */
type Identity = {readonly anonymousId: string; readonly traits: Traits};

type Entry = {
  readonly type: 'track' | 'identify';
  readonly time: number;
  readonly event?: string;
  readonly properties?: Properties;
  readonly context?: unknown;
};

/** An entry may arrive twice. The receiver recognises it by `messageId`. */
type SentEntry = Entry & {readonly messageId: string} & Partial<Identity>;

/** An event that will never be delivered. */
export type TrackFailure = {
  readonly error: {readonly message: string; readonly code: string; readonly nativeStackAndroid?: unknown};
  readonly options?: unknown;
  readonly event: string;
  readonly properties: Properties;
};

export type SetupOptions = {
  readonly dataPlaneUrl: string;
  /** URL that returns the address for events, which is then used instead of `dataPlaneUrl`. */
  readonly controlPlaneUrl?: string;
  readonly trackAppLifecycleEvents: boolean;
};

const Source = z.object({
  dataPlaneUrl: z.string().check(url => (/^https?:/.test(url) ? undefined : 'no address')),
});

const ANSWER_TIMEOUT_MS = 5000;

const requestDataPlaneUrl = async (controlPlaneUrl: string): Promise<string | undefined> => {
  const answer = await fetch(controlPlaneUrl, {credentials: 'omit'});
  return z.safeParse(Source, await answer.json()).data?.dataPlaneUrl;
};

/**
 * Returns the address for events. If `controlPlaneUrl` doesn't respond in time, `dataPlaneUrl` is used, so
 * that the events don't have to wait.
 */
const findDataPlane = async ({dataPlaneUrl, controlPlaneUrl}: SetupOptions): Promise<string> => {
  if (!controlPlaneUrl) return dataPlaneUrl;
  const source = Promise.race([requestDataPlaneUrl(controlPlaneUrl), delay(ANSWER_TIMEOUT_MS)]);
  return (await source.catch(() => {})) || dataPlaneUrl;
};

/** Sends events to the team's server, together with the customer's identity. */
export const createEventSdk = () => {
  let identity: Identity | undefined;
  let isSetUp = false;
  const failureHandlers = new Set<(failure: TrackFailure) => void>();

  const outbox = new Outbox<SentEntry>({
    storageKey: EVENTS_STORE,
    onLost: ({event, properties = {}, context}) => {
      if (event === undefined) return;
      const error = {message: `The event "${event}" was not delivered`, code: 'EVENT_LOST'};
      for (const handle of failureHandlers) handle({error, options: context, event, properties});
    },
  });

  // Redacted here, so that waiting events on the device contain only data that may be sent.
  const add = (entry: Entry, customer = identity): void =>
    outbox.add({messageId: randomUuid(), ...customer, ...redact(entry)});

  const setAnonymousId = async (anonymousId: string): Promise<void> => {
    identity = {traits: identity?.traits ?? {}, anonymousId};
    await deviceStore.setItem(ANONYMOUS_ID_STORE, anonymousId).catch(() => {});
  };

  /**
   * Waits until the app is idle: most events are about a press, and what the press opens must render first.
   */
  const track = async (event: string, properties: Properties, context?: unknown, time = Date.now()) => {
    const customer = identity;
    await whenIdle();
    add({type: 'track', event, properties, context, time}, customer);
  };

  return {
    setup: async (key: string, options: SetupOptions): Promise<void> => {
      const url = await findDataPlane(options);
      // Events from before the customer was known get the current identity.
      await outbox.open(entries =>
        postJson(url, {batch: entries.map(entry => ({...identity, ...entry}))}, {'Analytics-Key': key}),
      );
      if (isSetUp || !options.trackAppLifecycleEvents) return;
      isSetUp = true;
      // The app was opened when its code began to run. Other events may have been recorded since.
      void track('Application Opened', {from_background: false}, undefined, Date.now() - performance.now());
      watchAppState(({prev, next}) => {
        if (next === 'background') void track('Application Backgrounded', {});
        else if (prev === 'background') void track('Application Opened', {from_background: true});
      });
    },
    /** Starts with a new anonymous id, so that later events aren't connected to the earlier ones. */
    reset: async (): Promise<void> => {
      identity = undefined;
      await setAnonymousId(randomUuid());
    },
    identify: async (traits: Traits): Promise<void> => {
      identity = {anonymousId: identity?.anonymousId ?? randomUuid(), traits: redact(traits)};
      add({type: 'identify', time: Date.now()});
    },
    putAnonymousId: setAnonymousId,
    getAnonymousId: async (): Promise<string> => identity?.anonymousId ?? '',
    track,
    onTrackFailure: (handle: (failure: TrackFailure) => void): (() => void) => {
      failureHandlers.add(handle);
      return () => failureHandlers.delete(handle);
    },
    flush: () => outbox.flush(),
  };
};
