import type {IconNames} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {t} from './texts';

const BUTTON_SIZE = 40;

type ButtonProps = {readonly onPress?: () => void; readonly testID?: string | undefined};

type RoundProps = ButtonProps & {
  readonly isOn: boolean;
  readonly icon: keyof typeof IconNames;
  readonly name: string;
  readonly label: string;
};

const RoundButton = ({isOn, icon, name, label, onPress, testID}: RoundProps) => {
  const {styles, theme} = useStyles(stylesheet, {isOn});
  return (
    <PressArea
      {...testProps(testID, name)}
      drawnHeight={BUTTON_SIZE}
      aria-label={label}
      aria-selected={isOn}
      onPress={onPress}
      style={({pressed}) => [styles.circle, pressed && styles.pressed]}
    >
      <Icon name={icon} size={16} color={theme.colors.text.textPrimary} />
    </PressArea>
  );
};

/** Opens all filters. Has a border while the list is filtered. */
export const FilterButton = memo(
  ({isFiltersEnabled, ...props}: ButtonProps & {readonly isFiltersEnabled: boolean}) => (
    <RoundButton
      {...props}
      isOn={isFiltersEnabled}
      icon="catalogFilter16"
      name="FilterButton"
      label={t('accessibility.filterButtonLabel')}
    />
  ),
);

/** Opens the sort orders. Has a border while the list isn't in its default order. */
export const SortButton = memo(
  ({isSortsEnabled, ...props}: ButtonProps & {readonly isSortsEnabled: boolean}) => (
    <RoundButton
      {...props}
      isOn={isSortsEnabled}
      icon="catalogSorting16"
      name="SortButton"
      label={t('accessibility.sortButtonLabel')}
    />
  ),
);

const stylesheet = createStyleSheet(({roundings, colors: {surface}}) => ({
  circle: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: roundings.Rounded,
    variants: {
      isOn: {
        true: {borderColor: surface.surfaceAccentBlack, backgroundColor: 'transparent'},
        false: {borderColor: 'transparent', backgroundColor: surface.surfaceSolidSecondary},
      },
    },
  },
  pressed: {opacity: 0.6},
}));
