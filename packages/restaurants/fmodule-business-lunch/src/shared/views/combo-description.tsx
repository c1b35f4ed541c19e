import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {lowerFirst} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import {isHeadingWrapped} from '../heading';
import type {BusinessLunch} from '../records';
import {t} from '../texts';

/**
 * Returns a text like "Борщ с пампушкой, котлета с пюре, морс". On the menu, each name starts with a capital
 * letter.
 */
export const joinDishNames = (dishes: readonly {readonly name: string}[]): string =>
  dishes.map(({name}, index) => (index === 0 ? name : lowerFirst(name))).join(', ');

type Props = {
  readonly lunch: BusinessLunch;
  /** Fixed number of lines, so that cards side by side have the same height. */
  readonly lineCount?: number | undefined;
  readonly note?: string | undefined;
};

/** Restaurant, delivery time and dishes of a lunch. */
export const ComboDescription = memo(
  ({lunch: {retailerName, deliveryMinutes, dishSet}, lineCount, note}: Props) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={styles.texts}>
        <View style={[styles.heading, isHeadingWrapped() && styles.wrapped]}>
          <Typography.H5Bold numberOfLines={1} style={styles.name}>
            {retailerName}
          </Typography.H5Bold>
          {deliveryMinutes ? (
            <Typography.BodyM numberOfLines={1} style={styles.quiet}>
              {t('minutes', deliveryMinutes)}
            </Typography.BodyM>
          ) : null}
        </View>
        <Typography.BodyM
          numberOfLines={lineCount}
          style={[
            styles.quiet,
            lineCount !== undefined && {minHeight: lineCount * LINE_HEIGHT * getFontScale()},
          ]}
        >
          {dishSet && joinDishNames(dishSet.dishes)}
        </Typography.BodyM>
        {note ? <Typography.BodyM>{note}</Typography.BodyM> : null}
      </View>
    );
  },
);

const LINE_HEIGHT = 20;

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  texts: {gap: paddings.x1, paddingHorizontal: paddings.x2},
  heading: {...components.rowAISB, gap: paddings.x4},
  wrapped: {flexDirection: 'column', alignItems: 'flex-start', gap: 0},
  name: {flexShrink: 1},
  quiet: {color: colors.text.textSecondary},
}));
