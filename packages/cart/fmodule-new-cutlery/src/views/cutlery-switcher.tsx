import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Counter, Switch, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type CutlerySwitcherProps = {
  readonly isEnabled: boolean;
  readonly cutleriesAmount: number;
  readonly isAtMaximum: boolean;
  /** Whether the customer's choice is still unknown, so that there is nothing to press. */
  readonly isLoading?: boolean | undefined;
  readonly handleAddOne: () => void;
  readonly handleRemoveOne: () => void;
  readonly handleSwitchEnabled: () => void;
  readonly testID?: string | undefined;
};

/** Switches a restaurant's cutlery on or off, and sets the number of sets. */
export const CutlerySwitcher = memo((props: CutlerySwitcherProps) => {
  const {isEnabled, cutleriesAmount, isAtMaximum, isLoading = false, testID} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} testID={testID}>
      <Typography.BodyLBold style={styles.label} numberOfLines={1}>
        {t('cutlerySwitcherLabel')}
      </Typography.BodyLBold>
      {isEnabled ? (
        <View style={styles.counter}>
          <Counter
            quantityLabel={t('perItemLabel', {quantity: cutleriesAmount})}
            isAtMaximum={isAtMaximum}
            onPlusPress={props.handleAddOne}
            onMinusPress={props.handleRemoveOne}
            testID={testID}
          />
        </View>
      ) : null}
      {isLoading ? null : (
        <Switch
          isChecked={isEnabled}
          onValueChange={props.handleSwitchEnabled}
          accessibilityLabel={t('cutlerySwitcherLabel')}
          prefixTestID={combineTestID(testID, 'Enabled')}
        />
      )}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, flex: 1, gap: paddings.x8, paddingHorizontal: paddings.x8},
  label: components.flex,
  // Removes the margin that the kit's counter has for a text above it.
  counter: {marginTop: -paddings.x6},
}));
