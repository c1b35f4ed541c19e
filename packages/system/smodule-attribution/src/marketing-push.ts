import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

type Answer<Data> = {readonly resultMsg: AnswerType<Data>};

/** What the platform of the marketing pushes offers an app. */
export type MarketingPushClient = {
  readonly init: (endpointId: string) => Promise<void>;
  /** The push that started the app, as it was sent. */
  readonly getInitialNotification: () => Promise<unknown>;
  readonly getInitialPushLink: () => Promise<string | null>;
  readonly subscribeOnPushClick: (onClick: (push: unknown) => void) => () => void;
  readonly unionUser: (userId: string) => Promise<void>;
};

export const effects = e.effects(
  {
    init: e.payload<Answer<undefined>>(),
    getInitialNotification: e.payload<Answer<unknown>>(),
    getInitialPushLink: e.payload<Answer<string | null>>(),
    subscribePushClick: e.payload<Answer<unknown>>(),
    removeSubscription: e.payload('void'),
    unionUser: e.payload<{readonly userId: string}>(),
  },
  '@shared-mindbox',
);

/** Answers once the client is ready. */
export const makeInitMindBoxClientEffect = effects.init;
/** Answers with the push that started the app, as it came from outside, if one did. */
export const makeGetInitialNotificationEffect = effects.getInitialNotification;
/** Answers with its link alone, or null. */
export const makeGetMindboxInitialPushLink = effects.getInitialPushLink;
/** Answers with every marketing push that the customer opens, as it came from outside. */
export const makeMindboxSubscribePushClickEffect = effects.subscribePushClick;
export const makeMindboxRemoveSubscriptionEffect = effects.removeSubscription;
/** Tells the platform who has signed in, so that pushes reach the customer on every device. */
export const makeUnionUserMindboxEffect = effects.unionUser;

/** A build without the platform's library: it starts like any other, and no push ever comes. */
const withoutPushes: MarketingPushClient = {
  init: async () => {},
  getInitialNotification: async () => null,
  getInitialPushLink: async () => null,
  subscribeOnPushClick: () => () => {},
  unionUser: async () => {},
};

let client = withoutPushes;
export const getMarketingPushClient = (): MarketingPushClient => client;
/** The same for the start of the app, which waits for it. */
export const getInitialPushLink = (): Promise<string | null> => client.getInitialPushLink().catch(() => null);
/** The build that has the library hands it in while it loads. */
export const setMarketingPushClient = (given: MarketingPushClient): void => {
  client = given;
};
