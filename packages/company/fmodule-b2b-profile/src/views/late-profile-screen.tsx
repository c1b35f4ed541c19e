import {keepTrying} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {lazy, Suspense} from 'react';
import {View} from 'react-native';

// Most customers buy for themselves alone: their profile doesn't wait for this one.
const Screen = lazy(async () => {
  const {B2bProfile} = await keepTrying(() => import('./profile-screen'));
  return {default: B2bProfile};
});

type Props = {readonly isBackButtonVisible: boolean};

/** In place of the customer's own profile while a company is chosen. */
export const B2bProfileScreen = (props: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Suspense
      fallback={
        <View style={styles.waiting}>
          <Loader size="m" loaderStyle="primary" />
        </View>
      }
    >
      <Screen {...props} />
    </Suspense>
  );
};

const stylesheet = createStyleSheet(({components, colors}) => ({
  waiting: {
    ...components.aic,
    flex: 1,
    justifyContent: 'center',
    backgroundColor: colors.background.backgroundPrimary,
  },
}));
