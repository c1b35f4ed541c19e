import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, Header} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import {View} from 'react-native';
import {LandingPage} from './landing-page';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {State} from './state';
import {t} from './texts';

export {t} from './texts';

const TermsLanding = ({
  state: {link},
  dispatch,
}: Pick<BoundScreenProps<State, Msg>, 'state' | 'dispatch'>) => {
  const {styles} = useStyles(stylesheet);
  const close = useCallback(() => dispatch(msgs.close()), [dispatch]);
  const reportPress = useCallback((url: string) => dispatch(msgs.interceptPress({url})), [dispatch]);
  return (
    <View style={styles.screen}>
      <Header
        useTopInset
        title={t('headerTitle')}
        rightButtons={[
          {
            icon: IconNames.lineCross24,
            style: 'secondary',
            accessibilityLabel: t('close'),
            onPress: close,
          },
        ]}
        prefixTestID="TermsLanding"
      />
      <View style={styles.page}>
        {link ? (
          <LandingPage link={link} onLinkPress={reportPress} onOpenedElsewhere={close} />
        ) : (
          <BlockNotice text={t('missing')} />
        )}
      </View>
    </View>
  );
};

export const TermsLandingScreen = connectToRoute(moduleDefinition, TermsLanding);

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary, paddingBottom: insets.bottom},
  page: {flex: 1, justifyContent: 'center'},
}));
