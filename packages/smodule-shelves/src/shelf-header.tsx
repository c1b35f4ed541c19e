/*
 * Draws a shelf's title in a row, with a round chevron button after it if there is something to
 * open. The button calls `onShowAll` directly and takes the title as its label, so a screen reader
 * names the shelf and not the icon.
 */
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

export type ShelfHeaderProps = {
  readonly title: string;
  /**
   * Without it the header is a title only.
   */
  readonly onShowAll?: () => void;
  /**
   * Applied after the header's own style, so it can override the margins.
   */
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
};

/** Names a shelf of the main page, and opens all of it. */
export const ShelfHeader = memo(({title, onShowAll, style, testID}: ShelfHeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.header, style]} testID={testID}>
      <Typography.H3Bold accessibilityRole="header" style={styles.title}>
        {title}
      </Typography.H3Bold>
      {onShowAll && (
        <ButtonRound
          icon={IconNames.chevronsChevronRight16}
          style="secondary"
          size="s"
          onPress={onShowAll}
          accessibilityLabel={title}
          prefixTestID={combineTestID(testID, 'ShowAll')}
        />
      )}
    </View>
  );
});

/**
 * `flex: 1` leaves the title the room beside the button, so a long one wraps and doesn't push the
 * button out.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  header: {
    ...components.rowAISB,
    gap: paddings.x6,
    marginBottom: paddings.x6,
    paddingHorizontal: paddings.x8,
  },
  title: {flex: 1},
}));
