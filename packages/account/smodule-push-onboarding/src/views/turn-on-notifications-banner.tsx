import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {makeClosePushOnboarding, makeOpenSettings} from '../messages';
import {moduleDefinition} from '../module';
import {selector} from '../state';
import {t} from '../texts';

export const TurnOnNotificationsBanner = ({
  state: {visible},
  dispatch,
}: BoundProps<ReturnType<typeof selector>, Msg>) => {
  const {styles} = useStyles(stylesheet);
  return visible ? (
    <View style={styles.place}>
      <BannerNotification
        type="white"
        title={{text: t('turnOnNotifications'), style: 'regular'}}
        description={{text: t('settings'), style: 'semibold'}}
        illustration={{source: EIllustrations.IllustrationMPhoneSuccess, width: 40, height: 40}}
        onPress={() => dispatch(makeOpenSettings())}
        onRequestClose={() => dispatch(makeClosePushOnboarding())}
        prefixTestID="TurnOnNotifications"
      />
    </View>
  ) : null;
};

const ConnectedBanner = connect(moduleDefinition, TurnOnNotificationsBanner, selector);

/** Shown on the screen of a current order if notifications are turned off. */
export const TurnOnNotificationsBannerComponent = () => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return <ConnectedBanner addOnDisposeCallback={addOnDisposeCallback} />;
};

const stylesheet = createStyleSheet(({paddings}) => ({place: {paddingHorizontal: paddings.x8}}));
