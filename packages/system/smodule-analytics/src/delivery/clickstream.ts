import type {ClickstreamModule, ClickstreamProfile} from '@lmco/core-device';
import {Outbox, postJson} from '@lmco/core-outbox';
import {randomUuid} from '@lmco/core-runtime';
import {ErrorMonitor, redact} from '@lmco/smodule-monitoring';

export type ClickstreamConfig = {
  /** 64 hexadecimal digits. */
  readonly key: string;
  readonly withCrashReporting: boolean;
  readonly enabledSendInitEvents: boolean;
  readonly enabledUseAdvertisingCollectors: boolean;
  readonly canConsumeDeeplink: boolean;
  readonly url: string;
  readonly appVersion: string;
};

type Entry =
  | {readonly type: 'init'}
  | {readonly type: 'event'; readonly name: string; readonly properties: Readonly<Record<string, unknown>>}
  | {readonly type: 'profile'; readonly profile: ClickstreamProfile}
  | {readonly type: 'deeplink'; readonly url: string};

/**
 * Sends all events to a second receiver too. The first channel stores waiting events on the device, this one
 * only in memory.
 */
export const createClickstream = (): ClickstreamModule => {
  let config: ClickstreamConfig | undefined;
  let distributor: string | undefined;
  const outbox = new Outbox<Entry & {readonly messageId: string; readonly time: number}>({
    maxParcels: 5,
    onLost: ({type}) => {
      // Without a URL, no server expects these entries.
      if (config) ErrorMonitor.captureException(new Error(`The clickstream lost an entry: ${type}`));
    },
  });
  const add = (entry: Entry): void =>
    outbox.add({...redact(entry), messageId: randomUuid(), time: Date.now()});

  return {
    isAvailable: async () => true,
    init: async given => {
      const isFirst = config === undefined;
      config = given as ClickstreamConfig;
      const {key, url, appVersion, enabledSendInitEvents} = config;
      if (isFirst && enabledSendInitEvents) add({type: 'init'});
      await outbox.open(entries =>
        postJson(url, {appVersion, distributor, entries}, {'Clickstream-Key': key}),
      );
    },
    sendEvent: async (name, properties) => add({type: 'event', name, properties}),
    // Phone and e-mail are removed, not masked: the mask would be the same for everybody and merge all
    // customers into one.
    setProfile: async profile => add({type: 'profile', profile: {...profile, phone: null, email: null}}),
    collectDeeplink: async url => {
      if (!config?.canConsumeDeeplink) throw new Error('The clickstream cannot receive links yet');
      add({type: 'deeplink', url});
    },
    setDistributor: async name => {
      distributor = name;
    },
  };
};
