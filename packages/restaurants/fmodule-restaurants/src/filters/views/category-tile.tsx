import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Category} from '../types';

type Props = {
  readonly category: Category;
  readonly onPress: (category: Category) => void;
  readonly testID?: string | undefined;
};

/** A cuisine with its picture. */
export const CategoryTile = memo(({category, onPress, testID}: Props) => {
  const {title, subtitle, code, iconUrl, isSelected} = category;
  const {styles} = useStyles(stylesheet, {isSelected});
  const source = usePicture(iconUrl);
  return (
    <PressArea
      aria-selected={isSelected}
      aria-label={[title, subtitle].filter(Boolean).join(', ')}
      onPress={() => onPress(category)}
      style={({pressed}) => pressed && styles.pressed}
      testID={combineTestID(testID, code)}
    >
      <Photo source={source} height={TILE_HEIGHT} radius={TILE_RADIUS}>
        <View style={styles.outline} />
      </Photo>
      <Typography.BodyS numberOfLines={1} style={styles.title}>
        {title}
      </Typography.BodyS>
    </PressArea>
  );
});

const TILE_WIDTH = 72;
/** Grows with the font size, so that the name has enough room. */
export const getTileWidth = (): number => Math.round(TILE_WIDTH * Math.min(getFontScale(), 1.4));
export const TILE_HEIGHT = 56;
export const TILE_RADIUS = 16;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  pressed: {opacity: 0.6},
  outline: {
    position: 'absolute',
    inset: 0,
    borderRadius: TILE_RADIUS,
    variants: {isSelected: {true: {borderWidth: 2, borderColor: colors.text.textPrimary}}},
  },
  title: {marginTop: paddings.x2, textAlign: 'center'},
}));
