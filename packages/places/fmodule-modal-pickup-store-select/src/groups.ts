import type {StoreDTO} from '@lmco/smodule-stores';
import {t} from './texts';

export type Row =
  | {readonly type: 'title'; readonly title: string; readonly isPoints: boolean}
  | {readonly type: 'store'; readonly store: StoreDTO; readonly isLast: boolean};

const makeRows = (stores: readonly StoreDTO[], title: string, isPoints: boolean): readonly Row[] =>
  stores.length === 0
    ? []
    : [
        {type: 'title', title, isPoints},
        ...stores.map((store, i) => ({
          type: 'store' as const,
          store,
          isLast: i === stores.length - 1,
        })),
      ];

/** The shop's own places, then the points where orders of several shops wait. Each keeps the service's order. */
export const groupStores = (stores: readonly StoreDTO[]): readonly Row[] => [
  ...makeRows(
    stores.filter(({pickupPoint}) => !pickupPoint),
    t('groups.stores'),
    false,
  ),
  ...makeRows(
    stores.filter(({pickupPoint}) => pickupPoint),
    t('groups.pickupPoints'),
    true,
  ),
];
