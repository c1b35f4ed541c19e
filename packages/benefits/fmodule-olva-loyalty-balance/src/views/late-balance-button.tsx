import {keepTrying} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {lazy, Suspense} from 'react';
import {View} from 'react-native';
import type {BalanceButtonProps} from './balance-button';
import {BALANCE_BUTTON_WIDTH} from './measures';

const Loaded = lazy(() =>
  keepTrying(async () => ({
    default: (await import('./balance-button')).OlvaLoyaltyBalanceButtonWithOnboarding,
  })),
);

/** The button's code comes after the first screen, which keeps the place. */
export const OlvaLoyaltyBalanceButtonWithOnboarding = (props: BalanceButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Suspense fallback={<View style={[styles.place, {height: props.height}]} />}>
      <Loaded {...props} />
    </Suspense>
  );
};

const stylesheet = createStyleSheet(({colors, roundings}) => ({
  place: {
    width: BALANCE_BUTTON_WIDTH,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
