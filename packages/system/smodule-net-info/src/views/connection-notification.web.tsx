import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Typography} from '@lmco/dsgn-sstm/views';
import {createPortal} from 'react-dom';
import {View} from 'react-native';
import {t} from '../texts';
import type {ConnectionNotificationView} from './connection-notification.types';
import {useIsInternetReachable} from './use-is-internet-reachable';

/** A bar below the app, because screens begin with their heading and have no room above it. */
export const ConnectionNotification: ConnectionNotificationView = () => {
  const {styles} = useStyles(stylesheet);
  const isInternetReachable = useIsInternetReachable();
  return createPortal(
    <View role="status" aria-live="polite">
      {isInternetReachable === false ? (
        <View style={styles.strip}>
          <Typography.BodyXsBold style={styles.text}>{t('noConnection')}</Typography.BodyXsBold>
        </View>
      ) : null}
    </View>,
    document.body,
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  strip: {
    alignItems: 'center',
    paddingVertical: paddings.x2,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
  text: {color: colors.text.inverseTextPrimary},
}));
