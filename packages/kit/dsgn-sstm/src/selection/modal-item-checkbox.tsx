import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';

export interface ModalItemCheckboxProps {
  active: boolean;
}

/** Shows whether a row in a modal's list is selected. The row handles the presses. */
export const ModalItemCheckbox = memo<ModalItemCheckboxProps>(({active}) => {
  const {styles} = useStyles(stylesheet, {active});
  return (
    <View style={styles.box} pointerEvents="none">
      <Icon name={IconNames.lineCheck16} size={16} color="white" />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors: {surface}}) => ({
  box: {
    width: paddings.x12,
    height: paddings.x12,
    borderRadius: paddings.x2,
    borderWidth: 1,
    borderColor: surface.surfaceAdditional,
    alignItems: 'center',
    justifyContent: 'center',
    variants: {
      active: {
        true: {backgroundColor: surface.surfaceAccentBlack, borderColor: surface.surfaceAccentBlack},
      },
    },
  },
}));
