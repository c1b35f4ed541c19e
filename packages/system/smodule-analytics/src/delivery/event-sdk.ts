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

/** Who it was when the event happened. */
type Identity = {readonly anonymousId: string; readonly traits: Traits};

type Entry = {
  readonly type: 'track' | 'identify';
  readonly time: number;
  readonly event?: string;
  readonly properties?: Properties;
  readonly context?: unknown;
};

/** An entry may arrive twice: by its id the receiver knows it again. */
type SentEntry = Entry & {readonly messageId: string} & Partial<Identity>;

/** An event that will never arrive. */
export type TrackFailure = {
  readonly error: {readonly message: string; readonly code: string; readonly nativeStackAndroid?: unknown};
  readonly options?: unknown;
  readonly event: string;
  readonly properties: Properties;
};

export type SetupOptions = {
  readonly dataPlaneUrl: string;
  /** Says where the events go instead. */
  readonly controlPlaneUrl?: string;
  readonly trackAppLifecycleEvents: boolean;
};

const Source = z.object({
  dataPlaneUrl: z.string().check(url => (/^https?:/.test(url) ? undefined : 'no address')),
});

const ANSWER_TIMEOUT_MS = 5000;

const askForSource = async (controlPlaneUrl: string): Promise<string | undefined> => {
  const answer = await fetch(controlPlaneUrl, {credentials: 'omit'});
  return z.safeParse(Source, await answer.json()).data?.dataPlaneUrl;
};

/** An answer that doesn't come must not keep the events. */
const findDataPlane = async ({dataPlaneUrl, controlPlaneUrl}: SetupOptions): Promise<string> => {
  if (!controlPlaneUrl) return dataPlaneUrl;
  const source = Promise.race([askForSource(controlPlaneUrl), delay(ANSWER_TIMEOUT_MS)]);
  return (await source.catch(() => {})) || dataPlaneUrl;
};

/** Brings events to the team's service, together with who it was. */
export const createEventSdk = () => {
  let identity: Identity | undefined;
  let isSetUp = false;
  const failureHandlers = new Set<(failure: TrackFailure) => void>();

  const outbox = new Outbox<SentEntry>({
    storeAs: EVENTS_STORE,
    onLost: ({event, properties = {}, context}) => {
      if (event === undefined) return;
      const error = {message: `The event "${event}" was not delivered`, code: 'EVENT_LOST'};
      for (const handle of failureHandlers) handle({error, options: context, event, properties});
    },
  });

  // What waits on the device is no more than what may leave it.
  const add = (entry: Entry, who = identity): void =>
    outbox.add({messageId: randomUuid(), ...who, ...redact(entry)});

  const setAnonymousId = async (anonymousId: string): Promise<void> => {
    identity = {traits: identity?.traits ?? {}, anonymousId};
    await deviceStore.setItem(ANONYMOUS_ID_STORE, anonymousId).catch(() => {});
  };

  /** Most events are of a press, and what it opens is drawn first. */
  const track = async (event: string, properties: Properties, context?: unknown, time = Date.now()) => {
    const who = identity;
    await whenIdle();
    add({type: 'track', event, properties, context, time}, who);
  };

  return {
    setup: async (key: string, options: SetupOptions): Promise<void> => {
      const url = await findDataPlane(options);
      // What was recorded before anybody was known belongs to whoever it is now.
      await outbox.open(entries =>
        postJson(url, {batch: entries.map(entry => ({...identity, ...entry}))}, {'Analytics-Key': key}),
      );
      if (isSetUp || !options.trackAppLifecycleEvents) return;
      isSetUp = true;
      // That was when the app's code began to run, and there are events since.
      void track('Application Opened', {from_background: false}, undefined, Date.now() - performance.now());
      watchAppState(({prev, next}) => {
        if (next === 'background') void track('Application Backgrounded', {});
        else if (prev === 'background') void track('Application Opened', {from_background: true});
      });
    },
    /** Nobody knows the customer any more, and what they do from now on isn't joined to what they did. */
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
