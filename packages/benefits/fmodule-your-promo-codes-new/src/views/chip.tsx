import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Chip as TextChip} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {memo, useState} from 'react';
import type {Chip as ChipRecord} from '../state';
import {t} from '../texts';

type ReaderProps = {
  readonly accessibilityLabel: string;
  readonly accessibilityState: {readonly disabled: boolean; readonly selected: boolean};
};

type IconProps = ReaderProps & {
  readonly iconUrl: string;
  readonly isEnabled: boolean;
  readonly isActive: boolean;
  readonly onPress: () => void;
  readonly onError: () => void;
};

/** A product category as a picture. */
export const ChipIcon = ({iconUrl, isEnabled, isActive, onPress, onError, ...reader}: IconProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      {...reader}
      role="button"
      isDisabled={!isEnabled}
      onPress={onPress}
      style={({pressed}) => [
        styles.chip,
        isActive && styles.active,
        (pressed || !isEnabled) && styles.pressed,
      ]}
    >
      <ZivavoVavImage source={{uri: iconUrl}} style={styles.icon} onError={onError} />
    </PressArea>
  );
};

type Props = ChipRecord & {
  readonly index: number;
  readonly isEnabled: boolean;
  readonly isActive: boolean;
  readonly iconUrl?: string | undefined;
  readonly onSelect: (chip: ChipRecord, index: number) => void;
};

export const Chip = memo(({index, isEnabled, isActive, iconUrl, onSelect, ...chip}: Props) => {
  // If the picture can't be loaded, the name is shown instead.
  const [hasFailed, setHasFailed] = useState(false);
  const common = {
    isActive,
    onPress: () => onSelect(chip, index),
    accessibilityLabel: t('accessibility.chip', {chip: chip.name}),
    accessibilityState: {disabled: !isEnabled, selected: isActive},
  };
  return iconUrl && !hasFailed ? (
    <ChipIcon {...common} iconUrl={iconUrl} isEnabled={isEnabled} onError={() => setHasFailed(true)} />
  ) : (
    <TextChip
      {...common}
      size="l"
      type="secondaryFill"
      label={{text: chip.name, style: 'semibold'}}
      isDisabled={!isEnabled}
      accessibilityRole="menuitem"
    />
  );
});

const stylesheet = createStyleSheet(({colors, roundings}) => ({
  chip: {
    width: 56,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  active: {backgroundColor: colors.text.textPrimary},
  pressed: {opacity: 0.6},
  icon: {width: 28, height: 28, borderRadius: roundings.x4},
}));
