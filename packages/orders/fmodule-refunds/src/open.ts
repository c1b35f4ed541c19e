import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {DetailsFlags, ListFlags} from './ids';
import {REFUND_DETAILS_SCREEN, REFUNDS_LIST_SCREEN} from './ids';

// If an order was opened from the list of all refunds, its own list opens above that one, so that both keep
// their scroll position.
export const openRefunds = (flags: ListFlags): Effects =>
  makeNavigateEffect({
    name: REFUNDS_LIST_SCREEN,
    key: `refunds ${flags.shipmentNumber ?? ''}`,
    params: {flags},
  });

export const openRefund = (flags: Required<DetailsFlags>): Effects =>
  makeNavigateEffect({
    name: REFUND_DETAILS_SCREEN,
    key: `refund ${flags.refund.id}`,
    params: {flags},
  });
