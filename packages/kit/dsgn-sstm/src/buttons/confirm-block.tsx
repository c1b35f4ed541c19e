/*
 * Stacks an extra-large confirm button above a smaller text button for cancelling, and hands each
 * the matching callback unchanged. The block keeps no state and closes nothing itself, so whatever
 * follows a press is up to the caller. The single testID is combined with a different word for
 * each button, which lets tests tell them apart.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';
import {ButtonDefault} from './button-default';
import {ButtonText} from './button-text';

export interface ConfirmBlockProps {
  onConfirm?: () => void;
  confirmLabel: string;
  onCancel?: () => void;
  cancelLabel: string;
  testID?: string;
}

/** The main action with a cancel button below it. */
export const ConfirmBlock = ({onConfirm, confirmLabel, onCancel, cancelLabel, testID}: ConfirmBlockProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <ButtonDefault
        size="xl"
        title={{text: confirmLabel, style: 'semibold'}}
        prefixTestID={combineTestID(testID, 'Confirm')}
        onPress={onConfirm}
      />
      <View style={styles.cancel}>
        <ButtonText
          size="m"
          buttonTextStyle="primary"
          enableLeftPadding={false}
          enableRightPadding={false}
          disableAlignSelf
          title={cancelLabel}
          prefixTestID={combineTestID(testID, 'Cancel')}
          onPress={onCancel}
        />
      </View>
    </View>
  );
};

/**
 * The block brings its own top margin and side padding, so a parent that adds spacing gets the sum
 * of both.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  block: {width: '100%', marginTop: paddings.x10, paddingHorizontal: paddings.x8},
  cancel: {...components.aic, marginTop: paddings.x4},
}));
