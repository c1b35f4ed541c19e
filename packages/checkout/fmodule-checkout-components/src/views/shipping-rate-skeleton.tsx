import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {RadioLinesSkeleton} from './radio-lines-skeleton';

/** The placeholder for a choice of time slots. The children are rendered above it. */
export const ShippingRateSkeleton = memo<PropsWithChildren>(({children}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.page}>
      <Skeleton padding={0}>
        {children}
        <Rectangle width="100%" height={24} radius={theme.roundings.x2} marginTop={24} />
        <Rectangle width="50%" height={24} radius={theme.roundings.x2} marginTop={4} marginBottom={10} />
      </Skeleton>
      <RadioLinesSkeleton count={6} />
    </View>
  );
});

export const ShippingRateTabsSkeleton = memo(() => {
  const {theme} = useStyles();
  return (
    <ShippingRateSkeleton>
      <Rectangle width="100%" height={40} radius={theme.roundings.x2} />
    </ShippingRateSkeleton>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({page: {paddingHorizontal: paddings.x8}}));
