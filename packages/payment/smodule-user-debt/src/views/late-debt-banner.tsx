import {keepTrying} from '@lmco/core-utils';
import type {ComponentProps} from 'react';
import {lazy, Suspense} from 'react';
import {View} from 'react-native';
import {DEBT_BANNER_HEIGHT} from '../constants';
import type {DebtBanner as Banner} from './debt-banner';
import {useHasDebt} from './use-has-debt';

const Loaded = lazy(() => keepTrying(async () => ({default: (await import('./debt-banner')).DebtBanner})));

const place = {height: DEBT_BANNER_HEIGHT};

/** The banner's code comes with the first debt: hardly anybody has one. */
export const DebtBanner = (props: ComponentProps<typeof Banner>) =>
  useHasDebt(props.shipmentNumber) ? (
    <Suspense fallback={<View style={place} />}>
      <Loaded {...props} />
    </Suspense>
  ) : null;
