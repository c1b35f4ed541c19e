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

/** The events once more, for another reader. The first channel keeps them on the device; here they wait in memory. */
export const createClickstream = (): ClickstreamModule => {
  let config: ClickstreamConfig | undefined;
  let distributor: string | undefined;
  const outbox = new Outbox<Entry & {readonly messageId: string; readonly time: number}>({
    maxParcels: 5,
    onLost: ({type}) => {
      // Where no address is known, nobody waits for them.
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
    // Masked, the phone or the e-mail would be the same for everybody, and make one customer of them all.
    setProfile: async profile => add({type: 'profile', profile: {...profile, phone: null, email: null}}),
    collectDeeplink: async url => {
      if (!config?.canConsumeDeeplink) throw new Error('The clickstream takes no links yet');
      add({type: 'deeplink', url});
    },
    setDistributor: async name => {
      distributor = name;
    },
  };
};
