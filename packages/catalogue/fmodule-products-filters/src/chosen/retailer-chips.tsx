import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {t} from './texts';

type PillProps = PropsWithChildren<{readonly isSelected?: boolean; readonly onPress: () => void}>;

const Pill = ({isSelected = false, onPress, children}: PillProps) => {
  const {styles} = useStyles(stylesheet, {isSelected});
  return (
    <PressArea
      drawnHeight={HEIGHT}
      aria-selected={isSelected}
      onPress={onPress}
      style={({pressed}) => [styles.pill, pressed && styles.pressed]}
    >
      {children}
    </PressArea>
  );
};

type ChipProps = {
  readonly retailer: {readonly id: string | number; readonly name: string};
  readonly isSelected: boolean;
  readonly onPress: (id: string | number) => void;
};

/** A shop whose goods shall show. */
export const Chip = ({retailer: {id, name}, isSelected, onPress}: ChipProps) => {
  const {styles} = useStyles(stylesheet, {isSelected});
  return (
    <Pill isSelected={isSelected} onPress={() => onPress(id)}>
      <Typography.BodyMBold style={styles.name} numberOfLines={1}>
        {name}
      </Typography.BodyMBold>
    </Pill>
  );
};

/** The way to the other shops. */
export const ShowMoreChip = ({count, onPress}: {readonly count: number; readonly onPress: () => void}) => {
  const {theme} = useStyles(stylesheet);
  return (
    <Pill onPress={onPress}>
      <Typography.BodyMBold>{t('filtersScreen.showMoreLabel', {count})}</Typography.BodyMBold>
      <Icon name="chevronsChevronDown16" size={16} color={theme.colors.text.textTertiary} />
    </Pill>
  );
};

const HEIGHT = 40;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  pill: {
    ...components.rowAI,
    gap: paddings.x2,
    maxWidth: '100%',
    minHeight: HEIGHT,
    paddingHorizontal: paddings.x8,
    borderWidth: 1,
    borderRadius: roundings.Rounded,
    variants: {
      isSelected: {
        true: {borderColor: surface.surfaceAccentBlack, backgroundColor: surface.surfaceAccentBlack},
        false: {borderColor: surface.surfaceSolidTertiary, backgroundColor: surface.surfacePrimary},
      },
    },
  },
  pressed: {opacity: 0.6},
  name: {flexShrink: 1, variants: {isSelected: {true: {color: text.onDarkTextPrimary}}}},
}));
