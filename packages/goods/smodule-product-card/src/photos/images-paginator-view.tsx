import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

export type ImagesPaginatorViewProps = {
  /** The index of the visible photo, counted from 0. */
  readonly currentIndex: number;
  readonly maxAmount: number;
};

/** Shows for example "2/5" in the lower right corner of the photos. */
export const ImagesPaginatorView = memo(({currentIndex, maxAmount}: ImagesPaginatorViewProps) => {
  const {styles} = useStyles(stylesheet);
  const place = `${currentIndex + 1}/${maxAmount}`;
  return (
    <View style={styles.pill}>
      <Typography.BodySBold style={styles.text}>{place}</Typography.BodySBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface, text}}) => ({
  pill: {
    position: 'absolute',
    right: paddings.x8,
    bottom: paddings.x16,
    paddingVertical: paddings.x1,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
    // An opaque colour, because many photos are white and would shine through.
    backgroundColor: surface.onDarkSurfacePrimary,
    pointerEvents: 'none',
  },
  text: {textAlign: 'center', color: text.onDarkTextPrimary},
}));
