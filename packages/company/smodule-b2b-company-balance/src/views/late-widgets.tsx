import {lateComponent} from '@lmco/core-runtime/views';
import {useHasCompany} from '@lmco/smodule-b2b-core/views';
import {memo} from 'react';
import {View} from 'react-native';
import {CHECKOUT_LINE_HEIGHT} from './measures';

/** The balance in the company's profile. */
export const CompanyBalanceWidget = memo(
  lateComponent(async () => (await import('./balance-widgets')).BalanceWidget),
);

/** Takes the place of the balance while its code loads, so that the payment methods below don't jump. */
const Placeholder = () => (useHasCompany() ? <View style={{height: CHECKOUT_LINE_HEIGHT}} /> : null);

/** The balance in the checkout, next to the payer. */
export const CheckoutBalanceWidget = memo(
  lateComponent(async () => (await import('./balance-widgets')).BalanceCheckoutWidget, Placeholder),
);
