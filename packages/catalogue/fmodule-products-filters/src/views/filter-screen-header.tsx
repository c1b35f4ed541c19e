/*
 * Draws the top row of a filter screen: a round button that leaves the screen, a title on one line
 * and an optional reset button. It holds no state, and both actions are callbacks of the parent.
 * `isNestedScreen` changes only the icon, while `isInBottomSheet` selects a style variant.
 */
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly title: string;
  /** The screen was opened from another filter screen, and leads back to it. */
  readonly isNestedScreen?: boolean;
  readonly isInBottomSheet?: boolean;
  /**
   * Called for the cross and for the back arrow alike, so the parent decides where the press
   * leads.
   */
  readonly onClose: () => void;
  /** Only set while there is something to clear. */
  readonly onReset?: (() => void) | undefined;
  /**
   * Also the stem of the reset button's id: `FiltersScreenTop` gives `FiltersScreenTopReset`.
   */
  readonly testID: string;
};

/** Header of a filter screen, with a button that clears all filters. */
export const FilterScreenHeader = ({
  title,
  isNestedScreen = false,
  isInBottomSheet = false,
  onClose,
  onReset,
  testID,
}: Props) => {
  const {styles} = useStyles(stylesheet, {isInBottomSheet});
  return (
    <View style={styles.top}>
      <ButtonRound
        icon={isNestedScreen ? IconNames.arrowsArrowLeft24 : IconNames.lineCross24}
        size="m"
        style="secondary"
        onPress={onClose}
        prefixTestID={testID}
      />
      <Typography.H4Bold style={styles.title} numberOfLines={1} accessibilityRole="header" aria-level={1}>
        {title}
      </Typography.H4Bold>
      {onReset ? (
        <ButtonText
          title={t('reset')}
          size="m"
          underline={false}
          disableAlignSelf
          enableRightPadding={false}
          onPress={onReset}
          prefixTestID={`${testID}Reset`}
        />
      ) : null}
    </View>
  );
};

/**
 * Outside a sheet the header reaches under the status bar, so the top inset is added to both
 * height and padding. An inset of 47 gives a minimum height of 111 with 47 of padding, which
 * leaves the same 64 for the row as in a sheet.
 */
const stylesheet = createStyleSheet(({components, paddings, roundings, colors}, {insets}) => ({
  top: {
    ...components.rowAI,
    gap: paddings.x6,
    variants: {
      isInBottomSheet: {true: {minHeight: 64}, false: {minHeight: 64 + insets.top, paddingTop: insets.top}},
    },
    paddingHorizontal: paddings.x8,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {flex: 1},
}));
