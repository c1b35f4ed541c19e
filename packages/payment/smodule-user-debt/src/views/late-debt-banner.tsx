import {lateComponent} from '@lmco/core-runtime/views';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {DEBT_BANNER_HEIGHT} from '../constants';
import type {DebtBanner as Banner} from './debt-banner';
import {useHasDebt} from './use-has-debt';

const Loaded = lateComponent(
  async () => (await import('./debt-banner')).DebtBanner,
  () => <View style={{height: DEBT_BANNER_HEIGHT}} />,
);

/** The code of the banner only loads if there is a debt, because very few customers have one. */
export const DebtBanner = (props: ComponentProps<typeof Banner>) =>
  useHasDebt(props.shipmentNumber) ? <Loaded {...props} /> : null;
