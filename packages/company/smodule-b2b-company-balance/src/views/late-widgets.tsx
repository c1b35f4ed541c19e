import {late} from '@lmco/core-runtime/views';
import {useHasCompany} from '@lmco/smodule-b2b-core/views';
import {memo} from 'react';
import {View} from 'react-native';
import {CHECKOUT_LINE_HEIGHT} from './measures';

/** For the profile of a company. */
export const CompanyBalanceWidget = memo(late(async () => (await import('./balance-widgets')).BalanceWidget));

/** The ways to pay stand below the line: it has its place before its code comes. */
const Room = () => (useHasCompany() ? <View style={{height: CHECKOUT_LINE_HEIGHT}} /> : null);

/** A line of the checkout, beside who pays. */
export const CheckoutBalanceWidget = memo(
  late(async () => (await import('./balance-widgets')).BalanceCheckoutWidget, Room),
);
