import {keepTrying} from '@lmco/core-utils';
import {lazy, memo, Suspense} from 'react';

const load = () => keepTrying(() => import('./balance-widgets'));
const Profile = lazy(async () => ({default: (await load()).BalanceWidget}));
const Checkout = lazy(async () => ({default: (await load()).BalanceCheckoutWidget}));

/** For the profile of a company. */
export const CompanyBalanceWidget = memo(() => (
  <Suspense>
    <Profile />
  </Suspense>
));

/** A line of the checkout, beside who pays. */
export const CheckoutBalanceWidget = memo(() => (
  <Suspense>
    <Checkout />
  </Suspense>
));
