import type {Subscriber} from '@lmco/core-runtime';
import type {BadgesData} from '@lmco/smodule-products';

export type BadgesState = BadgesData & {
  readonly data: {
    readonly subscribers: readonly Subscriber[];
    /** The ids of the programmes to which the customer belongs. */
    readonly loyalties: readonly string[];
  };
};
