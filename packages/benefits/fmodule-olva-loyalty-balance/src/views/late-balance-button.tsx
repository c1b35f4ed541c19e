import {lateComponent} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import type {BalanceButtonProps} from './balance-button';
import {BALANCE_BUTTON_WIDTH} from './measures';

const ButtonPlaceholder = ({height}: Pick<BalanceButtonProps, 'height'>) => {
  const {styles} = useStyles(stylesheet);
  return <View style={[styles.place, {height}]} />;
};

/** The button's code loads after the first screen. Until then, a placeholder keeps its space. */
export const OlvaLoyaltyBalanceButtonWithOnboarding = lateComponent(
  async () => (await import('./balance-button')).OlvaLoyaltyBalanceButtonWithOnboarding,
  ButtonPlaceholder,
);

const stylesheet = createStyleSheet(({colors, roundings}) => ({
  place: {
    width: BALANCE_BUTTON_WIDTH,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
