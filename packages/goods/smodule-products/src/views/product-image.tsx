import {createStyleSheet, NO_PRODUCT_PHOTO_IMG, type PictureSource, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';

export type ProductImageProps = {
  /** Pass the same object for every render. */
  readonly src: PictureSource;
  readonly testID?: string;
  /** Shown over the picture. */
  readonly heartButton?: ReactNode;
};

/** The small photo of a product in a row. */
export const ProductImage = memo(({src, testID, heartButton}: ProductImageProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box}>
      <ImageWithFallback
        source={src}
        errorSource={NO_PRODUCT_PHOTO_IMG}
        resizeMode="contain"
        style={styles.photo}
        testID={combineTestID(testID, 'ProductImage')}
      />
      {heartButton}
    </View>
  );
});

const SMALL_PHOTO_SIZE = 52;
const PHOTO_SIZE = 72;

const stylesheet = createStyleSheet(({components, constants, paddings, roundings}) => {
  const side = constants.isScreenSmall ? SMALL_PHOTO_SIZE : PHOTO_SIZE;
  return {
    box: {
      ...components.hidden,
      width: side,
      height: side,
      marginTop: constants.isScreenSmall ? paddings.x4 : paddings.x10,
      marginLeft: paddings.x6,
      borderRadius: roundings.x4,
    },
    photo: {position: 'absolute', width: '100%', height: '100%'},
  };
});
