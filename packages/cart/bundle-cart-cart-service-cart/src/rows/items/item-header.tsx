import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

/** The title above the sold out part of a plain list of items. */
export const ItemHeader = memo(({index}: {readonly index: number}) => {
  const {styles, theme} = useStyles(stylesheet, {isFirst: index === 0});
  return (
    <View style={styles.block}>
      <Typography.BodyLBold role="heading" style={theme.deprecatedTypography.BodyLBold}>
        {t('lists.outOfStock')}
      </Typography.BodyLBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  block: {
    paddingVertical: paddings.x6,
    paddingHorizontal: paddings.x8,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {isFirst: {false: {marginTop: paddings.x4}}},
  },
}));
