import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {getIconLabel} from '../buttons/icon-labels';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';

export interface ModalHeaderProps {
  onClosePress?: () => void;
}

/** The close button in the corner of a modal card, above its content. */
export const ModalHeader = ({onClosePress}: ModalHeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.corner}>
      <ButtonRound style="white" size="m" icon={IconNames.lineCross16} onPress={onClosePress} />
    </View>
  );
};

export interface CloseHeaderProps extends ModalHeaderProps {
  isCloseButtonDisabled?: boolean;
}

/** A row with a close button, above the content. */
export const CloseHeader = memo<CloseHeaderProps>(({isCloseButtonDisabled, onClosePress}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <ButtonRound
        style="white"
        size="m"
        icon={IconNames.lineCross16}
        isDisabled={isCloseButtonDisabled}
        onPress={onClosePress}
      />
    </View>
  );
});

export interface FloatCloseButtonProps {
  onPress?: () => void;
  testID?: string;
  icon: IconName;
  iconColor?: string;
}

/** Closes something that fills the whole screen, such as a photo. */
export const FloatCloseButton = memo<FloatCloseButtonProps>(({onPress, testID, icon, iconColor}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.screenCorner}>
      <PressArea
        testID={testID}
        aria-label={getIconLabel(icon)}
        drawnHeight={40}
        onPress={() => onPress?.()}
        style={({pressed}) => [styles.bare, pressed && styles.pressed]}
      >
        <Icon name={icon} color={iconColor ?? theme.colors.text.textSecondary} />
      </PressArea>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings}, {insets}) => ({
  screenCorner: {position: 'absolute', top: 0, left: 0, paddingTop: insets.top},
  bare: {
    width: 40,
    height: 40,
    margin: paddings.x4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.Rounded,
  },
  pressed: {opacity: 0.6},
  corner: {position: 'absolute', top: paddings.x4, left: paddings.x4, zIndex: 100},
  row: {...components.row, justifyContent: 'flex-end', padding: paddings.x4},
}));
