import {Config} from '@lmco/core-config';
import {Outbox, postJson} from '@lmco/core-outbox';
import {randomUuid} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {delay} from '@lmco/core-utils';
import {apiClient} from '@lmco/smodule-http';
import {maskSecrets} from '@lmco/smodule-monitoring';
import {linkTrackerAdjust, linkTrackerAdjustHuawei} from './settings';
import type {DeviceIds} from './state';
import {makeInitialState} from './state';

type Entry =
  | {readonly type: 'session'}
  | {readonly type: 'push_token'; readonly pushToken: string}
  | {readonly type: 'open'; readonly url: string};

/** Short timeout, because the customer has pressed a link and is waiting. */
const CONVERSION_TIMEOUT_MS = 4000;

const ConversionAnswer = z.object({deeplink: z.string()});

/**
 * Reports starts and links to the attribution service. The phone's advertising ids stay empty, because they
 * need a library of that service, which this build doesn't have.
 */
export const createAttributionSdk = () => {
  const outbox = new Outbox<Entry & {readonly messageId: string; readonly time: number}>({
    storageKey: 'attribution',
    maxParcels: 3,
  });
  let callbackParams: Readonly<Record<string, string>> = {};
  const add = (entry: Entry): void => outbox.add({...entry, messageId: randomUuid(), time: Date.now()});
  const {ATTRIBUTION_URL, FLAVOR} = Config;
  const tracker = FLAVOR === 'huawei' ? linkTrackerAdjustHuawei : linkTrackerAdjust;

  const convert = async (url: string, scheme: string): Promise<string | undefined> => {
    const answer = await apiClient.post('links', {
      prefixUrl: ATTRIBUTION_URL,
      data: {url, scheme},
      shouldHandleError: false,
    });
    return z.safeParse(ConversionAnswer, answer).data?.deeplink;
  };

  return {
    create: (): void => {
      if (!ATTRIBUTION_URL) return;
      add({type: 'session'});
      void outbox.open(entries => postJson(ATTRIBUTION_URL, {tracker, callbackParams, entries}));
    },
    setPushToken: (pushToken: string): void => add({type: 'push_token', pushToken}),
    setSessionCallbackParams: (params: Readonly<Record<string, string>>): void => {
      callbackParams = {...callbackParams, ...params};
    },
    getDeviceId: (name: keyof DeviceIds): string => makeInitialState()[name],
    willOpen: (url: string): void => add({type: 'open', url: maskSecrets(url)}),
    /** Returns the original link if the attribution service doesn't know it or doesn't respond. */
    convertLink: async (url: string, scheme: string): Promise<string> => {
      const converted = await Promise.race([convert(url, scheme), delay(CONVERSION_TIMEOUT_MS)]).catch(
        () => {},
      );
      return converted || url;
    },
  };
};
