import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {t} from '../late-texts';
import {PressArea} from '../pressing/press-area';
import {MaterialInput, type MaterialInputProps} from './material-input';

export interface ClearableMaterialInputProps extends MaterialInputProps {
  clearIcon?: IconName;
  onClear?: () => void;
  cleanButtonAccessibilityLabel?: string;
}

export const ClearableMaterialInput = ({
  clearIcon = IconNames.lineCross16,
  onClear,
  cleanButtonAccessibilityLabel = t('clear'),
  ...props
}: ClearableMaterialInputProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <MaterialInput
      {...props}
      renderClearButton={clear => (
        <PressArea
          aria-label={cleanButtonAccessibilityLabel}
          testID={combineTestID(props.testID, 'ClearButton')}
          drawnHeight={32}
          onPress={() => {
            clear();
            onClear?.();
          }}
          style={({pressed}) => [styles.button, pressed && styles.pressed]}
        >
          <Icon name={clearIcon} size={16} color={theme.colors.text.textTertiary} />
        </PressArea>
      )}
    />
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  button: {
    ...components.aic,
    justifyContent: 'center',
    width: 32,
    height: 32,
    // Aligns the icon, not its larger pressable area, with the end of the text.
    marginRight: -paddings.x4,
  },
  pressed: {opacity: 0.6},
}));
