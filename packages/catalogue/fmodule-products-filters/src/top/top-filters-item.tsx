import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {TopChip} from './chips';
import {ETopFiltersType} from './chips';
import {t} from './texts';

const CHIP_HEIGHT = 40;

type IconRightProps = {
  readonly type: ETopFiltersType;
  readonly isDiscount?: boolean;
  /** The chip is selected, so its background is dark. */
  readonly isActive?: boolean;
  readonly label?: string;
  readonly onPressCrossHandler?: () => void;
};

/** Icon at the end of a chip: a cross that removes the selection, or a sign that a press opens options. */
export const IconRight = ({
  type,
  isDiscount = false,
  isActive = false,
  label,
  onPressCrossHandler,
}: IconRightProps) => {
  const {styles, theme} = useStyles(stylesheet, {isActive});
  const {onDarkTextPrimary, textPrimary, textTertiary} = theme.colors.text;
  if (type === ETopFiltersType.EXPECT_FILTER) {
    return (
      <PressArea
        style={styles.cross}
        drawnHeight={CHIP_HEIGHT}
        aria-label={label}
        onPress={() => onPressCrossHandler?.()}
      >
        <Icon
          name="notificationCrossRound16"
          size={16}
          color={isActive ? onDarkTextPrimary : textPrimary}
          style={styles.crossIcon}
        />
      </PressArea>
    );
  }
  if (isDiscount) return null;
  return (
    <View style={styles.chevron}>
      <Icon name="chevronsChevronDown16" size={16} color={isActive ? onDarkTextPrimary : textTertiary} />
    </View>
  );
};

type Props = {
  readonly chip: TopChip;
  readonly onPress: (chip: TopChip) => void;
  readonly onRemovePress: (chip: TopChip) => void;
  readonly testID?: string | undefined;
};

/** A chip of the filter bar. Selected ones are dark. */
export const TopFiltersItem = memo(({chip, onPress, onRemovePress, testID}: Props) => {
  const {name, type, isActive} = chip;
  const {styles} = useStyles(stylesheet, {isActive});
  const hasCross = type === ETopFiltersType.EXPECT_FILTER;
  const icon = (
    <IconRight
      type={type}
      isDiscount={type === ETopFiltersType.DISCOUNT}
      isActive={isActive}
      label={t('accessibility.removeLabel', {name})}
      onPressCrossHandler={() => onRemovePress(chip)}
    />
  );
  return (
    <View style={styles.chip} testID={combineTestID(testID, chip.key)}>
      <PressArea
        drawnHeight={CHIP_HEIGHT}
        aria-label={t('accessibility.filterItemLabel', {name})}
        aria-selected={isActive}
        onPress={() => onPress(chip)}
        style={({pressed}) => [styles.body, hasCross && styles.besideCross, pressed && styles.pressed]}
      >
        <Typography.BodyM style={styles.name} numberOfLines={1}>
          {name}
        </Typography.BodyM>
        {hasCross ? null : icon}
      </PressArea>
      {/* Next to the press area, not inside it, because buttons can't be nested. */}
      {hasCross ? icon : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  chip: {
    ...components.rowAI,
    minHeight: CHIP_HEIGHT,
    borderRadius: roundings.Rounded,
    variants: {
      isActive: {
        true: {backgroundColor: surface.surfaceAccentBlack},
        false: {backgroundColor: surface.surfaceSolidSecondary},
      },
    },
  },
  body: {...components.rowAI, minHeight: CHIP_HEIGHT, paddingHorizontal: paddings.x8},
  besideCross: {paddingRight: 0},
  pressed: {opacity: 0.6},
  name: {
    // Limits long names, so that the next chip stays visible.
    maxWidth: 200,
    variants: {isActive: {true: {color: text.onDarkTextPrimary}, false: {color: text.textPrimary}}},
  },
  chevron: {marginLeft: paddings.x2, marginRight: -paddings.x2},
  cross: {height: CHIP_HEIGHT, justifyContent: 'center', paddingLeft: paddings.x3, paddingRight: paddings.x6},
  crossIcon: {opacity: 0.64},
}));
