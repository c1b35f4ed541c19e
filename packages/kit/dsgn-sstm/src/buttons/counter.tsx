import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {IconNames} from '../icons/names';
import {PlainText} from '../text/text-by-style';
import {t} from '../texts';
import {ButtonRound} from './button-round';

export interface CounterProps {
  /** What is counted: in a list, readers tell one row's buttons from the next by it. */
  name?: string;
  quantityLabel: string;
  onPlusPress?: () => void;
  onMinusPress?: () => void;
  isAtMinimum?: boolean;
  isAtMaximum?: boolean;
  testID?: string;
}

/** The row of the horizontal product cards that changes how many are in the cart. */
export const Counter = memo<CounterProps>(
  ({name, quantityLabel, onPlusPress, onMinusPress, isAtMinimum, isAtMaximum, testID}) => {
    const {styles} = useStyles(stylesheet);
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
    // One with its buttons, like the counters of the cart.
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  label: {...typography.BodyMBold, flexShrink: 1, textAlign: 'center'},
}));
