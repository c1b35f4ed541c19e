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

/**
 * Groups the retailer's own stores first, then pickup points. The order of the response is kept within each
 * group.
 */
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
