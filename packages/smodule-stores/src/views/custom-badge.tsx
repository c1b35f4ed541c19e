import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** By which the width of a badge's text is measured. */
export const CustomBadgeFontSpecs = {fontSize: 14, lineHeight: 20, fontWeight: '700'} as const;

/** A few words on a store's cover: "−15% на супы". */
export const CustomBadge = memo(({text}: {readonly text: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.badge}>
      <Typography.BodySBold numberOfLines={1}>{text}</Typography.BodySBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  badge: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingVertical: paddings.x1,
    paddingHorizontal: paddings.x5,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
