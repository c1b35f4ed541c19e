import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {RadioLinesSkeleton} from '@lmco/fmodule-checkout-components/views';
import {memo} from 'react';
import {View} from 'react-native';

/** The placeholder for the question and its answers. */
export const ReplacementPoliciesSkeleton = memo(() => {
  const {styles, theme} = useStyles(styleSheet);
  const borderRadius = theme.roundings.x2;
  return (
    <View style={styles.wrapper}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={24} borderRadius={borderRadius} />
        <View style={styles.topSpacer} />
        <Rectangle width="50%" height={24} borderRadius={borderRadius} />
        <View style={styles.bottomSpacer} />
        <RadioLinesSkeleton count={4} />
      </Skeleton>
    </View>
  );
});

const styleSheet = createStyleSheet(() => ({
  wrapper: {paddingHorizontal: 16},
  topSpacer: {height: 8},
  bottomSpacer: {height: 16},
}));
