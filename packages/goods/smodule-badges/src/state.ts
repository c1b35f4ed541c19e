import type {Subscriber} from '@lmco/core-runtime';
import type {BadgesData} from '@lmco/smodule-products';

export type BadgesState = BadgesData & {
  readonly data: {
    readonly subscribers: readonly Subscriber[];
    /** The ids of the loyalty programmes that the customer has joined. */
    readonly loyalties: readonly string[];
  };
};
