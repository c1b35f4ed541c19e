import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, usePicture} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';

export const PRODUCT_IMAGE_SIZE = 72;

type Props = {
  readonly imageUri?: string | undefined;
  readonly isFaded?: boolean;
  /** Rendered above the photo. */
  readonly children?: ReactNode;
};

/** Goods without a photo have a placeholder that says so. */
export const PrereplacementsProductImage = memo(({imageUri, isFaded, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const source = usePicture(imageUri);
  return (
    <Photo source={source} width={PRODUCT_IMAGE_SIZE} radius={12} isFaded={isFaded} style={styles.photo}>
      <View style={styles.veil} />
      {children}
    </Photo>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  photo: {marginRight: paddings.x4},
  veil: {position: 'absolute', inset: 0, backgroundColor: '#0000000a'},
}));
