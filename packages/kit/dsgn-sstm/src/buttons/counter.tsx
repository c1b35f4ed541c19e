/*
 * Draws a minus button, a quantity and a plus button in one fixed-size pill. The component is
 * fully controlled: a press only calls the caller's callback, and the number changes when a new
 * label comes in through the props. The limits are also the caller's to supply, and each one
 * disables only its own button.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {IconNames} from '../icons/names';
import {t} from '../late-texts';
import {PlainText} from '../text/text-by-style';
import {ButtonRound} from './button-round';

export interface CounterProps {
  /** The name of the product. Screen readers use it to distinguish the buttons of different rows. */
  name?: string;
  /**
   * Shown exactly as given, on one line. The counter never parses it, so it may contain a unit.
   */
  quantityLabel: string;
  onPlusPress?: () => void;
  onMinusPress?: () => void;
  /**
   * Must be updated together with the label, because the counter can't work out from the text that
   * a limit is reached.
   */
  isAtMinimum?: boolean;
  isAtMaximum?: boolean;
  testID?: string;
}

/** Changes the quantity in the cart. Used in horizontal product cards. */
export const Counter = memo<CounterProps>(
  ({name, quantityLabel, onPlusPress, onMinusPress, isAtMinimum, isAtMaximum, testID}) => {
    const {styles} = useStyles(stylesheet);
    // With the name "Milk" the label is the action's text followed by ": Milk". Without a name, or
    // with an empty one, it is the action's text alone.
    const describe = (deed: string) => (name ? `${deed}: ${name}` : deed);
    return (
      <View style={styles.row}>
        <ButtonRound
          size="s"
          style="secondary"
          icon={IconNames.lineMinus16}
          isDisabled={isAtMinimum}
          onPress={onMinusPress}
          accessibilityLabel={describe(t('accessibility.removeOne'))}
          prefixTestID={combineTestID(testID, 'MinusButton')}
        />
        <PlainText style={styles.label} numberOfLines={1} aria-live="polite">
          {quantityLabel}
        </PlainText>
        <ButtonRound
          size="s"
          style="secondary"
          icon={IconNames.linePlus16}
          isDisabled={isAtMaximum}
          onPress={onPlusPress}
          accessibilityLabel={describe(t('accessibility.addOne'))}
          prefixTestID={combineTestID(testID, 'PlusButton')}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings, typography}) => ({
  row: {
    ...components.rowAISB,
    width: 137,
    height: 32,
    marginTop: paddings.x6,
    // Round like its buttons, and like the counters of the cart.
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  label: {...typography.BodyMBold, flexShrink: 1, textAlign: 'center'},
}));
