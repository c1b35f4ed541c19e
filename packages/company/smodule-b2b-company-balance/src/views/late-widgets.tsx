import {keepTrying} from '@lmco/core-utils';
import {useHasCompany} from '@lmco/smodule-b2b-core/views';
import {lazy, memo, Suspense} from 'react';
import {View} from 'react-native';
import {CHECKOUT_LINE_HEIGHT} from './measures';

const load = () => keepTrying(() => import('./balance-widgets'));
const Profile = lazy(async () => ({default: (await load()).BalanceWidget}));
const Checkout = lazy(async () => ({default: (await load()).BalanceCheckoutWidget}));

/** For the profile of a company. */
export const CompanyBalanceWidget = memo(() => (
  <Suspense>
    <Profile />
  </Suspense>
));

/** The ways to pay stand below the line: it has its place before its code comes. */
const Room = () => (useHasCompany() ? <View style={{height: CHECKOUT_LINE_HEIGHT}} /> : null);

/** A line of the checkout, beside who pays. */
export const CheckoutBalanceWidget = memo(() => (
  <Suspense fallback={<Room />}>
    <Checkout />
  </Suspense>
));
