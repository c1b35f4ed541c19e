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
  /** Nobody knows yet what the customer has said: there is nothing to press. */
  readonly isComing?: boolean | undefined;
  readonly handleAddOne: () => void;
  readonly handleRemoveOne: () => void;
  readonly handleSwitchEnabled: () => void;
  readonly testID?: string | undefined;
};

/** Whether a restaurant adds cutlery to the order, and for how many. */
export const CutlerySwitcher = memo((props: CutlerySwitcherProps) => {
  const {isEnabled, cutleriesAmount, isAtMaximum, isComing = false, testID} = props;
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
      {isComing ? null : (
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
  // The kit's counter stands below a text.
  counter: {marginTop: -paddings.x6},
}));
