/*
 * Draws one product photo in a rounded box with a faint dark layer over it. Box and picture take
 * their sizes from a table picked by isSmall, and from the window's width.
 */
import {createStyleSheet, NO_PRODUCT_PHOTO_IMG, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {SMALL_SCREEN_WIDTH} from '../constants';

type Props = {
  readonly source: {readonly uri: string} | undefined;
  /** One of those that stand two above each other beside the large ones. */
  readonly isSmall?: boolean;
};

/**
 * Width and height are the box's, image is the side of the square picture centred in it: 70 with
 * 60 inside leaves 5 around.
 */
const LARGE = {wide: {width: 70, height: 70, image: 60}, narrow: {width: 52, height: 52, image: 40}};
const SMALL = {wide: {width: 34, height: 34, image: 24}, narrow: {width: 34, height: 25, image: 18}};

/** A product among others, seen from afar. */
export const Image = memo(({source, isSmall = false}: Props) => {
  const {styles} = useStyles(stylesheet);
  // A window of exactly SMALL_SCREEN_WIDTH counts as narrow.
  const isNarrow = useWindowDimensions().width <= SMALL_SCREEN_WIDTH;
  // Without image, box is a style of just width and height and can be laid over styles.box as it
  // is.
  const {image, ...box} = (isSmall ? SMALL : LARGE)[isNarrow ? 'narrow' : 'wide'];
  return (
    <View style={[styles.box, box]}>
      <ImageWithFallback
        source={source}
        defaultSource={NO_PRODUCT_PHOTO_IMG}
        errorSource={NO_PRODUCT_PHOTO_IMG}
        style={[styles.picture, {width: image, height: image}]}
      />
      <View style={styles.overlay} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, roundings}) => ({
  box: {...components.aic, justifyContent: 'center', overflow: 'hidden', borderRadius: roundings.x6},
  picture: {borderRadius: roundings.x4},
  overlay: {
    position: 'absolute',
    inset: 0,
    backgroundColor: 'rgba(0, 0, 0, 0.05)',
    borderRadius: roundings.x6,
  },
}));
