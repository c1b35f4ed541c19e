import {keepTrying} from '@lmco/core-utils';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {lazy, Suspense} from 'react';
import type {PreviousOrderProps} from './previous-order';

const Loaded = lazy(async () => {
  const {LoadedPreviousOrder} = await keepTrying(() => import('./previous-order'));
  return {default: LoadedPreviousOrder};
});

/** Leads to ordering the same again, so it waits for the feature that does it. */
export const PreviousOrder = (props: PreviousOrderProps) =>
  hasOrderAction('repeat') ? (
    <Suspense>
      <Loaded {...props} />
    </Suspense>
  ) : null;
